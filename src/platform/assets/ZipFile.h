#pragma once

#include <filesystem>
#include <memory>
#include <string>
#include <vector>

struct zip;

namespace tarvello {

/// A zip file whose entries are read when they are wanted. Damage is thrown as an error that names the file.
class ZipFile {
public:
    /// Keeps the file open, so it may be replaced or removed meanwhile.
    ZipFile(std::string name, const std::filesystem::path& path);

    /// For one that is not on the disk.
    static std::shared_ptr<ZipFile> FromBytes(std::string name, std::string bytes);

    ~ZipFile();
    ZipFile(const ZipFile&) = delete;

    const std::string& Name() const { return _name; }
    const std::vector<std::string>& Entries() const { return _entries; }

    /// Compares the entry's checksum too.
    std::string Read(const std::string& entry) const;

private:
    explicit ZipFile(std::string name) : _name(std::move(name)) {}

    void ListEntries();
    [[noreturn]] void FailDamaged() const;

    std::string _name;
    std::string _bytes;
    zip* _archive = nullptr;
    std::vector<std::string> _entries;
};

}  // namespace tarvello
