// The reviewed pizzas of the last days, in memory and in "reviews.dat".
#include <cmath>
#include <utility>

#include "Content/GameManager.h"
#include "Engine/System/Files.h"
#include "Pizza/Pizza.h"
#include "Profile/DataBuffer.h"
#include "Profile/PlayerProfile.h"
#include "Texts/ReviewSystem.h"

namespace {

constexpr int firstReviewedDay = 33;
constexpr char magic[] = "PPC";
constexpr char oldMagic[] = "FCGCPP";
constexpr std::uint8_t writtenVersion = 2;
constexpr std::uint8_t usualBox = 3, lastBox = 11;
constexpr float oldRadius = 187;  // of the crust's picture when the old files were written

// Lives on the heap and is never freed, so it stays usable while other static objects are
// destroyed at exit. The oldest review comes first; forgetOldReviews relies on that.
std::vector<Pizza::PizzaProfile>& cache() {
    static auto* profiles = new std::vector<Pizza::PizzaProfile>;
    return *profiles;
}

void forgetOldReviews() {
    if (cache().size() > Pizza::keptReviews) cache().erase(cache().begin(), cache().end() - Pizza::keptReviews);
}

// How many records follow: as many as the data says, but never more than the rest of it can hold.
std::uint32_t recordsLeft(std::uint32_t told, const DataBuffer& buffer, std::uint32_t size) {
    // With 50 bytes left and records of 2 bytes, a count of 1000 becomes 25, so a damaged file
    // can't make the loops run far past its end.
    return std::min(told, (buffer.getSize() - buffer.getPosition()) / size);
}

std::uint8_t readBox(DataBuffer& buffer) {
    // Numbers outside 1 to 11, such as 0 or 12, become box 3.
    const std::uint8_t color = buffer.readByte();
    return color >= 1 && color <= lastBox ? color : usualBox;
}

void readLook(DataBuffer& buffer, Pizza::PizzaProfile& profile) {
    profile.wheat = buffer.readByte() == 1;
    profile.flag = buffer.readByte() == 1;
}

// Reads the fields in the order in which writeProfile writes them, so the two must change
// together, and a new layout needs a new `writtenVersion`. Below version 2, a record has the
// review's text where later ones have group, index and gender.
Pizza::PizzaProfile readProfile(DataBuffer& buffer, int version) {
    Pizza::PizzaProfile profile;
    profile.version = std::uint8_t(version);
    profile.stars = buffer.readByte();
    if (version >= 2) {
        profile.reviewGroup = buffer.readByte();
        profile.reviewIndex = buffer.readInt();
        const std::string gender = buffer.readString();
        profile.gender = gender.empty() ? "m" : gender;
    } else {
        buffer.readString();  // skips the review's text, which comes from the table now
        const ReviewItem review = ReviewSystem::getInstance()->getReview(profile.stars, -1);
        profile.reviewGroup = review.starGroup;
        profile.reviewIndex = review.index;
    }
    profile.reviewerName = buffer.readString();
    readLook(buffer, profile);
    profile.boxColor = readBox(buffer);
    for (int group = buffer.readByte(); group > 0; --group) {
        const Topping topping = Topping(buffer.readByte());
        const std::uint32_t count = recordsLeft(buffer.readUnsignedWord(), buffer, 2);
        auto& positions = profile.toppingPositions[topping];
        for (std::uint32_t i = 0; i < count; ++i) {
            // The x gets its own statement because C++ doesn't fix the order in which arguments
            // are evaluated: with two reads in the call, x and y could be swapped.
            const auto x = std::int8_t(buffer.readByte());
            positions.emplace_back(x, std::int8_t(buffer.readByte()));
        }
    }
    for (std::uint32_t cuts = recordsLeft(buffer.readByte(), buffer, 1); cuts > 0; --cuts)
        profile.cutAngles.push_back(buffer.readByte());
    return profile;
}

void writeProfile(const Pizza::PizzaProfile& profile, DataBuffer& buffer) {
    buffer.writeByte(std::uint8_t(profile.stars));
    buffer.writeByte(std::uint8_t(profile.reviewGroup));
    buffer.writeInt(profile.reviewIndex);
    buffer.writeString(profile.gender);
    buffer.writeString(profile.reviewerName);
    buffer.writeByte(profile.wheat);
    buffer.writeByte(profile.flag);
    buffer.writeByte(profile.boxColor);
    buffer.writeByte(std::uint8_t(profile.toppingPositions.size()));
    for (const auto& [topping, positions] : profile.toppingPositions) {
        // The limited count is both written and looped over. If more pairs followed than the
        // 16-bit count announces, the reader would take the surplus for the next topping.
        const std::size_t count = std::min<std::size_t>(positions.size(), UINT16_MAX);
        buffer.writeByte(std::uint8_t(toInt(topping)));
        buffer.writeWord(std::uint16_t(count));
        for (std::size_t i = 0; i < count; ++i) {
            buffer.writeByte(std::uint8_t(positions[i].first));
            buffer.writeByte(std::uint8_t(positions[i].second));
        }
    }
    // The same holds here for a count of one byte: cuts beyond 255 are left out, so the next
    // record still begins where the reader expects it.
    const std::size_t cuts = std::min<std::size_t>(profile.cutAngles.size(), UINT8_MAX);
    buffer.writeByte(std::uint8_t(cuts));
    for (std::size_t i = 0; i < cuts; ++i) buffer.writeByte(profile.cutAngles[i]);
}

// Older versions wrote a file for each day, with positions in points.
bool readOldFile(DataBuffer& buffer, Pizza::PizzaProfile& profile) {
    if (buffer.readString() != oldMagic) return false;
    profile.version = buffer.readByte();
    profile.stars = profile.reviewGroup = buffer.readByte();
    buffer.readString();
    profile.reviewerName = buffer.readString();
    readLook(buffer, profile);
    profile.boxColor = profile.version >= 2 ? readBox(buffer) : usualBox;

    const engine::Frame* crust = engine::frames.find("Pizza_Cooked_Crust");
    // Positions in points become shares of this radius: with 187, an x of 93.5 is 0.5 and is
    // stored as 63.
    const float radius = crust ? crust->size().width / 2 : oldRadius;
    const auto packed = [radius](float coordinate) {
        const float share = coordinate / radius;
        // NaN has to be caught before the clamp, which would let it through to a cast that is
        // undefined for it.
        return std::int8_t(std::isnan(share) ? 0 : std::clamp(share, -1.0f, 1.0f) * 127);
    };
    for (int group = buffer.readByte(); group > 0; --group) {
        const Topping topping = Topping(buffer.readByte());
        const std::uint32_t count = recordsLeft(buffer.readUnsignedInt(), buffer, 8);
        auto& positions = profile.toppingPositions[topping];
        for (std::uint32_t i = 0; i < count; ++i) {
            const float x = buffer.readFloat();
            positions.emplace_back(packed(x), packed(buffer.readFloat()));
        }
    }
    for (std::uint32_t cuts = recordsLeft(buffer.readByte(), buffer, 4); cuts > 0; --cuts) {
        // The remainder lies within one turn, so adding 360 makes it positive: -90 becomes 270 and
        // is stored as 135. For an infinite angle fmod gives NaN, which is stored as 0.
        const float angle = std::fmod(buffer.readFloat(), 360.0f);
        profile.cutAngles.push_back(std::uint8_t((std::isfinite(angle) ? (int(angle) + 360) % 360 : 0) / 2));
    }
    const ReviewItem review = ReviewSystem::getInstance()->getRandomReview(profile.stars, "", 0);
    // If no text is found, the group stays equal to the stars, as set above.
    if (!review.text.empty()) {
        profile.reviewGroup = review.starGroup;
        profile.reviewIndex = review.index;
    }
    return true;
}

std::string cachePath() {
    return engine::files.writableFolder() + "reviews.dat";
}

// True: the file is there, but couldn't be read. Its reviews may still be good, so nothing is written over them. Once
// they can be read, they are put before those in memory.
bool isUnread = false;

void readCacheFile() {
    const auto bytes = engine::files.read(cachePath());
    // initReviewsWithCache empties the cache, so the reviews in memory are set aside and then put
    // back behind those from the file. They also survive a failed read.
    const auto newer = std::exchange(cache(), {});
    if (bytes && !bytes->empty()) {
        DataBuffer buffer(bytes->data(), std::uint32_t(bytes->size()));
        Pizza::initReviewsWithCache(&buffer);
    }
    cache().insert(cache().end(), newer.begin(), newer.end());
    // Has to come last, because initReviewsWithCache clears the flag. A missing or empty file
    // doesn't count as unread.
    isUnread = !bytes && engine::files.exists(cachePath());
}

}  // namespace

// The reference is to the live cache, which later saves and loads change, so copy what has to
// last.
const std::vector<Pizza::PizzaProfile>& Pizza::getReviewsCache() {
    return cache();
}

void Pizza::saveProfile(const PizzaProfile* profile) {
    if (!profile) return;
    // Stores a copy, so the caller keeps his own profile.
    cache().push_back(*profile);
    forgetOldReviews();
    // Doesn't save during a day, which the player may quit and play again: the night saves day and reviews together.
    if (!PlayerProfile::getInstance()->isDayOpen()) SaveReviewsCache();
}

std::unique_ptr<DataBuffer> Pizza::getReviewsCacheBuffer(std::size_t newest) {
    // An unread file gets another try here. If that fails too, the null result keeps
    // SaveReviewsCache from writing over it.
    if (isUnread) readCacheFile();
    if (isUnread) return nullptr;
    forgetOldReviews();
    const auto& profiles = cache();
    auto buffer = std::make_unique<DataBuffer>();
    buffer->writeString(magic);
    buffer->writeByte(writtenVersion);
    const std::size_t count = std::min(newest, profiles.size());
    // The count takes one byte, so `keptReviews` must not exceed 255.
    buffer->writeByte(std::uint8_t(count));
    // Starts `count` profiles before the end: these are the newest, still written with the oldest
    // of them first.
    for (auto profile = profiles.end() - std::ptrdiff_t(count); profile != profiles.end(); ++profile)
        writeProfile(*profile, *buffer);
    return buffer;
}

bool Pizza::SaveReviewsCache() {
    const auto buffer = getReviewsCacheBuffer();
    if (!buffer) return false;
    const std::uint8_t* bytes = buffer->getData();
    return engine::files.write(cachePath(), {bytes, bytes + buffer->getSize()});
}

void Pizza::ResetReviewsCache() {
    // This also clears `isUnread`, so the save that follows replaces even a file that couldn't be
    // read.
    initReviewsWithCache(nullptr);
    SaveReviewsCache();
}

// The cache is emptied before the data is looked at, so null or data with another mark leaves no
// reviews.
void Pizza::initReviewsWithCache(DataBuffer* buffer) {
    cache().clear();
    isUnread = false;
    if (!buffer) return;
    buffer->reset();
    if (buffer->readString() != magic) return;
    const int version = buffer->readByte();
    for (int count = buffer->readByte(); count > 0; --count) cache().push_back(readProfile(*buffer, version));
}

void Pizza::LoadReviewsCache() {
    using engine::files;
    cache().clear();
    // Once the new file exists, it alone counts, and the files for single days aren't looked at.
    if (files.exists(cachePath())) return readCacheFile();
    const int today = GameManager::getInstance()->getCurrentDay();
    std::vector<std::string> oldFiles;
    // The days go upwards, so the oldest review comes first and forgetOldReviews drops the right
    // end.
    for (int day = firstReviewedDay; day <= today; ++day) {
        const std::string path = files.writableFolder() + "review" + std::to_string(day) + ".dat";
        if (!files.exists(path)) continue;
        oldFiles.push_back(path);
        const auto bytes = files.read(path);
        PizzaProfile profile;
        if (bytes && !bytes->empty()) {
            DataBuffer buffer(bytes->data(), std::uint32_t(bytes->size()));
            if (readOldFile(buffer, profile)) cache().push_back(profile);
        }
    }
    // The old files are only deleted when the new one has been written.
    if (!SaveReviewsCache()) return;
    for (const std::string& path : oldFiles) files.remove(path);
}
