#pragma once

namespace tarvello {

/// The player's three switches. A change is stored and takes effect at once.
class IGameSettings {
public:
    virtual ~IGameSettings() = default;

    virtual bool IsMusicEnabled() const = 0;
    virtual void SetMusicEnabled(bool enabled) = 0;
    virtual bool IsEffectsEnabled() const = 0;
    virtual void SetEffectsEnabled(bool enabled) = 0;
    virtual bool IsPushNotificationsEnabled() const = 0;
    virtual void SetPushNotificationsEnabled(bool enabled) = 0;
};

}  // namespace tarvello
