// The game's own files: the data it comes with, found through search paths, and the writable folder where saved games
// live.
#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace engine {

using Bytes = std::vector<std::uint8_t>;

class Files {
public:
    // Default: the folder "Resources" beside the program.
    void setDataRoot(const std::string& folder);
    const std::string& dataRoot() const;
    // Folders to search, in this order; the data root itself always comes last. A relative path starts at the data
    // root.
    void setSearchPaths(std::vector<std::string> paths);

    // An absolute name stays as it is. Empty when the file is nowhere.
    std::string fullPath(const std::string& name) const;
    bool exists(const std::string& name) const { return !fullPath(name).empty(); }
    std::optional<Bytes> read(const std::string& name) const;
    std::optional<std::string> readText(const std::string& name) const;

    // Ends in "/". Makes the folder if it isn't there.
    std::string writableFolder() const;
    void setWritableFolder(const std::string& folder);
    // Locks the writable folder, since two running games would overwrite each other's files. False when another game
    // holds the lock. True also where the system can't lock, as in some network folders.
    bool lockWritableFolder();
    void unlockWritableFolder();
    // Writes a new file beside the old one, checks it, and only then puts it in the old one's place. If anything fails,
    // the old content is still whole.
    bool write(const std::string& path, const Bytes& bytes);
    bool remove(const std::string& path);
    // Keeps the file's current content under the name `second`, whatever write() puts at `path` later. Where a file can
    // have only one name, as on Android, this copies the file, or renames it if it can't be read.
    bool keepAs(const std::string& path, const std::string& second);

    // Lower case with its dot: ".png", or empty.
    static std::string extension(const std::string& name);

    // Lets tests make writing fail: `space` returns how many bytes of the file still fit on the disk.
    void setDiskSpace(std::function<std::size_t(const std::string& path)> space) { space_ = std::move(space); }

    // Files that read() didn't find, for tests.
    const std::vector<std::string>& missing() const { return missing_; }

private:
    // Both paths are empty until set or first asked for.
    mutable std::string dataRoot_;
    mutable std::string writableFolder_;
    int lock_ = -1;
    std::vector<std::string> searchPaths_;
    std::function<std::size_t(const std::string&)> space_;
    mutable std::vector<std::string> missing_;
};

extern Files& files;

}  // namespace engine
