/*
 * Builds quest conditions from a kind and numeric targets inside a running game, then checks how
 * they count, when they are met, whether they report progress and where they lead the player. Make
 * prepares a condition, and StartEvaluateCondition comes before the signals that should count. The
 * counting tests dispatch those signals by hand instead of playing the events out, so the expected
 * numbers follow from the dispatched values and the starting city. The last test hands conditions
 * to the router and watches which tap or window signal comes back.
 */
#include "client/input/InputSignals.h"
#include "features/bazaar/BazaarSignals.h"
#include "features/foodsupply/IFoodSupplyService.h"
#include "features/metro/MetroSignals.h"
#include "features/metro/NetworkMetroOrderDesk.h"
#include "features/seaport/NetworkSeaportOrderDesk.h"
#include "features/seaport/SeaportSignals.h"
#include "harness/PlayTest.h"
#include "mapview/MapObjectView.h"
#include "model/city/IGameManager.h"
#include "model/objects/MapObjectSignals.h"
#include "model/player/PlayerSignals.h"
#include "model/production/IAgroFieldBuilding.h"
#include "model/production/IProductionBuilding.h"
#include "model/production/ProductionSignals.h"
#include "net/serialization/Kinds.h"
#include "quests/conditions/Condition.h"
#include "quests/links/IConditionTaskRouter.h"
#include "ui/framework/WindowSignals.h"

namespace tarvello {

// Declarations are enough here, because the panels are only named for TypeId::Of and never used as
// objects.
class BuildingsShopPanelView;
class SettingsPanelView;

namespace {

// Targets are plain integers, so the category is converted once to stand beside building ids in
// the tables.
constexpr int Dwellings = static_cast<int>(MapObjectintTypes::DwellingHouse);

class Conditions : public PlayTest {
protected:
    using enum ConditionTypes;

    /// Beside the duplex of level 1 that every city has: a cottage of level 1, one of level 2, and a hospital.
    void StartInAVillage() {
        StartGame(Settled({.Level = 9,
                           .AllRepaired = true,
                           .Roads = {{1, 1, 7, 10, 7}},
                           .Buildings = {{Hospital, 1, 8}, {Cottage, 3, 8, 1}, {Cottage, 5, 8, 2}}}));
        EndsInAgreement = false;
    }

    // Targets become string parameters named by position: {Cottage, 1, 3} gives value_1 with the
    // cottage's id, value_2 "1" and value_3 "3". Parameters and kind are set before
    // InitServerBalanceData runs. The pointer cast is unchecked, so a kind passed here must be
    // created as a class derived from Condition.
    ConditionPtr Make(ConditionTypes kind, const std::vector<int>& targets) {
        const auto condition = std::static_pointer_cast<Condition>(CreateKind<ICondition>(GetContext().Binder(), kind));
        // The name is built before push_back adds the entry, hence the + 1 to start at value_1.
        for (const int target : targets)
            condition->ServerParams.push_back(
                {fmt::format("value_{}", condition->ServerParams.size() + 1), std::to_string(target)});
        condition->ConditionType = kind;
        condition->InitServerBalanceData();
        return condition;
    }
};

TEST_F(Conditions, CountTheirOwnEventsUpToTheTarget) {
    StartGame();
    EndsInAgreement = false;

    EXPECT_EQ(Make(CertainQuestDone, {2})->Description(), "Finish the quest \"The City Purse\"");

    const auto collect = [this](int product) {
        Get<OnProductProduceAndCollectSignal>().Dispatch(nullptr, Id_Product{product}, 3);
    };
    // The roof tiles are split over two awards on purpose: a condition has to add 2 and 3 and
    // leave out the 9 paint, which makes 5 for one ship.
    const auto ship = std::make_shared<SeaportOrderSlot>();
    ship->Awards.Products = {{RoofTiles, 2}, {Paint, 9}, {RoofTiles, 3}};
    // These two signals are sent running totals, so the variables live outside the events and keep
    // growing: 600 then 1200 coins, 0.396 then 0.792 of the bar. The bar's expected 40 and then 80
    // fit a percentage rounded up; rounding to the nearest would stop at 79.
    int coins = 0;
    float fill = 0;

    // The first event leaves each at `AfterOne`, and the second meets it.
    struct Case {
        ConditionTypes Kind;
        std::vector<int> Targets;
        int AfterOne;
        std::function<void()> Event;
    };
    const Case cases[] = {
        {ProductProduced,
         {IronOre, 5},
         3,
         [&] {
             // Stone must not count towards iron ore: one event collects 3 of both and the count
             // is 3, and the second brings the ore to 6 of 5.
             collect(Stone);
             collect(IronOre);
         }},
        {ProductsUniqueAmountProduced, {5}, 3, [&] { collect(IronOre); }},
        {CoinsGained, {1000}, 600, [&] { Get<SignalOnSoftCurrencyStateChanged>().Dispatch(coins += 600); }},
        {CollectSoftCoinsFromCommercialBuildings,
         {50, 0},
         30,
         [&] { Get<SignalOnBuildingShipAward>().Dispatch(Park, 30); }},
        {OrderDeskOrdersWithSectors,
         {2, 1},
         1,
         [&] {
             // Both desks send an order, yet the count rises by 1, so only one of them matches the
             // second target. The same targets lead to the metro in the routing test below.
             Get<SignalSeaportOrderSent>().Dispatch(ship);
             Get<MetroOrderShippingSignal>().Dispatch(1, {});
         }},
        {ReceiveItemFromOrderTable, {3, RoofTiles, 8}, 5, [&] { Get<SignalSeaportOrderSent>().Dispatch(ship); }},
        {BazaarSpendAmountGoldBars, {10}, 6, [&] { Get<BazaarBuyLootBoxSignal>().Dispatch({.BoxPrice = 6}); }},
        {FoodSupplyFillBar,
         {80},
         40,
         [&] { Get<IFoodSupplyService>().FoodSupplyAmountChanged.Dispatch(fill += 0.396f); }},
    };
    for (const auto& [kind, targets, afterOne, event] : cases) {
        SCOPED_TRACE(EnumName(kind));
        const ConditionPtr condition = Make(kind, targets);
        condition->StartEvaluateCondition();

        event();
        EXPECT_FALSE(condition->IsAchived());
        EXPECT_EQ(condition->GetConditionRequirement().CurrentCount, afterOne);

        event();
        EXPECT_TRUE(condition->IsAchived());
        // Several second events overshoot, such as 1200 coins for a target of 1000, so this also
        // checks that the reported count stops at the needed one.
        EXPECT_EQ(condition->GetConditionRequirement().CurrentCount, condition->GetConditionRequirement().NeededCount);
    }
}

TEST_F(Conditions, CountBuildingsEachInItsOwnWay) {
    StartInAVillage();
    // Index 0 is the cottage of level 1 and index 1 the one of level 2, which the loop below
    // relies on for the order of its news.
    const MapObjectList cottages = Get<IGameManager>().GetMapObjectsById(Id_IMapObjectType{Cottage});

    // The count at the start, after news of the higher cottage, and after news of the lower one.
    const std::tuple<ConditionTypes, std::vector<int>, std::string_view> cases[] = {
        {HaveBuilding, {Cottage, 1}, "met met met"},
        {HaveBuilding, {Cottage, 2}, "2 met met"},
        {ConstructBuilding, {Cottage, 1, 3}, "2 2 2"},
        {CertainBuildingTypeBuilded, {Dwellings, 1, 4}, "2 3 met"},
        {BuildingConstructById, {Cottage, 1, 1}, "0 0 met"},
        {BuildingConstructByType, {Dwellings, 2, 2}, "0 1 1"},
        {BuildingHaveById, {Cottage, 2, 2}, "1 1 1"},
        {BuildingHaveByType, {Dwellings, 1, 3}, "met met met"},
        {ConnectBuildingToRoad, {Cottage}, "0 met met"},
        {ConnectBuildingToRoad, {Apartments}, "0 0 0"},
        {CoverAmountBuildingsByService, {Dwellings, 1, 1}, "met met met"},
        {CoverAmountBuildingsByService, {Dwellings, 2, 1}, "0 0 0"},
    };
    // Where there are three targets they read as type, level and amount. Some kinds look at the
    // standing city: three dwellings of level 1 or higher meet {Dwellings, 1, 3} at once. Others
    // start from 0 and count only news: {Cottage, 1, 1} ignores the level 2 cottage and is met by
    // the level 1 one, while {Dwellings, 2, 2} counts just the level 2 one and stays at 1.
    for (const auto& [kind, targets, expected] : cases) {
        const ConditionPtr condition = Make(kind, targets);
        condition->InitLocalStateData();
        condition->StartEvaluateCondition();
        const auto count = [&] {
            return condition->IsAchived() ? "met" : std::to_string(condition->GetConditionRequirement().CurrentCount);
        };

        std::string counts = count();
        // The city itself does not change here, only the news of it. Sending all three signals for
        // a cottage lets one loop serve conditions that react to different ones.
        for (const MapObjectPtr& cottage : {cottages.at(1), cottages.at(0)}) {
            Get<SignalOnMapObjectBuildFinished>().Dispatch(cottage);
            Get<SignalBuildFinishVerificated>().Dispatch(cottage);
            Get<SignalOnBuildingRoadConnectionChanged>().Dispatch(cottage);
            counts += " " + count();
        }
        EXPECT_EQ(counts, expected) << EnumName(kind);
    }
}

TEST_F(Conditions, AProductIsInProgressWhileAnyBuildingMakesIt) {
    StartGame(Settled({.Level = 9,
                       .Products = {{Wheat, 5}},
                       .AllLandBought = true,
                       .Buildings = {{IronMine, 5, 22},
                                     {PowerPlant, 8, 22, 0, 3},
                                     {PowerPlant, 8, 19, 0, 4},
                                     {Field, 20, 2},
                                     {Field, 20, 0}}}));
    const auto isInProgress = [this](int product) {
        // A new condition is made for each question, so the answer reflects the buildings at the
        // moment evaluation starts.
        const ConditionPtr condition = Make(ProductProduced, {product, 5});
        condition->StartEvaluateCondition();
        return dynamic_cast<const IConditionWithProgress&>(*condition).IsInProgress;
    };
    // The result of the search is dereferenced without a check, so the product has to be among the
    // given recipes.
    const auto recipe = [](const RecipeList& recipes, int product) {
        return *std::ranges::find(recipes, Id_Product{product}, &ProducingItemData::OutcomingProducts);
    };
    const IGameManager& game = Get<IGameManager>();
    // Index 1 needs two iron mines, one more than the setup lists. Starting this one while the
    // mine at index 0 stays idle shows that the condition looks beyond the first building.
    const auto mine = game.GetMapObjectsById(Id_IMapObjectType{IronMine}).at(1)->As<IProductionBuilding>();
    const auto field = game.GetMapObjectsById(Id_IMapObjectType{Field}).at(0)->As<IAgroFieldBuilding>();
    EXPECT_FALSE(isInProgress(IronOre) || isInProgress(Wheat));

    mine->StartProduceGood(recipe(mine->AvailableProducingGoods(), IronOre), mine->CurrentProduceSlots.at(0));
    field->StartGrowing(recipe(field->AvailableAgroProducts(), Wheat));
    EXPECT_TRUE(isInProgress(IronOre) && isInProgress(Wheat));
    EXPECT_FALSE(isInProgress(CopperOre) || isInProgress(Corn)) << "the same buildings could make it";
    WaitForServer();
}

TEST_F(Conditions, LeadToWhereTheyCanBeMet) {
    StartInAVillage();
    std::string place;
    Scope watching;
    // The level defaults to 0, which is what the hospital gets from a setup entry without a level.
    const auto building = [](int type, int level = 0) { return fmt::format("building {} of level {}", type, level); };
    Get<SignalOnMapObjectViewTap>().AddListener(watching, [&](MapObjectView& view) {
        place = building(view.MapObjectModel()->ObjectTypeID.Value, view.MapObjectModel()->Level);
    });
    Get<SignalOnLockedSubSectorTap>().AddListener(watching, [&] { place = "land"; });
    Get<WindowOpenedSignal>().AddListener(watching, [&](TypeId panel) {
        if (panel == TypeId::Of<BuildingsShopPanelView>()) place = "shop";
        if (panel == TypeId::Of<SettingsPanelView>()) place = "settings";
    });

    // The shop is expected for cottages and apartments, but an iron mine already stands at level 0
    // and is shown instead. A cottage to be constructed at level 2 leads to the existing one of
    // level 1. "nowhere" marks conditions for which the router has no task.
    const std::tuple<ConditionTypes, std::vector<int>, std::string> cases[] = {
        {HaveBuilding, {Cottage, 1}, "shop"},
        {HaveBuilding, {IronMine, 1}, building(IronMine)},
        {BuildingHaveById, {Apartments, 2, 1}, "shop"},
        {BuildingConstructById, {Cottage, 2, 1}, building(Cottage, 1)},
        {BuildingConstructByType, {Dwellings, 1, 9}, "nowhere"},
        {PopulationAmount, {5000}, "shop"},
        {SatisfactionLevel, {100}, building(Hospital)},
        {CoverAmountBuildingsByService, {Dwellings, 2, 1}, "nowhere"},
        {CollectTaxes, {100}, building(CityHall)},
        {OrderDeskOrdersWithSectors, {2, 1}, building(Metro)},
        {ShuffleOrderTable, {Metro}, building(Metro)},
        {ReceiveItemFromOrderTable, {3, RoofTiles, 8}, building(Seaport)},
        {FoodSupplyFillBar, {50}, "shop"},
        {CityRenamed, {1}, "settings"},
        {UnlockSectorsForConstructions, {9}, "land"},
    };
    const auto router = GetContext().Binder().GetInstance<IConditionTaskRouter>();
    for (const auto& [kind, targets, expected] : cases) {
        // Reset on each turn, or the place reached by the previous case could pass for this one.
        place = "nowhere";
        EXPECT_EQ(router->ChargeForTask(*Make(kind, targets)), expected != "nowhere") << EnumName(kind);
        // Also called when nothing was charged; the place must then still be "nowhere" after the
        // wait.
        router->ExecuteChargedTask();
        RunFor(0.6, 0.1);
        EXPECT_EQ(place, expected) << EnumName(kind);
    }
}

}  // namespace

}  // namespace tarvello
