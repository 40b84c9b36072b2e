/*
 * Checks what the player sees of gains and gem offers, and the exit popup, in the running game.
 * The gains tests record each icon that is asked to fly as a pair of its target and its amount
 * text, then compare that list with the expected flights. Views are opened through the UI manager
 * or built from templates onto the overlay, and some are also captured in both languages.
 */
#include <gmock/gmock.h>

#include "harness/PlayTest.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "model/quests/IAchievementsData.h"
#include "platform/canvas/RectTransform.h"
#include "platform/templates/TemplateLibrary.h"
#include "ui/exit/ExitViews.h"
#include "ui/framework/IUIManager.h"
#include "ui/gems/KivoGemsPopupView.h"
#include "ui/gems/MilestoneItemPlane.h"
#include "ui/rewards/AddRewardItemSignal.h"
#include "ui/rewards/GainSignals.h"

namespace tarvello {

namespace {

using testing::ElementsAre;
using testing::Pair;

// Holds the recorded flights and the scope of the listener that records them.
class Gains : public PlayTest {
protected:
    // Must run before the action under test, as it starts the game with 10 gems and only then
    // begins to listen.
    void StartWatchingFlights() {
        StartGame(Settled({.Gems = 10}));
        Get<AddRewardItemSignal>().AddListener(
            _watching, [this](const AddItemSettings& icon) { _flights.emplace_back(icon.Target, icon.AmountText); });
    }

    Node& Overlay() { return Get<IUIManager>().OverlayCanvasTransform().GetNode(); }

    std::vector<std::pair<FlyDestinationType, std::string>> _flights;
    // Declared after the list so that it is destroyed first, while the list its listener writes to
    // still exists.
    Scope _watching;
};

TEST_F(Gains, AClaimedAchievementFliesFromItsButtonOnly) {
    StartWatchingFlights();
    Achievement achievement = Get<IAchievementsData>().Achievements.front();
    const AwardPtr award = achievement.AwardActions.front();
    // The same award twice in a local copy: one flight is expected, with the count of a single
    // award and not the sum.
    achievement.AwardActions = {award, award};

    Get<SignalOnRewardClaimed>().Dispatch(achievement, nullptr);
    // Without a node to fly from, the claim starts no flight.
    EXPECT_TRUE(_flights.empty());
    Get<SignalOnRewardClaimed>().Dispatch(achievement, &Overlay());
    EXPECT_THAT(_flights, ElementsAre(Pair(testing::_, std::to_string(award->AwardCount))));
}

TEST_F(Gains, TheGemsPopupCreditsOnlyWhatTheWalletStillLacks) {
    EndsInAgreement = false;
    StartWatchingFlights();
    auto& popup = Get<IUIManager>().GetView<KivoGemsPopupView>();
    popup.Initialize(5);
    popup.Show();
    // The popup promises 10 + 5 = 15 gems. These 2 arrive by another way while it is open, which
    // makes the wallet 12, so the popup may add only 3.
    Get<IPlayerResources>().AddKivoGems(2);
    RunFor(0.6);
    EXPECT_EQ(TextOf("GemsPopup/count"), "15");
    ShotInBothLanguages("gems");

    // The count on screen reaches 15 first; the wallet and the flight are checked after this
    // further wait.
    RunFor(1.5);
    EXPECT_EQ(Get<IPlayerResources>().KivoGems(), 15);
    EXPECT_THAT(_flights, ElementsAre(Pair(FlyDestinationType::KivoGems, "3")));
}

TEST_F(Gains, AMilestoneIsReachedWithExactlyItsGems) {
    StartGame(Settled({.Gems = 10}));
    auto& milestone = Service<TemplateLibrary>().Instantiate<MilestoneItemPlane>("gems/Milestone", Overlay());
    // The player has 10 gems, so 11 is still ahead and 10 is reached. The same view is filled
    // twice, which also shows that the second card replaces the state of the first; the text below
    // belongs to the last one.
    for (const int gems : {11, 10}) {
        milestone.InitWithCard({gems, 2.5f}, Get<IPlayerProfile>());
        EXPECT_EQ(TryFind("Milestone/reached") != nullptr, gems == 10);
        EXPECT_EQ(TryFind("Milestone/ahead") != nullptr, gems == 11);
    }
    EXPECT_EQ(TextOf("Milestone"), "10 2.5$");
    ShotInBothLanguages("milestone");
}

using ExitPopup = PlayTest;

TEST_F(ExitPopup, AsksInTheWordsOfItsTemplate) {
    StartGame();
    auto& popups = Get<IPopupManager>();
    popups.Show(ExitGamePopupSettings(), {}, {});
    RunFor(0.5);
    ShotInBothLanguages("exit");
    ClickOn("GameExit/cancel");
    EXPECT_TRUE(popups.HasNoActivePopup());
}

}  // namespace

}  // namespace tarvello
