/*
 * Keeps the player's preferences in one store, with each value under a key that begins with the
 * current device id. The device id itself is kept per server, so changing the server or the id
 * switches to another set of values and leaves the old ones in place. Values are saved when the
 * application pauses or quits, and the object helpers build on the string ones, turning exceptions
 * into warnings.
 */
#include "app/settings/GamePrefs.h"

#include "core/game/ApplicationSignals.h"
#include "core/logging/IDebug.h"
#include "net/NetworkSettings.h"
#include "platform/storage/Preferences.h"

namespace tarvello {

void GamePrefs::PostConstruct() {
    jSignalOnApplicationQuit->AddListener(this, &GamePrefs::Save);
    // The signal also reports the end of a pause, when there is nothing to save.
    jSignalOnApplicationPause->AddListener(this, [this](bool paused) {
        if (paused) Save();
    });
}

std::string GamePrefs::DeviceId() const {
    return jStore->GetString(DeviceIdKey());
}

bool GamePrefs::SetDeviceId(std::string_view deviceId) {
    // Saved at once, and the caller learns whether that worked; the other setters leave saving to
    // Save.
    jStore->SetString(DeviceIdKey(), deviceId);
    return jStore->Save();
}

std::string GamePrefs::GetString(std::string_view key) const {
    return jStore->GetString(ConvertToDeviceUniqueKey(key));
}

void GamePrefs::SetString(std::string_view key, std::string_view value) {
    jStore->SetString(ConvertToDeviceUniqueKey(key), value);
}

int GamePrefs::GetInt(std::string_view key) const {
    return jStore->GetInt(ConvertToDeviceUniqueKey(key));
}

void GamePrefs::SetInt(std::string_view key, int value) {
    jStore->SetInt(ConvertToDeviceUniqueKey(key), value);
}

float GamePrefs::GetFloat(std::string_view key) const {
    return jStore->GetFloat(ConvertToDeviceUniqueKey(key));
}

void GamePrefs::SetFloat(std::string_view key, float value) {
    jStore->SetFloat(ConvertToDeviceUniqueKey(key), value);
}

void GamePrefs::Save() {
    jStore->Save();
}

void GamePrefs::DeleteAll() {
    // Clears the store as a whole, not just the current device's keys, so the stored device ids go
    // too.
    jStore->DeleteAll();
}

void GamePrefs::ReadObject(std::string_view key, TypeId type, const std::function<void(const Json&)>& read) const {
    const std::string text = GetString(key);
    // A missing or empty value is no error: read is not called, and the caller's object stays as
    // it was.
    if (text.empty()) return;
    try {
        // Catches errors from the parsing and from read alike. Whatever read changed before it
        // threw is not undone.
        read(Json::Parse(text));
    } catch (const std::exception& error) {
        jDebug->LogWarning(
            fmt::format("Couldn't populate json object of type: {} by key: {} and value:{}\nException: {}", type.Name(),
                        key, text, error.what()));
    }
}

void GamePrefs::WriteObject(std::string_view key, TypeId type, const std::function<Json()>& write) {
    try {
        // The text is complete before SetString is called, so if writing the object throws, the
        // old value stays.
        SetString(key, write().ToString());
    } catch (const std::exception& error) {
        jDebug->LogWarning(fmt::format("Couldn't serialize json object of type: {} by key: {}\nException: {}",
                                       type.Name(), key, error.what()));
    }
}

std::string GamePrefs::DeviceIdKey() const {
    // Must not go through ConvertToDeviceUniqueKey, which needs the device id to build its key.
    return jNetworkSettings->CurrentServerName + ".device_id";
}

std::string GamePrefs::ConvertToDeviceUniqueKey(std::string_view key) const {
    // On the server "Local" the id is found under "Local.device_id"; if it is abc, the key volume
    // becomes "abc.volume".
    return fmt::format("{}.{}", DeviceId(), key);
}

}  // namespace tarvello
