/*
 * Chooses what to build, upgrade, turn, move and buy for a town, and does it through the game's
 * own services. ShoppingList ranks what can be built now, and the choices of building, street and
 * land start from it, while TownPlan tells where a building fits. The acting methods return
 * whether they changed something. Upgrade may change many buildings in a call, the others one
 * thing at most; NeededStreet only names a street and lays nothing.
 */
#include "journey/Builder.h"

#include "model/city/ICityMap.h"
#include "model/city/IGameManager.h"
#include "model/construction/IConstructionController.h"
#include "model/objects/IMapObjectsData.h"
#include "model/production/IProductionBuilding.h"
#include "model/sectors/ICitySectorService.h"
#include "net/IServerCommunicator.h"
#include "panels/upgrade/Upgrading.h"

namespace tarvello {
namespace {

Price PriceOf(const BuildingsShopItemData& item) {
    return item.NextInstancePrice.value_or(Price{});
}

}  // namespace

std::vector<BuildingsShopItemData> Builder::ShoppingList() const {
    std::vector<BuildingsShopItemData> list;
    for (const MapObjectPtr& prototype : Get<IMapObjectsData>().MapObjects()) {
        if (prototype->Level > 0 || prototype->Categories.empty()) continue;
        const BuildingsShopItemData item = Get<IBuildingService>().GetBuildingShopItemData(prototype);
        if (item.BuildingState == BuildingState::CanBeBuild) list.push_back(item);
    }
    // Cheapest first, but a further copy of anything except a home counts at twice its price. A
    // second building at 300 ranks as 600, behind a first of its kind at 500, while another home
    // at 300 stays at 300. Equal ranks keep the order of the prototypes.
    std::ranges::stable_sort(list, {}, [](const BuildingsShopItemData& item) {
        const bool isHome = item.MapObjectData->MapObjectType() == MapObjectintTypes::DwellingHouse;
        return PriceOf(item).SoftPrice * (isHome || item.CurrentBuildingsCount == 0 ? 1 : 2);
    });
    return list;
}

bool Builder::IsSavingForUpgrade(int coins) const {
    return std::ranges::any_of(Buildings(), [&](const MapBuildingPtr& building) {
        const std::optional<Price> price = NextPrice(*building);
        // Asks whether some upgrade costs fewer coins than the planned purchase and has its
        // products in stock. An upgrade at 400 holds back a purchase at 500, but not one at 400.
        // Whether the coins are there already does not matter.
        return price && price->SoftPrice < coins && Wallet().CheckProductsEnought(price->ProductsPrice);
    });
}

bool Builder::BuildOne() {
    for (const BuildingsShopItemData& item : ShoppingList()) {
        const Price price = PriceOf(item);
        if (price.HardPrice > 0 || !Wallet().CheckProductsEnought(price.ProductsPrice)) continue;
        const TownPlan plan(*this, item.MapObjectData);
        const std::optional<Vec2i> site = plan.FindSite();
        if (!site) continue;
        // Unlike the skips above, this ends the search: the player saves for the first item that
        // has a site, instead of buying one further down the list.
        if (!Wallet().IsEnoughtForBuy(price) || IsSavingForUpgrade(price.SoftPrice)) return false;

        auto& construction = Get<IConstructionController>();
        construction.CreateMapObject(item.MapObjectData->ObjectTypeID, plan.Sector(), Vector3F::Zero);
        construction.PlaceMapObject(*site);
        // The plan and the game must agree on what fits, so a refusal here is an error and no
        // reason to try the next item.
        if (!construction.IsConstructionAvailable())
            throw std::runtime_error("No place for " + item.MapObjectData->Name());
        construction.ConfirmChangeObject();
        return true;
    }
    return false;
}

bool Builder::Deliver(IMapBuilding& building) {
    const auto producer = building.As<IProductionBuilding>();
    if (!building.CanBeUpgraded() || (producer && producer->IsProduced())) return false;

    bool hasDelivered = false;
    for (ProductForUpgrade& need : building.ProductsForUpgrade) {
        if (need.IsLoaded || !CanSpare({{need.ProductID, need.ProductsCount}})) continue;
        hasDelivered = need.IsLoaded = true;
        // The need is marked as loaded, the wallet is charged and the server is told in one go;
        // without any of these, the game and the server would differ.
        Wallet().RemoveProduct(need.ProductID, need.ProductsCount);
        Get<IServerCommunicator>().PushUpgradeProduct(LazyMapId(building), need.ProductID, {});
    }
    // The upgrade starts in the call that brings the last product. With two of three needs met,
    // those two stay loaded and a later call brings the third. Asking for hasDelivered also keeps
    // an empty list, for which all_of is true, from starting anything.
    if (hasDelivered && std::ranges::all_of(building.ProductsForUpgrade, &ProductForUpgrade::IsLoaded))
        StartUpgrade(Get<IGameManager>(), building);
    return hasDelivered;
}

bool Builder::Upgrade() {
    bool hasActed = false;
    for (const MapBuildingPtr& building : Buildings()) {
        if (building->IsLocked || !building->IsConstructed() || !building->IsFunctional()) continue;
        const std::optional<Price> price = NextPrice(*building);
        // A building without a next price may still take its upgrade in products, which Deliver
        // brings bit by bit. The wallet is asked anew for each building, as the upgrades before
        // may have emptied it.
        if (!price) {
            hasActed |= Deliver(*building);
        } else if (Wallet().IsEnoughtForBuy(*price)) {
            StartUpgrade(Get<IGameManager>(), *building);
            hasActed = true;
        }
    }
    return hasActed;
}

bool Builder::TurnAreas() {
    for (const auto& service : Buildings<IAoeBuilding>()) {
        if (!service->IsConstructed() || !service->IsFunctional()) continue;
        const AoeLayout best = TownPlan(*this, service).BestLayout();
        // A service that has its best layout is passed over, so the result is true only when
        // something was turned.
        if (best == service->AoeLayoutType) continue;
        service->SwitchAoeLayout(best);
        return true;
    }
    return false;
}

bool Builder::MoveOneToTheRoad() {
    for (const MapBuildingPtr& building : Buildings()) {
        if (!building->IsConstructed() || !building->IsNeedRoad() || building->IsConnectedToGeneralRoad()) continue;
        const std::optional<Vec2i> site = TownPlan(*this, building).FindSite();
        // A building with no better site stays where it is, and the next one off the road gets its
        // turn.
        if (!site) continue;
        ICityMap& map = *Get<IGameManager>().GetMap(building->SectorId);
        map.MoveMapObject(ToVector2Int(building->MapPosition), *site, building);
        return true;
    }
    return false;
}

std::optional<TownPlan::Street> Builder::NeededStreet() const {
    for (const BuildingsShopItemData& item : ShoppingList()) {
        const TownPlan plan(*this, item.MapObjectData);
        // A street is wanted only for a building that has no site yet. The list is in buying
        // order, so the street serves the most wanted of these.
        if (const auto street = plan.NextStreet(); street && !plan.FindSite()) return street;
    }
    return {};
}

bool Builder::BuyLand() {
    std::vector<CityLockedSectorPtr> plots;
    for (const auto& [sector, view] : Get<IGameManager>().CityMapViews()) {
        std::ranges::copy_if(Get<IGameManager>().GetMap(sector)->SubLockedMap.LockedSectors, std::back_inserter(plots),
                             [](const auto& plot) { return plot->LockedSector.Unlockable; });
    }
    const auto isAffordable = [&](const auto& plot) { return Wallet().IsEnoughtForBuy(plot->LockedSector.Price); };
    // This also covers an empty list, for which none_of is true: std::ranges::min below needs at
    // least one plot. It spares the planning too when nothing can be bought.
    if (std::ranges::none_of(plots, isAffordable)) return false;

    std::set<Id_IBusinessSector> cramped;
    for (const BuildingsShopItemData& item : ShoppingList()) {
        const TownPlan plan(*this, item.MapObjectData);
        if (!plan.FindSite()) cramped.insert(GetBusinessSectorId(plan.Sector()));
    }
    const CityLockedSectorPtr plot = std::ranges::min(plots, {}, [&](const CityLockedSectorPtr& plot) {
        // False sorts before true, so plots in sectors where some wanted building finds no site
        // come first, and the cheaper ones first within each group. A plot at 900 in a cramped
        // sector goes before one at 200 elsewhere.
        return std::pair{!cramped.contains(plot->BusinessSectorId), plot->LockedSector.Price.SoftPrice};
    });
    // The chosen plot may be dearer than the one that passed the first check. Nothing is bought in
    // its place, so the coins are kept for it.
    if (!isAffordable(plot)) return false;
    Get<IUnlockSectorService>().BuySector(plot);
    return true;
}

}  // namespace tarvello
