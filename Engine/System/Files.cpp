/*
 * Finds and reads the game's data, and replaces saved files in such a way that a failure leaves
 * the old content. Reading goes through fullPath(), which turns a name into a path, and then
 * through readWhole(). write(), remove() and keepAs() take their paths as they are, without any
 * search. The data root and the writable folder are worked out when first asked for and then kept.
 */
#include "Engine/System/Files.h"

#include <SDL.h>
#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstring>
#include <filesystem>
#include <fstream>

#include "Engine/System/Log.h"

namespace engine {

namespace fs = std::filesystem;

Files& files = *new Files;

namespace {

// An empty folder stays empty: "/" would mean the root of the file system.
std::string withSlash(const std::string& folder) {
    return folder.empty() || folder.ends_with('/') ? folder : folder + "/";
}

std::optional<Bytes> readWhole(const std::string& path) {
    // Opened at its end, so that the position is the size.
    std::ifstream file(path, std::ios::binary | std::ios::ate);
    if (!file) return std::nullopt;
    const std::streamoff size = file.tellg();
    if (size < 0) return std::nullopt;
    Bytes bytes(static_cast<std::size_t>(size));
    file.seekg(0);
    // A file that has become shorter in the meantime fails here instead of ending in zeros.
    if (!file.read(reinterpret_cast<char*>(bytes.data()), size)) return std::nullopt;
    return bytes;
}

// True when all bytes have reached the disk, as far as the system can tell.
bool writeWhole(const std::string& path, const Bytes& bytes, std::size_t space) {
    const int file = ::open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644);
    if (file < 0) return false;
    // With 10 bytes to write and a `space` of 4, four bytes are written and the error becomes
    // ENOSPC, as on a full disk.
    const std::size_t fitting = std::min(bytes.size(), space);
    std::size_t written = 0;
    while (written < fitting) {
        const ssize_t count = ::write(file, bytes.data() + written, fitting - written);
        // A signal came before anything was written, so the same bytes are tried again.
        if (count < 0 && errno == EINTR) continue;
        if (count <= 0) break;
        written += std::size_t(count);
    }
    if (written == fitting && fitting < bytes.size()) errno = ENOSPC;
    const bool whole = written == bytes.size() && ::fsync(file) == 0;
    // close() may change errno, but the caller logs the error that came first.
    const int error = errno;
    const bool closed = ::close(file) == 0;
    if (!whole) errno = error;
    return whole && closed;
}

}  // namespace

void Files::setDataRoot(const std::string& folder) {
    dataRoot_ = withSlash(folder);
}

const std::string& Files::dataRoot() const {
    if (dataRoot_.empty()) {
        char* base = SDL_GetBasePath();
        // SDL's path already ends in a separator.
        dataRoot_ = std::string(base ? base : "./") + "Resources/";
        SDL_free(base);
    }
    return dataRoot_;
}

void Files::setSearchPaths(std::vector<std::string> paths) {
    searchPaths_ = std::move(paths);
    for (std::string& path : searchPaths_) path = withSlash(path);
}

std::string Files::fullPath(const std::string& name) const {
    // front() below needs at least one letter.
    if (name.empty()) return "";
    std::error_code ignored;
    if (name.front() == '/') {
        // A file that the system can't look at right now counts as existing: if a saved game counted as missing, a new
        // one would be written over it.
        const fs::file_type type = fs::status(name, ignored).type();
        return type == fs::file_type::regular || type == fs::file_type::none || type == fs::file_type::unknown ? name
                                                                                                               : "";
    }
    for (const std::string& folder : searchPaths_) {
        // A search path may be absolute, too.
        std::string path = (folder.starts_with('/') ? "" : dataRoot()) + folder + name;
        // The first folder that has the file wins, so its files hide those of the same name in
        // later folders and in the data root.
        if (fs::is_regular_file(path, ignored)) return path;
    }
    std::string path = dataRoot() + name;
    return fs::is_regular_file(path, ignored) ? path : "";
}

std::optional<Bytes> Files::read(const std::string& name) const {
    const std::string path = fullPath(name);
    if (path.empty()) {
        // Each name is listed once, however often it is asked for.
        if (std::find(missing_.begin(), missing_.end(), name) == missing_.end()) missing_.push_back(name);
        return std::nullopt;
    }
    auto bytes = readWhole(path);
    if (!bytes) Log::error("files", "can't read %s", path.c_str());
    return bytes;
}

std::optional<std::string> Files::readText(const std::string& name) const {
    const auto bytes = read(name);
    if (!bytes) return std::nullopt;
    return std::string(bytes->begin(), bytes->end());
}

std::string Files::writableFolder() const {
    if (writableFolder_.empty()) {
        char* folder = SDL_GetPrefPath(nullptr, "FineCrust");
        if (!folder) Log::error("files", "no folder for saved games: %s", SDL_GetError());
        writableFolder_ = folder ? folder : withSlash(fs::temp_directory_path() / "FineCrust");
        SDL_free(folder);
    }
    std::error_code error;
    // Runs at every call, so a newly set folder, or one deleted during the game, is made as well.
    fs::create_directories(writableFolder_, error);
    if (error) Log::error("files", "can't make %s: %s", writableFolder_.c_str(), error.message().c_str());
    return writableFolder_;
}

void Files::setWritableFolder(const std::string& folder) {
    std::error_code ignored;
    // Makes the folder absolute: with a relative path, saved games would be looked for among the game's data.
    writableFolder_ = folder.empty() ? "" : withSlash(fs::absolute(folder, ignored).string());
}

bool Files::lockWritableFolder() {
    if (lock_ >= 0) return true;
    // Programs that the game starts, such as a browser, must not inherit the lock.
    const int file = ::open((writableFolder() + "lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0644);
    if (file < 0) return true;
    // LOCK_NB makes this return at once when the lock is taken, instead of waiting for the other
    // game to end. The lock lasts as long as the descriptor stays open, so it is kept in `lock_`.
    if (::flock(file, LOCK_EX | LOCK_NB) == 0) {
        lock_ = file;
        return true;
    }
    // Read before close() can change errno. Only this error means that somebody else holds the
    // lock.
    const bool taken = errno == EWOULDBLOCK;
    ::close(file);
    return !taken;
}

void Files::unlockWritableFolder() {
    // Closing the descriptor gives up the lock; the file "lock" itself stays in the folder.
    if (lock_ >= 0) ::close(lock_);
    lock_ = -1;
}

bool Files::write(const std::string& path, const Bytes& bytes) {
    const std::string fresh = path + ".new";
    const std::size_t space = space_ ? space_(path) : SIZE_MAX;
    // The order matters: rename() replaces the old file in one step, so it may run only after the
    // new content has been written and read back equal. Both names are in the same folder, since
    // rename() can't move a file to another file system. If reading back fails, the empty result
    // counts as unequal.
    if (!writeWhole(fresh, bytes, space) || readWhole(fresh) != bytes || ::rename(fresh.c_str(), path.c_str()) != 0) {
        Log::error("files", "can't write %s: %s", path.c_str(), std::strerror(errno));
        ::unlink(fresh.c_str());
        return false;
    }
    // The new name has to reach the disk as well.
    const std::string folder = fs::path(path).parent_path().string();
    const int directory = ::open(folder.empty() ? "." : folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (directory >= 0) {
        ::fsync(directory);
        ::close(directory);
    }
    return true;
}

bool Files::remove(const std::string& path) {
    return ::unlink(path.c_str()) == 0;
}

bool Files::keepAs(const std::string& path, const std::string& second) {
    // Both names now lead to the same content, and write() later puts a different file at `path`
    // without touching this one. Linking also fails when `second` exists already; then the copy
    // below replaces it.
    if (::link(path.c_str(), second.c_str()) == 0) return true;
    const auto bytes = readWhole(path);
    return bytes ? write(second, *bytes) : ::rename(path.c_str(), second.c_str()) == 0;
}

std::string Files::extension(const std::string& name) {
    std::string extension = fs::path(name).extension().string();
    // "Hero.PNG" gives ".png". Only A to Z change, whatever the locale.
    std::transform(extension.begin(), extension.end(), extension.begin(),
                   [](char letter) { return letter >= 'A' && letter <= 'Z' ? char(letter + 'a' - 'A') : letter; });
    return extension;
}

}  // namespace engine
