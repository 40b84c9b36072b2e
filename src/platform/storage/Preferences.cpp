#include "platform/storage/Preferences.h"

#include "platform/json/Fields.h"
#include "platform/log/Log.h"
#include "platform/storage/Files.h"
#include "platform/values/Numbers.h"

namespace tarvello {

namespace {

// The file holds the only key to the player's account, so it is kept twice.
std::filesystem::path SpareOf(const std::filesystem::path& file) {
    return file.string() + ".spare";
}

}  // namespace

Preferences::Preferences(std::filesystem::path file) : _file(std::move(file)) {
    for (const std::filesystem::path& copy : {_file, SpareOf(_file)}) {
        const std::optional<std::string> text = Files::Read(copy);
        if (!text) return;
        try {
            ReadValue(Json::Parse(*text), _values, {});
            Save();
            return;
        } catch (const JsonError& error) {
            Log::Error("The preferences in {} are damaged: {}", copy.string(), error.what());
            std::error_code ignored;
            std::filesystem::rename(copy, copy.string() + ".damaged", ignored);
        }
        _changed = true;
    }
    _values.clear();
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
    if (!_changed || _file.empty()) return true;
    try {
        const std::string text = ToJson(_values).ToString();
        for (const auto& copy : {_file, SpareOf(_file)}) Files::Write(copy, text, Files::Access::OwnerOnly);
        _changed = false;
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
    _changed |= Get(key) != value;
    _values.insert_or_assign(std::string{key}, std::move(value));
}

}  // namespace tarvello
