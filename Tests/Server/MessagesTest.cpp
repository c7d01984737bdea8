// What the game and its servers write to each other, byte for byte, as the servers expect it.
#include <gtest/gtest.h>

#include <cstdio>
#include <fstream>
#include <map>

#include "Engine/System/Clock.h"
#include "Server/AccountMessages.h"
#include "Server/BatchMessages.h"
#include "Server/EventMessages.h"
#include "Server/OlderMessages.h"
#include "Server/SaveMessages.h"

namespace {

// Two digits for each byte, leading zero included, so a text can be cut after any even number of
// digits and still be whole bytes. The three chars hold the two digits and the closing zero.
std::string hex(const DataBuffer& buffer) {
    std::string text;
    char byte[3];
    for (std::uint32_t i = 0; i < buffer.getSize(); ++i) {
        std::snprintf(byte, sizeof byte, "%02x", buffer.getData()[i]);
        text += byte;
    }
    return text;
}

DataBuffer bytes(const std::string& hexText) {
    DataBuffer buffer;
    // Stops before a lone digit at the end, which is dropped. An empty text gives an empty buffer.
    for (std::size_t i = 0; i + 1 < hexText.size(); i += 2)
        buffer.writeByte(std::uint8_t(std::stoi(hexText.substr(i, 2), nullptr, 16)));
    buffer.reset();
    return buffer;
}

// Null if no message can be read. The buffer is gone on return, so the message must own whatever
// it has read.
std::unique_ptr<ServerMessage> parsed(const std::string& hexText, std::uint8_t version) {
    DataBuffer buffer = bytes(hexText);
    return ServerMessage::parse(&buffer, version);
}

// The message must not be null. A message of another type throws std::bad_cast, which fails the
// test. The reference lives no longer than the message, so with a temporary it must be used in the
// same statement.
template <class Message>
const Message& as(const std::unique_ptr<ServerMessage>& message) {
    return dynamic_cast<const Message&>(*message);
}

// Reads a file with one line for each message: its name and its bytes.
std::map<std::string, std::string> storedMessages() {
    std::ifstream file(TEST_FILES_DIR "/messages.txt");
    std::map<std::string, std::string> messages;
    // A name without bytes ends the loop, and of two lines with the same name the later one
    // counts.
    for (std::string name, text; file >> name >> text;) messages[name] = text;
    return messages;
}

std::map<std::string, std::unique_ptr<ServerMessage>> everyMessage() {
    std::map<std::string, std::unique_ptr<ServerMessage>> all;
    // Taking the message by its own type lets decltype build a copy of exactly that class on the
    // heap. It is moved because the batch owns its parts through unique_ptr and can't be copied.
    const auto put = [&all](const char* name, auto message) {
        all[name] = std::make_unique<decltype(message)>(std::move(message));
    };
    put("activate", StatisticsActivate("google", "1.2", "N/A", 1700000000, "BR"));
    put("reactivate", StatisticsReActivate(7, "google", "1.2"));
    put("cloud-account", RegisterPlayfab(7, "ABCD"));
    put("test-group", StatisticsSetTestGroup(7, "B"));
    put("erase-user", RemoveAllUserDataRequest(7));
    put("error", ErrorMessage(ErrorMessageType::unknownUser, "who?"));
    put("age-gate", AgeGateStats(2));
    put("event", GenericEvent("DAY_3_ENDED", "google", "1.2"));
    put("funnel", FunnelPointsEvent(7, 24));
    put("chapter-3", Ch3ProgressEvent(7, 12));
    put("cross-promotion", CrossPromotionRKGirl(1));
    put("cut-time", TutorialCutResponseTime(7, 1.5f));
    put("castle", EventStats(7, {1, 2, 3, 4, "a", "bc", "", 0.5f, {8, 9}}));
    put("breakdown", PizzaScoreBreakdown(5, {{"b", 70}, {"a", 100}}));
    put("love-story", EventValentineStats(7, {1, EventValentineStatsInfo::EventState::failed, "HEART", 6, -1}));
    put("ask-commands", GetServerCommands(7));
    put("ask-config", GetRemoteConfig());
    put("ask-save", SYNC_LOAD("google", "player"));
    put("save", SYNC_SAVE(7, "google", "player", {12, 4000, "progress", "reviews", "not sent", 33}));
    put("debug-file", SendDebugFile(7, "cache", {1, 2, 3}));

    AdvConsolidatedAnalyticsMessage batch(7, "google", "1.2");
    batch.addMessage(std::make_unique<GenericEvent>("x", "y", "z"));
    auto day = std::make_unique<DayStatsEvent>(7, 5, 120, 3);
    day->pizzas.push_back(std::make_unique<PizzaScoreEvent>());
    day->purchases.push_back(std::make_unique<ItemBoughtEvent>(ItemCategory::topping, "Olives", 300, false));
    // The day must be filled before this line: after the move the pointer is null.
    batch.addMessage(std::move(day));
    put("batch", std::move(batch));
    return all;
}

}  // namespace

TEST(Messages, LookAsTheServerExpects) {
    const auto stored = storedMessages();
    for (const auto& [name, message] : everyMessage()) {
        const std::string packed = hex(*message->pack());
        const auto expected = stored.find(name);
        // A message without a line in the file is compared with an empty text, so the failure
        // shows the bytes it packs to. Lines in the file that match no message go unnoticed here.
        EXPECT_EQ(packed, expected == stored.end() ? "" : expected->second) << name;
        const auto back = parsed(packed, 15);
        ASSERT_TRUE(back) << name;
        // Packing once more what was read reveals a field that is read in another order or size
        // than it is written.
        EXPECT_EQ(hex(*back->pack()), packed) << name << " reads otherwise than it writes";
    }
}

TEST(Messages, BreakOffWithoutHarm) {
    for (const auto& [name, message] : everyMessage()) {
        const std::string packed = hex(*message->pack());
        // Two digits are one byte, so this tries each length from one byte to one short of the
        // whole. The results don't matter: reading just has to come to an end without a crash.
        for (std::size_t length = 2; length < packed.size(); length += 2) parsed(packed.substr(0, length), 15);
    }
    // A list that claims to be endless ends with the data.
    EXPECT_TRUE(as<ServerCommandsList>(parsed("0effffffff", 15)).getCommandsList().empty());
    // One byte follows the count here. It may pass for one command or for none, but not for more.
    EXPECT_LE(as<ServerCommandsList>(parsed("0effffffff00", 15)).getCommandsList().size(), 1u);
    // Batches nested too deeply are cut off before the stack overflows.
    std::string nested;
    for (int i = 0; i < 100000; ++i) nested += "09ffffffff";
    EXPECT_TRUE(parsed(nested, 15));
    EXPECT_FALSE(parsed("1e", 15));
    EXPECT_FALSE(parsed("", 15));
}

TEST(Messages, OfOlderVersionsAreUnderstood) {
    const std::string activate = storedMessages()["activate"];
    // The same bytes are read twice: as version 5 they give no country, as version 6 they do.
    EXPECT_EQ(as<StatisticsActivate>(parsed(activate, 5)).country, "");
    EXPECT_EQ(as<StatisticsActivate>(parsed(activate, 6)).country, "BR");
    EXPECT_EQ(as<FunnelPointsEvent>(parsed(storedMessages()["funnel"], 7)).point, 24);
    // With nothing behind the first byte, the mark comes out as 255, not 0.
    EXPECT_EQ(as<DayStatistics>(parsed("04", 12)).mark, 255);
    // The first text about a night at the castle used to be a number: here 1234.
    const std::string castle = "1d" + std::string(40, '0') + "d2040000";
    // The number stands with its lowest byte first: d2 04 is 210 + 4 * 256 = 1234. The forty zeros
    // before it are twenty bytes for the earlier fields.
    EXPECT_EQ(as<EventStats>(parsed(castle, 10)).info.text1, "1234");
}

TEST(Messages, CarryTypedSettings) {
    RemoteConfigData config;
    config.variables = {{"A", "12e3 pizzas", "int"}, {"B", "1", "bool"},          {"C", "True", "bool"},
                        {"D", "12/24", "string"},    {"E", "0.5", "float"},       {"F", "1", "double"},
                        {"G", "none", "int"},        {"A2", "99999999999", "int"}};
    // The message is a temporary, so its settings are copied here before it goes.
    const auto data = as<RemoteConfigData>(config.copy()).getData();
    // Reading stops at the first character that isn't a digit, so "12e3" is 12, not 12000. "none"
    // has no digits and gives 0, and a number too large for an int ends at the largest one.
    EXPECT_EQ(data.at("A").asInt(), 12);
    EXPECT_TRUE(data.at("B").asBool());
    EXPECT_FALSE(data.at("C").asBool());
    EXPECT_EQ(data.at("D").asText(), "12/24");
    EXPECT_EQ(data.at("E").asFloat(), 0.5f);
    // A setting of a type the game doesn't know is left out altogether, not kept as text.
    EXPECT_EQ(data.count("F"), 0u);
    EXPECT_EQ(data.at("G").asInt(), 0);
    EXPECT_EQ(data.at("A2").asInt(), 2147483647);
}

TEST(Messages, TravelInAnEnvelope) {
    // The envelope carries the time, so the clock must stand still for its bytes to be comparable:
    // 1700000000 is 0x6553f100, written as 00 f1 53 65.
    engine::Clock::set(1700000000);
    DataBuffer payload = bytes("26");
    const auto envelope = MessageContainer().pack(payload);
    EXPECT_EQ(hex(*envelope), "0f00f15365706a0f00010000004a");

    const auto open = [](const std::string& text) {
        DataBuffer buffer = bytes(text);
        return MessageContainer(&buffer);
    };
    const MessageContainer whole = open(hex(*envelope));
    EXPECT_FALSE(whole.isError());
    EXPECT_EQ(hex(*whole.getData()), "26");
    EXPECT_EQ(whole.getTimestamp(), 1700000000u);
    // One altered byte, one too many and one missing: each must be noticed.
    EXPECT_TRUE(open("0f00f15365706a0f00010000004b").isError());
    EXPECT_TRUE(open("0f00f15365706a0f00010000004a00").isError());
    EXPECT_TRUE(open("0f00f15365706a0f0001000000").isError());
    // Otherwise the fixed time would stay for later tests in this process. The checks above are
    // all EXPECT, so a failed one doesn't skip this line.
    engine::Clock::set({});
}

TEST(Messages, KeepTheLastDayThatIsStillOpen) {
    AdvConsolidatedAnalyticsMessage batch;
    // Only day 3 is completed. Day 4 is open too, but gives way to day 5, the later open one.
    for (const int day : {4, 3, 5}) {
        auto stats = std::make_unique<DayStatsEvent>(1, day, 0, 0);
        stats->completed = day == 3;
        batch.addMessage(std::move(stats));
    }
    EXPECT_EQ(batch.getIncompleteDayStats()->day, 5u);
    // Neither open day is among the messages now. ASSERT, because the next line needs the first
    // element.
    ASSERT_EQ(batch.getMessages().size(), 1u);
    EXPECT_EQ(as<DayStatsEvent>(batch.getMessages()[0]).day, 3u);
    // The first call has handed day 5 over, so a second one finds nothing.
    EXPECT_FALSE(batch.getIncompleteDayStats());
}
