/*
 * Walks through the panels of a city's buildings by clicking, dragging and typing as a player
 * would, and then checks the model, the panels on screen and the server's requests. Each test
 * starts from a city made for it, with just the level, money, products and buildings that its
 * steps need. The fixture opens a building's panel, clicks a named control and waits, or drags a
 * product onto a building. The amounts matter, since many tests run short on purpose to reach the
 * popup that sells what is missing.
 */
#include "client/camera/IGameCamera.h"
#include "client/input/InputSignals.h"
#include "harness/CityTest.h"
#include "mapview/MapObjectView.h"
#include "mapview/effects/MapEffects.h"
#include "mapview/maps/CityMapView.h"
#include "model/city/ICityMap.h"
#include "model/city/IGameManager.h"
#include "model/city/IUserCity.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "model/services/IAoeBuilding.h"
#include "model/services/ICityTaxesService.h"
#include "panels/building/UnlockAreaPopupView.h"
#include "panels/cinema/CinemaPanelView.h"
#include "panels/production/ProductionPanelView.h"
#include "panels/upgrade/UpgradePanelView.h"
#include "panels/upgrade/UpgradeWithProductsPanelView.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/TextInput.h"
#include "platform/canvas/controls/Toggle.h"
#include "social/ads/AdNetworks.h"
#include "ui/drag/DraggableUpgradeItem.h"
#include "ui/framework/IUIManager.h"
#include "ui/framework/WindowSignals.h"
#include "ui/settings/SettingsSignals.h"

namespace tarvello {

namespace {

class BuildingPanels : public CityTest {
protected:
    IMapBuilding& Building(int type) { return *ViewOf(type).ModelAs<IMapBuilding>(); }
    int Coins() { return Get<IPlayerResources>().SoftCurrency(); }

    // Open panels are hidden first, because a click beside one would only close it and never reach
    // the building. The pauses give the old panel time to go and the new one time to appear.
    void OpenPanelOf(int type) {
        Get<IUIManager>().HideAll();
        RunFor(0.5);
        ClickBuilding(ViewOf(type));
        RunFor(1.5);
    }

    // Time runs before the server is waited for, so that a request sent a little after the click
    // is covered too.
    void ClickAndSettle(std::string_view path) {
        ClickOn(path);
        RunFor(1);
        WaitForServer();
    }

    // The slot is an index into the products of the delivery panel, which must be open.
    void Deliver(int slot, int building) {
        Drag(At(Find<UpgradeWithProductsPanelView>().UpgradeItems.at(slot)->GetNode()), AtBuilding(ViewOf(building)));
        RunFor(0.5);
    }
};

TEST_F(BuildingPanels, TheLastOfADwellingsProductsStartsItsUpgrade) {
    // The city owns three of the four products that the upgrade takes, so the last one has to be
    // bought.
    StartGame(Settled({.Level = 16,
                       .Premium = 500,
                       .Products = {{Known::Engine, 1}, {Plastic, 2}, {Glass, 2}},
                       .Roads = {{1, 1, 7, 7, 7}, {1, 7, 6, 7, 4}},
                       .Buildings = {{CityHall, 0, 0, 3}, {Duplex, 6, 1, 4}}}));
    ShotInBothLanguages("dwelling", [&] { OpenPanelOf(Duplex); });
    EXPECT_EQ(Root().GetAllInChildren<AoeHiglightParticle>().size(), 0u) << "a sign is for an area's own panel";
    ClickAndSettle("Dwelling/upgrade");
    for (const int slot : {0, 1, 2}) {
        Deliver(slot, Duplex);
        // Each of the four products counts a quarter, so the panel shows 25, 50 and 75 percent.
        EXPECT_EQ(TextOf("Delivery/percent"), fmt::format("{}%", 25 * (slot + 1)));
    }
    ShotInBothLanguages("delivery");
    ClickOn(*Find<UpgradeWithProductsPanelView>().UpgradeItems[3]);
    Shot("delivery-source");

    // Dropping a product the player does not have opens the offer to buy it, and the level stays
    // as it was. Once it is paid for, the upgrade starts by itself without another drag, and the
    // panel and the grey map go away.
    Deliver(3, Duplex);
    EXPECT_EQ(Building(Duplex).Level, 4) << "the cake is missing";
    ClickAndSettle("NotEnoughResources/buy");
    ClickAndSettle("Payment/yes");
    EXPECT_EQ(Building(Duplex).Level, 5);
    EXPECT_TRUE(Building(Duplex).IsUpgradingNow());
    EXPECT_FALSE(TryFind("Delivery"));
    EXPECT_FALSE(Get<IGameCameraModel>().GrayscaleActive());
}

TEST_F(BuildingPanels, ADwellingThatTheHallHasNoRoomForCannotGrow) {
    StartGame(Settled({.Level = 16,
                       .Roads = {{1, 1, 7, 7, 7}, {1, 7, 6, 7, 4}},
                       .Buildings = {{Duplex, 6, 1, 4}, {Apartments, 10, 1, 5}, {Cottage, 2, 5}}}));
    OpenPanelOf(Duplex);
    // The panel opens as usual but its button is dead and gives the reason. The Cottage below
    // skips its panel and shows the limit straight away.
    EXPECT_FALSE(Find<Button>("Dwelling/upgrade").IsInteractable());
    ShotInBothLanguages("dwelling-limit", [&] { OpenPanelOf(Duplex); });
    EXPECT_EQ(TextOf("Dwelling/upgrade"), "City hall too small");

    OpenPanelOf(Cottage);
    EXPECT_TRUE(TryFind("PopulationLimit"));
    EXPECT_FALSE(TryFind("Delivery"));
}

TEST_F(BuildingPanels, TheCityHallPaysItsTaxesAndIsUpgradedOnce) {
    // The upgrade costs 800, so 760 coins leave it 40 short, and the taxes waiting in the hall are
    // enough to close that gap.
    StartGame(Settled({.Level = 4, .Coins = 760, .Premium = 0, .Products = {{Planks, 3}, {Bricks, 4}}}));
    ShotInBothLanguages("taxes", [&] { OpenPanelOf(CityHall); });
    // Noted before the taxes are collected. The later check allows for more, because taxes can go
    // on growing while the test runs.
    const int waiting = Get<ICityTaxesService>().GetCityTaxes().CurrentCoins;
    ASSERT_GE(waiting, 50);
    ShotInBothLanguages("upgrade", [&] {
        OpenPanelOf(CityHall);
        ClickAndSettle("Taxes/upgrade");
    });
    EXPECT_EQ(TextOf("Upgrade/taxes/amount"), "+43%");
    EXPECT_EQ(TextOf("Upgrade/people/amount"), "+400");
    ClickAndSettle("Upgrade/upgrade");
    EXPECT_EQ(TextOf("NotEnoughMoney/amount"), "40");
    ClickAndSettle("NotEnoughMoney/close");

    OpenPanelOf(CityHall);
    ClickAndSettle("Taxes/collect");
    const int coins = Coins();
    EXPECT_GE(coins, 760 + waiting);
    EXPECT_FALSE(Find<Button>("Taxes/collect").IsInteractable());

    ClickAndSettle("Taxes/upgrade");
    ClickAndSettle("Upgrade/upgrade");
    // The hall starts at level 0, and the 800 coins are taken once.
    EXPECT_EQ(Building(CityHall).Level, 1);
    EXPECT_EQ(Coins(), coins - 800);
    EXPECT_FALSE(Get<IUIManager>().IsViewVisible<UpgradePanelView>());

    OpenPanelOf(CityHall);
    // There is no premium money in this city, so skipping the wait must lead to the popup that is
    // closed here.
    ClickOn("skip");
    RunFor(0.3);
    ClickOn("NotEnoughMoney/close");
}

TEST_F(BuildingPanels, TurnAnAreaOfEffectAndLeadToTheUpgrade) {
    // The three service buildings show the three states of the button: the Hospital has to wait
    // for level 8, the Park is at its top level and the School can grow now.
    StartGame(Settled(
        {.Level = 5,
         .Products = {{Planks, 3}, {Bricks, 4}, {IronBar, 3}},
         .Roads = {{1, 1, 7, 7, 7}},
         .Buildings = {{School, 2, 5}, {Hospital, 4, 5}, {Park, 2, 8, 1}, {PowerPlant, 6, 19}, {PowerPlant, 8, 19}}}));
    OpenPanelOf(Hospital);
    EXPECT_EQ(TextOf("Service/upgrade"), "At level 8");
    ShotInBothLanguages("service-top", [&] { OpenPanelOf(Park); });
    EXPECT_EQ(TextOf("Service/upgrade"), "Top level");
    ShotInBothLanguages("service", [&] { OpenPanelOf(School); });
    EXPECT_EQ(TextOf("Service/upgrade"), "Upgrade");
    ClickAndSettle("ServiceArea/up");
    // The new direction is in the model as soon as the arrow is clicked, with nothing to confirm.
    EXPECT_EQ(ViewOf(School).ModelAs<IAoeBuilding>()->AoeLayoutType, AoeLayout::TopRight);
    ClickAndSettle("Service/upgrade");
    // The delivery of products takes the place of the panel with the arrows and turns the map
    // grey.
    EXPECT_FALSE(TryFind("ServiceArea"));
    EXPECT_TRUE(Get<IGameCameraModel>().GrayscaleActive());
    // These two products are the whole price, so the second one raises the level.
    Deliver(0, School);
    Deliver(1, School);
    EXPECT_EQ(Building(School).Level, 1);

    ShotInBothLanguages("power", [&] { OpenPanelOf(PowerPlant); });
    EXPECT_TRUE(Find<Toggle>("PowerArea/up").IsOn());
    ClickBuilding(ViewOf(IronMine));
    RunFor(1.5);
    EXPECT_FALSE(TryFind("PowerArea"));
    OpenPanelOf(PowerPlant);
    ClickAndSettle("PowerPlant/upgrade");
    EXPECT_EQ(TextOf("Upgrade/time"), "00:02:00");
    Shot("upgrade-plant");
    ClickAndSettle("Upgrade/upgrade");
    EXPECT_EQ(Building(PowerPlant).Level, 1);

    // ViewOf finds a building by its type alone, so the second plant is taken from the list of its
    // kind and its panel is shown by signal. It takes three minutes where the first took two.
    const MapObjectPtr second = Get<IGameManager>().GetMapObjectsById(Id_IMapObjectType{PowerPlant}).at(1);
    Get<ShowWindowSignal>().Show<UpgradePanelView>(second->As<IMapBuilding>());
    EXPECT_EQ(TextOf("Upgrade/time"), "00:03:00") << "a later copy takes longer";
}

TEST_F(BuildingPanels, ARepairWaitsForItsLevelAndIsPaidInProducts) {
    StartGame(Settled({.Level = 6, .Premium = 20, .Products = {{Planks, 3}, {Glass, 2}, {Paint, 1}}}));
    OpenPanelOf(Cinema);
    // The player is at level 6, so the panel names the level to wait for and has no repair button.
    EXPECT_EQ(TextOf("Repair/gate"), "Available at level 12");
    EXPECT_FALSE(TryFind("Repair/repair"));

    ShotInBothLanguages("repair", [&] { OpenPanelOf(Casino); });
    // Products are missing, so the way leads through the popup and a payment. One confirmation
    // finishes the repair, and the planks the player had are used up with the rest.
    ClickAndSettle("Repair/repair");
    ClickAndSettle("NotEnoughResources/buy");
    ClickAndSettle("Payment/yes");
    EXPECT_FALSE(Building(Casino).IsLocked);
    EXPECT_TRUE(ViewOf(Casino).Interactable);
    EXPECT_EQ(Get<IPlayerResources>().GetProductCount(Id_Product{Planks}), 0);
}

TEST_F(BuildingPanels, LandIsSoldOnceItsDeedIsThere) {
    StartGame(Settled({.Coins = 100}));
    // The list is held by reference and shrinks when land is sold, while its size is kept as a
    // number to compare with.
    const auto& locked = Get<IGameManager>().GetMap(BusinessSectorsTypes::Town)->SubLockedMap.LockedSectors;
    const size_t before = locked.size();
    const auto isForSale = [](const CityLockedSectorPtr& land) { return land->LockedSector.Unlockable; };
    Get<ShowWindowSignal>().Show<MinePanelView>(ViewOf(IronMine).ModelAs<IMapBuilding>());
    RunFor(1);
    // A panel is open at this moment, so the tap is spent on closing it.
    Get<SignalOnLockedSubSectorTap>().Dispatch(*std::ranges::find_if(locked, isForSale));
    RunFor(0.5);
    EXPECT_FALSE(Get<IUIManager>().IsViewVisible<MinePanelView>());
    EXPECT_FALSE(TryFind("UnlockArea")) << "a click beside a panel only closes it";

    const Vec3 origin = Get<IGameManager>().GetMapView(BusinessSectorsTypes::Town)->GetNode().Position();
    // The camera has to jump there first, because a click reaches only what is on screen.
    Get<IGameCamera>().SwipeTo(Vector2F{origin.x + 2, origin.z + 18}, CameraSwipeMode::Jump, 1, true);
    RunFor(0.5);
    Click(AtCellOf(BusinessSectorsTypes::Town, {4, 20}));  // Where its sign stands.
    ShotInBothLanguages("land");

    // Without the deed, the first click leads to the shop and sells nothing. Paying brings the
    // deed, and only the second click takes the land and the 100 coins.
    ClickAndSettle("UnlockArea/buy");
    EXPECT_EQ(locked.size(), before);
    ClickAndSettle("NotEnoughResources/buy");
    ClickAndSettle("Payment/yes");
    ClickAndSettle("UnlockArea/buy");
    EXPECT_EQ(locked.size(), before - 1);
    EXPECT_EQ(Coins(), 0);
    EXPECT_FALSE(TryFind("UnlockArea"));

    // The search is made again because the piece found before has left the list. The same four
    // clicks now end at the missing coins, since the purse is empty.
    Get<SignalOnLockedSubSectorTap>().Dispatch(*std::ranges::find_if(locked, isForSale));
    RunFor(0.5);
    for (const auto* button : {"UnlockArea/buy", "NotEnoughResources/buy", "Payment/yes", "UnlockArea/buy"})
        ClickAndSettle(button);
    EXPECT_TRUE(TryFind("NotEnoughMoney"));
}

TEST_F(BuildingPanels, TheCitysNameTakesLettersOfAnyScriptAndNoSigns) {
    StartGame();
    ClickAndSettle("Hud/settings");
    ClickAndSettle("Settings/rename");
    Scope listening;
    // Confirming an unchanged name must send nothing, so the listener fails the test if it is
    // called. It is removed before the real renaming, which does send the signal.
    Get<SignalOnNeedToRenameCity>().AddListener(listening, [] { ADD_FAILURE() << "it has that name already"; });
    ClickAndSettle("RenameCity/ok");
    listening.Reset();

    ClickAndSettle("Settings/rename");
    // Eight presses empty the field, and an empty name cannot be confirmed.
    for (int left = 8; left > 0; --left) PressKey(Key::Backspace);
    EXPECT_FALSE(Find<Button>("RenameCity/ok").IsInteractable());
    // The angle brackets and the exclamation mark are dropped, while letters, blanks and the digit
    // stay: "Zoë نور 2".
    Type("<Zoë> نور 2!");
    ShotInBothLanguages("rename");
    Click({100, 400});  // Beside the panel, which keeps what was typed.
    RunFor(0.3);
    ClickAndSettle("RenameCity/ok");

    // A restart shows that the name was stored and not just kept in memory.
    RestartGame();
    EXPECT_EQ(Get<IPlayerProfile>().UserCity->CityName, "Zoë نور 2");
}

TEST_F(BuildingPanels, TheCinemaRewardsAVideoThatWasWatchedToItsEnd) {
    StartGame(Settled({.Level = 11, .AllRepaired = true}));
    // Needs the cinema panel to be open. It starts a video and then tries to hide the panel, which
    // must stay for as long as the video is on.
    const auto watch = [&] {
        WaitUntil("a video", [&] { return Find<Button>("Cinema/play").IsInteractable(); });
        ClickOn("Cinema/play");
        RunFor(0.5);
        Find<CinemaPanelView>().Hide();
        EXPECT_TRUE(Get<IUIManager>().IsViewVisible<CinemaPanelView>()) << "a video is on";
    };
    ShotInBothLanguages("cinema", [&] { OpenPanelOf(Cinema); });
    watch();
    // The failure is announced by hand, so the panel may close while the video is still on screen.
    // That is why it is skipped afterwards.
    Get<IPlacementAdNetwork>().OnFinished.Dispatch(VideoResult::Failed);
    EXPECT_TRUE(Logged().TakeError("finish watching"));
    Find<CinemaPanelView>().Hide();
    RunFor(0.5);
    EXPECT_FALSE(Get<IUIManager>().IsViewVisible<CinemaPanelView>()) << "a video that fails is over";
    ClickOn("Video/skip");

    OpenPanelOf(Cinema);
    watch();
    // A video that was skipped earns nothing, but the panel stays open and offers another one,
    // which the next call waits for.
    ClickOn("Video/skip");
    watch();
    // Six seconds carry the video to its end. The same button then hands out the reward and closes
    // the panel.
    RunFor(6, 0.25);
    WaitForServer();
    ShotInBothLanguages("cinema-reward");
    ClickAndSettle("Cinema/play");
    EXPECT_FALSE(Get<IUIManager>().IsViewVisible<CinemaPanelView>());

    OpenPanelOf(Cinema);
    watch();
    RunFor(6, 0.25);
    // Forgets the earlier requests, so that the first one found afterwards was caused by closing
    // the panel.
    Server().ClearRequests();
    ClickAndSettle("Cinema/close");
    EXPECT_EQ(Server().Requests().front().Method, "POST") << "the reward is claimed";

    // With no videos left for the day's offer of this kind, the panel still opens but its button
    // is dead.
    Get<IPlayerProfile>().AdData.Set(AdTypePanel::Products, {.AvailableAdsCount = 0});
    ShotInBothLanguages("cinema-closed", [&] { OpenPanelOf(Cinema); });
    EXPECT_FALSE(Find<Button>("Cinema/play").IsInteractable());
}

}  // namespace

}  // namespace tarvello
