/*
 * Works the production panels of mines, factories and fields with the gestures a player would use.
 * A job starts when a recipe is dragged onto a slot or a building, or a seed across fields; it
 * then runs down, is skipped for premium, or is collected into the warehouse. The fixture builds
 * the city, and its helpers Pay and Drop wait for the server, so stock and premium can be compared
 * right after them. The tests cover the limits too: missing goods, too little cash, no power, a
 * full queue and a full warehouse.
 */
#include "harness/CityTest.h"
#include "mapview/MapObjectView.h"
#include "model/city/IGameManager.h"
#include "model/player/IPlayerResources.h"
#include "model/production/IProductionBuilding.h"
#include "panels/farm/AgroFieldPanelView.h"
#include "panels/production/ProductionPanelView.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/Button.h"
#include "ui/framework/IUIManager.h"
#include "ui/framework/WindowSignals.h"
#include "ui/rewards/AddRewardItemSignal.h"

namespace tarvello {
namespace {

struct ProductionPlay : CityTest {
    /// Two factories beside the iron mine's road, and a plant that powers all three.
    void StartIndustry(std::map<int, int> products = {}, int premium = 30) {
        StartGame(Settled(
            {.Level = 8,
             .Premium = premium,
             .Products = std::move(products),
             .AllLandBought = true,
             .Buildings = {{Sawmill, 3, 22}, {Smelter, 0, 22}, {PowerPlant, 6, 22, 0, 3}, {PowerPlant, 6, 19, 0, 4}}}));
    }

    void StartFarm(std::map<int, int> products) {
        StartGame(Settled({.Level = 6,
                           .Premium = 30,
                           .Products = std::move(products),
                           .Buildings = {{Field, 20, 2}, {Field, 20, 0}, {Field, 22, 0}}}));
    }

    void Open(const MapObjectView& building) {
        ClickBuilding(building);
        RunFor(1.5);
    }

    void Pay() {
        // The payment popup needs a moment to appear before it can be confirmed.
        RunFor(0.3);
        ClickOn("Payment/yes");
        WaitForServer();
    }

    void BuySlots(int count) {
        for (int bought = 0; bought < count; ++bought) {
            ClickOn("buySlot");
            Pay();
        }
    }

    void Drop(std::string_view icon, std::string_view target) {
        Drag(At(icon), At(target));
        WaitForServer();
        RunFor(0.5);
    }

    /// From the icon across the fields, with the button still down.
    void Sweep(std::string_view icon, const MapObjectList& fields) {
        Press(At(icon));
        for (const MapObjectPtr& field : fields) GlideTo(AtBuilding(ViewOfField(field)));
    }

    MapObjectList Fields() { return Get<IGameManager>().GetMapObjectsById(Id_IMapObjectType{Field}); }
    MapObjectView& ViewOfField(const MapObjectPtr& field) { return *Get<IGameManager>().GetMapObjectView(field); }

    auto CountFields(AgriculturalFieldState state) {
        return std::ranges::count(Fields(), state, [](const auto& field) {
            // The lambda's parameter is generic, so As needs the word template to be read as one.
            return field->template As<IAgroFieldBuilding>()->CurrentState();
        });
    }

    int Stock(int product) { return Get<IPlayerResources>().GetProductCount(Id_Product{product}); }
    int Premium() { return Get<IPlayerResources>().HardCurrency(); }
};

TEST_F(ProductionPlay, OneSweepStartsEveryEmptySlotOfAMineAndASkipDeliversItsOre) {
    StartIndustry();
    Open(ViewOf(IronMine));
    // The second argument opens the panel again for the shot in the other language.
    ShotInBothLanguages("mine-empty", [&] { Open(ViewOf(IronMine)); });
    BuySlots(2);
    // One slot to begin with and two bought make three, and no more are offered.
    EXPECT_FALSE(TryFind("addSlot"));

    Press(At("recipe0/item"));
    // The path ends on slot0 again, which is filled by then and must not take another job.
    for (const auto* slot : {"slot0", "slot1", "slot2", "slot0"}) GlideTo(At(slot));
    Release();
    WaitForServer();
    for (const auto* timer : {"slot0/time", "slot1/time", "slot2/time"}) EXPECT_TRUE(TryFind(timer)) << timer;
    Shot("mine-working");

    // Read after the slots were bought, so that the skip alone makes the difference.
    const int premium = Premium();
    ClickOn("slot1/skip");
    RunFor(0.3);
    Shot("production-payment");
    Pay();
    EXPECT_EQ(Stock(IronOre), 1);
    EXPECT_EQ(Premium(), premium - 1);
    EXPECT_FALSE(TryFind("slot1/time"));

    // This skip is asked for but not confirmed. The job ends while the question is open, which
    // closes it, so the premium stays as it was and the ore waits in its slot to be collected.
    ClickOn("slot2/skip");
    WaitUntil(
        "the job to end meanwhile", [&] { return !TryFind("Payment"); }, 60, 0.1);
    EXPECT_EQ(Stock(IronOre), 1);
    WaitForServer();
    ClickOn("slot2/collect");
    EXPECT_EQ(Stock(IronOre), 2);
    EXPECT_EQ(Premium(), premium - 1);
}

TEST_F(ProductionPlay, AFactoryCountsDownOnlyTheHeadOfItsQueueAndWhatIsCollectedFliesToTheWarehouse) {
    StartIndustry({{Logs, 8}, {Planks, 1}, {Nails, 2}});
    Open(ViewOf(Sawmill));
    BuySlots(1);
    Press(At("recipe1/item"));
    RunFor(0.4);
    Shot("factory-requirements");
    // One of two planks and two of two nails: the recipe lacks a plank.
    EXPECT_EQ(TextOf("bubble/inputs"), "1/2 2/2");
    GlideTo({640, 380});
    RunFor(0.3);
    Shot("factory-preview");
    EXPECT_FALSE(TryFind("recipe1/glow"));
    // Let go away from the slots and the building, the recipe starts nothing.
    GlideTo({1000, 500});
    Release();
    EXPECT_FALSE(Find<ProductionPanelView>().FirstSlotView());

    // One drop goes to slot1 and the next onto the factory itself. Both start a job at two logs
    // each, so 8 become 4, and the first job runs in slot0 although it was dropped on slot1.
    Drop("recipe0/item", "slot1");
    Drag(At("recipe0/item"), {640, 380});
    WaitForServer();
    EXPECT_EQ(Stock(Logs), 4);
    EXPECT_TRUE(TryFind("slot0/time"));
    EXPECT_FALSE(TryFind("slot1/time"));

    RunFor(0.5);
    Press(At("recipe0/item"));
    // Both slots are taken, so the panel says so and the release costs no logs.
    GlideTo(At("slot0"));
    EXPECT_TRUE(TryFind("Factory/full"));
    Shot("factory-full");
    Release();
    EXPECT_EQ(Stock(Logs), 4);

    WaitUntil(
        "the first planks", [&] { return TryFind("slot0/collect") != nullptr; }, 40, 0.1);
    // The second job begins to count down once the head of the queue is finished, even before that
    // is collected.
    EXPECT_TRUE(TryFind("slot1/time"));
    ShotInBothLanguages("factory-ready", [&] {
        Get<ShowWindowSignal>().Show<FactoryPanelView>(Find<ProductionPanelView>().TargetBuilding);
    });

    Scope watching;
    std::vector<FlyDestinationType> flights;
    Get<AddRewardItemSignal>().AddListener(watching,
                                           [&](const AddItemSettings& item) { flights.push_back(item.Target); });
    ClickOn("slot0/collect");
    EXPECT_EQ(Stock(Planks), 2);
    EXPECT_EQ(std::ranges::count(flights, FlyDestinationType::Warehouse), 1);
    // Collecting the head moves the running job up from slot1 to slot0.
    EXPECT_TRUE(TryFind("slot0/time"));
}

TEST_F(ProductionPlay, MissingInputsAreBoughtAndTheJobStarts) {
    StartIndustry({{Planks, 1}});
    Open(ViewOf(Sawmill));
    Drop("recipe1/item", "slot0");
    // The recipe takes two planks and two nails. With one plank in stock, one plank and two nails
    // are missing.
    EXPECT_EQ(TextOf("NotEnoughResources/cards"), "1 2");
    EXPECT_EQ(TextOf("NotEnoughResources/buy"), "6");
    Shot("missing-goods");

    ClickOn("NotEnoughResources/buy");
    Pay();
    EXPECT_EQ(Premium(), 24);
    // The bought goods go straight into the job along with the plank that was there, so 30 - 6 =
    // 24 premium and no goods remain.
    EXPECT_EQ(Stock(Planks) + Stock(Nails), 0);
    EXPECT_EQ(TextOf("recipe0/stock"), "0");
    EXPECT_TRUE(TryFind("slot0/time"));
}

TEST_F(ProductionPlay, TheArrowsVisitTheOtherFactoriesAndAnUpgradeOffersToFinishTheJobs) {
    StartIndustry({{IronOre, 2}, {Logs, 2}});
    Open(ViewOf(Sawmill));
    Drop("recipe0/item", "slot0");
    const auto shownType = [&] { return Find<ProductionPanelView>().TargetBuilding->ObjectTypeID.Value; };
    for (const auto& [arrow, type] :
         {std::pair{"header/right", Smelter}, {"header/right", Sawmill}, {"header/left", Smelter}}) {
        ClickOn(arrow);
        RunFor(0.3);
        EXPECT_EQ(shownType(), type);
    }

    Drop("recipe0/item", "slot0");
    ClickOn("Factory/upgrade");
    RunFor(0.3);
    Shot("production-busy");
    ClickOn("ok");
    Pay();
    EXPECT_FALSE(TryFind("slot0/time"));
    // One premium ends the smelter's job. The sawmill's job is left running, and its planks are
    // waited for below.
    EXPECT_EQ(Premium(), 29);
    Get<IUIManager>().HideAll();
    WaitUntil(
        "the planks' bubble", [&] { return TryFind("ReadyProduct/button") != nullptr; }, 40, 0.1);
}

TEST_F(ProductionPlay, FinishingAllJobsNeedsTheCashForAllOfThem) {
    StartIndustry({{IronOre, 4}}, 2);
    Open(ViewOf(Smelter));
    BuySlots(1);
    Drop("recipe0/item", "slot0");
    Drop("recipe0/item", "slot1");
    ClickOn("Factory/upgrade");
    RunFor(0.3);
    ClickOn("ok");
    // The two jobs are finished together or not at all, so the first keeps its timer when the cash
    // falls short.
    EXPECT_EQ(TextOf("NotEnoughMoney/amount"), "2");
    EXPECT_TRUE(TryFind("slot0/time"));
}

TEST_F(ProductionPlay, TheArrowsPassAFactoryWithoutPower) {
    StartIndustry();
    // Power is taken away on the model itself. The smelter is then passed over, and the arrow
    // comes round to the sawmill it started from.
    ViewOf(Smelter).ModelAs<IProductionBuilding>()->SetEnabledEnergy(false);
    Open(ViewOf(Sawmill));
    ClickOn("header/right");
    RunFor(0.3);
    EXPECT_EQ(Find<ProductionPanelView>().TargetBuilding->ObjectTypeID.Value, Sawmill);
}

TEST_F(ProductionPlay, AFullWarehouseKeepsTheProductInItsSlotAndLeadsToTheWarehouse) {
    // Fifty logs leave no room for even one ore.
    StartIndustry({{Logs, 50}});
    Open(ViewOf(IronMine));
    Drop("recipe0/item", "slot0");
    WaitUntil(
        "the ore", [&] { return TryFind("slot0/collect") != nullptr; }, 70, 0.1);
    ClickOn("slot0/collect");
    RunFor(0.3);
    Shot("warehouse-full");
    // The refused collection must leave the button usable, so that the ore can be fetched once
    // there is room.
    EXPECT_TRUE(Find<Button>("slot0/collect").IsInteractable());
    ClickOn("WarehouseFull/ok");
    RunFor(0.5);
    EXPECT_TRUE(TryFind("Warehouse/enlarge"));
    EXPECT_EQ(Stock(IronOre), 0);
}

TEST_F(ProductionPlay, OneDragSowsTheFieldsFromTheOpenedOneOnAndAnotherHarvestsThem) {
    // The corn is enough for exactly one seed on each of the three fields, and the logs nearly
    // fill the warehouse for the harvest.
    StartFarm({{Corn, 3}, {Logs, 43}});
    const MapObjectList fields = Fields();
    Open(ViewOfField(fields[0]));
    ShotInBothLanguages("field-seeds", [&] { Open(ViewOfField(fields[0])); });

    Drag({900, 600}, {800, 600});
    RunFor(0.5);
    EXPECT_FALSE(TryFind("faces")) << "it would not move with its field";
    Open(ViewOfField(fields[0]));

    // The tooltip of a held seed does not keep it from being dragged.
    Press(At("seed1/item"));
    RunFor(0.5);
    Shot("field-tooltip");
    const Vec2 opened = AtBuilding(ViewOfField(fields[0])), other = AtBuilding(ViewOfField(fields[2]));
    // The detour keeps to the edge on the far field's side, so that the pointer reaches that field
    // without crossing the opened one. If the other field lies to the right, the path runs along x
    // = 1270, otherwise along x = 10.
    const float aside = other.x > opened.x ? 1270 : 10;
    for (const Vec2 point : {Vec2{aside, 10}, Vec2{aside, other.y}, other}) MoveTo(point);
    RunFrames(2);
    // The pointer is over another field, but nothing is sown, because sowing has to begin at the
    // opened one.
    EXPECT_EQ(Stock(Corn), 3);
    for (const MapObjectPtr& field : fields) GlideTo(AtBuilding(ViewOfField(field)));
    // The panel is invisible during the drag but still there; it goes when the button is released.
    EXPECT_EQ(Find<CanvasGroup>("faces").Alpha, 0);
    Release();
    EXPECT_FALSE(TryFind("faces"));
    EXPECT_EQ(CountFields(AgriculturalFieldState::FirstGrowthPhase), 3);

    Open(ViewOfField(fields[0]));
    ClickOn("faces/next");
    EXPECT_EQ(Find<AgroFieldPanelView>().FieldModel(), fields[1]);
    ClickOn("faces/skip");
    Pay();
    EXPECT_TRUE(TryFind("sickle"));
    EXPECT_EQ(Premium(), 29);

    ClickOn("faces/previous");
    RunFor(50, 0.1);
    // The third field was skipped to ripeness, so two are left growing.
    EXPECT_EQ(CountFields(AgriculturalFieldState::SecondGrowthPhase), 2);
    Shot("field-growing");
    WaitUntil(
        "the sickle", [&] { return TryFind("sickle") != nullptr; }, 60, 0.1);
    RunFor(3);
    Shot("field-ripe");
    const Vec2 first = AtBuilding(ViewOfField(fields[0])), second = AtBuilding(ViewOfField(fields[1]));
    Press(At("sickle"));
    // The second point lies as far beyond the second field as the first lies before it: from 600
    // with a field at 660, it is 720. The pointer jumps there in one move, and the field in
    // between must still be harvested.
    for (const Vec2 point : {first, second + (second - first), AtBuilding(ViewOfField(fields[2]))}) MoveTo(point);
    Release();
    // Two fields yield two corn each. With the 43 logs that makes 47, and the third harvest no
    // longer fits.
    EXPECT_EQ(Stock(Corn), 4);
    EXPECT_TRUE(TryFind("WarehouseFull"));
    EXPECT_EQ(CountFields(AgriculturalFieldState::Empty), 2);
    EXPECT_EQ(fields[1]->As<IAgroFieldBuilding>()->CurrentState(), AgriculturalFieldState::Empty)
        << "the pointer leapt over it";
}

TEST_F(ProductionPlay, RunningOutOfSeedEndsTheDragOffersItAndLeavesTheMapUsable) {
    StartFarm({{Wheat, 1}});
    const MapObjectList fields = Fields();
    Open(ViewOfField(fields[0]));
    // One seed serves the first field and runs out at the second, which ends the drag with an
    // offer.
    Sweep("seed0/item", fields);
    Release();
    RunFor(0.3);
    ClickOn("NotEnoughResources/buy");
    Pay();
    // The seed just bought is sown at once, which makes two fields; the third is still empty and
    // is opened next.
    EXPECT_EQ(CountFields(AgriculturalFieldState::FirstGrowthPhase), 2);

    Open(ViewOfField(fields[2]));
    // Let go where no field lies, the seed is back in the panel, and the drag that was cut short
    // before has left nothing stuck.
    Drag(At("seed0/item"), {1270, 10});
    RunFor(0.3);
    EXPECT_TRUE(TryFind("seed0/item"));
}

}  // namespace
}  // namespace tarvello
