/*
 * Sends requests through the shared engine::http and collects the answers in the fixture. Nothing
 * arrives inside of send(): the pilot has to run frames until the callback has stored enough
 * responses, which answered() waits for. Most tests talk to a StatisticsServer, while the last one
 * sets a responder and answers by hand.
 */
#include "Engine/System/Http.h"

#include <gtest/gtest.h>

#include "Engine/Testing/Pilot.h"
#include "Platform/StatisticsServer.h"

namespace {

using engine::Bytes;
using engine::http;
using engine::HttpRequest;
using engine::HttpResponse;
using platform::StatisticsServer;

// A request for the server's remote settings, written at Unix time 1700000000.
const Bytes askForConfig = {0x0f, 0x00, 0xf1, 0x53, 0x65, 0x70, 0x6a, 0x0f, 0x00, 0x01, 0x00, 0x00, 0x00, 0x4a};

class HttpTest : public testing::Test {
protected:
    HttpTest() { pilot.start(); }
    // http outlives the fixture, so the responder and both timeouts are put back. Otherwise a read
    // timeout of 0 would reach the next test.
    ~HttpTest() override {
        http.setResponder(nullptr);
        http.setConnectTimeout(30);
        http.setReadTimeout(60);
    }

    // The callback holds this, so a request should be answered before the fixture goes. Tests use
    // the returned pointer to recognise a response or to answer the request themselves.
    HttpRequest* send(const std::string& url, const Bytes& body = askForConfig) {
        auto* request =
            HttpRequest::create(url, body, [this](const HttpResponse& response) { answers.push_back(response); });
        http.send(request);
        return request;
    }
    // Counts all answers since the test began, not just new ones: after one answer, the next wait
    // needs a count of 2.
    bool answered(std::size_t count = 1) {
        return pilot.runUntil([&] { return answers.size() >= count; });
    }

    engine::Pilot pilot;
    std::vector<HttpResponse> answers;
};

TEST_F(HttpTest, TheServerAnswersEveryRequestOnce) {
    const StatisticsServer server;
    HttpRequest* first = send(server.url());
    HttpRequest* second = send(server.url());
    EXPECT_TRUE(answers.empty()) << "nothing is answered inside of send()";
    ASSERT_TRUE(answered(2));
    EXPECT_EQ(http.pending(), 0);
    EXPECT_EQ(server.received().size(), 2u);
    for (const HttpResponse& response : answers) {
        // The two answers may come in either order.
        EXPECT_TRUE(response.request == first || response.request == second);
        EXPECT_TRUE(response.succeeded);
        ASSERT_GT(response.body.size(), 14u);
        EXPECT_EQ(response.body[0], 15) << "an envelope";
    }
    // A callback that was called twice would show up in these extra frames.
    pilot.step(5);
    EXPECT_EQ(answers.size(), 2u);
}

TEST_F(HttpTest, WhateverFailsIsToldAsAFailure) {
    std::string gone;
    {
        // The server ends with this block, so that its address leads nowhere when it is used again
        // below.
        StatisticsServer server;
        gone = server.url();
        server.setMood(StatisticsServer::Mood::broken);
        send(server.url());
        ASSERT_TRUE(answered(1));
        send(server.url(), {1, 2, 3});
        ASSERT_TRUE(answered(2));
    }
    send(gone);
    ASSERT_TRUE(answered(3));
    send("file:///etc/hostname", {});
    ASSERT_TRUE(answered(4));
    // Each request was answered before the next was sent, so the order is fixed. Status 0 means
    // that no HTTP answer came at all: the server was gone, or the address was no web address.
    const int statuses[] = {500, 400, 0, 0};
    for (std::size_t i = 0; i < 4; ++i) {
        EXPECT_FALSE(answers[i].succeeded) << i;
        EXPECT_EQ(answers[i].status, statuses[i]) << i;
    }
    EXPECT_TRUE(answers[3].body.empty());
}

TEST_F(HttpTest, ASilentServerIsGivenUp) {
    StatisticsServer server;
    server.setMood(StatisticsServer::Mood::silent);
    http.setConnectTimeout(1);
    http.setReadTimeout(0);
    send(server.url());
    ASSERT_TRUE(answered());
    EXPECT_FALSE(answers[0].succeeded);
    // The request did arrive, so it was the answer that was given up, not the connection.
    EXPECT_EQ(server.received().size(), 1u);
}

TEST_F(HttpTest, ATestCanAnswerLate) {
    // Returning nullopt leaves the request open until http.answer() is called with its pointer.
    http.setResponder([](HttpRequest&) { return std::nullopt; });
    HttpRequest* request = send("https://example.org/");
    pilot.step(10);
    EXPECT_TRUE(answers.empty());
    http.answer(request, {.succeeded = true, .status = 200, .body = {7}});
    ASSERT_TRUE(answered());
    EXPECT_EQ(answers[0].body, Bytes{7});
}

}  // namespace
