#pragma once

#include "platform/context/Command.h"
#include "platform/context/View.h"

namespace tarvello {

class IBuildingsUnlockService;
class IMapObjectsData;
class IPlayerProfile;
struct FarmState;
struct SignalOnCityMapLoaded;

/// Works out, once the city is loaded, at which level the farm opens: that of its first ordinary building.
class FarmSectorUnlock final : public Mediator {
    void OnRegister() override;
    void WriteSectorUnlockInfo();

    Inject<FarmState> jFarmState{this};
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<IMapObjectsData> jMapObjectsData{this};
    Inject<IBuildingsUnlockService> jBuildingsUnlockService{this};
    Inject<SignalOnCityMapLoaded> jSignalOnCityMapLoaded{this};
};

/// Opens the farm at the level-up that reaches it.
class FarmSectorUnlockCommand final : public Command {
public:
    void Execute() override;

private:
    Inject<FarmState> jFarmState{this};
    Inject<IPlayerProfile> jPlayerProfile{this};
};

}  // namespace tarvello
