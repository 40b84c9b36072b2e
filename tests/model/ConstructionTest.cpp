/*
 * Follows construction through the model's interfaces: buying, upgrading, skipping, dragging and
 * moving buildings, and buying land. A building is taken from the shop, placed and confirmed, and
 * only the confirmation costs money. It carries a negative temporary id until the server has given
 * it a real one, so the tests wait for the server or for the end of the work before they look at
 * the outcome. Some restart the game to see what the server has kept, and look their objects up
 * anew afterwards.
 */
#include <gtest/gtest-spi.h>

#include "core/time/ITimerManager.h"
#include "features/foodsupply/IFoodSupplyService.h"
#include "harness/Agreement.h"
#include "mapview/MapObjectView.h"
#include "model/ModelTest.h"
#include "model/buildings/IBuildingService.h"
#include "model/city/IGlobalCityMap.h"
#include "model/construction/IConstructionController.h"
#include "model/construction/IMapObjectPlacementService.h"
#include "model/objects/IMapObjectsData.h"
#include "model/objects/MapObjectSignals.h"
#include "model/products/IProductsData.h"
#include "model/quests/IUserQuestData.h"
#include "model/sectors/ICitySectorService.h"
#include "net/serialization/IStringSerializer.h"
#include "roads/RoadSignals.h"
#include "ui/errors/NetworkErrorPopup.h"
#include "ui/popups/IPopupManager.h"

namespace tarvello {
namespace {

struct Construction : ModelTest {
    // The shop deals in prototypes of level 0, so the item is looked up by that level.
    BuildingsShopItemData ShopItem(int type) {
        return Get<IBuildingService>().GetBuildingShopItemData(
            Get<IMapObjectsData>().GetByBuildingIdAndLevel(Id_IMapObjectType{type}, 0));
    }

    // Creates the object and leaves it selected but not yet paid for. The caller has to confirm
    // it.
    MapObjectPtr TakeFromShop(int type) {
        EXPECT_TRUE(Get<IConstructionController>().CreateMapObject(Id_IMapObjectType{type}, Town, {}));
        return Get<IConstructionController>().SelectedModel();
    }

    // Bought land leaves the list of locked sectors, so null is how the tests see a purchase. An
    // id that never existed gives null too.
    CityLockedSectorPtr Land(int id) {
        const auto& locked = Map(Town).SubLockedMap.LockedSectors;
        const auto found = std::ranges::find(locked, id, [](const auto& land) { return land->LockedSector.Id.Value; });
        return found == locked.end() ? nullptr : *found;
    }
};

TEST_F(Construction, EachInstanceHasItsOwnPriceTimeAndRewardUntilTheShopRunsOut) {
    StartGame(Settled({.Level = 5, .Coins = 1000}));
    struct Instance {
        int Price, Seconds, Experience;
    };
    const Scope test;
    // Ends the build mode as soon as the work has started, before the next cottage is taken from
    // the shop.
    Get<BuildingConstructionStartedSignal>().AddListener(
        test, [this] { Get<IConstructionController>().CancelChangeObject(); });
    int temporaryId = -1;
    for (const Instance instance : {Instance{60, 5, 3}, {120, 7, 3}, {250, 10, 4}}) {
        const int coins = Wallet().SoftCurrency();
        const int experience = Experience();
        EXPECT_EQ(ShopItem(Cottage).NextInstancePrice->SoftPrice, instance.Price);

        const MapObjectPtr cottage = TakeFromShop(Cottage);
        // Each object taken counts the temporary ids down by one, so the three cottages get -2, -3
        // and -4.
        EXPECT_EQ(cottage->MapID.Value, --temporaryId);
        EXPECT_EQ(Wallet().SoftCurrency(), coins);
        ASSERT_TRUE(Get<IConstructionController>().IsConstructionAvailable());
        Get<IConstructionController>().ConfirmChangeObject();
        EXPECT_EQ(Wallet().SoftCurrency(), coins - instance.Price);
        EXPECT_EQ(cottage->CurrentConstructTime(), instance.Seconds);
        // The multiplier applies to the first cottage's 5 seconds, and the cast drops the
        // fraction: anything from 1.4 to just under 1.6 gives 7.
        EXPECT_EQ(static_cast<int>(Get<IBuildingService>().GetBuildingTimeMultiplier(*cottage) * 5), instance.Seconds);

        WaitUntilBuilt(cottage);
        EXPECT_EQ(Experience(), experience + instance.Experience);
        EXPECT_EQ(Map(Town).GetMapObject(cottage->MapID), cottage);
        // The server's id has replaced the temporary one, under which nothing may be found any
        // more.
        EXPECT_EQ(Map(Town).GetMapObject(Id_IMapObject{temporaryId}), nullptr);
    }

    const BuildingsShopItemData next = ShopItem(Cottage);
    EXPECT_EQ(next.BuildingState, BuildingState::UnlockAt);
    // Level 5 allows the three cottages built above. Level 6 raises the limit to 4.
    EXPECT_EQ(std::pair(next.UnlockLevel, next.LimitBuildingCount), std::pair(6, 4));
}

TEST_F(Construction, TheShopNamesTheLimitOnceNoLevelBringsMore) {
    StartGame(Settled({.Level = 7, .Buildings = {{FoodSupply, 10, 1}}}));
    // The one food supply stands and no later level allows a second, so the shop names no level to
    // wait for. The villa still has one ahead.
    EXPECT_EQ(ShopItem(FoodSupply).BuildingState, BuildingState::MaxCount);
    EXPECT_EQ(ShopItem(Villa).BuildingState, BuildingState::UnlockAt);
}

TEST_F(Construction, AKitchenThatIsFinishedAfterARestartFeedsTheCity) {
    StartGame(Settled({.Level = 7, .Coins = 1500}));
    TakeFromShop(FoodSupply);
    Get<IConstructionController>().PlaceMapObject({10, 1});
    ASSERT_TRUE(Get<IConstructionController>().ConfirmChangeObject());
    WaitForServer();

    RestartGame();
    // The work is still going on after the restart. It therefore ends in a game that didn't start
    // it, and that game has to open the service by itself.
    EXPECT_FALSE(Get<IFoodSupplyService>().IsFoodSupplyAvailable());
    WaitUntilBuilt(First(FoodSupply));
    EXPECT_TRUE(Get<IFoodSupplyService>().IsFoodSupplyAvailable());
}

TEST_F(Construction, WhatThePlayerCannotPayForChangesNothing) {
    StartGame(Settled({.Level = 5, .Coins = 10}));
    // Leaves only what the three attempts below send, which must be nothing.
    Server().ClearRequests();

    TakeFromShop(Cottage);
    // The first cottage costs 60 and there are 10 coins, so the confirmation has to fail and take
    // the sketch with it.
    Get<IConstructionController>().ConfirmChangeObject();
    Get<IGlobalCityMap>().UpgradeObject(First(CityHall)->MapID);
    Get<IUnlockSectorService>().BuySector(Land(101));
    WaitForServer();

    EXPECT_EQ(First(Cottage), nullptr);
    EXPECT_FALSE(Get<IConstructionController>().IsBuildModeEnabled());
    EXPECT_EQ(First(CityHall)->Level, 0);
    EXPECT_NE(Land(101), nullptr);
    // The client refuses by itself, without asking the server.
    EXPECT_TRUE(Server().Requests().empty());
}

TEST_F(Construction, AnUpgradeIsPaidSurvivesARestartAndIsSkippedOnlyOnce) {
    StartGame(Settled({.Level = 5, .Coins = 1000, .Premium = 5, .Products = {{Planks, 3}, {Bricks, 4}}}));
    Get<IGlobalCityMap>().UpgradeObject(First(CityHall)->MapID);
    // The upgrade takes 800 of the 1000 coins at once, before the server has answered.
    EXPECT_EQ(Wallet().SoftCurrency(), 200);
    WaitForServer();
    RestartGame();

    const auto hall = First(CityHall);
    ASSERT_TRUE(hall->IsUpgradingNow());
    // Shows that the clock of the restored work is running, before the rest of it is skipped.
    Await("the work to go on", [&] { return hall->CurrentConstructTime() < 50; });
    hall->SkipConstructionTimer();
    // The second skip follows before the first has finished the work. It must cost nothing: one of
    // the 5 premium is spent, not two.
    hall->SkipConstructionTimer();
    WaitUntilBuilt(hall);
    EXPECT_EQ(Wallet().HardCurrency(), 4);
    EXPECT_EQ(Experience(), 30);
}

TEST_F(Construction, WhatIsSkippedBeforeTheServerHasGivenItAnIdIsFinishedAndRewarded) {
    StartGame(Settled({.Level = 5, .Coins = 1000, .Premium = 5}));
    const int experience = Experience();
    const auto cottage = Build(Cottage, Town, {12, 12})->As<IMapBuilding>();
    // There is no wait for the server between building and skipping, so the cottage still has its
    // temporary id, as the next check confirms.
    cottage->SkipConstructionTimer();
    EXPECT_LT(cottage->MapID.Value, 0);
    WaitUntilBuilt(cottage);
    // The reward is the first cottage's usual 3, given once.
    EXPECT_EQ(Experience(), experience + 3);
}

TEST_F(Construction, WhatTheServerStillReportsAsWorkGoesOnAndIsRewardedWhenItEnds) {
    StartGame(Settled({.Level = 8, .Coins = 5000}));
    const int experience = Experience();
    // Sets the game's clock an hour back, so that the villa starts at a time long past for the
    // server. Once the clock is corrected, the work would seem to be over, yet it must go on and
    // give no reward early.
    Get<ITimerManager>().Init(Get<ITimerManager>().CurrentUTC() - 3600);
    const MapObjectPtr villa = Build(Villa, Town, {12, 12});
    const int seconds = villa->CurrentConstructTime();
    RunFor(11);  // The clock is put right.
    // The remaining time has to fall by the 11 seconds that passed, not by the hour of the
    // correction. The margin of 6 allows for the server's answer and the clock's steps.
    EXPECT_NEAR(villa->CurrentConstructTime(), seconds - 11, 6);
    EXPECT_EQ(Experience(), experience);
    WaitUntilBuilt(villa);
    EXPECT_GT(Experience(), experience);
}

TEST_F(Construction, ADraggedBuildingSlidesAlongDisabledGroundAndCannotBeDroppedOnWhatIsTaken) {
    StartGame();
    auto& placement = Get<IMapObjectPlacementService>();
    placement.SetContextData(*Sketch(Cottage, Town, {12, 12}));

    // The corner from (30, 30) on is disabled.
    EXPECT_EQ(placement.FindEnablePosition({30, 30}, {26, 30}), Vec2i(28, 30));
    // Each axis stops for itself: x runs on to 30, while y halts at 28, where the cottage's two
    // rows end just before the disabled ground.
    EXPECT_EQ(placement.FindEnablePosition({99, 99}, {26, 27}), Vec2i(30, 28));
    // Occupied ground, unlike disabled ground, doesn't stop the drag. The building may hover there
    // but can't be built.
    for (const Vec2i taken : {Vec2i{5, 0}, Vec2i{3, 15}}) {
        EXPECT_EQ(placement.FindEnablePosition(taken, {12, 12}), taken);
        EXPECT_FALSE(placement.Constructable(taken));
    }
    EXPECT_EQ(placement.FindConstructPosition({6, 2}), Vec2i(4, 0));

    // Fields, and only they, go in the farm's area.
    placement.SetContextData(*Sketch(Field, Farm, {16, 0}));
    EXPECT_TRUE(placement.Constructable({16, 0}));
    // Column 15 is just outside the farm's area, where a field can't even be dragged.
    EXPECT_FALSE(placement.Movable({15, 0}));

    const auto duplex = First(Duplex);
    placement.SetContextData(*duplex);
    ASSERT_TRUE(placement.Constructable({7, 1}));
    Map(Town).MoveMapObject({6, 1}, {7, 1}, duplex);
    // The map changes at once, but the building counts as unverified until the server has
    // answered.
    EXPECT_FALSE(duplex->IsVerificated);
    EXPECT_EQ(Map(Town).GetMapObject(Vector2F{6, 1}), nullptr);
    WaitForServer();
    EXPECT_TRUE(duplex->IsVerificated);
}

TEST_F(Construction, ALiftedBuildingGoesBackWhenCancelledAndMovesWhenConfirmed) {
    StartGame();
    auto& controller = Get<IConstructionController>();
    const auto duplex = First(Duplex);
    MapObjectView& view = *Get<IGameManager>().GetMapObjectView(duplex);

    controller.ActivateBuildingMode(view);
    // While a building is lifted, placing it moves only its view. The model keeps the old position
    // until the confirmation.
    controller.PlaceMapObject({0, 6});
    EXPECT_FALSE(controller.IsConstructionAvailable()) << "The entrance is there";
    // The cancellation comes from the road mode's signal here and not from a call to the
    // controller. The view must return to (6, 1) and lose its selection all the same.
    Get<RoadConstructSetActiveSignal>().Dispatch(false);
    EXPECT_EQ(view.GridPosition(), Vec2i(6, 1));
    EXPECT_FALSE(view.IsSelected());

    controller.ActivateBuildingMode(view);
    controller.PlaceMapObject({5, 8});
    EXPECT_EQ(duplex->MapPosition, Vector2F(6, 1));
    controller.ConfirmChangeObject();
    EXPECT_EQ(duplex->MapPosition, Vector2F(5, 8));
    EXPECT_FALSE(controller.IsBuildModeEnabled());
}

TEST_F(Construction, BoughtLandMakesItsNeighboursBuyableAndEndsItsQuestAfterARestart) {
    constexpr int LandQuest = 6, Running = 3;
    StartGame(Settled({.Level = 2, .Products = {{LandDeed, 1}}, .QuestStatuses = {{LandQuest, Running}}}));
    // The server never hears that the quest has ended.
    Server().Inject({.Path = "/v1/quest/player-quest/6", .Kind = server::FaultKind::Status, .Status = 200});
    // Land 106 shares a side with land 101 and so becomes buyable with its purchase, while 108
    // meets it only at a corner and stays closed.
    ASSERT_TRUE(Land(101)->LockedSector.Unlockable);
    EXPECT_FALSE(Land(106)->LockedSector.Unlockable);

    Get<IUnlockSectorService>().BuySector(Land(101));
    EXPECT_EQ(Land(101), nullptr);
    EXPECT_TRUE(Land(106)->LockedSector.Unlockable);
    EXPECT_FALSE(Land(108)->LockedSector.Unlockable) << "It touches only at a corner";
    WaitForServer();
    EXPECT_FALSE(Server().Snapshot().LockedLand.contains(101));

    RestartGame();
    // For the server the quest is still running, since its end was answered but not carried out.
    // After the restart it has to be achieved from the fact that land 101 is no longer locked.
    EXPECT_EQ(Get<IUserQuestData>().GetAchievedQuests(Town).size(), 1u);
}

TEST_F(Construction, RefusedLandOffersAReloadAndCountsAsADisagreement) {
    StartGame(Settled({.Level = 2, .Products = {{LandDeed, 1}}}));
    // The request succeeds with status 200, and only the body "false" says that the purchase was
    // refused.
    Server().Inject(
        {.Path = "/v1/user/locked-sector/101", .Kind = server::FaultKind::Status, .Status = 200, .Body = "false"});
    Get<IUnlockSectorService>().BuySector(Land(101));
    WaitForServer();

    EXPECT_TRUE(Logged().TakeError("Locked sector 101"));
    EXPECT_TRUE(Get<IPopupManager>().IsPopupActive<NetworkErrorPopup>());
    // Product 424 is the land deed. The client has spent it, the server still holds one, and the
    // comparison must report exactly that.
    EXPECT_NONFATAL_FAILURE(ExpectAgreement(GetContext().Binder(), Server().Snapshot()), "server: 1 of product 424");
    // The two sides still differ when the test ends, so it can't be asked to finish in agreement.
    EndsInAgreement = false;
}

TEST_F(Construction, TheCatalogueNamesEverythingAndAnUnknownKindCostsOnlyItsOwnRecord) {
    StartGame();
    auto& catalogue = Get<IMapObjectsData>();
    for (const MapObjectPtr& prototype : catalogue.MapObjects()) {
        EXPECT_NE(prototype->Name(), "") << prototype->BalanceName;
        // A description with this prefix is a key for which no text was found.
        EXPECT_FALSE(prototype->Description().starts_with("OBJECT_")) << prototype->BalanceName;
    }
    for (const Product& product : Get<IProductsData>().Products()) EXPECT_NE(product.ProductName(), "") << product.Name;

    // The first argument only tells which type to read. It comes in empty and is replaced by the
    // result, whose objects are counted.
    const auto read = [this]<class T>(std::shared_ptr<T>&& into, std::string_view text) {
        into = *Get<IStringSerializer>().Deserialize<std::shared_ptr<T>>(Json::Parse(text));
        return into->MapObjects().size();
    };
    using Catalogue = std::shared_ptr<IMapObjectsData>;
    constexpr std::string_view Records = R"([{"building_logic_type": 7}, {"building_logic_type": 20}])";
    // One of the two records is of a kind that can't be read. It is dropped and logged, and the
    // other survives, here in the catalogue and below in a city map.
    EXPECT_EQ(read(Catalogue{}, fmt::format(R"({{"buildings": {}}})", Records)), 1u);
    EXPECT_EQ(read(std::shared_ptr<ICityMap>{}, fmt::format(R"({{"map_buildings": {}}})", Records)), 1u);
    EXPECT_TRUE(Logged().TakeError("Can't parse building type: HeadQuarter"));
    // A record without any kind is another matter: it makes the whole reading fail instead of
    // being dropped.
    EXPECT_THROW(read(Catalogue{}, R"({"buildings": [{"building_id": 5}]})"), JsonError);
}

}  // namespace

}  // namespace tarvello
