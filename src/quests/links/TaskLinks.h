#pragma once

#include "core/values/ModelIds.h"
#include "platform/inject/Inject.h"
#include "platform/object/Callback.h"

namespace tarvello {

class IBuildingService;
class IBuildingsUnlockService;
class ICondition;
class IGameCamera;
class IGameManager;
class IMapObjectsData;
class IPlayerProfile;
class IProductsData;
struct ShowWindowSignal;
struct SignalOnLockedSubSectorTap;
struct SignalOnMapObjectViewTap;

/// One link for each family of conditions. A link finds its place at once and returns what opens it, which is empty
/// when there is nowhere to go.
class TaskLinks final : public Injectable {
public:
    using Task = Callback<>;

    Task OpenBuildingsShopLink(const ICondition& condition);
    Task OpenOwnedBuildingLink(const ICondition& condition);
    Task UpgradeBuildingTask(const ICondition& condition);
    Task OpenProductProduceLink(const ICondition& condition);
    Task PopulationAchievedLink(const ICondition&);
    Task CoverBuildingsWithAreaOfEffectTask(const ICondition& condition);
    Task CollectCoinsFromCommercialBuildingLink(const ICondition& condition);
    Task CollectTaxesLink(const ICondition&);
    Task CityRenameLink(const ICondition&);
    Task GoToLockedSectorLink(const ICondition&);

    Task OpenOrderDeskLink(const ICondition&);
    Task OpenOrderDeskWithSectorkLink(const ICondition& condition);
    Task OpenAuctionLink(const ICondition& condition);
    Task AuctionCoinsLink(const ICondition& condition);
    Task WinInBurgerLink(const ICondition&);
    Task CasinoFreeSpinLink(const ICondition&);
    Task OpenBazaarLink(const ICondition&);
    Task OpenFoodSupplyLink(const ICondition&);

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
