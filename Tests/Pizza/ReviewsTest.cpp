// The reviewed pizzas of the last days, and the file that keeps them.
#include <filesystem>

#include "Engine/System/Files.h"
#include "Profile/DataBuffer.h"
#include "Shop.h"
#include "Texts/ReviewSystem.h"

namespace {

using engine::Bytes;
using engine::files;

// The tests share one static cache in Pizza and one file. Saving changes the cache, so a test
// calls LoadReviewsCache() before it checks what the disk really holds.
class Reviews : public Shop {
protected:
    Reviews() { Pizza::ResetReviewsCache(); }
    // files is global, so a disk limit would last into the next test, also when an ASSERT ends a
    // test early.
    ~Reviews() override { files.setDiskSpace(nullptr); }

    static std::string path(const std::string& name = "reviews.dat") { return files.writableFolder() + name; }

    // Gives each number different values: 3 makes wheat and flag false, stars and group 4, and
    // index 1003. The toppings lie on the limits of a signed byte, and the angle 165 needs an
    // unsigned one.
    static Pizza::PizzaProfile reviewed(int number) {
        Pizza::PizzaProfile profile;
        profile.wheat = profile.flag = number % 2 == 0;
        profile.stars = profile.reviewGroup = number % 5 + 1;
        profile.reviewIndex = 1000 + number;
        profile.gender = "f";
        profile.reviewerName = "Reviewer " + std::to_string(number);
        profile.boxColor = 11;
        profile.toppingPositions = {{Topping::SAUCE, {{0, 0}, {127, -127}}}, {Topping::HAM, {{-5, 9}}}};
        profile.cutAngles = {165, 45};
        return profile;
    }

    static std::vector<std::string> names() {
        std::vector<std::string> names;
        for (const Pizza::PizzaProfile& profile : Pizza::getReviewsCache()) names.push_back(profile.reviewerName);
        return names;
    }

    // Writes a review as the first versions of the game did, a file a day.
    void writeOldFile(int day, int version, const std::string& magic = "FCGCPP") {
        DataBuffer buffer;
        buffer.writeString(magic);
        buffer.writeByte(std::uint8_t(version));
        buffer.writeByte(4);
        buffer.writeString("An old text");
        buffer.writeString("Day " + std::to_string(day));
        buffer.writeByte(1);
        buffer.writeByte(0);
        // Version 1 has no box colour, and its reviews are expected to come back with 3.
        if (version >= 2) buffer.writeByte(5);
        buffer.writeByte(1);
        buffer.writeByte(std::uint8_t(toInt(Topping::HAM)));
        buffer.writeInt(std::uint32_t(3));
        // Three x, y pairs: 200 and -200 lie outside the pizza and end as 127 and -127, 18.7 is
        // scaled by the radius, and the NaN becomes 0.
        for (const float coordinate : {200.0f, -200.0f, 0.0f, 18.7f, std::nanf(""), 0.0f})
            buffer.writeFloat(coordinate);
        buffer.writeByte(1);
        // Comes back as 165, which is (360 - 30) / 2.
        buffer.writeFloat(-30);
        files.write(path("review" + std::to_string(day) + ".dat"),
                    {buffer.getData(), buffer.getData() + buffer.getSize()});
    }
};

}  // namespace

TEST_F(Reviews, OfTheLastTenDaysAreKept) {
    // An empty cache: the text's length in two bytes, low byte first, then the text, the version
    // and the number of reviews.
    EXPECT_EQ(files.read(path()), (Bytes{3, 0, 'P', 'P', 'C', 2, 0}));
    // One more than is kept, so that review 1 drops out and kept[0] is review 2.
    for (int i = 1; i <= 11; ++i) {
        const Pizza::PizzaProfile profile = reviewed(i);
        Pizza::saveProfile(&profile);
    }
    // Must neither crash nor push out a review.
    Pizza::saveProfile(nullptr);
    Pizza::LoadReviewsCache();
    const auto& kept = Pizza::getReviewsCache();
    ASSERT_EQ(kept.size(), 10u);
    for (int i = 0; i < 10; ++i) {
        const Pizza::PizzaProfile &found = kept[std::size_t(i)], saved = reviewed(i + 2);
        const auto all = [](const Pizza::PizzaProfile& p) {
            return std::tie(p.wheat, p.flag, p.stars, p.reviewGroup, p.reviewIndex, p.gender, p.reviewerName,
                            p.boxColor, p.toppingPositions, p.cutAngles, p.version);
        };
        EXPECT_TRUE(all(found) == all(saved)) << found.reviewerName;
    }
}

// A day's reviews are only saved at night, together with the day.
TEST_F(Reviews, GoWithTheDayThatIsQuit) {
    const Pizza::PizzaProfile profile = reviewed(1);
    PlayerProfile::getInstance()->SwitchToShadowCopy();
    // The same review eleven times: equal ones count separately, up to the limit of ten.
    for (int i = 0; i < 11; ++i) Pizza::saveProfile(&profile);
    EXPECT_EQ(names().size(), 10u) << "the evening's rent counts them";
    PlayerProfile::getInstance()->SwitchToGeneral(false);
    Pizza::LoadReviewsCache();
    EXPECT_TRUE(names().empty());
}

TEST_F(Reviews, ThatBreakOffLeaveWhatWasBefore) {
    for (int i = 1; i <= 3; ++i) {
        const Pizza::PizzaProfile profile = reviewed(i);
        Pizza::saveProfile(&profile);
    }
    const Bytes whole = *files.read(path());
    // The header takes 7 bytes and the three reviews are equally long, so this is where the first
    // one ends.
    const std::size_t first = (whole.size() - 7) / 3 + 7;
    for (std::size_t length = 0; length < whole.size(); ++length) {
        DataBuffer broken(whole.data(), std::uint32_t(length));
        Pizza::initReviewsWithCache(&broken);
        // A file cut before this point may give no review at all, so front() is only called from
        // there on.
        EXPECT_TRUE(length < first || names().front() == "Reviewer 1") << length;
        for (const Pizza::PizzaProfile& profile : Pizza::getReviewsCache())
            ASSERT_TRUE(Pizza::create(profile)) << "broken after " << length;
    }
    // These counts promise more than the file holds.
    Bytes greedy = whole;
    // Keeps the header with its count of 3. Behind it a text's two-byte length, for example, reads
    // as 65535.
    std::fill(greedy.begin() + 7, greedy.end(), 255);
    DataBuffer buffer(greedy.data(), std::uint32_t(greedy.size()));
    Pizza::initReviewsWithCache(&buffer);
    DataBuffer foreign("PPD", 3);
    Pizza::initReviewsWithCache(&foreign);
    EXPECT_TRUE(Pizza::getReviewsCache().empty());

    // A full disk destroys nothing that was saved before.
    Pizza::LoadReviewsCache();
    // Too little for even two of the names, at 12 bytes each with their lengths. The save has to
    // fail without touching the file of three.
    files.setDiskSpace([](const std::string&) { return std::size_t(20); });
    const Pizza::PizzaProfile profile = reviewed(4);
    Pizza::saveProfile(&profile);
    Pizza::LoadReviewsCache();
    EXPECT_EQ(names().size(), 3u);
}

TEST_F(Reviews, ThatCantBeReadAtTheMomentAreNotWrittenOver) {
    const Pizza::PizzaProfile profiles[] = {reviewed(1), reviewed(2), reviewed(3)};
    Pizza::saveProfile(&profiles[0]);
    const Bytes old = files.read(path()).value();
    std::filesystem::remove(path());
    std::filesystem::create_symlink("reviews.dat", path());  // a link to itself can't be read
    Pizza::LoadReviewsCache();
    // This review can't reach the disk now and has to wait in memory. Replacing the link would
    // lose review 1, which in a real case is still in the unreadable file.
    Pizza::saveProfile(&profiles[1]);
    EXPECT_TRUE(std::filesystem::is_symlink(path()));

    std::filesystem::remove(path());
    files.write(path(), old);
    // The file holds only review 1 again. For all three to come out in order, this save has to
    // join the file's reviews with those waiting in memory.
    Pizza::saveProfile(&profiles[2]);
    Pizza::LoadReviewsCache();
    EXPECT_EQ(names(), (std::vector<std::string>{"Reviewer 1", "Reviewer 2", "Reviewer 3"}));
}

TEST_F(Reviews, OfOldVersionsAreTakenOver) {
    // Without the new cache file, only the files by day are left to load.
    files.remove(path());
    game->setCurrentDay(35);
    writeOldFile(33, 1);
    // Gives no review, but is cleared away like the others.
    writeOldFile(34, 1, "Nonsense");
    writeOldFile(35, 2);

    // With a full disk the old files stay for the next time.
    files.setDiskSpace([](const std::string&) { return std::size_t(0); });
    Pizza::LoadReviewsCache();
    EXPECT_TRUE(files.exists(path("review33.dat")));
    files.setDiskSpace(nullptr);
    Pizza::LoadReviewsCache();
    for (const int day : {33, 34, 35}) EXPECT_FALSE(files.exists(path("review" + std::to_string(day) + ".dat")));

    // The old files are gone by now, so these reviews can only come from the new file.
    Pizza::LoadReviewsCache();
    ASSERT_EQ(names(), (std::vector<std::string>{"Day 33", "Day 35"}));
    const Pizza::PizzaProfile& old = Pizza::getReviewsCache().front();
    // From the centre to the rim is 127 steps; the fraction is cut off.
    const int tenth = int(18.7f / (Pizza::createWithOrder("[none]")->getRadius()) * 127);
    using Positions = std::vector<std::pair<std::int8_t, std::int8_t>>;
    EXPECT_EQ(old.toppingPositions.at(Topping::HAM), (Positions{{127, -127}, {0, tenth}, {0, 0}}));
    EXPECT_EQ(old.cutAngles, std::vector<std::uint8_t>{165});
    EXPECT_EQ(old.stars, 4);
    EXPECT_EQ(old.boxColor, 3);
    EXPECT_EQ(Pizza::getReviewsCache().back().boxColor, 5);
    // The old text isn't kept: group and index must lead to an existing one.
    EXPECT_FALSE(ReviewSystem::getInstance()->getReview(old.reviewGroup, old.reviewIndex).text.empty());
}

TEST_F(Reviews, OfTheFirstCacheGetNewTexts) {
    DataBuffer buffer;
    buffer.writeString("PPC");
    // Version 1, one review, five stars.
    for (const std::uint8_t byte : {1, 1, 5}) buffer.writeByte(byte);
    buffer.writeString("An old text");
    buffer.writeString("Somebody");
    // Ends with no toppings and no cuts. The 99 stands where the box colour belongs and is
    // expected to turn into 3.
    for (const std::uint8_t byte : {1, 0, 99, 0, 0}) buffer.writeByte(byte);
    Pizza::initReviewsWithCache(&buffer);
    ASSERT_EQ(names(), std::vector<std::string>{"Somebody"});
    const Pizza::PizzaProfile& profile = Pizza::getReviewsCache().front();
    // The old record names no gender, so this is the value filled in.
    EXPECT_EQ(profile.gender, "m");
    EXPECT_EQ(profile.boxColor, 3);
    EXPECT_FALSE(ReviewSystem::getInstance()->getReview(profile.reviewGroup, profile.reviewIndex).text.empty());
}
