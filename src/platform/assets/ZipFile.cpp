/*
 * Opens a zip archive through libzip, from a path or from bytes in memory, and lists its entries
 * at once. An archive that cannot be opened, is empty or would unpack too large is refused there,
 * so that Read works only on one that has passed.
 */
#include "platform/assets/ZipFile.h"

#include <fmt/format.h>
#include <zip.h>

namespace tarvello {
namespace {

/// Keeps a small hostile file from unpacking into all of our memory.
constexpr uint64_t LargestContents = 256 << 20;

constexpr int OpenFlags = ZIP_RDONLY | ZIP_CHECKCONS;

}  // namespace

ZipFile::ZipFile(std::string name, const std::filesystem::path& path) : ZipFile(std::move(name)) {
    // The delegated constructor has finished by now, so the destructor still discards the archive
    // if ListEntries throws.
    _archive = zip_open(path.c_str(), OpenFlags, nullptr);
    ListEntries();
}

std::shared_ptr<ZipFile> ZipFile::FromBytes(std::string name, std::string bytes) {
    const std::shared_ptr<ZipFile> file{new ZipFile(std::move(name))};
    // libzip neither copies nor frees this buffer, so the bytes must be in their final place
    // before the source points at them.
    file->_bytes = std::move(bytes);
    zip_source_t* source = zip_source_buffer_create(file->_bytes.data(), file->_bytes.size(), 0, nullptr);
    if (source) file->_archive = zip_open_from_source(source, OpenFlags, nullptr);
    // Only a successful open takes over the source.
    if (!file->_archive) zip_source_free(source);
    file->ListEntries();
    return file;
}

ZipFile::~ZipFile() {
    if (_archive) zip_discard(_archive);
}

std::string ZipFile::Read(const std::string& entry) const {
    zip_stat_t stat;
    if (zip_stat(_archive, entry.c_str(), 0, &stat) != 0) FailDamaged();
    const std::unique_ptr<zip_file_t, decltype(&zip_fclose)> file(zip_fopen_index(_archive, stat.index, 0), zip_fclose);
    std::string contents(stat.size, '\0');
    if (!file || zip_fread(file.get(), contents.data(), stat.size) != std::ssize(contents)) FailDamaged();

    // The checksum is compared only when a read runs into the entry's end.
    char beyond = 0;
    if (zip_fread(file.get(), &beyond, 1) != 0) FailDamaged();
    return contents;
}

void ZipFile::ListEntries() {
    if (!_archive) FailDamaged();
    uint64_t allowance = LargestContents;
    for (zip_int64_t index = 0; index < zip_get_num_entries(_archive, 0); ++index) {
        zip_stat_t stat;
        // The allowance is shared by all entries: after one of 200 MiB, one of 100 MiB fails,
        // since 56 MiB are left. Comparing first keeps the unsigned subtraction from wrapping.
        if (zip_stat_index(_archive, index, 0, &stat) != 0 || stat.size > allowance) FailDamaged();
        allowance -= stat.size;
        _entries.emplace_back(stat.name);
    }
    if (_entries.empty()) FailDamaged();
}

void ZipFile::FailDamaged() const {
    throw std::runtime_error(fmt::format("The archive {} is damaged", _name));
}

}  // namespace tarvello
