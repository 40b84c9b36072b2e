#pragma once

#include <optional>

#include "core/framework/IObservableLoader.h"
#include "model/buildings/IBuildingsUnlockService.h"

namespace tarvello {

class IRestaurant;
class IServerCommunicator;
class IUIManager;
struct GameDataLoadedSignal;
struct GameResourcesLoadedSignal;
struct SignalLoadCityMapSequence;
struct SignalOnCityMapLoaded;
struct SignalOnRestaurantConfigLoaded;

/// The two tables that say when buildings and their levels unlock.
class LoadPlayerBuildingsUnlockCommand final : public IObservableLoader {
public:
    Async<> GetObservableExecute() override;

private:
    void TryFinish();

    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<IBuildingsUnlockService> jBuildingsUnlockService{this};

    std::optional<std::vector<BuildingInstanceUnlockInfo>> _instancesUnlockList;
    std::optional<std::vector<BuildingLevelsUnlockInfo>> _levelsUnlockList;
};

/// The rules of the burger restaurant's game.
class CommandLoadRestaurantConfig final : public IObservableLoader {
public:
    Async<> GetObservableExecute() override;

private:
    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<IRestaurant> jRestaurant{this};
    Inject<SignalOnRestaurantConfigLoaded> jSignalOnRestaurantConfigLoaded{this};
};

/// Makes the heaviest panels ahead of their first opening.
class LoadPanelPrefabsCommand final : public IObservableLoader {
public:
    Async<> GetObservableExecute() override;

private:
    Inject<IUIManager> jUIManager{this};
};

/// Loads the player's city as soon as its art and the catalogue of its buildings are there.
class LoadStartCityMapCommand final : public IObservableLoader {
public:
    Async<> GetObservableExecute() override;

private:
    void LoadCity();

    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<GameResourcesLoadedSignal> jGameResourcesLoadedSignal{this};
    Inject<GameDataLoadedSignal> jGameDataLoadedSignal{this};
    Inject<SignalLoadCityMapSequence> jSignalLoadCityMapSequence{this};
    Inject<SignalOnCityMapLoaded> jSignalOnCityMapLoaded{this};
};

}  // namespace tarvello
