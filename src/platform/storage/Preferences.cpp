/*
 * Holds a map of small JSON values in memory and mirrors it to a file and a spare beside it. The
 * constructor reads both copies, takes the first whole one that has values, and ends with a save
 * that can restore a lost or damaged copy. Later edits touch only the map and raise _changed,
 * which makes the next Save write the whole map again.
 */
#include "platform/storage/Preferences.h"

#include "platform/json/Fields.h"
#include "platform/log/Log.h"
#include "platform/storage/Files.h"
#include "platform/values/Hashes.h"
#include "platform/values/Numbers.h"

namespace tarvello {
namespace {

/// A copy from an earlier version, or one edited by hand, may lack it, and gets it at once.
constexpr const char* ChecksumKey = "checksum";

// The map is sorted by key, so equal contents give the same text in whatever order they were set.
Json ChecksumOf(const std::map<std::string, Json, std::less<>>& values) {
    return StableHash(ToJson(values).ToString());
}

}  // namespace

Preferences::Preferences(const std::filesystem::path& file) {
    Values doubtful;  // They serve when no copy is whole.
    for (const std::filesystem::path& copy : {file, std::filesystem::path{file.string() + ".spare"}}) {
        const std::optional<std::string> text = Files::Read(copy);
        if (!text && Files::WriteTime(copy)) {
            Log::Error("The preferences in {} cannot be read", copy.string());
            // The copy stays out of _copies, so Save does not write over it.
            continue;
        }
        Values found;
        try {
            if (text) ReadValue(Json::Parse(*text), found, {});
            const auto checksum = found.extract(ChecksumKey);
            _changed |= !checksum;
            if (checksum && checksum.mapped() != ChecksumOf(found)) {
                // This leaves found empty, so the values of a whole spare can still be taken. When
                // both checksums are wrong, the spare's values serve.
                doubtful = std::exchange(found, {});
                throw JsonError("their checksum is wrong");
            }
        } catch (const JsonError& error) {
            Log::Error("The preferences in {} are damaged: {}", copy.string(), error.what());
            std::error_code ignored;
            std::filesystem::rename(copy, copy.string() + ".damaged", ignored);
        }
        _copies.push_back(copy);
        _changed |= found.empty();
        if (_values.empty()) _values = std::move(found);
    }
    if (_values.empty()) _values = std::move(doubtful);
    // With no values there is nothing to restore, so a first run creates no files.
    _changed &= !_values.empty();
    Save();
}

std::string Preferences::GetString(std::string_view key, std::string_view fallback) const {
    const Json& value = Get(key);
    return value.IsString() ? value.AsText() : std::string{fallback};
}

int Preferences::GetInt(std::string_view key, int fallback) const {
    const Json& value = Get(key);
    return value.IsInteger() ? SaturatingCast<int>(value.AsLong()) : fallback;
}

float Preferences::GetFloat(std::string_view key, float fallback) const {
    const Json& value = Get(key);
    return value.IsNumber() && !value.IsInteger() ? static_cast<float>(value.AsDouble()) : fallback;
}

void Preferences::DeleteKey(std::string_view key) {
    _changed |= _values.erase(std::string{key}) > 0;
}

void Preferences::DeleteAll() {
    _changed |= !_values.empty();
    _values.clear();
}

bool Preferences::Save() {
    if (!_changed) return true;
    try {
        Values stored = _values;
        // The checksum covers the values without itself, just as the constructor takes it out
        // before comparing.
        stored.insert_or_assign(ChecksumKey, ChecksumOf(_values));
        const std::string text = ToJson(stored).ToString();
        for (const auto& copy : _copies) Files::Write(copy, text, Files::Access::OwnerOnly);
        // Reached only when no write threw. With no copy to write to, the flag stays up and Save
        // returns false.
        _changed = _copies.empty();
    } catch (const std::system_error& error) {
        Log::Error("{}", error.what());
    }
    return !_changed;
}

const Json& Preferences::Get(std::string_view key) const {
    static const Json missing;
    const auto found = _values.find(key);
    return found == _values.end() ? missing : found->second;
}

void Preferences::Set(std::string_view key, Json value) {
    // Compared before the next line moves the value away.
    _changed |= Get(key) != value;
    _values.insert_or_assign(std::string{key}, std::move(value));
}

}  // namespace tarvello
