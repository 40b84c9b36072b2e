#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "platform/json/Codec.h"

namespace tarvello {

/// The preferences of one account on this device: every key is stored under the current device id. A missing key reads
/// as empty or 0. The store is written by `Save`, at a new device id, at a pause and on quitting.
class IGamePrefs {
public:
    virtual ~IGamePrefs() = default;

    /// The id that the current server gave this installation; empty before the first login.
    virtual std::string DeviceId() const = 0;

    /// False when it could not be saved, so that the next start would not know it.
    virtual bool SetDeviceId(std::string_view deviceId) = 0;

    virtual std::string GetString(std::string_view key) const = 0;
    virtual void SetString(std::string_view key, std::string_view value) = 0;
    virtual int GetInt(std::string_view key) const = 0;
    virtual void SetInt(std::string_view key, int value) = 0;
    virtual float GetFloat(std::string_view key) const = 0;
    virtual void SetFloat(std::string_view key, float value) = 0;

    /// What cannot be read keeps its default, with a warning.
    template <class T>
    T GetObject(std::string_view key) const {
        T object{};
        ReadObject(key, TypeId::Of<T>(), [&](const Json& json) { ReadValue(json, object, {}); });
        return object;
    }

    template <class T>
    void SetObject(std::string_view key, const T& value) {
        WriteObject(key, TypeId::Of<T>(), [&] { return ToJson(value); });
    }

    virtual void Save() = 0;

    /// Empties the whole store, other accounts' keys and device ids included.
    virtual void DeleteAll() = 0;

private:
    virtual void ReadObject(std::string_view key, TypeId type, const std::function<void(const Json&)>& read) const = 0;
    virtual void WriteObject(std::string_view key, TypeId type, const std::function<Json()>& write) = 0;
};

}  // namespace tarvello
