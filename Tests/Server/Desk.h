// The whole game on an empty stage, talking to its server and its cloud. The test reads what the server is sent, and
// answers.
#pragma once

#include <deque>
#include <optional>

#include "Engine/Input/Events.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Http.h"
#include "Platform/CloudBackend.h"
#include "PlayedGame.h"
#include "Server/AccountMessages.h"
#include "Server/Analytics.h"
#include "Server/GameSwap.h"
#include "Server/PlayfabHelper.h"
#include "Server/SaveMessages.h"
#include "Shell/JavaClasses.h"

class Desk : public PlayedGame {
protected:
    void SetUp() override {
        engine::http.setResponder([this](engine::HttpRequest& request) -> std::optional<engine::HttpResponse> {
            DataBuffer body(request.body().data(), std::uint32_t(request.body().size()));
            const MessageContainer envelope(&body);
            letters.push_back({&request, ServerMessage::parse(envelope.getData(), envelope.getVersionAPI())});
            return std::nullopt;
        });
        launch();
        analytics = Analytics::getInstance();
        setCountry("BR");
        analytics->SyncFetch();  // nobody is signed in, so this forgets the previous test's copy
        failAll();
        engine::events.record(true);
        otherGames = GameSwap::create();
        engine::stage.runningScene()->add(otherGames);
    }
    // As on most screens: from now on no other game may take the place of the running one.
    void leaveTitle() { otherGames->removeFromParent(); }
    void showTitle() {
        engine::stage.runningScene()->add(otherGames = GameSwap::create());
        PlayfabHelper::getInstance()->onTitleShown();
        analytics->onTitleShown();
    }

    void TearDown() override {
        failAll();
        PlayedGame::TearDown();
        engine::events.record(false);
        pilot.reset();
        engine::http.setResponder(nullptr);
    }

    struct Letter {
        engine::HttpRequest* request;
        std::unique_ptr<ServerMessage> message;
    };

    void setCountry(const std::string& code) { platform::bridge.provide(java::activity, "getCountryAndroid", code); }

    // The oldest unanswered message of this kind, or null.
    template <class Message>
    Message* sent() {
        for (const Letter& letter : letters)
            if (auto* message = dynamic_cast<Message*>(letter.message.get())) return message;
        return nullptr;
    }
    template <class Message>
    void answer(const ServerMessage& message) {
        const auto payload = message.pack();
        const auto envelope = MessageContainer().pack(*payload);
        reply<Message>(true, {envelope->getData(), envelope->getData() + envelope->getSize()});
    }
    template <class Message>
    void failToAnswer() {
        reply<Message>(false, {});
    }
    // Answers every open request with a failure. Senders wait for an answer, even if the test ignores them.
    void failAll() {
        for (const Letter& letter : std::exchange(letters, {})) {
            engine::HttpResponse response;
            response.request = letter.request;
            engine::http.answer(letter.request, response);
        }
        pilot->step(2);
    }
    template <class Message>
    void reply(bool succeeded, engine::Bytes body) {
        const auto letter = std::find_if(letters.begin(), letters.end(), [](const Letter& each) {
            return dynamic_cast<Message*>(each.message.get()) != nullptr;
        });
        ASSERT_NE(letter, letters.end());
        engine::HttpResponse response;
        response.request = letter->request;
        response.succeeded = succeeded;
        response.status = succeeded ? 200 : 0;
        response.body = std::move(body);
        letters.erase(letter);
        engine::http.answer(response.request, response);
        pilot->step(2);
    }
    int heard(const std::string& event) const {
        const auto& names = engine::events.recorded();
        return int(std::count(names.begin(), names.end(), event));
    }

    std::deque<Letter> letters;
    Analytics* analytics = nullptr;
    GameSwap* otherGames = nullptr;
};
