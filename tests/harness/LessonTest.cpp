/*
 * Plays the tutorial and the hints through Player, and adds what may disturb a lesson: restarts in
 * the middle of stages and random touches. The stage and done callbacks are asked again and again,
 * also after a restart, so they must read the running game and not keep references into an earlier
 * one. TakePictures and PlayAmongStrayTouches both set Player.BeforeMove, so the later call
 * replaces the hook of the earlier.
 */
#include "harness/LessonTest.h"

#include <random>
#include <set>

#include "client/camera/IGameCamera.h"
#include "core/game/IHardTutorial.h"
#include "core/game/IHintTutorial.h"
#include "mapview/maps/InputLayerChecker.h"
#include "panels/shop/BuildingsShopPanelMediator.h"
#include "panels/shop/ConstructConfirmSignals.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/controls/Button.h"
#include "ui/framework/IUIManager.h"

namespace tarvello {

void LessonTest::MakeMoves(int count) {
    while (count-- > 0) Player.MakeOneMove([] { return false; });
}

void LessonTest::TakePictures(std::string prefix, Stage stage) {
    // The set lives inside the mutable lambda and remembers the names for as long as the hook
    // stays. A speech in stage 3 with the prefix "city" gives "city-03-Dialog", once. The hook
    // runs after a gesture has come to rest, so Look has one to return.
    Player.BeforeMove = [this, prefix, stage, taken = std::set<std::string>{}]() mutable {
        const std::string gesture = TryFind("Dialog/speech") ? "Dialog" : EnumName(Player.Look()->Mode);
        const std::string name = fmt::format("{}-{:02}-{}", prefix, stage(), gesture);
        if (taken.insert(name).second) Shot(name);
    };
}

// A stage begins anew at each start, so each time it is allowed more moves.
void LessonTest::PlayWithRestarts(const Stage& stage, const Condition& done) {
    int allowed = 0;
    for (int last = -1; !done();) {
        // A stage gets 2 moves at first, then 4, 8 and 16 if it is still the same after each
        // restart; the next doubling, to 32, fails the test. No stage may be numbered -1, the
        // first value of last, because 0 doubled allows no moves.
        allowed = stage() == last ? allowed * 2 : 2;
        last = stage();
        ASSERT_LE(allowed, 16) << "in stage " << last;
        for (int move = 0; move < allowed; ++move) {
            if (!Player.MakeOneMove([&] { return stage() != last; })) break;
        }
        // Outstanding answers are applied before the stages are compared. If the stage has moved
        // on, there is no restart, and the next pass begins with 2 moves again.
        WaitForServer();
        if (stage() == last) RestartGame();
    }
}

void LessonTest::PlayAmongStrayTouches(int seed, const Condition& done) {
    // The standard fixes this generator's sequence, so a seed gives the same draws on every
    // platform.
    std::minstd_rand chance(seed);
    const auto somewhere = [&] {
        // The order in which arguments are evaluated is not fixed, so x is drawn in a statement of
        // its own to keep a seed repeatable. x runs from 20 to 1259 and y from 20 to 699, at least
        // 20 pixels inside a screen of 1280 by 720.
        const auto x = 20 + chance() % 1240;
        return Vec2(x, 20 + chance() % 680);
    };
    // Many touches seek out a button, or repeat the last one.
    const auto someButton = [&] {
        // The random point keeps the list from being empty, which the modulo below relies on when
        // no button is on the screen.
        std::vector<Vec2> places{somewhere()};
        for (const Button* button : Root().GetAllInChildren<Button>()) {
            const Vec2 place = LocalToScreen(button->GetRect(), button->GetRect().LocalRect().Center());
            if (Rect{0, 0, 1280, 720}.Contains(place)) places.push_back(place);
        }
        return places[chance() % places.size()];
    };

    Vec2 lastTouch = somewhere();
    Player.BeforeMove = [&] { lastTouch = Player.Look()->From; };

    for (int move = 0; !done(); ++move) {
        ASSERT_LT(move, 250);
        // Draws 0 to 4 each have a touch of their own, and 5 to 7 share the buttons, which so get
        // three in eight.
        const auto stray = chance() % 8;
        if (stray == 0) Click(somewhere());
        if (stray == 1) Hold(somewhere(), 0.8);
        if (stray == 2) {
            const Vec2 from = somewhere();
            Drag(from, somewhere());
        }
        if (stray == 3) Click(lastTouch);
        if (stray == 4) Drag(lastTouch, somewhere());
        if (stray >= 5) Click(someButton());
        if (!IsBeingLed()) CloseWhatIsOpen();
        // Allows 90 seconds instead of the usual 20, as a stray touch may have put off what the
        // lesson shows next.
        Player.MakeOneMove(done, 90);
    }
    Player.BeforeMove = {};
}

bool LessonTest::IsBeingLed() {
    return !Get<IHardTutorial>().IsTutorialCompleted() || Get<IHintTutorial>().IsHintTutorialActive();
}

void LessonTest::CloseWhatIsOpen() {
    for (const char* exit : {"close", "cancel"}) {
        if (const Node* button = TryFind(exit)) Click(button->Require<RectTransform>().WorldCenter());
    }
    // Takes away the panels that have neither button, or that the touches above left open.
    Get<IUIManager>().HideAll();
}

void LessonTest::ExpectTheCityIsThePlayers() {
    RunFor(1);
    EXPECT_TRUE(Get<IHardTutorial>().IsTutorialCompleted());
    EXPECT_FALSE(Player.Look());
    EXPECT_FALSE(Get<IGameCameraModel>().IsNeedToLockSwipe());
    EXPECT_EQ(Find<InputLayerChecker>().CurrentInputState.CurrentState, InputState::CreateDefault().CurrentState);
    EXPECT_FALSE(BuildingsShopPanelMediator::CategoryData);
    EXPECT_TRUE(Get<ConstructConfirmPanelModel>().isCancelButtonEnabled.Value());
    for (const char* button : {"Hud/city", "Hud/industry", "Hud/settings", "roads/open", "Balance/warehouse"}) {
        EXPECT_TRUE(Find<Button>(button).CanBeUsed()) << button;
    }
}

}  // namespace tarvello
