#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <string_view>

#include "platform/json/Json.h"

namespace tarvello {

/// Small values kept across runs, in a file that only its owner can read. A key that is missing, or holds another
/// type, gives the fallback. Changes are written by `Save`, and when the store is destroyed.
class Preferences {
public:
    /// Kept in memory only; `Save` fails.
    Preferences() = default;

    /// The file holds the only key to the player's account, so there is a spare copy, which serves when the first is
    /// lost. A damaged copy, as its checksum shows, is logged as an error and set aside as "NAME.damaged". One that
    /// cannot be read may be whole, and is left as it is.
    explicit Preferences(const std::filesystem::path& file);
    ~Preferences() { Save(); }
    Preferences(const Preferences&) = delete;
    Preferences& operator=(const Preferences&) = delete;

    std::string GetString(std::string_view key, std::string_view fallback = {}) const;
    int GetInt(std::string_view key, int fallback = 0) const;
    float GetFloat(std::string_view key, float fallback = 0) const;

    void SetString(std::string_view key, std::string_view value) { Set(key, value); }
    void SetInt(std::string_view key, int value) { Set(key, value); }
    void SetFloat(std::string_view key, float value) { Set(key, double{value}); }

    bool HasKey(std::string_view key) const { return _values.contains(key); }
    void DeleteKey(std::string_view key);
    void DeleteAll();

    /// False when it failed. That is logged, and the next call tries again.
    bool Save();

private:
    using Values = std::map<std::string, Json, std::less<>>;

    const Json& Get(std::string_view key) const;
    void Set(std::string_view key, Json value);

    std::vector<std::filesystem::path> _copies;  // Where it is saved.
    Values _values;
    bool _changed = false;
};

}  // namespace tarvello
