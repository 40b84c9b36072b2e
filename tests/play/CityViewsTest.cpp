/*
 * Checks how the buildings of the city look and react: what a click opens, how a held, unfinished,
 * working or upgraded building is drawn, and which bubbles and bars float above it. StartCity sets
 * up a known city and replaces the window listeners, so panels and reward flights are written down
 * as text and no panel opens through that signal. Tests then act by pointer or directly on the
 * models, and read the result from the views' sprites, material names and these lists. Views are
 * pooled and reused, so several tests hold on to one view and check that no earlier state is left
 * on it.
 */
#include <gmock/gmock.h>

#include "client/camera/IGameCamera.h"
#include "client/localization/LocalizationUtils.h"
#include "core/utilities/UiUtilities.h"
#include "harness/CityTest.h"
#include "mapview/IMapObjectsGenerator.h"
#include "mapview/MapObjectView.h"
#include "mapview/bubbles/BuildingAttentionComponent.h"
#include "mapview/bubbles/BuildingStatesAttentionView.h"
#include "mapview/bubbles/ReadyProductsComponent.h"
#include "mapview/coverage/HighlightController.h"
#include "mapview/effects/MapEffects.h"
#include "mapview/floating/ConstructionProgressBar.h"
#include "mapview/floating/IWorldSpaceCanvas.h"
#include "mapview/land/LockedSubMapView.h"
#include "mapview/maps/CityMapView.h"
#include "mapview/maps/GlobalCityMapView.h"
#include "mapview/sites/ConstructionComponent.h"
#include "mapview/sites/MapObjectProgressBarComponent.h"
#include "model/city/ICityMap.h"
#include "model/city/IGameManager.h"
#include "model/construction/IConstructionController.h"
#include "model/objects/IMapObjectsData.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "model/production/IAgroFieldBuilding.h"
#include "model/sectors/ICitySectorService.h"
#include "model/services/IDwellingHouseMapObject.h"
#include "platform/render/SpriteRenderer.h"
#include "ui/framework/WindowSignals.h"
#include "ui/rewards/AddRewardItemSignal.h"

namespace tarvello {

namespace {

using enum BusinessSectorsTypes;
using testing::ElementsAre;

class CityViews : public CityTest {
protected:
    /// A street of homes in the Town, and a powered mine beside an unpowered smelter.
    void StartCity(server::PlayerSetup player = {}) {
        // A test may choose the level, and its own roads and buildings stay beside those added
        // here; the coins are set to 50,000 whatever it asked for.
        player.Level = player.Level.value_or(9);
        player.Coins = 50'000;
        player.Roads.push_back({1, 1, 7, 16, 7});
        player.Buildings.insert(
            player.Buildings.end(),
            {{Cottage, 2, 8, 1}, {Apartments, 7, 8, 3}, {School, 10, 5}, {PowerPlant, 6, 19, 0, 3}, {Smelter, 7, 22}});
        StartGame(Settled(player));

        // Panels are only noted: what they show is their own tests' business.
        Get<ShowWindowSignal>().RemoveAllListeners();
        // The older listeners have to go first, or the windows would open and cover the map for
        // the clicks that follow.
        Get<ShowWindowSignal>().AddListener(_listening,
                                            [this](TypeId panel, const auto&) { _panels.emplace_back(panel.Name()); });
        // A flight is noted as its target and amount, such as "Warehouse 1".
        Get<AddRewardItemSignal>().AddListener(_listening, [this](const AddItemSettings& item) {
            _flights.push_back(fmt::format("{} {}", item.Target, item.AmountText));
        });
    }

    // Empties the list as it returns it, so the next call reports just its own click. Panels noted
    // earlier and not yet taken would be reported too.
    std::vector<std::string> PanelsOpenedBy(int buildingType) {
        ClickBuilding(ViewOf(buildingType));
        RunFor(1);
        return std::exchange(_panels, {});
    }

    // Places a building as a player does: it is created, dragged from where it appears to the
    // cell, and confirmed. LookAt has to come before AtBuilding, which gives a point on the
    // screen. The returned view stays the building's view after the server has answered, while its
    // site is still under construction.
    MapObjectView& Build(int type, BusinessSectorsTypes sector, Vec2i cell) {
        Construction().CreateMapObject(Id_IMapObjectType{type}, sector, {});
        MapObjectView& view = *Construction().SelectedObjectView();
        LookAt(view);
        Press(AtBuilding(view));
        GlideTo(AtCellOf(sector, cell));
        RunFrames(3);
        Release();
        Construction().ConfirmChangeObject();
        WaitForServer();
        return view;
    }

    IConstructionController& Construction() { return Get<IConstructionController>(); }
    // The material's name stands for the state of a building, for instance "default",
    // "building_free" or "uncovered".
    static std::string Wears(const MapObjectView& view) { return view.MainSprite->GetMaterial()->Name; }
    // The site is drawn in place of the building, so having one is not enough: the main sprite
    // must be hidden as well.
    static bool ShowsSite(const MapObjectView& view) {
        return view.GetCachedComponent<ConstructionComponent>()->ConstructView() && !view.MainSprite->IsEnabled();
    }

    Scope _listening;
    std::vector<std::string> _panels;
    std::vector<std::string> _flights;
};

TEST_F(CityViews, EveryTypeAndLevelOfTheBalanceHasAViewThatSuitsIt) {
    StartCity();
    for (const MapObjectPtr& prototype : Get<IMapObjectsData>().MapObjects()) {
        // Ground blocks are the one kind left out.
        if (prototype->MapObjectType() == MapObjectintTypes::GroundBlock) continue;
        MapObjectView* view = Get<IMapObjectsGenerator>().GetMapObjectView(prototype->Id());
        ASSERT_TRUE(view) << prototype->Id().ToString();
        EXPECT_EQ(view->ObjectTypeId, prototype->ObjectTypeID);
        EXPECT_NO_THROW(view->InitializeView(prototype)) << prototype->Id().ToString();
        // Each view is given back before the next prototype is tried, so that a reused view must
        // also suit another model.
        view->DisposeView();
    }
}

TEST_F(CityViews, AClickPunchesABuildingAndOpensWhatSuitsItsState) {
    StartCity();
    MapObjectView& cottage = ViewOf(Cottage);
    ClickBuilding(cottage);
    // Caught in the middle of the punch, when the building is more than 2% larger. By 0.48 seconds
    // it must be back at its exact size, or repeated clicks would make it grow.
    RunFor(0.08);
    EXPECT_GT(cottage.GetNode().LocalScale().x, 1.02f);
    RunFor(0.4);
    EXPECT_FLOAT_EQ(cottage.GetNode().LocalScale().x, 1);
    EXPECT_THAT(std::exchange(_panels, {}), ElementsAre("DwellingPanelView"));
    Shot("city-town");

    EXPECT_THAT(PanelsOpenedBy(Duplex), ElementsAre()) << "it has no road";
    EXPECT_THAT(PanelsOpenedBy(IronMine), ElementsAre("MinePanelView"));
    Shot("city-industry");
    EXPECT_THAT(PanelsOpenedBy(Warehouse), ElementsAre("WarehouseView"));
    Shot("city-landmarks");
    EXPECT_TRUE(ShowsSite(ViewOf(Casino)));
    EXPECT_THAT(PanelsOpenedBy(Casino), ElementsAre("RepairBuildingPanel"));
    EXPECT_THAT(PanelsOpenedBy(Restaurant), ElementsAre("RepairBuildingPanel"));

    EXPECT_THAT(PanelsOpenedBy(Market), ElementsAre());
    // The market answers with a message and no panel. The text is compared with the localized
    // string, so the check does not depend on the wording.
    EXPECT_THAT(TextOf(Root()), testing::HasSubstr(LocalizationUtils::Localize("NONPLAYABLEBUILD_COMING_SOON")));
    Shot("city-coming-soon");
}

TEST_F(CityViews, ABuildingMovesWhileItWorksAndIsWholeWhileItIsHeld) {
    StartCity();
    GetEngine().FramesPerPicture = 1;  // What no picture shows stands still.
    MapObjectView& view = ViewOf(IronMine);
    // Compares the first animated sprite over 0.1 seconds, so it needs a view that has at least
    // one.
    const auto moves = [&] {
        const SpriteRef before = view.AnimatedSprites.at(0)->GetSprite();
        RunFor(0.1);
        return view.AnimatedSprites.at(0)->GetSprite() != before;
    };
    LookAt(view);
    EXPECT_FALSE(moves());

    const auto mine = view.ModelAs<IProductionBuilding>();
    mine->StartProduceGood(mine->AvailableProducingGoods()[0], mine->CurrentProduceSlots[0]);
    RunFor(0.5);
    EXPECT_TRUE(moves());
    Shot("mine-moving");
    LookAt(ViewOf(Cottage));
    RunFor(0.5);
    EXPECT_FALSE(moves()) << "nobody sees it";

    // The body is the picture without its moving parts, which are drawn over it. A held building
    // shows the whole picture instead, and must return to the body when the move is cancelled, or
    // the parts would be missing or drawn twice.
    EXPECT_EQ(view.MainSprite->GetSprite()->Name, "building_105_0_body");
    LiftBuilding(view);
    EXPECT_EQ(view.MainSprite->GetSprite()->Name, "building_105_0");
    Release();
    Construction().CancelChangeObject();
    EXPECT_EQ(view.MainSprite->GetSprite()->Name, "building_105_0_body");
    RunFor(0.5);
    EXPECT_TRUE(moves());
}

TEST_F(CityViews, AHomeThatLacksAServiceShowsItUntilItIsServed) {
    StartCity();
    // Counts the faces over all homes of the city, so the test looks at the difference and not at
    // a fixed number.
    const auto faces = [&] { return Root().GetAllInChildren<BuildingSatisfactionChangeEffect>().size(); };
    const auto home = ViewOf(Duplex).ModelAs<IBuildingNeedHappiness>();
    RunFor(5);
    const size_t sad = faces();
    ASSERT_FALSE(home->IsHappinessConnected());
    EXPECT_GT(sad, 0u);
    LookAt(ViewOf(Duplex));
    Shot("city-unhappy");

    // The signal is raised by hand, as if a service had reached the home. One face must go and
    // those of the other homes stay.
    home->OnHappinessChanged.Dispatch(true);
    RunFor(5);
    EXPECT_EQ(faces(), sad - 1);
}

TEST_F(CityViews, RepairedLandmarksOpenTheirOwnPanels) {
    StartCity({.Level = 20, .AllRepaired = true});
    // The metro's type is looked up through the desk that serves the Farm; the other landmarks are
    // named by constants.
    const MapObjectView& metro =
        *Get<IGameManager>().FindMapObjectViewOnMapByType(Farm, MapObjectintTypes::CityOrderDesk);
    const std::pair<int, const char*> landmarks[] = {{metro.ObjectTypeId.Value, "MetroOrderDeskPanelView"},
                                                     {Seaport, "SeaportPanelView"},
                                                     {Bazaar, "SoukPanelView"},
                                                     {CityHall, "CityHallTaxesView"},
                                                     {Restaurant, "RestaurantPanelView"},
                                                     {Casino, "CasinoPanelView"}};
    for (const auto& [type, panel] : landmarks) EXPECT_THAT(PanelsOpenedBy(type), ElementsAre(panel));
    Shot("city-repaired");

    // The loop has emptied the list, so the one entry expected below can come from the bubble
    // alone.
    ClickOn(
        *ViewOf(Casino).GetCachedComponent<BuildingAttentionComponent>()->AttentionView()->GetNode().Find("bubble"));
    EXPECT_THAT(_panels, ElementsAre("CasinoPanelView")) << "from the bubble of the free spin";
}

TEST_F(CityViews, AHeldBuildingSnapsToCellsWarnsOfNeighboursAndGoesBackWhenCancelled) {
    StartCity();
    MapObjectView& cottage = ViewOf(Cottage);
    LiftBuilding(cottage);
    EXPECT_EQ(Wears(ViewOf(Apartments)), "translucent");

    GlideTo(AtCellOf(Town, {3, 3}));
    EXPECT_EQ(cottage.GridPosition(), Vec2i(3, 3));
    EXPECT_EQ(Wears(cottage), "building_free");
    Shot("moving-free");
    // The apartments stand at {7, 8}, so from {6, 8} the cottage reaches into them.
    GlideTo(AtCellOf(Town, {6, 8}));
    EXPECT_EQ(Wears(cottage), "building_occupied");
    Shot("moving-occupied");

    // The screen position of a fixed cell shows whether the map itself has moved.
    const Vec2 before = AtCellOf(Town, {0, 0});
    GlideTo({1270, 360}, 1);
    EXPECT_LT(AtCellOf(Town, {0, 0}).x, before.x - 10) << "the map scrolls at the screen's edge";

    Release();
    // Measured after the release; 0.3 seconds later the map must not have moved by a single pixel.
    const Vec2 dropped = AtCellOf(Town, {0, 0});
    RunFor(0.3);
    EXPECT_EQ(AtCellOf(Town, {0, 0}), dropped) << "and stops with the building";
    Construction().CancelChangeObject();
    // The cell that StartCity gave it. The materials of both buildings must go back too, the
    // neighbour's included.
    EXPECT_EQ(cottage.GridPosition(), Vec2i(2, 8));
    EXPECT_EQ(Wears(cottage), "default");
    EXPECT_EQ(Wears(ViewOf(Apartments)), "default");
}

TEST_F(CityViews, ANewBuildingIsASiteWithATimerUntilItIsFinished) {
    StartCity();
    MapObjectView& mine = Build(IronMine, HeavyIndustry, {3, 22});
    MapObjectView& plant = Build(PowerPlant, HeavyIndustry, {1, 22});
    // Gives null when the view has no bar, which the checks below use as a yes or no.
    const auto barOf = [](MapObjectView& view) {
        return view.GetCachedComponent<MapObjectProgressBarComponent>()->ProgressBar();
    };
    EXPECT_EQ(mine.GridPosition(), Vec2i(3, 22));
    EXPECT_EQ(Get<IGameManager>().GetMapObjectView(mine.MapObjectModel()), &mine) << "under the server's id";
    ASSERT_TRUE(ShowsSite(mine) && barOf(mine) && barOf(plant));

    ClickBuilding(mine);
    RunFor(0.5);
    // Both sites have a bar, but just the clicked one offers to skip the wait.
    EXPECT_TRUE(barOf(mine)->GetNode().Find("skip")->IsActiveInHierarchy());
    EXPECT_FALSE(barOf(plant)->GetNode().Find("skip")->IsActiveInHierarchy());
    Shot("site");

    WaitUntil(
        "the mine", [&] { return mine.MapObjectModel()->IsConstructed(); }, 40, 0.1);
    RunFor(0.3);
    Shot("site-finished");
    // The expression is true if either the site or the bar is left over, so both must be gone.
    EXPECT_FALSE(ShowsSite(mine) || barOf(mine));
}

TEST_F(CityViews, ASiteThatIsFinishedTakesBackItsOfferAndBringsBackTheBubbles) {
    StartCity({.Premium = 100});
    const Node& bubbles = Get<IWorldSpaceCanvas>().BuildingAttentionsParent();
    MapObjectView& villa = Build(Villa, Town, {3, 4});
    const Node& bar = villa.GetCachedComponent<MapObjectProgressBarComponent>()->ProgressBar()->GetNode();
    // Siblings on a canvas are drawn in their order and the later one lies on top, where it also
    // gets the clicks. A higher index thus means that the bars cover the bubbles.
    const auto coversBubbles = [&] { return bar.Parent()->SiblingIndex() > bubbles.SiblingIndex(); };
    EXPECT_FALSE(coversBubbles());
    // The list is built before the loop starts, so both sites stand before the first click.
    // Selecting one and then the other must leave the bubbles hidden.
    for (MapObjectView* site : {&Build(IronMine, HeavyIndustry, {3, 22}), &villa}) {
        ClickBuilding(*site);
        RunFor(0.5);
        EXPECT_FALSE(bubbles.IsActive());
        EXPECT_TRUE(coversBubbles()) << "Its button can be clicked";
    }
    // A click on empty ground ends the selection and brings the bubbles back above the bars.
    Click(AtCellOf(Town, {6, 12}));
    EXPECT_TRUE(bubbles.IsActive());
    EXPECT_FALSE(coversBubbles());
    ClickBuilding(villa);
    RunFor(0.5);
    ClickOn(*bar.Find("skip"));
    RunFor(0.3);
    ASSERT_NE(TryFind("Payment/yes"), nullptr);
    EXPECT_FALSE(bubbles.IsActive());

    // The site is finished through its model while the question about payment is still open. The
    // question has lost its subject and must close by itself, and the bubbles it kept hidden must
    // return.
    villa.MapObjectModel()->As<IMapBuilding>()->SkipConstructionTimer();
    WaitForServer();
    EXPECT_EQ(TryFind("Payment/yes"), nullptr);
    EXPECT_TRUE(bubbles.IsActive());
    // Unlike the mine in the test before, the villa keeps its site when the timer is done; the
    // dust alone goes.
    EXPECT_TRUE(ShowsSite(villa));
    EXPECT_FALSE(villa.GetNode().Find("dust")->IsActiveInHierarchy()) << "nobody works on the empty plot";
    EXPECT_THAT(_flights, testing::Contains(testing::StartsWith("Experience")));
}

TEST_F(CityViews, ASiteCountsDownBySecondsWhateverTheComputersClockSays) {
    StartCity();
    MapObjectView& mine = Build(IronMine, HeavyIndustry, {3, 22});
    const Node& bar = mine.GetCachedComponent<MapObjectProgressBarComponent>()->ProgressBar()->GetNode();
    const int left = mine.MapObjectModel()->CurrentConstructTime();

    int second = 0;
    // The clock leaps a day forward and then more than two days back. The bar must go on to left -
    // 1 and then left - 2.
    for (const double jump : {86'400, -200'000}) {
        Clock().SetUnix(Clock().Unix() + jump);
        const std::string next = UiUtilities::GetFormattedTimeFromSeconds(left - ++second);
        // 1.1 seconds leave room for one tick and no more, so a countdown that stalls or skips the
        // expected text fails.
        WaitUntil(
            next, [&] { return TextOf(bar).find(next) != std::string::npos; }, 1.1);
    }
    EXPECT_EQ(mine.MapObjectModel()->CurrentConstructTime(), left - 2);
}

TEST_F(CityViews, AViewThatWasASiteComesOutOfItsPoolAsABuilding) {
    StartCity();
    MapObjectView& mine = Build(IronMine, HeavyIndustry, {3, 22});
    // Removing the unfinished mine returns its view to the pool while it still shows a site.
    Get<IGameManager>().GetMapView(HeavyIndustry)->RemoveMapObject(*mine.MapId());

    Construction().CreateMapObject(Id_IMapObjectType{IronMine}, HeavyIndustry, {});
    // Makes sure that the pool has handed out the very same view; with another one the checks
    // below would prove nothing.
    ASSERT_EQ(Construction().SelectedObjectView(), &mine);
    EXPECT_TRUE(mine.MainSprite->IsEnabled());
    Construction().CancelChangeObject();
    EXPECT_EQ(Wears(mine), "default");
}

TEST_F(CityViews, FinishedSlotsOfOneProductShareABubbleAndAreCollectedOneByOne) {
    StartCity({.Premium = 100});
    MapObjectView& view = ViewOf(IronMine);
    const auto mine = view.ModelAs<IProductionBuilding>();
    // The second slot is locked at first, and the premium currency given to StartCity is there to
    // open it. The answer is awaited before goods are started in both.
    mine->UnlockSlot(mine->CurrentProduceSlots[1]);
    WaitForServer();
    for (const int slot : {0, 1})
        mine->StartProduceGood(mine->AvailableProducingGoods()[0], mine->CurrentProduceSlots[slot]);
    LookAt(view);
    // Long enough for both slots to finish; the longer frames merely shorten the run.
    RunFor(65, 0.25);

    // A reference to the component's own collection, so the later checks see it change. It has one
    // entry for each product, not for each slot.
    const auto& bubbles = view.GetCachedComponent<ReadyProductsComponent>()->ReadyViews();
    ASSERT_EQ(bubbles.size(), 1);
    Node& bubble = bubbles.At(IronOre)->GetNode();
    EXPECT_EQ(TextOf(bubble), "x2");
    Shot("ready-products");
    Get<IGameCamera>().SetGrayscaleActive(true);
    EXPECT_FALSE(bubble.Find("button")->IsActive()) << "it could cover the building that stands out";
    Get<IGameCamera>().SetGrayscaleActive(false);

    ClickOn(*bubble.Find("button"));
    // With a single piece left the bubble shows no number. Each click collects one slot and starts
    // two flights, one for the product and one for the experience.
    EXPECT_EQ(TextOf(bubble), "");
    ClickOn(*bubble.Find("button"));
    WaitForServer();
    EXPECT_TRUE(bubbles.empty());
    EXPECT_THAT(_flights, ElementsAre("Warehouse 1", "Experience 1", "Warehouse 1", "Experience 1"));
    EXPECT_EQ(Get<IPlayerProfile>().PlayerResources().GetProductCount(IronOre), 2);
}

TEST_F(CityViews, AFullWarehouseLeavesTheBubbleAndSaysWhy) {
    // So much wheat leaves no room for the ore.
    StartCity({.Products = {{Wheat.Value, 5000}}});
    MapObjectView& view = ViewOf(IronMine);
    const auto mine = view.ModelAs<IProductionBuilding>();
    mine->StartProduceGood(mine->AvailableProducingGoods()[0], mine->CurrentProduceSlots[0]);
    LookAt(view);
    RunFor(65, 0.25);

    const auto& bubbles = view.GetCachedComponent<ReadyProductsComponent>()->ReadyViews();
    // The click must lose nothing: the bubble stays, no flight starts, and a hint gives the
    // reason.
    ClickOn(*bubbles.At(IronOre)->GetNode().Find("button"));
    RunFor(0.5);
    Shot("ready-products-no-room");
    EXPECT_THAT(TextOf(Root()), testing::HasSubstr(LocalizationUtils::Localize("BUILDING_HINT_WAREHOUSE_FULL")));
    EXPECT_EQ(bubbles.size(), 1);
    EXPECT_THAT(_flights, ElementsAre());
}

TEST_F(CityViews, AnUpgradePutsTheNextLevelsViewInTheSamePlace) {
    StartCity();
    CityMapView& town = *Get<IGameManager>().GetMapView(Town);
    MapObjectView& old = ViewOf(Cottage);
    const Vec3 place = old.WorldPosition();
    // A fresh model of the second level has no place of its own. It takes over the identity,
    // sector and position of the old one, by which the map knows what to replace and where.
    const MapObjectPtr next = Get<IMapObjectsGenerator>().GetMapObjectModel(Id_IMapObjectType{Cottage}, 2);
    next->MapID = *old.MapId();
    next->SectorId = old.MapObjectModel()->SectorId;
    next->MapPosition = old.GridPosition();

    town.UpgradeMapObject(next);
    EXPECT_EQ(ViewOf(Cottage).MainSprite->GetSprite()->Name, "building_143_2");
    EXPECT_EQ(ViewOf(Cottage).WorldPosition(), place);
    // The old reference can still be read after the upgrade, and its node must be switched off, or
    // both levels would stand in one place.
    EXPECT_FALSE(old.GetNode().IsActive());
}

TEST_F(CityViews, TheCityHallsBubbleCollectsTheTaxes) {
    StartCity();
    MapObjectView& hall = ViewOf(CityHall);
    LookAt(hall);
    ClickOn(*hall.GetCachedComponent<BuildingAttentionComponent>()->AttentionView()->GetNode().Find("bubble"));
    WaitForServer();
    // One flight and no more; the amount is left open, as it depends on the taxes.
    EXPECT_THAT(_flights, ElementsAre(testing::StartsWith("SoftCoins")));
}

TEST_F(CityViews, TheDesksOfTheGlobalMapAreFoundForTheSectorThatTheyServe) {
    StartCity();
    const IGameManager& game = Get<IGameManager>();
    // A desk stands on the global map but is found through the sector it serves. For a sector
    // without one, the search for a single object gives null and the search for all gives an empty
    // list.
    EXPECT_TRUE(game.FindMapObjectViewOnMapByType(HeavyIndustry, MapObjectintTypes::OrderDesk));
    EXPECT_FALSE(game.FindMapObjectOnMapByType(Farm, MapObjectintTypes::OrderDesk));
    EXPECT_EQ(game.FindAllMapObjectsOnMapByType(Farm, MapObjectintTypes::OrderDesk), MapObjectList{});
    EXPECT_TRUE(game.FindMapObjectOnMapByType(Farm, MapObjectintTypes::CityOrderDesk));
    // The warehouse does exist, as other tests click it, but it belongs to the global map and does
    // not count as a building of the city.
    EXPECT_EQ(game.GetMapObjectsCountInCity(Id_IMapObjectType{Warehouse}), 0);

    EXPECT_EQ(game.GetMap(Vec3{-11.5f, 0, 6}), game.GetMap(Town)) << "a cell's number is cut toward zero";
    EXPECT_EQ(game.GetMap(Vec3{21, 0, 6}), nullptr);
    LookAt(*game.FindMapObjectViewOnMapByType(HeavyIndustry, MapObjectintTypes::OrderDesk));
    Shot("city-seaport");
}

TEST_F(CityViews, AFieldShowsItsCropGrowUntilTheHarvest) {
    StartCity({.Buildings = {{Field, 20, 2}, {Field, 20, 0}}});
    MapObjectView& view = ViewOf(Field);
    const auto field = view.ModelAs<IAgroFieldBuilding>();
    // Gives the name of the first visible crop picture, or an empty string for bare ground. A
    // sprite renderer may have no picture at all, which is tested before its name is read.
    const auto crop = [&] {
        for (const Ref<SpriteRenderer>& sprite : view.AnimatedSprites) {
            const bool isCrop = sprite->GetSprite() && sprite->GetSprite()->Name.starts_with("world/field");
            if (isCrop && sprite->IsEnabled()) return sprite->GetSprite()->Name;
        }
        return std::string{};
    };
    LookAt(view);
    EXPECT_EQ(crop(), "");

    field->StartGrowing(
        *std::ranges::find(field->AvailableAgroProducts(), Wheat, &ProducingItemData::OutcomingProducts));
    RunFor(2, 0.1);
    // The last digit is the stage of growth: 0 after 2 seconds, and 2 after 37, when the crop is
    // ripe.
    EXPECT_EQ(crop(), "world/field_177_0");
    Shot("field-growing");
    RunFor(35, 0.25);
    EXPECT_EQ(crop(), "world/field_177_2");
    EXPECT_TRUE(view.GetNode().Find("dome")->IsActive()) << "with the sign of what is ripe";

    field->Harvest();
    WaitForServer();
    EXPECT_EQ(crop(), "");
    EXPECT_THAT(_flights, ElementsAre("Warehouse 2", testing::StartsWith("Experience")));
}

TEST_F(CityViews, AHeldPowerPlantGreysTheCityAndColoursWhatItReaches) {
    StartCity();
    MapObjectView& plant = ViewOf(PowerPlant);
    LiftBuilding(plant);
    // This is the plant's own cell from StartCity. It is let go where it stood but not confirmed,
    // so the area stays on show.
    GlideTo(AtCellOf(HeavyIndustry, {6, 19}));
    Release();
    // Gives the change to grey time to finish before anything is read.
    RunFor(1.2);
    EXPECT_TRUE(Get<IGameCameraModel>().GrayscaleActive());
    EXPECT_EQ(Wears(ViewOf(IronMine)), "covered_by_power");
    EXPECT_EQ(Wears(ViewOf(Smelter)), "uncovered");
    const auto signs = Root().GetAllInChildren<AoeHiglightParticle>();
    EXPECT_EQ(signs.size(), 2u);
    // Both consumers carry a sign, and the one of the smelter, which the plant does not reach,
    // shows the lack.
    EXPECT_EQ(std::ranges::count_if(signs, [](auto* sign) { return sign->GetNode().Find("lack")->IsActive(); }), 1);
    Shot("power-area");

    // Turning the area on the spot must recolour the buildings at once, with no frame in between:
    // the mine and the smelter change places.
    plant.ModelAs<IAoeBuilding>()->SwitchAoeLayout(AoeLayout::TopRight);
    EXPECT_EQ(Wears(ViewOf(IronMine)), "uncovered");
    EXPECT_EQ(Wears(ViewOf(Smelter)), "covered_by_power");
    Shot("power-area-turned");

    Construction().CancelChangeObject();
    EXPECT_FALSE(Get<IGameCameraModel>().GrayscaleActive());
    // After cancelling, no building may keep a colour of the power view, the plant included.
    for (const int type : {PowerPlant, IronMine, Smelter}) EXPECT_EQ(Wears(ViewOf(type)), "default") << type;
}

TEST_F(CityViews, LockedLandOffersItselfOnlyBesideOpenGroundAndClearsOnceBought) {
    StartCity({.Products = {{LandDeed, 5}}});
    const CityMapView& town = *Get<IGameManager>().GetMapView(Town);
    const size_t locked = town.LockedLand().Views().size();
    Get<IGameCamera>().SwipeTo(Vector2F{12, 12}, CameraSwipeMode::Jump, IGameCamera::DefaultSpeed, true);
    RunFrames(2);

    // This cell is locked too, but has no open ground beside it, so nothing is offered. The click
    // at {19, 2} hits a plot at the border and opens the popup.
    Click(AtCellOf(Town, {26, 4}));
    EXPECT_THAT(_panels, ElementsAre());
    Click(AtCellOf(Town, {19, 2}));
    EXPECT_THAT(_panels, ElementsAre("UnlockAreaPopupView"));
    Shot("locked-land");

    // Bought through the service and not through the popup, with the deeds given to StartCity at
    // hand. Once the server has answered, exactly one view of locked land must be gone.
    Get<IUnlockSectorService>().BuySector(town.CityMapModel()->SubLockedMap.LockedSectors[1]);
    WaitForServer();
    EXPECT_EQ(town.LockedLand().Views().size(), locked - 1);
}

}  // namespace

}  // namespace tarvello
