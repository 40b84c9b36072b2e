#pragma once

#include "platform/storage/Files.h"
#include "platform/values/Hashes.h"

namespace tarvello {

/// An empty folder that goes, with all in it, at the end of a test.
class TempFolder {
public:
    TempFolder() { std::filesystem::create_directories(_path); }
    ~TempFolder() { Files::Delete(_path); }
    TempFolder(const TempFolder&) = delete;

    const std::filesystem::path& Path() const { return _path; }
    std::filesystem::path operator/(const std::filesystem::path& name) const { return _path / name; }

private:
    std::filesystem::path _path = std::filesystem::temp_directory_path() / ("tarvello-" + NewGuid());
};

}  // namespace tarvello
