/*
 * Keeps values as texts under their keys, together with named storages nested inside, and moves
 * the whole tree to and from an encrypted file. The typed getters and setters convert to and from
 * text. Saving sets the timestamp, adds a checksum for the moment of packing, puts a flag byte in
 * front, encrypts the rest and writes it. Loading undoes these steps in readFile and unpack, and
 * records in whole_ and lastError_ how that went. Packing and unpacking call themselves for the
 * nested storages and must keep to the same layout.
 */
#include "Profile/KeyValueStorage.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <limits>

#include "Engine/Base/Hash.h"
#include "Engine/System/Files.h"
#include "Engine/System/Log.h"
#include "Profile/RC4.h"
#include "Profile/SaveKey.h"
#include "Profile/SavedValues.h"
#include "Shell/Clock.h"

namespace lanternwise {

namespace {

constexpr char logTag[] = "profile";
// The first byte of a packed file. It stays outside the encryption, and readFile skips it without
// checking it.
constexpr std::uint8_t fileFlag = 1;
constexpr char timestampKey[] = "timestamp";
// The checksum stands only in files, and shows whether a byte has changed. Older files have none, and are read all the
// same.
constexpr char checksumKey[] = "checksum";
// The fewest bytes that a record can take: a value is two texts, a child a name and two counts.
constexpr std::uint32_t smallestValue = 4;
constexpr std::uint32_t smallestChild = 10;
// Bounds the recursion of unpack, so that damaged data can't exhaust the stack. The outermost
// storage has depth 0, so eight levels below it can be read.
constexpr int deepestNesting = 8;
constexpr std::size_t longestFloat = 21;

// Shared by all storages and not owned. Null means that nothing is synchronized.
CloudSave* cloudSave = nullptr;

// Makes a new cipher for each run, because RC4's state advances with every byte: a used one would
// continue with a different key stream.
RC4 saveCipher() {
    return RC4(saveKey);
}

// Nothing when the text breaks off.
std::optional<std::string> readText(DataBuffer& data) {
    const auto left = [&data] { return data.getSize() - data.getPosition(); };
    // The length is checked before reading, because readString returns "" both for an empty text
    // and for one that breaks off.
    if (left() < 2) return {};
    const std::uint16_t length = data.readUnsignedWord();
    if (left() < length) return {};
    // Goes back over the length, which readString reads itself.
    data.seekBy(-2);
    return data.readString();
}

// Nothing when the rest of the data is too short for that many records.
std::optional<std::uint32_t> readCount(DataBuffer& data, std::uint32_t smallestRecord) {
    if (data.getSize() - data.getPosition() < 4) return {};
    const std::uint32_t count = data.readUnsignedInt();
    // Keeps a damaged count from starting a huge loop: with 100 bytes left, at most 25 values or
    // 10 children are accepted.
    if (count > (data.getSize() - data.getPosition()) / smallestRecord) return {};
    return count;
}

// The part of the text that the file can hold, so that a value is the same after a restart.
std::string_view storable(std::string_view text) {
    // Cuts where writing and reading would: at the first zero byte or after 65535 bytes. Without a
    // zero byte, find returns the greatest number and the length limit decides.
    return text.substr(0, std::min(text.find('\0'), DataBuffer::longestText));
}

// The number that the text begins with: 0 if there is none, the type's limit if it is too large.
template <class Number>
Number parse(std::string_view text) {
    // from_chars accepts neither leading spaces nor a plus sign, so both are removed here: " +12x"
    // gives 12.
    text.remove_prefix(std::min(text.find_first_not_of(" \t\n\v\f\r"), text.size()));
    if (text.starts_with('+')) text.remove_prefix(1);
    Number number = 0;
    const auto result = std::from_chars(text.data(), text.data() + text.size(), number);
    // from_chars leaves the number at 0 when it fails, so a number that doesn't fit gets its limit
    // here. As a 32-bit integer, "3000000000" becomes 2147483647.
    if (result.ec == std::errc::result_out_of_range)
        number = text.starts_with('-') ? std::numeric_limits<Number>::lowest() : std::numeric_limits<Number>::max();
    return number;
}

}  // namespace

void KeyValueStorage::setCloudSave(CloudSave* service) {
    cloudSave = service;
}

// --- File

void KeyValueStorage::Load(const std::string& fileName) {
    // Remembered even when there is no file yet, so that the first Save knows where to create it.
    path_ = engine::files.writableFolder() + fileName;
    if (!engine::files.exists(path_)) {
        // A missing file leaves the present values alone, while an unreadable one clears them
        // below.
        lastError_ = fileMissing;
        return;
    }
    const auto bytes = engine::files.read(path_);
    lastError_ = bytes ? noError : fileUnreadable;
    if (bytes)
        readFile(DataBuffer(bytes->data(), std::uint32_t(bytes->size())));
    else
        eraseStorage();
}

void KeyValueStorage::readFile(const DataBuffer& file) {
    // Works on a copy, as decryption changes the bytes in place and reinitWithData still has to
    // write the caller's encrypted bytes to disk.
    DataBuffer plain = file;
    plain.seekTo(1);
    // RC4 combines the data with its key stream by exclusive or, so the same call that encrypts
    // also decrypts.
    saveCipher().Encode(plain.getData() + plain.getPosition(), plain.getSize() - plain.getPosition());
    const std::string expected = readPacked(plain);
    // Older versions of the game copy an outdated checksum into their own saves: it only counts if it begins with this
    // save's timestamp.
    const std::string stamp = getStringValue(timestampKey, "") + " ";
    // With the timestamp 1700000000, just a checksum that begins with "1700000000 " is compared.
    // The space keeps a shorter timestamp from matching the start of a longer one. A missing
    // checksum is "" and doesn't match either, so files without one pass. readPacked has taken the
    // checksum out by now, so the hash covers the same values as it did when saving.
    if (expected.starts_with(stamp) && expected != checksum()) whole_ = false;
}

bool KeyValueStorage::Save(bool sync) {
    return SaveAs(path_, false, sync);
}

bool KeyValueStorage::SaveAs(const std::string& path, bool adoptPath, bool sync) {
    // There is no path until Load has run or SaveAs has adopted one.
    if (path.empty()) return false;
    // Comes first, since both the data for the cloud and the checksum contain the timestamp.
    setTimestamp(std::uint32_t(unixTime()));
    // The service gets the data without a checksum. The buffer is destroyed as soon as the call
    // returns, so syncData must copy what it needs later.
    if (sync && cloudSave) cloudSave->syncData(*getSyncProgressData());

    // The hash is computed before the entry is added, and the entry is erased again after packing.
    // If it stayed, the next checksum would include the old one.
    values_.insert_or_assign(checksumKey, checksum());
    const auto file = getSyncProgressData();
    values_.erase(checksumKey);
    // Starts behind the flag byte, just as readFile does.
    saveCipher().Encode(file->getData() + 1, file->getSize() - 1);
    const std::string target = path;  // a copy, as `path` may be path_ itself
    if (adoptPath) path_ = target;
    if (!engine::files.write(target, engine::Bytes(file->getData(), file->getData() + file->getSize()))) {
        engine::Log::warning(logTag, "[KVS] Not saved: %s", target.c_str());
        return false;
    }
    engine::Log::info(logTag, "[KVS] Saved");
    return true;
}

bool KeyValueStorage::isSoundSave() const {
    // The timestamp is required because empty data can also be whole: eight zero bytes unpack
    // without error into no values and no children. SaveAs sets one in each file.
    return whole_ && values_.contains(timestampKey);
}

// Returns the file as it is on disk, still encrypted and without changes made since the last save.
// Null if it is missing or can't be read.
std::unique_ptr<DataBuffer> KeyValueStorage::getDataFile() const {
    if (!engine::files.exists(path_)) return nullptr;
    const auto bytes = engine::files.read(path_);
    return bytes ? std::make_unique<DataBuffer>(bytes->data(), std::uint32_t(bytes->size())) : nullptr;
}

bool KeyValueStorage::reinitWithData(DataBuffer* file) {
    // Tries the data in a separate storage first, so that a damaged file replaces neither the save
    // on disk nor the values in memory.
    KeyValueStorage received;
    received.readFile(*file);
    if (path_.empty() || !received.isSoundSave()) return false;
    if (!engine::files.write(path_, engine::Bytes(file->getData(), file->getData() + file->getSize()))) return false;
    // Load puts the writable folder in front again, so it gets just the file's name:
    // "/data/save.dat" becomes "save.dat". This relies on the file lying directly in that folder.
    Load(path_.substr(path_.rfind('/') + 1));
    return true;
}

// Joins the timestamp, a space and a hash of all packed values and children. Call it while the
// checksum itself isn't among the values.
std::string KeyValueStorage::checksum() const {
    const auto data = packData();
    return getStringValue(timestampKey, "") + " " + std::to_string(engine::hash({data->getData(), data->getSize()}));
}

// --- Packed data

void KeyValueStorage::initWithData(DataBuffer* packedData) {
    // Ignores the checksum: whoever sent the data may have changed the saved game for good reason.
    readPacked(*packedData);
}

std::string KeyValueStorage::readPacked(DataBuffer& data) {
    // Bytes left over at the end count as damage too.
    whole_ = unpack(data, 0) && data.getPosition() == data.getSize();
    std::string checksum = getStringValue(checksumKey, "");
    // Taken out so that the checksum doesn't appear among the keys or in the next hash.
    values_.erase(checksumKey);
    return checksum;
}

// Fills the storage from the current position, and on damage returns false but keeps what it had
// read until then. The old contents are gone in either case.
bool KeyValueStorage::unpack(DataBuffer& data, int depth) {
    eraseStorage();
    if (depth > deepestNesting) return false;

    const auto valueCount = readCount(data, smallestValue);
    if (!valueCount) return false;
    for (std::uint32_t i = 0; i < *valueCount; ++i) {
        const auto key = readText(data);
        const auto value = key ? readText(data) : std::nullopt;
        if (!value) return false;
        // If a key occurs twice, the later value wins.
        values_.insert_or_assign(*key, *value);
    }

    const auto childCount = readCount(data, smallestChild);
    if (!childCount) return false;
    for (std::uint32_t i = 0; i < *childCount; ++i) {
        const auto name = readText(data);
        if (!name) return false;
        auto child = std::make_unique<KeyValueStorage>();
        // The child reads on from the same buffer, and leaves the position at the next child's
        // name.
        const bool isWhole = child->unpack(data, depth + 1);
        children_.insert_or_assign(*name, std::move(child));
        // The broken child is kept with what could be read of it, but reading stops: where the
        // next one begins is unknown.
        if (!isWhole) return false;
    }
    return true;
}

// Writes the number of values and their pairs, then the number of children with their names and
// contents. No length stands before a child, as its own counts show where it ends. An empty
// storage takes 8 bytes; one value "1" under the key "a" makes that 14.
std::unique_ptr<DataBuffer> KeyValueStorage::packData() const {
    auto data = std::make_unique<DataBuffer>();
    data->writeInt(std::uint32_t(values_.size()));
    for (const auto& [key, value] : values_) {
        data->writeString(key);
        data->writeString(value);
    }
    data->writeInt(std::uint32_t(children_.size()));
    for (const auto& [name, child] : children_) {
        data->writeString(name);
        const auto packed = child->packData();
        data->writeBytes(packed->getData(), packed->getSize());
    }
    return data;
}

std::unique_ptr<DataBuffer> KeyValueStorage::getSyncProgressData() const {
    auto data = std::make_unique<DataBuffer>();
    data->writeByte(fileFlag);
    const auto packed = packData();
    data->writeBytes(packed->getData(), packed->getSize());
    return data;
}

std::unique_ptr<KeyValueStorage> KeyValueStorage::Clone() const {
    auto copy = std::make_unique<KeyValueStorage>();
    copy->values_ = values_;
    // Children are cloned in turn, so that a change in the copy doesn't reach the original.
    for (const auto& [name, child] : children_) copy->children_[name] = child->Clone();
    copy->path_ = path_;
    return copy;
}

// Moves the contents over without copying and leaves the other storage empty. Each keeps its own
// path, so the next Save still goes to this storage's file.
void KeyValueStorage::takeOver(KeyValueStorage& other) {
    eraseStorage();
    values_.swap(other.values_);
    children_.swap(other.children_);
}

// Also destroys the nested storages, so pointers from getCollection are invalid afterwards.
void KeyValueStorage::eraseStorage() {
    values_.clear();
    children_.clear();
}

std::vector<std::string> KeyValueStorage::getKeys() const {
    std::vector<std::string> keys;
    for (const auto& [key, value] : values_) keys.push_back(key);
    return keys;
}

// --- Values

const std::string* KeyValueStorage::findNumber(std::string_view key) const {
    const auto found = values_.find(key);
    // Treats an empty text like a missing key, so number getters return the caller's default for
    // both. A text without a number, such as "abc", is found and read as 0.
    return found == values_.end() || found->second.empty() ? nullptr : &found->second;
}

std::string KeyValueStorage::getStringValue(std::string_view key, std::string_view otherwise) const {
    const auto found = values_.find(key);
    // Unlike the number getters, this returns a stored empty text as it is.
    return found == values_.end() ? std::string(otherwise) : found->second;
}

bool KeyValueStorage::getBoolValue(std::string_view key, bool otherwise) const {
    // Any number but 0 counts as true. The word "true" doesn't begin with a number, so it reads as
    // false.
    return getIntValue(key, otherwise) != 0;
}

std::int8_t KeyValueStorage::getByteValue(std::string_view key, std::int8_t otherwise) const {
    // Keeps the lowest eight bits: a stored 300 is read as 44.
    return std::int8_t(getIntValue(key, otherwise));
}

std::int32_t KeyValueStorage::getIntValue(std::string_view key, std::int32_t otherwise) const {
    const std::string* text = findNumber(key);
    return text ? parse<std::int32_t>(*text) : otherwise;
}

std::uint32_t KeyValueStorage::getUIntValue(std::string_view key, std::uint32_t otherwise) const {
    const std::string* text = findNumber(key);
    if (!text) return otherwise;
    // A negative number wraps around: -1 becomes the greatest number.
    const auto number = parse<std::int64_t>(*text);
    // Read in 64 bits, so that numbers above 2147483647 survive. Larger ones than the type holds
    // stop at its limit: "5000000000" gives 4294967295.
    return std::uint32_t(std::min<std::int64_t>(number, std::numeric_limits<std::uint32_t>::max()));
}

std::int32_t KeyValueStorage::getLongValue(std::string_view key, std::int32_t otherwise) const {
    return getIntValue(key, otherwise);
}

std::uint64_t KeyValueStorage::getULongLong(std::string_view key, std::uint64_t otherwise) const {
    const std::string* text = findNumber(key);
    return text ? parse<std::uint64_t>(*text) : otherwise;
}

float KeyValueStorage::getFloatValue(std::string_view key, float otherwise) const {
    const std::string* text = findNumber(key);
    return text ? parse<float>(*text) : otherwise;
}

void KeyValueStorage::setStringValue(std::string_view key, std::string_view value) {
    // Cut before the search, so that two keys that would be the same in the file share one entry
    // in memory too.
    key = storable(key);
    auto entry = values_.find(key);
    if (entry == values_.end()) entry = values_.emplace(key, "").first;
    entry->second = storable(value);

    // Logs the text as stored, after the cut, unless SavedValues marks the key as hidden.
    engine::Log::debug(logTag, "[KVS] set key: %s, to: %s", entry->first.c_str(),
                       SavedValues::find(key).inLog == SavedValues::hidden ? "(hidden)" : entry->second.c_str());
}

void KeyValueStorage::setBoolValue(std::string_view key, bool value) {
    setStringValue(key, value ? "1" : "0");
}

void KeyValueStorage::setByteValue(std::string_view key, std::int8_t value) {
    setIntValue(key, value);
}

void KeyValueStorage::setIntValue(std::string_view key, std::int32_t value) {
    setStringValue(key, std::to_string(value));
}

void KeyValueStorage::setUIntValue(std::string_view key, std::uint32_t value) {
    setStringValue(key, std::to_string(value));
}

void KeyValueStorage::setLongValue(std::string_view key, std::int32_t value) {
    setStringValue(key, std::to_string(value));
}

void KeyValueStorage::setULongLongValue(std::string_view key, std::uint64_t value) {
    setStringValue(key, std::to_string(value));
}

void KeyValueStorage::setFloatValue(std::string_view key, float value) {
    std::array<char, 64> text;
    // Writes six decimals, so 1.5 becomes "1.500000". to_chars ignores the device's language and
    // uses a point, as from_chars expects. The greatest float needs 47 characters with its sign,
    // so 64 are enough.
    const auto end = std::to_chars(text.begin(), text.end(), double(value), std::chars_format::fixed, 6).ptr;
    setStringValue(key, std::string_view(text.data(), std::min(std::size_t(end - text.data()), longestFloat)));
}

std::uint32_t KeyValueStorage::getTimestamp() const {
    return getUIntValue(timestampKey, 0);
}

void KeyValueStorage::setTimestamp(std::uint32_t seconds) {
    setUIntValue(timestampKey, seconds);
}

// --- Storages within the storage

void KeyValueStorage::addCollection(const std::string& name, std::unique_ptr<KeyValueStorage> collection) {
    // Takes ownership. A collection already stored under this name is destroyed.
    children_[name] = std::move(collection);
}

std::unique_ptr<KeyValueStorage> KeyValueStorage::removeCollection(const std::string& name) {
    const auto found = children_.find(name);
    if (found == children_.end()) return nullptr;
    // Ownership passes to the caller, so the collection outlives its entry here.
    auto collection = std::move(found->second);
    children_.erase(found);
    return collection;
}

KeyValueStorage* KeyValueStorage::getCollection(const std::string& name) {
    auto& collection = children_[name];
    // Creates the collection on first use, so even asking for it adds an entry that is saved. The
    // storage keeps ownership: the pointer ends when the collection is replaced or erased, which
    // loading also does.
    if (!collection) collection = std::make_unique<KeyValueStorage>();
    return collection.get();
}

}  // namespace lanternwise
