/*
 * Declares the preferences that the game reads and writes through IGamePrefs: strings, numbers and
 * whole objects by key, next to the device's id. Objects pass through ReadObject and WriteObject
 * as Json, with the caller's function doing the conversion, so neither signature names the
 * object's own type.
 */
#pragma once

#include "core/game/IGamePrefs.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class IDebug;
class Preferences;
struct NetworkSettings;
struct SignalOnApplicationPause;
struct SignalOnApplicationQuit;

class GamePrefs final : public IGamePrefs, public Injectable {
public:
    std::string DeviceId() const override;
    bool SetDeviceId(std::string_view deviceId) override;

    std::string GetString(std::string_view key) const override;
    void SetString(std::string_view key, std::string_view value) override;
    int GetInt(std::string_view key) const override;
    void SetInt(std::string_view key, int value) override;
    float GetFloat(std::string_view key) const override;
    void SetFloat(std::string_view key, float value) override;

    void Save() override;
    void DeleteAll() override;

private:
    void PostConstruct() override;
    // The result comes out through `read`, so a caller that needs a value must give the function
    // somewhere to put it.
    void ReadObject(std::string_view key, TypeId type, const std::function<void(const Json&)>& read) const override;
    void WriteObject(std::string_view key, TypeId type, const std::function<Json()>& write) override;

    std::string DeviceIdKey() const;
    std::string ConvertToDeviceUniqueKey(std::string_view key) const;

    Inject<Preferences> jStore{this};
    Inject<NetworkSettings> jNetworkSettings{this};
    Inject<IDebug> jDebug{this};
    Inject<SignalOnApplicationQuit> jSignalOnApplicationQuit{this};
    Inject<SignalOnApplicationPause> jSignalOnApplicationPause{this};
};

}  // namespace tarvello
