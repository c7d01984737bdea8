// Turns messages into bytes and back. Every message lists its fields once, in a static function
//
//     template <class Self, class Wire>
//     static void fields(Self& self, Wire& wire) { wire(self.day, self.funds); }
//
// that serves for both writing and reading. A list is sent as a count and its members. Fields missing at the end of a
// message are read as 0 or "".
#pragma once

#include <map>
#include <string>
#include <utility>

#include "Server/MessageContainer.h"
#include "Server/ServerMessage.h"

class WireWriter {
public:
    static constexpr std::uint8_t version = MessageContainer::currentVersion;

    explicit WireWriter(DataBuffer& buffer) : buffer_(buffer) {}

    template <class... Fields>
    void operator()(const Fields&... fields) {
        (write(fields), ...);
    }
    bool hasMore() const { return true; }

private:
    void write(std::uint8_t value) { buffer_.writeByte(value); }
    void write(bool value) { buffer_.writeByte(value); }
    void write(std::uint32_t value) { buffer_.writeInt(value); }
    void write(std::int32_t value) { buffer_.writeInt(value); }
    void write(float value) { buffer_.writeFloat(value); }
    void write(const std::string& text) { buffer_.writeString(text); }
    template <class List>
    void write(const List& list) {
        write(std::uint32_t(list.size()));
        for (const auto& member : list) writeMember(member);
    }
    template <class Member>
    void writeMember(const Member& member) {
        if constexpr (requires { Member::fields(member, *this); })
            Member::fields(member, *this);
        else
            write(member);
    }
    template <class Message>
    void writeMember(const std::unique_ptr<Message>& message) {
        const auto packed = message->pack();
        buffer_.writeBytes(packed->getData(), packed->getSize());
    }
    void writeMember(const std::pair<const std::string, std::uint8_t>& entry) { (*this)(entry.first, entry.second); }

    DataBuffer& buffer_;
};

class WireReader {
public:
    WireReader(DataBuffer& buffer, std::uint8_t version) : version(version), buffer_(buffer) {}

    template <class... Fields>
    void operator()(Fields&... fields) {
        (read(fields), ...);
    }
    bool hasMore() const { return buffer_.getPosition() < buffer_.getSize(); }

    const std::uint8_t version;

private:
    void read(std::uint8_t& value) { value = buffer_.readByte(); }
    void read(bool& value) { value = buffer_.readByte() != 0; }
    void read(std::uint32_t& value) { value = buffer_.readUnsignedInt(); }
    void read(std::int32_t& value) { value = buffer_.readInt(); }
    void read(float& value) { value = buffer_.readFloat(); }
    void read(std::string& text) { text = buffer_.readString(); }
    template <class Member>
    void read(std::vector<Member>& list) {
        list.clear();
        readEach([&] { readMember(list); });
    }
    void read(std::map<std::string, std::uint8_t>& entries) {
        readEach([&] {
            const std::string key = buffer_.readString();
            entries[key] = buffer_.readByte();
        });
    }
    // The sender's count may be wrong, so reading also stops at the end of the data, and when the last bytes are too
    // few for a member.
    template <class ReadOne>
    void readEach(const ReadOne& readOne) {
        for (std::uint32_t count = buffer_.readUnsignedInt(); count > 0 && hasMore(); --count) {
            const std::uint32_t start = buffer_.getPosition();
            readOne();
            if (buffer_.getPosition() == start) return;
        }
    }
    template <class Member>
    void readMember(std::vector<Member>& list) {
        Member& member = list.emplace_back();
        if constexpr (requires { Member::fields(member, *this); })
            Member::fields(member, *this);
        else
            read(member);
    }
    // Only messages of the list's own kind stay.
    template <class Message>
    void readMember(std::vector<std::unique_ptr<Message>>& list) {
        auto message = ServerMessage::parse(&buffer_, version);
        if (auto* ours = dynamic_cast<Message*>(message.get())) {
            message.release();
            list.emplace_back(ours);
        }
    }

    DataBuffer& buffer_;
};

template <class Message, std::uint8_t id>
class MessageOf : public ServerMessage {
public:
    static constexpr std::uint8_t messageId = id;

    explicit MessageOf(std::uint32_t playerID = 0) : ServerMessage(id, playerID) {}

    std::unique_ptr<DataBuffer> pack() const override {
        auto buffer = ServerMessage::pack();
        WireWriter wire(*buffer);
        Message::fields(static_cast<const Message&>(*this), wire);
        buffer->reset();
        return buffer;
    }

    static std::unique_ptr<ServerMessage> read(DataBuffer& data, std::uint8_t version) {
        auto message = std::make_unique<Message>();
        WireReader wire(data, version);
        Message::fields(*message, wire);
        return message;
    }
};
