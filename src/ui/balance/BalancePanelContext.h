#pragma once

#include <memory>

#include "platform/inject/Inject.h"

namespace tarvello {

class IBuildingsUnlockService;
class ICityHall;
class IGameManager;
class IPlayerExperience;
class IPlayerProfile;
class IPlayerResources;

/// The figures that the balance panel and its tooltips show, read from the game's data.
class BalancePanelContext final : public Injectable {
public:
    const IPlayerResources& Resources() const;

    /// As the player sees it.
    int CurrentLevel() const;
    int CurrentExp() const;
    int NextExp() const;

    /// From the level at which the metro or the bazaar opens.
    bool GoldBarAvailable() const;
    int Happiness() const;

    // Both are 0 without a city hall.
    int TotalPopulation();
    int MaxPopulation();

private:
    const ICityHall* CityHall();

    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<IGameManager> jGameManager{this};
    Inject<IPlayerExperience> jPlayerExperience{this};
    Inject<IBuildingsUnlockService> jBuildingsUnlockService{this};

    std::shared_ptr<ICityHall> _cityHall;
};

}  // namespace tarvello
