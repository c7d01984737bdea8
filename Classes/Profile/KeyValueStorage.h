// Saved values under their keys, all of them text: in memory, and in one encrypted file.
//
// The file is replaced as a whole or not at all. A new value reaches the file only with the next Save or SaveAs.
#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Profile/DataBuffer.h"

namespace lanternwise {

// Keeps a copy of the game outside this device.
class CloudSave {
public:
    virtual ~CloudSave() = default;
    // Gets the unencrypted bytes of a save, which are gone after the call.
    virtual void syncData(const DataBuffer& save) = 0;
};

class KeyValueStorage {
public:
    static constexpr int noError = 0;
    static constexpr int fileMissing = 1;
    static constexpr int fileUnreadable = 2;  // for the moment; the file itself may be undamaged

    KeyValueStorage() = default;
    // Loads a file from the writable folder.
    explicit KeyValueStorage(const std::string& fileName) { Load(fileName); }
    explicit KeyValueStorage(DataBuffer* packedData) { initWithData(packedData); }

    // --- File
    // Loads the file. If it is missing, its name is kept, and the next Save() creates it.
    void Load(const std::string& fileName);
    // False when the file can't be written: the old one stays as it was. With `sync` the cloud gets a copy, too.
    bool Save(bool sync);
    bool SaveAs(const std::string& path, bool adoptPath, bool sync);
    int getLastError() const { return lastError_; }
    // True if what was read last is a complete save. A file's checksum, if it has one, must match, too.
    bool isSoundSave() const;
    // The file as it lies on the disk.
    std::unique_ptr<DataBuffer> getDataFile() const;
    // Replaces the storage's own file with `file`, which must already be encrypted, and loads it. False when `file`
    // isn't a complete save or can't be written.
    bool reinitWithData(DataBuffer* file);
    // Who gets the copies for the cloud; nobody to begin with.
    static void setCloudSave(CloudSave* cloudSave);

    // --- Packed data: the file's content without its encryption
    // Replaces everything here with what can be read from the buffer, from its current position on.
    void initWithData(DataBuffer* packedData);
    std::unique_ptr<DataBuffer> packData() const;
    // What packData() gives, with the file's first byte before it, as the cloud and the server expect.
    std::unique_ptr<DataBuffer> getSyncProgressData() const;
    std::unique_ptr<KeyValueStorage> Clone() const;
    // Replaces everything here with the values of `other`, which is empty afterwards. Each storage keeps its own file.
    void takeOver(KeyValueStorage& other);
    void eraseStorage();
    bool isEmpty() const { return values_.empty() && children_.empty(); }
    std::vector<std::string> getKeys() const;

    // --- Values. A missing key answers the caller's default, an empty text too, unless text is asked for.
    std::string getStringValue(std::string_view key, std::string_view otherwise) const;
    bool getBoolValue(std::string_view key, bool otherwise) const;
    std::int8_t getByteValue(std::string_view key, std::int8_t otherwise) const;
    std::int32_t getIntValue(std::string_view key, std::int32_t otherwise) const;
    std::uint32_t getUIntValue(std::string_view key, std::uint32_t otherwise) const;
    std::int32_t getLongValue(std::string_view key, std::int32_t otherwise) const;
    std::uint64_t getULongLong(std::string_view key, std::uint64_t otherwise) const;
    float getFloatValue(std::string_view key, float otherwise) const;

    void setStringValue(std::string_view key, std::string_view value);
    void setBoolValue(std::string_view key, bool value);
    void setByteValue(std::string_view key, std::int8_t value);
    void setIntValue(std::string_view key, std::int32_t value);
    void setUIntValue(std::string_view key, std::uint32_t value);
    void setLongValue(std::string_view key, std::int32_t value);
    void setULongLongValue(std::string_view key, std::uint64_t value);
    void setFloatValue(std::string_view key, float value);

    // When the storage was saved last.
    std::uint32_t getTimestamp() const;
    void setTimestamp(std::uint32_t seconds);

    // --- Storages within the storage
    void addCollection(const std::string& name, std::unique_ptr<KeyValueStorage> collection);
    std::unique_ptr<KeyValueStorage> removeCollection(const std::string& name);
    // Makes an empty one when there is none.
    KeyValueStorage* getCollection(const std::string& name);

private:
    // Null when the key is missing or its text is empty.
    const std::string* findNumber(std::string_view key) const;
    // False when the data breaks off or can't be a storage; what was read until then is kept.
    bool unpack(DataBuffer& data, int depth);
    // Reads the data, and returns the checksum that was in it, if any.
    std::string readPacked(DataBuffer& data);
    void readFile(const DataBuffer& file);
    std::string checksum() const;

    std::map<std::string, std::string, std::less<>> values_;
    std::map<std::string, std::unique_ptr<KeyValueStorage>, std::less<>> children_;
    std::string path_;
    int lastError_ = noError;
    bool whole_ = true;
};

}  // namespace lanternwise
