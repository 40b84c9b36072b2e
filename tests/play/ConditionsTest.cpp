#include "features/bazaar/BazaarSignals.h"
#include "features/foodsupply/IFoodSupplyService.h"
#include "features/metro/MetroSignals.h"
#include "features/metro/NetworkMetroOrderDesk.h"
#include "features/seaport/NetworkSeaportOrderDesk.h"
#include "features/seaport/SeaportSignals.h"
#include "harness/PlayTest.h"
#include "model/objects/MapObjectSignals.h"
#include "model/production/ProductionSignals.h"
#include "net/player/PlayerSignals.h"
#include "net/serialization/Kinds.h"
#include "quests/conditions/Condition.h"

namespace tarvello {

namespace {

using Conditions = PlayTest;

TEST_F(Conditions, CountTheirOwnEventsUpToTheTarget) {
    using enum ConditionTypes;
    StartGame();
    EndsInAgreement = false;

    const auto collect = [this](int product) {
        Get<OnProductProduceAndCollectSignal>().Dispatch(nullptr, Id_Product{product}, 3);
    };
    const auto ship = std::make_shared<SeaportOrderSlot>();
    ship->Awards.Products = {{Id_Product{326}, 2}, {Id_Product{427}, 9}, {Id_Product{326}, 3}};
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
         {157, 5},
         3,
         [&] {
             collect(158);
             collect(157);
         }},
        {ProductsUniqueAmountProduced, {5}, 3, [&] { collect(157); }},
        {CoinsGained, {1000}, 600, [&] { Get<SignalOnSoftCurrencyStateChanged>().Dispatch(coins += 600); }},
        {CollectSoftCoinsFromCommercialBuildings,
         {50, 0},
         30,
         [&] { Get<SignalOnBuildingShipAward>().Dispatch(Id_IMapObjectType{71}, 30); }},
        {OrderDeskOrdersWithSectors,
         {2, 1},
         1,
         [&] {
             Get<SignalSeaportOrderSent>().Dispatch(ship);
             Get<MetroOrderShippingSignal>().Dispatch(1, {});
         }},
        {ReceiveItemFromOrderTable, {3, 326, 8}, 5, [&] { Get<SignalSeaportOrderSent>().Dispatch(ship); }},
        {BazaarSpendAmountGoldBars, {10}, 6, [&] { Get<BazaarBuyLootBoxSignal>().Dispatch({.BoxPrice = 6}); }},
        {FoodSupplyFillBar,
         {80},
         40,
         [&] { Get<IFoodSupplyService>().FoodSupplyAmountChanged.Dispatch(fill += 0.396f); }},
    };
    for (const auto& [kind, targets, afterOne, event] : cases) {
        SCOPED_TRACE(EnumName(kind));
        const auto condition = std::static_pointer_cast<Condition>(CreateKind<ICondition>(GetContext().Binder(), kind));
        for (const int target : targets)
            condition->ServerParams.push_back(
                {fmt::format("value_{}", condition->ServerParams.size() + 1), std::to_string(target)});
        condition->ConditionType = kind;
        condition->InitServerBalanceData();
        condition->StartEvaluateCondition();

        event();
        EXPECT_FALSE(condition->IsAchived());
        EXPECT_EQ(condition->GetConditionRequirement().CurrentCount, afterOne);

        event();
        EXPECT_TRUE(condition->IsAchived());
        EXPECT_EQ(condition->GetConditionRequirement().CurrentCount, condition->GetConditionRequirement().NeededCount);
    }
}

}  // namespace

}  // namespace tarvello
