/*
 * Listens to the signals of the city and turns them into analytics events about building,
 * production, taxes, casino spins and cinema rewards. `Subscribe` connects it, and until then
 * nothing is reported. A handler picks fields out of the signal's payload, adds figures from the
 * injected services where needed, and calls `Report` with a parameter list, to which the manager
 * adds the server's name and the player's level. Seaport orders take another way, through
 * `jKivoAnalytics`.
 */
#include "core/game/IKivoAnalytics.h"
#include "features/casino/CasinoData.h"
#include "features/casino/ICasinoService.h"
#include "features/seaport/NetworkSeaportOrderDesk.h"
#include "features/seaport/SeaportSignals.h"
#include "model/analytics/AnalyticsSignals.h"
#include "model/city/IGameManager.h"
#include "model/objects/MapObjectSignals.h"
#include "model/player/IPlayerExperience.h"
#include "model/production/IProduceSlot.h"
#include "model/production/ProductionSignals.h"
#include "model/products/IProductService.h"
#include "model/products/IProductsData.h"
#include "model/quests/IAwardAction.h"
#include "model/sectors/CitySector.h"
#include "model/sectors/SectorSignals.h"
#include "model/services/ICityPopulation.h"
#include "model/services/ICityTaxesService.h"
#include "panels/cinema/CinemaPanelView.h"
#include "social/analytics/Reporters.h"

namespace tarvello {

namespace {

// Serves started builds and the upgrades that have no event of their own. Its keys are spelled
// differently from those of `BuildingParameters`, and whoever reads the events sees them as
// different fields, so the two cannot be swapped.
EventParameters ConstructionParameters(const IMapObject& building) {
    return {{"buildingID", building.ObjectTypeID.ToString()},
            {"buildingName", building.BalanceName},
            {"buildingLevel", building.Level}};
}

// Takes loose values, because the signal of a skipped building brings them as separate fields and
// not as a map object.
EventParameters BuildingParameters(Id_IMapObjectType type, const std::string& name, int level) {
    return {{"building_id", type.ToString()}, {"building_name", name}, {"building_level", level}};
}

}  // namespace

void CityReporter::Subscribe() {
    SubscribeToConstruction();
    SubscribeToProduction();
    SignalOf<SignalOnTaxesCollection>().AddListener(this, &CityReporter::OnTaxesCollected);
    SignalOf<SignalOnFreeSpinCompleted>().AddListener(this, &CityReporter::OnFreeSpin);
    On<SignalSeaportOrderSent>([this](const SeaportSlotPtr& slot) {
        // An order whose awards hold no product is reported with the word `experience` in place of
        // a product id.
        const auto& product = slot->Awards.Product;
        jKivoAnalytics->OnOrderSent("Seaport", slot->ServerPosition,
                                    product ? product->ProductId.ToString() : "experience");
    });
    On<SignalOnCinemaRewardCollected>([this](const AwardPtr& award) {
        // A product goes by its own name, another award by its type. The count is sent as text,
        // while `coins` in `taxes_collected` stays a number.
        Report("ad_cinema_reward_collected",
               {{"reward_item_type", award->Product ? NameOf(*award->Product) : EnumName(award->AwardType)},
                {"reward_item_count", std::to_string(award->AwardCount)}});
    });
}

void CityReporter::SubscribeToConstruction() {
    On<SignalOnBuildStared>(
        [this](const MapObjectPtr& building) { Report("buildStart", ConstructionParameters(*building)); });
    On<SignalOnMapBuildingsUpgradeStarted>([this](const MapBuildingPtr& nextLevel) { OnUpgradeStarted(*nextLevel); });
    On<SignalOnRepairBuildingAction>([this](const MapBuildingPtr& building) {
        Report("repair_building", BuildingParameters(building->ObjectTypeID, building->BalanceName, building->Level));
    });
    On<SignalOnSkipBuilding>([this](const SkipBuildingInfo& skip) {
        Report("skip_building", BuildingParameters(skip.BuildingID, skip.BuildingName, skip.BuildingLevel));
    });
    On<SignalOnSubSectorUnlockedVerified>([this](const LockedSector& land) {
        Report("unlock_sub_sector", {{"business_sectors_type", EnumName(ToBusinessSectorType(land.BusinessSectorId))}});
    });
}

void CityReporter::SubscribeToProduction() {
    On<SignalOnStartProduceGoodOnFactory>([this](const ProductionStartInfo& start) {
        // The recipe is used without a check, so whoever sends this signal must set it.
        const ProducingItemData& recipe = *start.ProducingItemData;
        Report("productionStart", {{"buildingName", start.BuildingName},
                                   {"buildingID", start.BuildingId.ToString()},
                                   {"itemID", recipe.OutcomingProducts.ToString()},
                                   {"itemName", NameOf(recipe.OutcomingProducts)},
                                   {"itemAmount", recipe.Amount}});
    });
    On<ProductReadySignal>([this](const ProduceSlotPtr& slot, Id_IMapObject) {
        // An empty slot has no recipe to read, so this check must stay ahead of the next line.
        if (slot->IsEmpty()) return;
        const Id_Product product = slot->ItemDataIsProducing->OutcomingProducts;
        Report("production_ready", {{"itemID", product.ToString()}, {"itemName", NameOf(product)}});
    });
    On<SignalOnSkipProduction>([this](const SkipProductionInfo& skip) {
        if (!skip.ProducingItemData) return;
        const ProducingItemData& recipe = *skip.ProducingItemData;
        Report("skip_production", {{"building_id", skip.BuildingID.ToString()},
                                   {"building_name", skip.BuildingName},
                                   {"item_id", recipe.OutcomingProducts.ToString()},
                                   {"item_name", NameOf(recipe.OutcomingProducts)},
                                   {"item_amount", recipe.Amount}});
    });
    // This signal is a member of the product service and is not looked up by its class, so `On`
    // does not fit.
    jProductService->OnGoToProductionBuilding.AddListener(this, [this](const MapBuildingPtr& building) {
        if (!building) return;
        Report("go_to_production_tap", {{"building_id", building->ObjectTypeID.ToString()},
                                        {"building_type", building->MapObjectType()},
                                        {"building_name", building->BalanceName}});
    });
}

void CityReporter::OnUpgradeStarted(const IMapObject& nextLevel) {
    // The manager later adds the player's level again as `userLevel`, so the event holds it twice.
    // An upgrade with level 4 at player level 12 sends `building_level` 4, `user_level` 12 and
    // `userLevel` 12.
    const EventParameters levels{{"building_level", nextLevel.Level}, {"user_level", jPlayerExperience->CurrentLevel}};
    switch (nextLevel.MapObjectType()) {
        case MapObjectintTypes::CityHall: return Report("upgrade_city_hall", levels);
        case MapObjectintTypes::Warehouse: return Report("upgrade_warehouse", levels);
        // Here the event's name does not tell which building it is, so the id and the name go
        // along.
        default: return Report("map_buildings_upgrade", ConstructionParameters(nextLevel));
    }
}

// The coins come with the signal. The other figures are read from the services at that moment, so
// they describe the city as it is when the signal arrives.
void CityReporter::OnTaxesCollected(int coins) {
    // Despite its name, the last is read as the rate per hour.
    Report("taxes_collected", {{"coins", coins},
                               {"user_level", jPlayerExperience->CurrentLevel},
                               {"happiness_percent", jHappinessData->TotalHappinessPercent()},
                               {"population_amount", jCityPopulation->GetTotalCityPopulation()},
                               {"coins_per_day", jCityTaxesService->GetCityTaxes().PerHour}});
}

void CityReporter::OnFreeSpin(const CasinoAward& award) {
    // Spins go unreported while no casino is found on the map.
    if (!jGameManager->FindMapObjectByType(MapObjectintTypes::Casino)) return;
    Report("casino_free_spin", {{"reward_item_type", EnumName(award.AwardType)},
                                {"reward_item_name", NameOf(award)},
                                {"reward_item_amount", award.Count}});
}

std::string CityReporter::NameOf(Id_Product product) const {
    const Product* known = jProductsData->GetProduct(product);
    // An unknown product gives an empty name, so the event still goes out.
    return known ? known->Name : "";
}

std::string CityReporter::NameOf(const CasinoAward& award) const {
    // The currencies have fixed names, and gems and a jackpot share one. A defined type that is
    // not listed goes by its product's name, and a number outside the enum gives an empty one. A
    // new award type without a product therefore needs a case of its own.
    switch (award.AwardType) {
        case CasinoAwardType::SoftCurrency: return "Coins";
        case CasinoAwardType::HardCurrency: return "KivoBucks";
        case CasinoAwardType::KivoGems:
        case CasinoAwardType::Jackpot: return "Crystals";
        case CasinoAwardType::OneMoreSpin: return "OneMoreSpin";
        default: return IsDefined(award.AwardType) ? NameOf(award.ProductId) : "";
    }
}

}  // namespace tarvello
