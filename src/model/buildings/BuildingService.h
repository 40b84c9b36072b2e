/*
 * Declares the service that carries a building from payment through the server's confirmation, and
 * answers questions about its time and reward. It keeps no record of running constructions: that
 * state lives in the building objects and in the callbacks given to the server. What it knows of
 * the city, the player and the prices is read through its injected fields at each call.
 */
#pragma once

#include "model/buildings/IBuildingService.h"
#include "platform/inject/Inject.h"

namespace tarvello {

// Forward declarations suffice here, as the fields below merely name these types; the source file
// includes the full definitions that it uses.
class IBuildingsUnlockService;
class IGameCamera;
class IGameManager;
class IKivoAnalytics;
class IMapObjectsData;
class IServerCommunicator;
struct MapBuildingVerifiedSignal;
struct SignalOnActionWithCurrency;
struct SignalOnBuildStared;
struct SignalOnBuildStartedVerified;
struct SignalOnMapObjectBuildFinished;

class BuildingService final : public IBuildingService, public Injectable {
public:
    // Nothing to prepare, because the class has no state beyond its injected fields.
    void Init() override {}

    void ConstructMapObject(MapObjectPtr building, Callback<int> success) override;
    void FinalizeMapObjectConstruction(MapBuildingPtr building, Callback<const SyncBuildingResponse&> success) override;
    void SyncBuilding(MapBuildingPtr building, Callback<const SyncBuildingResponse&> success) override;
    void ConstructRoad(Id_IBusinessSector sector, Id_IMapObjectType type, const MapObjectList& pieces,
                       Callback<const CreateRoadResponse&> success) override;

    // The caller names the level and the instance here; the overload below takes both from a
    // building on the map and looks one level ahead.
    int GetBuildingConstructionTime(Id_IMapObjectType type, int level, int instanceIndex) const override;
    int GetBuildingConstructionTime(Id_IMapObject mapId) const override;
    // The bare factor, for callers that scale a time themselves.
    float GetBuildingTimeMultiplier(const IMapObject& building) const override;
    int GetBuildingConstructionReward(Id_IMapObjectType type, int level) const override;
    int GetBuildingConstructionReward(Id_IMapObject mapId) const override;
    int GetBuildingUpgradeReward(Id_IMapObject mapId) const override;
    BuildingsShopItemData GetBuildingShopItemData(const MapObjectPtr& prototype) const override;

    void GoToBuilding(const MapObjectPtr& building) override;
    void GoToFoodSupply(IDwellingHouseMapObject& dwelling) override;

private:
    // Takes the same index as the construction time, so that price and duration belong to the same
    // instance.
    void PayFor(const IMapObject& building, int instanceIndex);
    // The building must already have its id from the server, since the request is made with it.
    void ConfirmFinished(MapBuildingPtr building, Callback<const SyncBuildingResponse&> success);

    /// How many of its type were built in its sector before it.
    int InstanceIndexInSector(const IMapObject& building) const;
    // Scales the experience in `building`, which may be level data instead of a standing building;
    // hence the separate index.
    int RewardFor(const IMapBuilding& building, int instanceIndex) const;

    Inject<IBuildingsUnlockService> jBuildingsUnlockService{this};
    Inject<IGameCamera> jGameCamera{this};
    Inject<IGameManager> jGameManager{this};
    Inject<IKivoAnalytics> jKivoAnalytics{this};
    Inject<IMapObjectsData> jMapObjectsData{this};
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<MapBuildingVerifiedSignal> jMapBuildingVerifiedSignal{this};
    Inject<SignalOnActionWithCurrency> jSignalOnActionWithCurrency{this};
    Inject<SignalOnBuildStared> jSignalOnBuildStared{this};
    Inject<SignalOnBuildStartedVerified> jSignalOnBuildStartedVerified{this};
    Inject<SignalOnMapObjectBuildFinished> jSignalOnMapObjectBuildFinished{this};
};

}  // namespace tarvello
