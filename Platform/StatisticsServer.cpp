/*
 * Runs a small HTTP server on the loopback address with one thread of its own, which takes one
 * connection at a time. A request's body is read, unwrapped from its enciphered envelope, recorded
 * and answered by its id, and the answer is wrapped the same way. The mood decides whether that
 * answer is sent whole, damaged, replaced by an error or held back. The public methods change and
 * read the shared state under the same mutex as the thread. An eventfd wakes the thread from
 * whatever it waits for when the server is destroyed.
 */
#include "Platform/StatisticsServer.h"

#include <arpa/inet.h>
#include <netinet/in.h>
#include <poll.h>
#include <sys/eventfd.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <charconv>
#include <ctime>
#include <mutex>
#include <numeric>
#include <thread>

#include "Platform/Packet.h"

namespace platform {

using engine::Bytes;

namespace {

constexpr std::uint8_t protocolVersion = 15;
// One byte of version and three 32-bit numbers: time, checksum and payload size, 1 + 3 * 4 = 13.
constexpr std::size_t envelopeHead = 13;
constexpr std::size_t longestRequest = 16 << 20;
constexpr int longestWait = 10000;  // milliseconds without progress after which a connection is given up

enum Id : std::uint8_t {
    activate = 1,
    activated = 2,
    errorMessage = 3,
    result = 5,
    batchResult = 10,
    getCommands = 13,
    commands = 14,
    ageGate = 15,
    reactivate = 16,
    testGroup = 20,
    batch = 21,
    saveToKeep = 25,
    saveToLoad = 26,
    keptSave = 27,
    debugFile = 36,
    getConfig = 38,
    config = 39,
    eraseUser = 41,
    erasedUser = 42
};

constexpr std::uint8_t errorUnknownUser = 6;

// Dates are month/day. On its end date a season is already over.
const std::map<std::string, StatisticsServer::Variable> seasons = {
    {"XMAS_EVENT_ENABLED", {"1", "bool"}},
    {"XMAS_CONTENT_PREVIEW_DATE", {"11/24", "string"}},
    {"XMAS_CONTENT_START_DATE", {"12/1", "string"}},
    {"XMAS_CONTENT_END_DATE", {"1/8", "string"}},
    {"HALLOWEEN_EVENT_ENABLED", {"1", "bool"}},
    {"HALLOWEEN_EVENT_START_DATE", {"10/10", "string"}},
    {"HALLOWEEN_EVENT_END_DATE", {"11/8", "string"}},
    {"HALLOWEEN_CONTENT_START_DATE", {"10/10", "string"}},
    {"HALLOWEEN_CONTENT_END_DATE", {"11/8", "string"}},
    {"VALENTINES_CONTENT_ENABLED", {"1", "bool"}},
    {"VALENTINES_CONTENT_START_DATE", {"2/7", "string"}},
    {"VALENTINES_CONTENT_END_DATE", {"2/22", "string"}},
    {"LUNA_NEW_YEAR_ENABLED", {"1", "bool"}},
    {"LUNA_NEW_YEAR_CONTENT_START_DATE", {"1/20", "string"}},
    {"LUNA_NEW_YEAR_CONTENT_END_DATE", {"2/6", "string"}},
};

// The usual CRC-32, worked out bit by bit from the lowest bit up, without a table. The nine
// characters "123456789" give 0xCBF43926.
std::uint32_t checksum(const Bytes& bytes) {
    std::uint32_t value = 0xFFFFFFFF;
    for (const std::uint8_t byte : bytes) {
        value ^= byte;
        for (int bit = 0; bit < 8; ++bit) value = value >> 1 ^ (value & 1 ? 0xEDB88320 : 0);
    }
    return ~value;
}

// Enciphers with RC4, with the time's decimal digits as the key. A second call with the same time deciphers the bytes.
void encipher(Bytes& bytes, std::uint32_t time) {
    // The time is written as a signed number, so from 2^31 on the key begins with a minus sign:
    // 4294967295 gives "-1". Both sides have to agree on this.
    const std::string key = std::to_string(std::int32_t(time));
    std::array<std::uint8_t, 256> state;
    std::iota(state.begin(), state.end(), std::uint8_t(0));
    for (std::size_t i = 0, j = 0; i < 256; ++i) {
        j = (j + state[i] + std::uint8_t(key[i % key.size()])) & 255;
        std::swap(state[i], state[j]);
    }
    std::size_t i = 0, j = 0;
    for (std::uint8_t& byte : bytes) {
        i = (i + 1) & 255;
        j = (j + state[i]) & 255;
        std::swap(state[i], state[j]);
        // The state depends on the key alone and not on the data, which is why the same run turns
        // the bytes back.
        byte ^= state[(state[i] + state[j]) & 255];
    }
}

Bytes wrap(Bytes payload) {
    const auto now = std::uint32_t(std::time(nullptr));
    PacketWriter envelope;
    // Checksum and size are taken before enciphering, so the checksum covers the plain payload.
    // The size holds either way, as enciphering doesn't change the length.
    envelope.number(protocolVersion).number(now).number(checksum(payload)).number(std::uint32_t(payload.size()));
    encipher(payload, now);
    envelope.bytes.insert(envelope.bytes.end(), payload.begin(), payload.end());
    return envelope.bytes;
}

// Nothing when the envelope is damaged.
std::optional<Bytes> unwrap(const Bytes& envelope) {
    if (envelope.size() < envelopeHead) return std::nullopt;
    PacketReader head(envelope);
    // Steps over the version, which isn't compared with anything: an envelope of another version
    // is read the same way.
    head.number<std::uint8_t>();
    const auto time = head.number<std::uint32_t>();
    const auto sum = head.number<std::uint32_t>();
    if (head.number<std::uint32_t>() != head.left()) return std::nullopt;
    Bytes payload(envelope.begin() + envelopeHead, envelope.end());
    encipher(payload, time);
    // Compared after deciphering, so a wrong time, which gives a wrong key, shows up here as well
    // as damaged bytes.
    if (checksum(payload) != sum) return std::nullopt;
    return payload;
}

}  // namespace

struct StatisticsServer::Inside {
    struct Save {
        std::uint32_t user, day;
        float funds;
        std::string progress, reviews;
        std::uint32_t counter;
    };

    // These three are set in listen(), before the thread starts, and don't change while it runs,
    // so they are read without the mutex.
    int socket = -1;
    int stop = -1;  // becomes readable when the server has to end
    int port = 0;
    std::thread thread;

    mutable std::mutex mutex;  // guards everything below
    Mood mood = Mood::friendly;
    std::vector<Message> received;
    std::vector<std::pair<std::string, std::int32_t>> waitingCommands;
    std::map<std::string, Variable> variables = seasons;
    std::optional<std::uint32_t> time;
    // The last number given out. It is raised before use, so the first install becomes user 1001.
    std::uint32_t users = 1000;
    std::map<std::string, Save> saves;  // by platform and player

    bool listen();
    void serve();
    // Waits until the connection is ready for `event`. False when that takes too long or the server has to end.
    bool wait(int connection, short event) const;
    void talk(int connection);
    std::optional<Bytes> readBody(int connection) const;
    void send(int connection, const std::string& status, const Bytes& body) const;
    Bytes answer(const Bytes& payload);
    Bytes answerCommands();
    Bytes answerConfig() const;
    void keepSave(PacketReader& fields);
    Bytes answerSave(PacketReader& fields) const;
};

StatisticsServer::StatisticsServer() : inside_(std::make_unique<Inside>()) {
    // When listen() fails no thread starts. The object can still be used, but url() stays empty
    // and nothing is received.
    if (inside_->listen()) inside_->thread = std::thread([this] { inside_->serve(); });
}

StatisticsServer::~StatisticsServer() {
    if (inside_->thread.joinable()) {
        // The thread has to be woken and joined before the descriptors are closed, or it would go
        // on polling closed ones. If listen() failed there is no thread, and just what was opened
        // is closed.
        eventfd_write(inside_->stop, 1);
        inside_->thread.join();
    }
    if (inside_->socket >= 0) ::close(inside_->socket);
    if (inside_->stop >= 0) ::close(inside_->stop);
}

std::string StatisticsServer::url() const {
    return inside_->port ? "http://127.0.0.1:" + std::to_string(inside_->port) + "/api.php" : "";
}

void StatisticsServer::addCommand(const std::string& name, std::int32_t value) {
    const std::lock_guard lock(inside_->mutex);
    inside_->waitingCommands.emplace_back(name, value);
}

void StatisticsServer::setVariables(std::map<std::string, Variable> variables) {
    const std::lock_guard lock(inside_->mutex);
    // Replaces the whole set, the seasons included; nothing is merged.
    inside_->variables = std::move(variables);
}

void StatisticsServer::setTime(std::optional<std::uint32_t> unixSeconds) {
    const std::lock_guard lock(inside_->mutex);
    inside_->time = unixSeconds;
}

void StatisticsServer::setMood(Mood mood) {
    const std::lock_guard lock(inside_->mutex);
    inside_->mood = mood;
}

std::vector<StatisticsServer::Message> StatisticsServer::received() const {
    const std::lock_guard lock(inside_->mutex);
    return inside_->received;
}

bool StatisticsServer::Inside::listen() {
    // Inside this class `socket` and `listen` name its own members, so the system's functions need
    // the leading `::`.
    stop = ::eventfd(0, EFD_CLOEXEC);
    socket = ::socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t length = sizeof address;
    auto* plain = reinterpret_cast<sockaddr*>(&address);
    // The address asks for port 0, so the system picks a free one and getsockname() tells which.
    // `port` is set only when every step has worked, and url() relies on that.
    if (stop < 0 || socket < 0 || ::bind(socket, plain, length) != 0 || ::listen(socket, 16) != 0 ||
        ::getsockname(socket, plain, &length) != 0)
        return false;
    port = ntohs(address.sin_port);
    return true;
}

// The listening socket waits without limit, a connection for 10 seconds at most. Nobody reads the
// eventfd, so once written it stays readable and every later wait fails too: that ends a half-read
// request first and then the loop in serve().
bool StatisticsServer::Inside::wait(int connection, short event) const {
    pollfd both[] = {{connection, event, 0}, {stop, POLLIN, 0}};
    return ::poll(both, 2, connection == socket ? -1 : longestWait) > 0 && !both[1].revents;
}

void StatisticsServer::Inside::serve() {
    std::vector<int> silenced;
    while (wait(socket, POLLIN)) {
        const int connection = ::accept4(socket, nullptr, nullptr, SOCK_CLOEXEC);
        if (connection < 0) continue;
        talk(connection);
        // Taken only after talk() has returned, because talk() locks the same mutex, which can't
        // be locked twice by one thread.
        const std::lock_guard lock(mutex);
        // Closing would tell the game that no answer is coming. The connection is kept open until
        // the server ends, so the game has to run into its own time limit.
        if (mood == Mood::silent)
            silenced.push_back(connection);
        else
            ::close(connection);
    }
    for (const int connection : silenced) ::close(connection);
}

// Gathers head and body in one text. `head` becomes the index of the first body byte: with 150
// bytes of head and a length of 1000, it reads on until there are 1150. Nothing comes back on a
// timeout, an early close, a wrong request line, a missing length or too large a message.
std::optional<Bytes> StatisticsServer::Inside::readBody(int connection) const {
    std::string text;
    std::size_t head = std::string::npos, length = 0;
    while (head == std::string::npos || text.size() < head + length) {
        std::array<char, 65536> part;
        if (!wait(connection, POLLIN)) return std::nullopt;
        const ssize_t count = ::recv(connection, part.data(), part.size(), 0);
        if (count <= 0) return std::nullopt;
        text.append(part.data(), std::size_t(count));
        // The head is examined just once. Later parts belong to the body and only add to the text.
        if (head != std::string::npos) continue;

        const auto end = text.find("\r\n\r\n");
        if (end == std::string::npos) {
            if (text.size() > part.size()) return std::nullopt;
            continue;
        }
        head = end + 4;
        // Names of HTTP fields may come in any case, so a lower-case copy is searched. It keeps
        // every position, and the line break in front of a searched name ties it to the start of a
        // line.
        std::string names = text.substr(0, head);
        std::transform(names.begin(), names.end(), names.begin(),
                       [](unsigned char letter) { return char(std::tolower(letter)); });
        const std::string lengthName = "\r\ncontent-length: ";
        const auto place = names.find(lengthName);
        if (!text.starts_with("POST /api.php ") || place == std::string::npos) return std::nullopt;
        // A length that isn't a number or is too big for the type leaves 0. The body is then
        // empty, and unwrap() turns it down.
        std::from_chars(names.data() + place + lengthName.size(), names.data() + names.size(), length);
        if (length > longestRequest) return std::nullopt;
        // The game sends a long message only after this answer.
        const std::string goOn = "HTTP/1.1 100 Continue\r\n\r\n";
        if (names.find("\r\nexpect: 100-continue") != std::string::npos)
            ::send(connection, goOn.data(), goOn.size(), MSG_NOSIGNAL);
    }
    return Bytes(text.begin() + std::ptrdiff_t(head), text.begin() + std::ptrdiff_t(head + length));
}

void StatisticsServer::Inside::send(int connection, const std::string& status, const Bytes& body) const {
    const std::string head = "HTTP/1.1 " + status + "\r\nContent-Type: application/octet-stream\r\nContent-Length: " +
                             std::to_string(body.size()) + "\r\nConnection: close\r\n\r\n";
    Bytes all(head.begin(), head.end());
    all.insert(all.end(), body.begin(), body.end());
    for (std::size_t sent = 0; sent < all.size() && wait(connection, POLLOUT);) {
        // MSG_DONTWAIT leaves the waiting to wait(), which also watches for the server's end.
        // MSG_NOSIGNAL turns a connection closed by the game into an error instead of a signal
        // that would end the process. A call may take just a part, hence the loop.
        const ssize_t count = ::send(connection, all.data() + sent, all.size() - sent, MSG_NOSIGNAL | MSG_DONTWAIT);
        if (count <= 0) return;
        sent += std::size_t(count);
    }
}

void StatisticsServer::Inside::talk(int connection) {
    const auto body = readBody(connection);
    const auto payload = body ? unwrap(*body) : std::nullopt;
    std::string status = "400 Bad Request";
    Bytes envelope;
    if (payload && !payload->empty()) {
        // Held for recording and answering but let go before send(), so a slow connection doesn't
        // block the public methods.
        const std::lock_guard lock(mutex);
        received.push_back({payload->front(), {payload->begin() + 1, payload->end()}});
        // The message is recorded but not acted on: no save is kept and no command used up. The
        // same holds for a broken server below.
        if (mood == Mood::silent) return;
        status = mood == Mood::broken ? "500 Internal Server Error" : "200 OK";
        if (mood != Mood::broken) envelope = wrap(answer(*payload));
        // Flips one bit of the enciphered payload. The head stays right, so the game finds the
        // damage only through the checksum. The request itself has taken effect by then.
        if (mood == Mood::garbled) envelope.back() ^= 1;
    }
    send(connection, status, envelope);
}

// Called with the mutex held and a payload of at least one byte, the id. The fields are read from
// the byte after it.
Bytes StatisticsServer::Inside::answer(const Bytes& payload) {
    PacketReader fields(payload, 1);
    PacketWriter answer;
    const std::uint8_t id = payload.front();
    // Comes before the switch, so a forgetful server neither keeps nor erases a save. Activating
    // still works and gives out a fresh number.
    if (mood == Mood::forgetful && id != activate)
        return answer.number(errorMessage).number(errorUnknownUser).text("Unknown user").bytes;
    switch (id) {
        case activate:
            return answer.number(activated).number(++users).bytes;
        case getCommands:
            return answerCommands();
        // A batch is confirmed as a whole without being taken apart; received() shows it as one
        // message.
        case batch:
            return answer.number(batchResult).number(std::uint8_t(1)).bytes;
        case saveToKeep:
            keepSave(fields);
            [[fallthrough]];
        case ageGate:
        case reactivate:
        case testGroup:
        case debugFile:
            return answer.number(result).number(std::uint8_t(1)).bytes;
        case saveToLoad:
            return answerSave(fields);
        case getConfig:
            return answerConfig();
        case eraseUser: {
            const auto user = fields.number<std::uint32_t>();
            // Saves are filed by platform and player, so all of them have to be searched for the
            // user's number.
            std::erase_if(saves, [user](const auto& save) { return save.second.user == user; });
            return answer.number(erasedUser).text(std::to_string(user)).text("erased").bytes;
        }
        default:
            return answer.number(errorMessage).number(std::uint8_t(1)).text("Unknown message").bytes;
    }
}

Bytes StatisticsServer::Inside::answerCommands() {
    PacketWriter answer;
    answer.number(commands).number(std::uint32_t(waitingCommands.size()));
    for (const auto& [name, value] : waitingCommands) answer.text(name).number(value);
    // Emptied as soon as the answer is built, even if it is then garbled or fails to arrive.
    waitingCommands.clear();
    return answer.bytes;
}

Bytes StatisticsServer::Inside::answerConfig() const {
    PacketWriter answer;
    answer.number(config).number(std::uint32_t(variables.size()));
    for (const auto& [name, variable] : variables) answer.text(name).text(variable.value).text(variable.kind);
    // Without a set time the packet just ends after the variables.
    if (time) answer.number(*time);
    return answer.bytes;
}

// The fields have to be read in exactly the order in which the game writes them. A later save of
// the same player on the same platform replaces the earlier one.
void StatisticsServer::Inside::keepSave(PacketReader& fields) {
    Save save{};
    save.user = fields.number<std::uint32_t>();
    const std::string platform = fields.text();
    const std::string player = fields.text();
    save.day = fields.number<std::uint32_t>();
    save.funds = fields.number<float>();
    save.progress = fields.text();
    save.reviews = fields.text();
    save.counter = fields.number<std::uint32_t>();
    saves[platform + "/" + player] = std::move(save);
}

Bytes StatisticsServer::Inside::answerSave(PacketReader& fields) const {
    const std::string platform = fields.text();
    const std::string player = fields.text();
    const auto found = saves.find(platform + "/" + player);
    // An unknown player gets a 0 followed by zeros and empty texts, so the answer has the same
    // fields whether or not a save was found.
    const Save save = found == saves.end() ? Save{} : found->second;
    PacketWriter answer;
    answer.number(keptSave).number(std::int32_t(found == saves.end() ? 0 : 1));
    answer.number(save.user).number(save.day).number(save.funds);
    return answer.text(save.progress).text(save.reviews).number(save.counter).bytes;
}

}  // namespace platform
