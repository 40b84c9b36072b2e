/*
 * Turns a condition into a place in the city and returns a task that opens it later. Find pairs a
 * prototype with the matching buildings on the map, the link or NearestToLevel picks one, and Tap,
 * FocusAndTap or Shop builds the task. The search is done while the link runs, and FocusAndTap
 * moves the camera at that moment too; taps and windows wait until the task is run. Tap and Shop
 * return an empty task when they have no view or no building to offer, and the links pass that on.
 */
#include "quests/links/TaskLinks.h"

#include <algorithm>

#include "client/camera/IGameCamera.h"
#include "client/input/InputSignals.h"
#include "mapview/MapObjectView.h"
#include "mapview/maps/CityMapView.h"
#include "model/buildings/IBuildingService.h"
#include "model/buildings/IBuildingsUnlockService.h"
#include "model/buildings/IMapBuilding.h"
#include "model/city/ICityMap.h"
#include "model/city/IGameManager.h"
#include "model/objects/IMapObjectsData.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerProfile.h"
#include "model/production/ProductProduceUtils.h"
#include "model/products/IProductsData.h"
#include "model/products/Product.h"
#include "model/sectors/CitySector.h"
#include "platform/reactive/Random.h"
#include "quests/conditions/CityConditions.h"
#include "quests/conditions/EconomyConditions.h"
#include "quests/conditions/OrderConditions.h"
#include "ui/framework/WindowSignals.h"

namespace tarvello {

class BuildingsShopPanelView;
class SettingsPanelView;

namespace {

using Task = TaskLinks::Task;
using Kind = MapObjectintTypes;
using Sector = BusinessSectorsTypes;

// The order matters: GoToLockedSectorLink takes the first plot it meets, so a plot in Town wins
// over one in Farm.
constexpr std::array AllSectors{Sector::Town, Sector::HeavyIndustry, Sector::Farm};
// Ids of single objects on the map, used by OpenOrderDeskWithSectorkLink for the sectors other
// than Town.
constexpr Id_IMapObject SeaportMapId{140};
constexpr Id_IMapObject FarmDeskMapId{139};

// These two types name a kind of building instead of one building id. Find then searches by kind,
// and two of the links don't always fall back to the shop.
bool IsByKind(const ICondition& condition) {
    return condition.ConditionType == ConditionTypes::BuildingHaveByType ||
           condition.ConditionType == ConditionTypes::BuildingConstructByType;
}

// A null list becomes an empty one. The result is a copy, which a range-based for keeps alive for
// the whole loop.
MapObjectList OrEmpty(const MapObjectList* list) {
    return list ? *list : MapObjectList{};
}

}  // namespace

// Despite the name, a building that is unfinished or below the level comes before the shop. With
// level 1, a level 0 building is focused, while a finished level 1 building is passed over.
Task TaskLinks::OpenBuildingsShopLink(const ICondition& condition) {
    return NearestToLevel(Find(condition), condition.Level);
}

// Takes the first building found, whatever its level. With none owned, a condition on a kind gets
// no task, since it names no single building to offer.
Task TaskLinks::OpenOwnedBuildingLink(const ICondition& condition) {
    const auto [prototype, owned] = Find(condition);
    if (!owned.empty()) return FocusAndTap(owned.front());
    return IsByKind(condition) ? nullptr : Shop(prototype);
}

Task TaskLinks::UpgradeBuildingTask(const ICondition& condition) {
    const auto [prototype, owned] = Find(condition);
    // The first building below the level is taken in the order of the list, not the highest one as
    // in NearestToLevel.
    for (const MapObjectPtr& building : owned) {
        if (building->Level < condition.Level) return FocusAndTap(building);
    }
    const bool hasEnough = !owned.empty() && std::ssize(owned) >= condition.GetConditionRequirement().NeededCount;
    return IsByKind(condition) && !hasEnough ? nullptr : Shop(prototype);
}

// A building that already makes the product comes first. Otherwise the product's building type is
// looked up at level 0: one still under construction is focused, or else the shop opens. An
// unknown product gives no task.
Task TaskLinks::OpenProductProduceLink(const ICondition& condition) {
    const Id_Product id{condition.Subject()};
    if (const MapObjectView* producer = ProductProduceUtils::FindProductionBuildingView(*jGameManager, id))
        return FocusAndTap(producer->MapObjectModel());

    const Product* product = jProductsData->GetProduct(id);
    return product ? NearestToLevel(Find(jMapObjectsData->GetByBuildingIdAndLevel(product->BuildingTypeId, 0)), 0)
                   : nullptr;
}

// Prefers a new house from the shop and turns to upgrading an owned one only when nothing is on
// sale.
Task TaskLinks::PopulationAchievedLink(const ICondition&) {
    std::optional<BuildingsShopItemData> earliest;
    for (const MapObjectPtr& prototype :
         OrEmpty(jMapObjectsData->GetAllMapObjectsByBuildingType(Kind::DwellingHouse))) {
        // The list holds prototypes of other levels too, and only level 0 stands for a new house.
        if (prototype->Level != 0) continue;
        const BuildingsShopItemData item = jBuildingService->GetBuildingShopItemData(prototype);
        const bool isOnSale = item.BuildingState == BuildingState::CanBeBuild && item.UnlockLevel <= PlayerLevel() &&
                              item.LimitBuildingCount > 0;
        // Strictly less, so the first of equals stays. At player level 4, unlock levels 5, 3 and 3
        // give the first 3, as 5 isn't on sale yet.
        if (isOnSale && (!earliest || item.UnlockLevel < earliest->UnlockLevel)) earliest = item;
    }
    if (earliest) return Shop(earliest->MapObjectData);

    for (const MapObjectPtr& object : jGameManager->FindAllMapObjectsOnMapByType(Kind::DwellingHouse)) {
        const MapBuildingPtr home = object->As<IMapBuilding>();
        // Taps without moving the camera, unlike FocusAndTap.
        if (home->IsUpgradable() && home->UpgradeUnlockPlayerLevel() <= PlayerLevel() && !home->IsUpgradingNow())
            return Tap(home);
    }
    return {};
}

Task TaskLinks::CoverBuildingsWithAreaOfEffectTask(const ICondition& condition) {
    // The condition's own service type is used if it has one. Otherwise the first of school,
    // hospital and police found in Town decides the type, so the order of the list is a priority.
    const auto serviceType = [&]() -> Id_IMapObjectType {
        if (const auto* cover = dynamic_cast<const CoverAmountBuildingsByServiceCondition*>(&condition))
            return cover->ServiceObjectTypeId();
        for (const Kind kind : {Kind::School, Kind::Hospital, Kind::Police}) {
            if (const MapObjectPtr service = jGameManager->FindMapObjectOnMapByType(Sector::Town, kind))
                return service->ObjectTypeID;
        }
        return {};
    };
    const auto [prototype, owned] = Find(jMapObjectsData->GetByBuildingId(serviceType()));
    // Of several buildings of the type, the last in the list is taken.
    return owned.empty() ? Shop(prototype) : FocusAndTap(owned.back());
}

// Goes to the shop even if the player owns such a building. The cast is to a reference, so a
// condition of another class throws std::bad_cast.
Task TaskLinks::CollectCoinsFromCommercialBuildingLink(const ICondition& condition) {
    const auto& coins = dynamic_cast<const MCollectCoinsFromCommercialBuildingsCondition&>(condition);
    return Shop(jMapObjectsData->GetByBuildingIdAndLevel(coins.BuildingTypeId(), 0));
}

Task TaskLinks::CollectTaxesLink(const ICondition&) {
    return FocusAndTap(jGameManager->FindMapObjectByType(Kind::CityHall));
}

// Needs nothing on the map, so there is no search that could leave it without a task.
Task TaskLinks::CityRenameLink(const ICondition&) {
    return {this, [this] { jShowWindowSignal->Show<SettingsPanelView>(); }};
}

Task TaskLinks::GoToLockedSectorLink(const ICondition&) {
    for (const Sector sector : AllSectors) {
        const ICityMap* map = jGameManager->GetMap(sector);
        // A sector may have no map, and the search goes on with the next one.
        if (!map) continue;

        for (const CityLockedSectorPtr& land : map->SubLockedMap.LockedSectors) {
            const LockedSector& plot = land->LockedSector;
            if (!plot.Unlockable) continue;

            const CityMapView* view = jGameManager->GetMapView(sector);
            const Vec3 origin = view ? view->GetNode().Position() : Vec3{};
            // The grid size becomes a float vector before it is halved, so odd sizes keep their
            // half. With the origin at (100, 200), a corner at (4, 6) and a size of 8 by 5, the
            // centre is (108, 208.5).
            const Vec2 centre =
                Vec2{origin.x, origin.z} + Vec2{plot.LeftBottomGridPos()} + Vec2{plot.GridDimensions()} / 2.0f;
            // Here the camera flies when the task runs, not when the link is made. The current
            // zoom is read then as well, so the flight keeps whatever zoom the player has by that
            // time.
            return {this, [this, land, centre] {
                        const float zoom = jGameManager->CurrentGameCamera().CurrentZoom();
                        jCamera->ZoomTo(Vector2F{centre.x, centre.y}, CameraSwipeMode::Fly, zoom,
                                        IGameCamera::DefaultSpeed, true);
                        jSignalOnLockedSubSectorTap->Dispatch(land);
                    }};
        }
    }
    return {};
}

// Gathers the desks the player's level has unlocked, at most one for each sector, and picks one at
// random. The empty case is handled first because there would be no index to draw.
Task TaskLinks::OpenOrderDeskLink(const ICondition&) {
    MapObjectList desks;
    for (const Sector sector : AllSectors) {
        const MapObjectPtr desk = FindOrderDesk(*jGameManager, sector);
        if (desk && jBuildingsUnlockService->GetBuildingUnlockLevel(desk->ObjectTypeID) <= PlayerLevel())
            desks.push_back(desk);
    }
    return desks.empty() ? nullptr : FocusAndTap(desks[Random::Range(0, static_cast<int>(desks.size()))]);
}

// The condition must implement IOrderDeskCondition, or the reference cast throws. Town has its own
// kind of desk; the other sectors are found by map id.
Task TaskLinks::OpenOrderDeskWithSectorkLink(const ICondition& condition) {
    const Sector sector = dynamic_cast<const IOrderDeskCondition&>(condition).BusinessSector();
    if (sector == Sector::Town) return Tap(jGameManager->FindMapObjectByType(Kind::CityOrderDesk));

    const MapObjectPtr desk =
        jGameManager->FindMapObjectById(sector == Sector::HeavyIndustry ? SeaportMapId : FarmDeskMapId);
    // The id alone isn't enough: the object there must also be an order desk, or there is no task.
    return desk && desk->MapObjectType() == Kind::OrderDesk ? Tap(desk) : nullptr;
}

// Purchases lead to TradingShop and sales to TradingMarket.
Task TaskLinks::OpenAuctionLink(const ICondition& condition) {
    const bool buys = condition.ConditionType == ConditionTypes::AuctionPurchases;
    return FocusAndTap(
        jGameManager->FindMapObjectOnMapByType(Sector::Town, buys ? Kind::TradingShop : Kind::TradingMarket));
}

// The same split as in OpenAuctionLink, with spending on the side of purchases, but it offers the
// building in the shop without looking for an owned one.
Task TaskLinks::AuctionCoinsLink(const ICondition& condition) {
    const bool spends = condition.ConditionType == ConditionTypes::SpendCoinsAuction;
    return Shop(jMapObjectsData->GetByBuildingType(spends ? Kind::TradingShop : Kind::TradingMarket));
}

Task TaskLinks::WinInBurgerLink(const ICondition&) {
    const MapObjectPtr restaurant = jGameManager->FindMapObjectByType(Kind::Burger);
    return restaurant ? Tap(restaurant) : Shop(jMapObjectsData->GetByBuildingType(Kind::Burger));
}

Task TaskLinks::CasinoFreeSpinLink(const ICondition&) {
    const MapObjectPtr casino = jGameManager->FindMapObjectByType(Kind::Casino);
    return casino ? Tap(casino) : Shop(jMapObjectsData->GetByBuildingType(Kind::Casino));
}

Task TaskLinks::OpenBazaarLink(const ICondition&) {
    return FocusAndTap(jGameManager->FindMapObjectByType(Kind::TradingShop));
}

// Goes through the unlocked prototypes in order. The first one with an owned building wins, even
// over an earlier prototype that could be bought; otherwise the first unlocked prototype goes to
// the shop.
Task TaskLinks::OpenFoodSupplyLink(const ICondition&) {
    MapObjectPtr onSale;
    for (const MapObjectPtr& prototype : OrEmpty(jMapObjectsData->GetAllMapObjectsByBuildingType(Kind::FoodSupply))) {
        if (jBuildingsUnlockService->GetBuildingUnlockLevel(prototype->ObjectTypeID) > PlayerLevel()) continue;
        if (const MapObjectList owned = Find(prototype).Owned; !owned.empty()) return FocusAndTap(owned.back());
        if (!onSale) onSale = prototype;
    }
    // Still null if no prototype is unlocked, which Shop turns into an empty task.
    return Shop(onSale);
}

// Without a prototype or a sector both halves come back empty, so a later Shop call gives an empty
// task too. Only the first sector of the prototype is searched, by kind or by exact type.
TaskLinks::Candidates TaskLinks::Find(const MapObjectPtr& prototype, bool byKind) const {
    if (!prototype || prototype->SectorIds.empty()) return {};

    const Sector sector = prototype->SectorIds.front();
    const auto owned = byKind ? jGameManager->FindAllMapObjectsOnMapByType(sector, prototype->MapObjectType())
                              : jGameManager->FindAllMapObjectsOnMapByType(sector, prototype->ObjectTypeID);
    return {prototype, owned.value_or(MapObjectList{})};
}

TaskLinks::Candidates TaskLinks::Find(const ICondition& buildingCondition) const {
    if (IsByKind(buildingCondition))
        return Find(jMapObjectsData->GetByBuildingType(buildingCondition.BuildingType), true);
    // Level 0 gives the prototype for a new building, which is the one the shop needs.
    return Find(jMapObjectsData->GetByBuildingIdAndLevel(Id_IMapObjectType{buildingCondition.Subject()}, 0));
}

int TaskLinks::PlayerLevel() const {
    return jPlayerProfile->CurrentLevelData().CurrentLevel;
}

Task TaskLinks::Tap(const MapObjectPtr& building) {
    MapObjectView* view = jGameManager->GetMapObjectView(building);
    if (!view) return {};
    // The view is tested again inside the task, because the task may be run long after it was
    // made.
    return {this, [this, target = Ref<MapObjectView>{view}] {
                if (target) jSignalOnMapObjectViewTap->Dispatch(*target);
            }};
}

// The camera moves only if there is a view to tap, so a failed link leaves it where it was.
Task TaskLinks::FocusAndTap(const MapObjectPtr& building) {
    const Task tap = Tap(building);
    if (tap) jCamera->FocusOnMapObject(*building);
    return tap;
}

Task TaskLinks::Shop(const MapObjectPtr& prototype) {
    if (!prototype || !prototype->Is<IMapBuilding>()) return {};
    return {this, [this, prototype] { jShowWindowSignal->Show<BuildingsShopPanelView>(prototype); }};
}

// The candidates come by value, so sorting them changes no one else's list.
Task TaskLinks::NearestToLevel(Candidates candidates, int level) {
    std::ranges::stable_sort(candidates.Owned, std::greater{}, &IMapObject::Level);
    for (const MapObjectPtr& building : candidates.Owned) {
        // For level 3 and finished buildings of levels 1, 3 and 2, the sorted order is 3, 2, 1;
        // the 3 is done, so the 2 is chosen. An unfinished 3 would have been taken first.
        if (building->Level < level || (building->Level == level && !building->IsConstructed()))
            return FocusAndTap(building);
    }
    return Shop(candidates.Prototype);
}

}  // namespace tarvello
