#pragma once

#include "model/ModelIds.h"
#include "platform/inject/Inject.h"
#include "platform/object/Callback.h"

namespace tarvello {

class IBuildingService;
class ICondition;
class IGameCamera;
class IGameManager;
class IMapObjectsData;
class IPlayerProfile;
class IProductsData;
class IBuildingsUnlockService;
class MapObjectView;
struct ShowWindowSignal;
struct SignalOnLockedSubSectorTap;
struct SignalOnMapObjectViewTap;

/// One link for each family of conditions. A link finds its place at once and returns what opens it, which is empty
/// when there is nowhere to go.
class TaskLinks final : public Injectable {
public:
    using Task = Callback<>;

    Task OpenBuildingsShop(const ICondition& condition);
    Task OpenOwnedBuilding(const ICondition& condition);
    Task UpgradeBuilding(const ICondition& condition);
    Task OpenProductProduce(const ICondition& condition);
    Task PopulationAchieved(const ICondition&);
    Task CoverBuildingsWithAreaOfEffect(const ICondition& condition);
    Task CollectCoinsFromCommercialBuilding(const ICondition& condition);
    Task CollectTaxes(const ICondition&);
    Task CityRename(const ICondition&);
    Task GoToLockedSector(const ICondition&);

    Task OpenOrderDesk(const ICondition&);
    Task OpenOrderDeskWithSector(const ICondition& condition);
    Task OpenAuction(const ICondition& condition);
    Task AuctionCoins(const ICondition& condition);
    Task WinInBurger(const ICondition&);
    Task CasinoFreeSpin(const ICondition&);
    Task OpenBazaar(const ICondition&);
    Task OpenFoodSupply(const ICondition&);

private:
    /// A prototype, and what the player has like it in its first sector.
    struct Candidates {
        MapObjectPtr Prototype;
        MapObjectList Owned;
    };

    Candidates Find(const MapObjectPtr& prototype, bool byKind = false) const;
    Candidates Find(const ICondition& buildingCondition) const;
    int PlayerLevel() const;

    Task Tap(const MapObjectPtr& building);
    Task FocusAndTap(const MapObjectPtr& building);
    Task Shop(const MapObjectPtr& prototype);

    /// The highest building that is still on its way to the level, or else the shop.
    Task NearestToLevel(Candidates candidates, int level);

    Inject<IGameManager> jGameManager{this};
    Inject<IGameCamera> jCamera{this};
    Inject<IMapObjectsData> jMapObjectsData{this};
    Inject<IProductsData> jProductsData{this};
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<IBuildingService> jBuildingService{this};
    Inject<IBuildingsUnlockService> jBuildingsUnlockService{this};
    Inject<ShowWindowSignal> jShowWindowSignal{this};
    Inject<SignalOnMapObjectViewTap> jSignalOnMapObjectViewTap{this};
    Inject<SignalOnLockedSubSectorTap> jSignalOnLockedSubSectorTap{this};
};

}  // namespace tarvello
