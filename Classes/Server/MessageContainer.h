// The envelope around every message to and from the statistics server, and around the files of unsent statistics:
// version, time, checksum and length in the clear, then the message, enciphered with the time as key.
#pragma once

#include <cstdint>
#include <memory>

#include "Profile/DataBuffer.h"

class MessageContainer {
public:
    // The version of the messages' layout: tells readers which fields to expect.
    static constexpr std::uint8_t currentVersion = 15;

    MessageContainer() = default;
    // Opens an envelope. Null: stays empty.
    explicit MessageContainer(DataBuffer* envelope);

    // Returns `message` in an envelope. Careful: `message` itself is enciphered in place.
    std::unique_ptr<DataBuffer> pack(DataBuffer& message);

    // True: the envelope is damaged.
    bool isError() const { return error_; }
    bool isValid() const { return computeChecksum(data_.get()) == checksum_; }
    DataBuffer* getData() const { return data_.get(); }
    std::uint8_t getVersionAPI() const { return versionAPI_; }
    std::uint32_t getTimestamp() const { return timestamp_; }
    std::uint32_t getChecksum() const { return checksum_; }
    void setVersionAPI(std::uint32_t version) { versionAPI_ = std::uint8_t(version); }

    static std::uint32_t computeChecksum(const DataBuffer* data);

private:
    static void encipher(std::uint32_t timestamp, DataBuffer& data);

    std::uint32_t timestamp_ = 0;
    std::uint32_t checksum_ = 0;
    std::uint8_t versionAPI_ = currentVersion;
    std::unique_ptr<DataBuffer> data_;
    bool error_ = false;
};
