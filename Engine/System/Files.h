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
    // Folders below the data root, asked in this order. The data root itself is always asked last.
    void setSearchPaths(std::vector<std::string> paths);

    // An absolute name stays as it is. Empty when the file is nowhere.
    std::string fullPath(const std::string& name) const;
    bool exists(const std::string& name) const { return !fullPath(name).empty(); }
    std::optional<Bytes> read(const std::string& name) const;
    std::optional<std::string> readText(const std::string& name) const;

    // Ends in "/". Makes the folder if it isn't there.
    std::string writableFolder() const;
    void setWritableFolder(const std::string& folder);
    // Keeps a second game out of the writable folder: two would write over each other. False when another game has it.
    // Where the system can't lock (a network folder), nobody is kept out.
    bool lockWritableFolder();
    void unlockWritableFolder();
    // Writes a new file beside the old one, checks it and renames it: the old content stays whole until the
    // new one is.
    bool write(const std::string& path, const Bytes& bytes);
    bool remove(const std::string& path);
    // Keeps the file's content as `second`, whatever is written to `path` later. Where a file can have only one name,
    // as on Android, it is copied, or only renamed if it can't be read.
    bool keepAs(const std::string& path, const std::string& second);

    // Lower case with its dot: ".png", or empty.
    static std::string extension(const std::string& name);

    // Tests make writing fail: the function answers how many bytes of a file still fit on the disk.
    void setDiskSpace(std::function<std::size_t(const std::string& path)> space) { space_ = std::move(space); }

    // Files asked for that are nowhere, for tests.
    const std::vector<std::string>& missing() const { return missing_; }

private:
    // Found out when first asked for.
    mutable std::string dataRoot_;
    mutable std::string writableFolder_;
    int lock_ = -1;
    std::vector<std::string> searchPaths_;
    std::function<std::size_t(const std::string&)> space_;
    mutable std::vector<std::string> missing_;
};

extern Files& files;

}  // namespace engine
