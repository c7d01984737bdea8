// A new, empty folder, deleted together with this object.
#pragma once

#include <string>

namespace engine {

class TemporaryFolder {
public:
    TemporaryFolder();
    ~TemporaryFolder();
    TemporaryFolder(const TemporaryFolder&) = delete;
    TemporaryFolder& operator=(const TemporaryFolder&) = delete;

    const std::string& path() const { return path_; }  // ends with a slash

private:
    std::string path_;
};

}  // namespace engine
