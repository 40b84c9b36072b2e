#pragma once

#include <string>

#include "core/values/ModelIds.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class IPlayerProfile;
class IPopupManager;
class PageOpener;
struct IBuildSettings;
struct NetworkSettings;

/// What the settings panel shows, and the addresses that it opens.
class SettingsPanelContext final : public Injectable {
public:
    const std::string& CityName() const;
    void SetCityName(std::string name);
    Id_IUserCity CityId() const;

    std::string BuildVersion() const;
    std::string PlayerProfileId() const;
    std::string BuildText() const;
    bool ContainsLanguage(std::string_view code) const;

    void ShowFaq() const;
    /// Or to a file, if nobody is there to be written to.
    void WriteToSupport() const;

private:
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<IBuildSettings> jBuildSettings{this};
    Inject<NetworkSettings> jNetworkSettings{this};
    Inject<PageOpener> jPageOpener{this};
    Inject<IPopupManager> jPopupManager{this};
};

}  // namespace tarvello
