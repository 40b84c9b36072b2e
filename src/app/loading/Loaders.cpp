/*
 * Holds the smaller start-up loaders: unlock tables, restaurant rules, heavy panels and the
 * player's city. Each starts its work in GetObservableExecute and returns an Async that tells the
 * caller when to go on. The callbacks use the loader's own members, so whoever starts a loader has
 * to keep it until then.
 */
#include "app/loading/Loaders.h"

#include "client/resources/ResourceSignals.h"
#include "core/game/ApplicationSignals.h"
#include "features/restaurant/IRestaurant.h"
#include "model/city/CityLoadingSignals.h"
#include "model/city/IUserCity.h"
#include "model/player/IPlayerProfile.h"
#include "net/IServerCommunicator.h"
#include "ui/framework/IUIManager.h"

namespace tarvello {

// Declarations are enough, since the panels serve only as type arguments for TypeId::Of.
class BuildingsShopPanelView;
class FactoryPanelView;
class MinePanelView;
class UpgradeWithProductsPanelView;

Async<> LoadPlayerBuildingsUnlockCommand::GetObservableExecute() {
    // Builds a callback for either table; the reference points at a member, so it stays good as
    // long as the loader does.
    const auto storeIn = [this](auto& stored) {
        return [this, &stored](const auto& list) {
            stored = list;
            TryFinish();
        };
    };
    jServerCommunicator->LoadBuildingInstancesUnlockData({this, storeIn(_instancesUnlockList)});
    jServerCommunicator->LoadBuildingUnlockLevelsData({this, storeIn(_levelsUnlockList)});
    return _done;
}

void LoadPlayerBuildingsUnlockCommand::TryFinish() {
    // An optional tells a table that has not arrived from one that arrived empty, and an empty one
    // counts as arrived.
    if (!_instancesUnlockList || !_levelsUnlockList) return;
    jBuildingsUnlockService->Init(std::move(*_instancesUnlockList), std::move(*_levelsUnlockList));
    _done.Complete();
}

Async<> CommandLoadRestaurantConfig::GetObservableExecute() {
    const auto store = [this](const RestaurantConfig* config) {
        // Without a config the restaurant keeps what it has and no signal is sent, but the loader
        // still completes, so start-up is not held up.
        if (config) {
            jRestaurant->RestaurantConfig = *config;
            jSignalOnRestaurantConfigLoaded->Dispatch(*config);
        }
        _done.Complete();
    };
    jServerCommunicator->LoadRestaurantConfig({this, store});
    return _done;
}

Async<> LoadPanelPrefabsCommand::GetObservableExecute() {
    for (const TypeId panel : {TypeId::Of<MinePanelView>(), TypeId::Of<FactoryPanelView>(),
                               TypeId::Of<BuildingsShopPanelView>(), TypeId::Of<UpgradeWithProductsPanelView>()}) {
        jUIManager->LoadView(panel);
    }
    return Async<>::Completed();
}

// A map cannot be put together without the catalogue, and a slow parse could otherwise let it overtake that.
Async<> LoadStartCityMapCommand::GetObservableExecute() {
    // Each signal gets a handle of its own, so art and catalogue may come in either order. The
    // listeners hear only what is dispatched after this point.
    const Async<> art, catalogue;
    jGameResourcesLoadedSignal->AddOnce(this, [art] { art.Complete(); });
    jGameDataLoadedSignal->AddOnce(this, [catalogue] { catalogue.Complete(); });
    WhenAll({art, catalogue}).Then(this, &LoadStartCityMapCommand::LoadCity);
    return _done;
}

void LoadStartCityMapCommand::LoadCity() {
    using enum BusinessSectorsTypes;
    // Added before the dispatch, so that a sequence that finishes at once is still noticed.
    jSignalOnCityMapLoaded->AddOnce(this, [this] { _done.Complete(); });
    // LoadCityMapCommand asks for one map per available sector and waits for as many. Global is
    // not listed because LoadGlobalCityMapCommand fetches that map itself.
    jSignalLoadCityMapSequence->Dispatch(std::make_shared<LoadCityMapCommandData>(LoadCityMapCommandData{
        .PlayerProfileId = jPlayerProfile->Id,
        .CityId = jPlayerProfile->UserCity->Id,
        .BusinessSector = Town,
        .AvailableBusinessSectors = {Town, Farm, HeavyIndustry},
    }));
}

}  // namespace tarvello
