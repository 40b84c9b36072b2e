#pragma once

#include <optional>

#include "core/framework/IGameService.h"
#include "model/prices/Price.h"
#include "platform/object/Callback.h"

namespace tarvello {

class IDwellingHouseMapObject;
struct CreateRoadResponse;
struct SyncBuildingResponse;

NAMED_ENUM(BuildingState, CanBeBuild, NotEnoughPower, UnlockAt, MaxCount, Locked);

/// What the shop shows for one building type.
struct BuildingsShopItemData {
    MapObjectPtr MapObjectData;
    int UnlockLevel = 0;
    int CurrentBuildingsCount = 0;
    int LimitBuildingCount = 0;
    std::optional<Price> NextInstancePrice;  ///< Only when it can be built.
    tarvello::BuildingState BuildingState = tarvello::BuildingState::CanBeBuild;
};

/// Turns a placed building into a paid, timed construction that the server confirms, and says what one takes and gives.
class IBuildingService : public IGameService {
public:
    /// `success` gets the server's map id.
    virtual void ConstructMapObject(MapObjectPtr building, Callback<int> success = {}) = 0;

    /// Has the server confirm a finished construction, and grants its experience.
    virtual void FinalizeMapObjectConstruction(MapBuildingPtr building,
                                               Callback<const SyncBuildingResponse&> success) = 0;
    virtual void SyncBuilding(MapBuildingPtr building, Callback<const SyncBuildingResponse&> success = {}) = 0;
    virtual void ConstructRoad(Id_IBusinessSector sector, Id_IMapObjectType type, const MapObjectList& pieces,
                               Callback<const CreateRoadResponse&> success) = 0;

    virtual int GetBuildingConstructionTime(Id_IMapObjectType type, int level, int instanceIndex) const = 0;

    /// Of its next level.
    virtual int GetBuildingConstructionTime(Id_IMapObject mapId) const = 0;
    virtual float GetBuildingTimeMultiplier(const IMapObject& building) const = 0;

    /// For the next instance to be built.
    virtual int GetBuildingConstructionReward(Id_IMapObjectType type, int level) const = 0;
    virtual int GetBuildingConstructionReward(Id_IMapObject mapId) const = 0;
    virtual int GetBuildingUpgradeReward(Id_IMapObject mapId) const = 0;

    virtual BuildingsShopItemData GetBuildingShopItemData(const MapObjectPtr& prototype) const = 0;

    virtual void GoToBuilding(const MapObjectPtr& building) = 0;
    virtual void GoToFoodSupply(IDwellingHouseMapObject& dwelling) = 0;
};

}  // namespace tarvello
