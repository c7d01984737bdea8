/*
 * Wraps a message for sending or storing and opens it again. The checksum belongs to the plain
 * text, so pack() computes it before enciphering, and the constructor deciphers before it checks.
 * The time in the header is the key for both.
 */
#include "Server/MessageContainer.h"

#include <zlib.h>

#include <string>

#include "Engine/System/Log.h"
#include "Profile/RC4.h"
#include "Shell/Clock.h"

MessageContainer::MessageContainer(DataBuffer* envelope) {
    if (!envelope) return;
    versionAPI_ = envelope->readByte();
    timestamp_ = envelope->readUnsignedInt();
    checksum_ = envelope->readUnsignedInt();
    const std::uint32_t length = envelope->readUnsignedInt();
    // The length must be exactly what is left; otherwise nothing is copied and getData() stays
    // null.
    if (length != envelope->getSize() - envelope->getPosition()) {
        engine::Log::warning("Server", "Wrong allocation found!");
        error_ = true;
        return;
    }
    data_ = std::make_unique<DataBuffer>(envelope->getData() + envelope->getPosition(), length);
    encipher(timestamp_, *data_);
    error_ = !isValid();
}

std::unique_ptr<DataBuffer> MessageContainer::pack(DataBuffer& message) {
    timestamp_ = std::uint32_t(unixTime());
    checksum_ = computeChecksum(&message);
    // A plain copy, made before `message` is enciphered, so isValid() holds after packing too.
    data_ = std::make_unique<DataBuffer>(message.getData(), message.getSize());
    encipher(timestamp_, message);

    auto envelope = std::make_unique<DataBuffer>();
    envelope->writeByte(versionAPI_);
    envelope->writeInt(timestamp_);
    envelope->writeInt(checksum_);
    envelope->writeInt(message.getSize());
    envelope->writeBytes(message.getData(), message.getSize());
    return envelope;
}

std::uint32_t MessageContainer::computeChecksum(const DataBuffer* data) {
    return data ? std::uint32_t(crc32(0, data->getData(), data->getSize())) : 0;
}

void MessageContainer::encipher(std::uint32_t timestamp, DataBuffer& data) {
    // RC4 undoes itself, so this one call serves both ways. The time is written as a signed
    // number: 4294967295 gives the key "-1".
    RC4(std::to_string(std::int32_t(timestamp))).Encode(data.getData(), data.getSize());
}
