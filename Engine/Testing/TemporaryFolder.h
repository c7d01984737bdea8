// A folder of its own, however many games and tests run at the same time. It goes with whoever has it.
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
