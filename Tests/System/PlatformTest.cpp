/*
 * Plays the game's part against the phone's side: the Java bridge, the pages that cover the game,
 * and the cloud. Calls go out through bridge, named by class, method and signature, and the
 * replies come back through the extern "C" functions, which append a word each to heard. Replies
 * and cloud answers arrive in later frames, so tests step the pilot before they look. The bridge
 * and the phone texts are shared, and each test that changes them has to leave them as they were.
 */
#include <gtest/gtest.h>

#include "Engine/Stage/Cover.h"
#include "Engine/System/Device.h"
#include "Engine/System/Files.h"
#include "Engine/Testing/Pilot.h"
#include "Platform/Bridge.h"
#include "Platform/CloudBackend.h"
#include "Platform/PhonePage.h"

// The functions below stand in for the game: they write down here what the Java side calls, in order.
static std::string heard;

extern "C" {
// JNI builds these names from package, class and method, joined by underscores, and extern "C"
// keeps the compiler from altering them. Renaming one cuts its connection to the caller.
void Java_com_quillfen_ovenmerchants_AppActivity_onLoginGooglePlay(JavaEnvironment*, JavaObject) {
    heard += "signed-in ";
}
void Java_com_quillfen_ovenmerchants_IronSourceWrapper_onVideoStarted(JavaEnvironment*, JavaObject) {
    heard += "started ";
}
void Java_com_quillfen_ovenmerchants_IronSourceWrapper_onVideoWatched(JavaEnvironment*, JavaObject, JavaText* place) {
    // The place is the text that was handed to showRewardedVideo, so the reward can be matched to
    // the request.
    heard += place->text + " ";
}
void Java_com_quillfen_ovenmerchants_IronSourceWrapper_onVideoEnded(JavaEnvironment*, JavaObject) {
    heard += "ended";
}
}

namespace {

using platform::bridge;
using platform::CloudBackend;

constexpr char activity[] = "com/quillfen/ovenmerchants/AppActivity";
constexpr char videos[] = "com/quillfen/ovenmerchants/IronSourceWrapper";

class PlatformTest : public testing::Test {
protected:
    PlatformTest() { pilot.start(); }
    // Methods that a test replaced or took away with provide() would otherwise stay so for the
    // next test.
    ~PlatformTest() override { bridge.provideDefaults(); }

    engine::Pilot pilot;
};

TEST_F(PlatformTest, AMissingMethodGivesTheCallersAnswer) {
    EXPECT_EQ(bridge.callInt(activity, "getAndroidAPI", "()I"), 30);
    EXPECT_FALSE(bridge.callBool(activity, "sendMail", "(Ljava/lang/String;Ljava/lang/String;)Z", {"only one"}));

    // Providing nullptr takes the method away, and the call then gives the caller's own last
    // argument, here 7.
    bridge.provide(activity, "getAndroidAPI", nullptr);
    EXPECT_EQ(bridge.callInt(activity, "getAndroidAPI", "()I", {}, 7), 7);
    // The method exists, but with a signature that returns text. "()I" promises a number, so the
    // lookup fails and the fallback is returned.
    EXPECT_EQ(bridge.callText(activity, "getCountryAndroid", "()I", {}, "noName"), "noName")
        << "another signature is another method";
    EXPECT_EQ(pilot.errors().size(), 1u) << "and a mistake of the game";

    bridge.provide(activity, "getCountryAndroid", "DE");
    EXPECT_EQ(bridge.callText(activity, "getCountryAndroid", "()Ljava/lang/String;"), "DE");
}

TEST_F(PlatformTest, AMailCanHoldAnything) {
    // The list is shared by all tests, so older entries have to go before the exact comparison.
    engine::Device::openedUrls().clear();
    EXPECT_TRUE(bridge.callBool(activity, "sendMail", "(Ljava/lang/String;Ljava/lang/String;)Z",
                                {"help@example.org", "Crust 1.0 & (id:7)"}));
    // Everything special in the subject is percent-encoded: space is %20, "&" is %26, ":" is %3A.
    // A bare "&" would end the subject and begin another field of the link.
    EXPECT_EQ(engine::Device::openedUrls(),
              std::vector<std::string>{"mailto:help@example.org?subject=Crust%201.0%20%26%20%28id%3A7%29"});
}

TEST_F(PlatformTest, TheGameHearsOfSignInAndVideosInALaterFrame) {
    heard.clear();
    bridge.call(activity, "loginGooglePlay", "()V");
    bridge.call(videos, "showRewardedVideo", "(Ljava/lang/String;)V", {"OvenSpeedUp"});
    // Both calls have returned, yet nothing is heard before a frame has passed. Afterwards the
    // words come in the order of the calls.
    EXPECT_EQ(heard, "");
    pilot.step(2);
    EXPECT_EQ(heard, "signed-in started OvenSpeedUp ended");
}

// The least that the phone pages need to open: empty texts, a label without words and a film of
// one picture. It also notes each photo path it is asked about, for the test to look at.
class SomeWords : public platform::PhoneTexts {
public:
    engine::Label* label(const std::string&) const override { return engine::make<engine::Label>(); }
    std::string okay() const override { return ""; }
    platform::Notice achievements() const override { return {"", {{"pizzas", "3"}}, ""}; }
    platform::Notice ranking() const override { return {}; }
    platform::Notice photo(const std::string& path) const override {
        photos.push_back(path);
        return {};
    }
    platform::Film film() const override { return {"", "", "", {"a picture"}}; }
    // Mutable because photo() is const but has to record its argument.
    mutable std::vector<std::string> photos;
};

TEST_F(PlatformTest, OnlyWhoSeesAFilmToItsEndIsRewarded) {
    const SomeWords words;
    // Only a pointer is handed over, so words has to live until setPhoneTexts(nullptr) at the end
    // of the test.
    platform::setPhoneTexts(&words);
    // The first round closes the film early, the second waits. The film is still running after 30
    // frames and over after 180, and only then is the place reported. "ended" comes in both
    // rounds, so it alone means no reward.
    for (const bool patient : {false, true}) {
        heard.clear();
        bridge.call(videos, "showRewardedVideo", "(Ljava/lang/String;)V", {"OvenSpeedUp"});
        pilot.step(30);
        EXPECT_EQ(heard, "started ");
        ASSERT_TRUE(engine::cover.page());
        if (!patient) pilot.tap(pilot.findName("phone close"));
        pilot.step(patient ? 150 : 2);
        EXPECT_EQ(heard, patient ? "started OvenSpeedUp ended" : "started ended");
        EXPECT_FALSE(engine::cover.page());
    }
    platform::setPhoneTexts(nullptr);
}

TEST_F(PlatformTest, TheShownPhotoIsKept) {
    const SomeWords words;
    platform::setPhoneTexts(&words);
    const std::string photo =
        bridge.callText("com/lanternwise/tools/SharingController", "getTempFile", "()Ljava/lang/String;");
    // Two rounds write a photo before sharing, the third doesn't. Its empty path shows that the
    // photo of the second round isn't offered again.
    for (const bool hasPhoto : {true, true, false}) {
        if (hasPhoto) engine::files.write(photo, {1, 2, 3});
        bridge.call("com/lanternwise/tools/SharingController", "shareOnTwitter", "()V");
        pilot.step(2);
        // The back key closes the page, so that the next round starts with a free screen.
        pilot.key(engine::KeyCode::back);
        EXPECT_FALSE(engine::cover.page());
    }
    ASSERT_EQ(words.photos.size(), 3u);
    EXPECT_EQ(engine::files.read(words.photos[0]), engine::files.read(words.photos[1]));
    EXPECT_NE(words.photos[0], words.photos[1]) << "a second photo doesn't take the first one's place";
    EXPECT_EQ(words.photos[2], "") << "nothing was saved, and the player is told";
    platform::setPhoneTexts(nullptr);
}

class CloudTest : public PlatformTest {
protected:
    // Logs in, and returns the cloud's answer in readable words.
    std::string login(CloudBackend& cloud, const std::string& code, bool create = true) {
        // The callbacks refer to this local variable, which works because the step below delivers
        // the answer before the function returns.
        std::string told;
        cloud.login(
            code, create,
            [&told, this](const CloudBackend::Login& login) {
                // A save without a day is shown as "-". A new player has no name yet, so the text
                // ends with a space: "new day - version 0 ".
                told = (login.isNew ? "new" : "known") + std::string(" day ") +
                       (login.data.contains("day") ? login.data.at("day") : "-") + " version " +
                       std::to_string(login.dataVersion) + " " + login.displayName;
                id = login.playerId;
            },
            [&told](const std::string& error) { told = "failed: " + error; });
        // The answer may not come inside of login(), but only with the next frame.
        EXPECT_EQ(told, "");
        pilot.step();
        return told;
    }
    std::string id;
};

TEST_F(CloudTest, EveryPlayerFindsTheOwnSaveAgain) {
    {
        CloudBackend cloud;
        // Without create, an unknown code fails and leaves no account behind, so the next login is
        // still told "new".
        EXPECT_EQ(login(cloud, "anna", false), "failed: no such account");
        EXPECT_EQ(login(cloud, "anna"), "new day - version 0 ");
        std::uint32_t version = 0;
        // Updates are merged into the stored data: the second one replaces day, removes progress1
        // and doesn't mention progress. Each update raises the version by one, so the callback
        // gets 2. The callback may be left out.
        cloud.updateData({{"day", "4"}, {"progress", std::string(10000, 'p')}, {"progress1", "old"}}, {}, nullptr);
        cloud.updateData({{"day", "5"}}, {"progress1"}, [&version](std::uint32_t now) { version = now; });
        cloud.setDisplayName("1001");
        pilot.step();
        EXPECT_EQ(version, 2u);
    }
    CloudBackend cloud;  // the next start of the game
    const std::string annasId = id;
    EXPECT_EQ(login(cloud, "ben"), "new day - version 0 ");
    EXPECT_NE(id, annasId);
    // Data, version and name were stored by the first CloudBackend object and are found by the
    // second. Setting the name didn't raise the version.
    EXPECT_EQ(login(cloud, "anna"), "known day 5 version 2 1001");
    EXPECT_EQ(id, annasId);
}

TEST_F(CloudTest, FailuresAndLateAnswers) {
    CloudBackend cloud;
    cloud.setError("the cloud is away");
    EXPECT_EQ(login(cloud, "anna"), "failed: the cloud is away");
    cloud.setError("");
    // The message is a different one now, so the error set above has been lifted.
    EXPECT_EQ(login(cloud, ""), "failed: no player's code");

    int answers = 0;
    // Held answers are kept, not dropped: thirty frames bring nothing, and the first step after
    // the release brings the one answer.
    cloud.holdAnswers(true);
    cloud.login(
        "anna", true, [&answers](const CloudBackend::Login&) { ++answers; }, nullptr);
    pilot.step(30);
    EXPECT_EQ(answers, 0);
    cloud.holdAnswers(false);
    pilot.step();
    EXPECT_EQ(answers, 1);
}

}  // namespace
