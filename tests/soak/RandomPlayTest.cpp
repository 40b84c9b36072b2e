/*
 * Plays the game with random touches, keys, pauses and restarts, and checks after each round that
 * the game and the server still agree. Each act rolls the dice for what to do, and most touches
 * pick a target from what the pointer could really hit. At the end of a round the player has to
 * find his way back to the map by clicking, and the requests since the last round must have been
 * accepted. The seed belongs to the test's parameter, so a failing outing can be started again
 * with the same dice.
 */
#include <gmock/gmock.h>

#include "client/console/DebugConsoleCommands.h"
#include "core/game/IHardTutorial.h"
#include "core/game/IHintTutorial.h"
#include "harness/PointerFollower.h"
#include "mapview/MapObjectView.h"
#include "mapview/maps/CityMapView.h"
#include "mapview/maps/GlobalCityMapView.h"
#include "model/city/IGameManager.h"
#include "model/construction/IConstructionController.h"
#include "model/objects/IMapObject.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerProfile.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/pointer/PointerSystem.h"
#include "platform/engine/Application.h"
#include "platform/reactive/Random.h"
#include "soak/SoakTest.h"
#include "ui/framework/IUIManager.h"
#include "ui/framework/PlayersHands.h"
#include "ui/popups/IPopupManager.h"

namespace tarvello {

// Declared out here because inside the unnamed namespace it would be another type, and the
// question whether that view is visible would be about the wrong one.
class LevelUpPanelView;

namespace {

/// New to the game; past the tutorial, with the hints ahead; or with everything at hand.
NAMED_ENUM(Visitor, New, Learning, Rich);

struct Outing {
    Visitor Who;
    int Seed;
};

/// A player who does anything at all. Most of his touches seek out something that answers.
class RandomPlay : public SoakTest, public testing::WithParamInterface<Outing> {
protected:
    void ActAtRandom();

    /// Closes whatever is open, by the means that a player has.
    void FindTheWayOut();

private:
    struct Target {
        Vec2 At;
        std::string Name;
    };

    bool IsInLesson() {
        return !Get<IHardTutorial>().IsTutorialCompleted() || Get<IHintTutorial>().IsHintTutorialActive();
    }

    Vec2 ScreenSize() { return Service<Screen>().Size(); }
    // Keeps one percent away from the edges.
    Vec2 Anywhere() { return ScreenSize() * Vec2{_dice.Range(0.01f, 0.99f), _dice.Range(0.01f, 0.99f)}; }
    bool IsOnScreen(Vec2 point) { return Rect::Between({1, 1}, ScreenSize() - 1.0f).Contains(point); }
    bool IsOnTheMap();

    /// Those of that kind that nothing covers.
    template <class Handler>
    std::vector<Target> Reachable();

    template <class Handler>
    Vec2 AtSome() {
        const std::vector<Target> targets = Reachable<Handler>();
        // The upper bound of a whole-number range is left out, so the size serves as the bound for
        // an index. The same holds for the chances: Range(0, 4) > 0 is true three times in four.
        return targets.empty() ? Anywhere() : targets[_dice.Range(0, std::ssize(targets))].At;
    }

    Vec2 AtSomeBuilding();
    void DragSomething();

    /// Both leave it in hand.
    void LiftSomeBuilding();
    void TakeSomethingFromTheShop();
    void GainALevel();
    void Interrupt();
    void ClickSome(std::string_view name);
    void SkipSomething();
    void ClickWithoutAnswers();
    void Disturb();

    RandomSource _dice{static_cast<uint64_t>(GetParam().Seed)};
    PointerFollower _follower{*this};
};

// Goes by the centre of each rectangle. A target counts only if the first thing hit there is the
// node itself or lies within it, so a button under a popup drops out, while one covered by its own
// label stays.
template <class Handler>
std::vector<RandomPlay::Target> RandomPlay::Reachable() {
    std::vector<Target> targets;
    for (Component* component : Root().GetAllInChildren<Component>()) {
        if (!dynamic_cast<Handler*>(component) || !component->IsEnabled()) continue;
        const Node& node = component->GetNode();
        const auto* rect = node.Get<RectTransform>();
        if (!rect || !Canvas::RootOf(node)) continue;

        const Vec2 point = LocalToScreen(*rect, rect->LocalRect().Center());
        if (!IsOnScreen(point)) continue;
        const std::vector<Node*> hits = GetScene().System<PointerSystem>().HitsAt(point);
        if (!hits.empty() && hits.front()->IsWithin(node)) targets.push_back({point, node.Name()});
    }
    return targets;
}

// During a lesson, or before the city stands, any point will do. Otherwise the buildings of the
// global map and of the sectors go into one draw, without the roads.
Vec2 RandomPlay::AtSomeBuilding() {
    if (!IsCityReady() || IsInLesson()) return Anywhere();
    std::vector<Ref<MapObjectView>> views = Get<IGameManager>().GetGlobalCityMapView()->Objects();
    for (const auto& [sector, map] : Get<IGameManager>().CityMapViews()) {
        std::ranges::copy(map->Objects(), std::back_inserter(views));
    }
    std::erase_if(views,
                  [](const auto& view) { return view->MapObjectModel()->MapObjectType() == MapObjectintTypes::Road; });

    const Ref<MapObjectView> view = views[_dice.Range(0, std::ssize(views))];
    LookAt(*view);
    const Vec2 point = view ? AtBuilding(*view) : Anywhere();
    return IsOnScreen(point) ? point : Anywhere();
}

void RandomPlay::DragSomething() {
    Press(_dice.Range(0, 4) > 0 ? AtSome<IDragHandler>() : Anywhere());
    GlideTo(_dice.Range(0, 2) > 0 ? AtSome<IPointerEnterHandler>() : Anywhere(), 0.1);
    if (_dice.Range(0, 2) > 0) GlideTo(ScreenSize() / 2.0f, 0.1);
    // One drag in twenty is disturbed while the finger is still down, to catch a window that
    // changes or a key that arrives in the middle of it.
    if (_dice.Range(0, 20) == 0) Interrupt();
    Release();
}

void RandomPlay::LiftSomeBuilding() {
    Hold(AtSomeBuilding(), 0.8);
}

// Without a reachable city button it still drags whatever can be dragged, so the act never depends
// on the shop having opened.
void RandomPlay::TakeSomethingFromTheShop() {
    const std::vector<Target> targets = Reachable<IPointerClickHandler>();
    const auto shop = std::ranges::find(targets, "city", &Target::Name);
    if (shop != targets.end()) Click(shop->At);
    RunFor(2, 0.1);
    Drag(AtSome<IDragHandler>(), ScreenSize() / 2.0f);
}

// By itself, as when a construction ends; the tutorial gives only its own levels. The server must count the same
// experience in the same order.
void RandomPlay::GainALevel() {
    constexpr int Enough = 24;
    if (IsCityReady()) WaitForServer();  // Meanwhile a reload may begin.
    // Asked again after the wait, because the city may have gone in the meantime.
    if (!IsCityReady() || !Get<IHardTutorial>().IsTutorialCompleted()) return;
    if (Get<IPlayerProfile>().CurrentLevelData().CurrentLevel >= Enough) return;
    Get<DebugConsoleCommands>().AddLevel(1);
    WaitForServer();
}

void RandomPlay::Interrupt() {
    constexpr std::array Sizes{Vec2i{1280, 720}, Vec2i{1024, 768}, Vec2i{1920, 810}, Vec2i{640, 360}};
    constexpr std::array Keys{Key::Escape, Key::Escape, Key::Enter, Key::Tab, Key::Backspace, Key::Space};
    // Of twelve rolls, four have a case of their own, two scroll and the other six press a key.
    // Escape stands twice among the keys and so comes up one time in three.
    switch (_dice.Range(0, 12)) {
        case 0: return Resize(Sizes[_dice.Range(0, std::ssize(Sizes))]);
        case 1: return Pause(_dice.Range(0, 8) > 0 ? _dice.Range(1, 50) : _dice.Range(100, 100'000));
        case 2: SetFocused(false); return SetFocused(true);
        case 3: return Type("Tar\u0645\u062f\u064a\u0646\u0629 <b>&%");
        case 4:
        case 5: return Scroll(Anywhere(), _dice.Range(-3.0f, 3.0f));
        default: return PressKey(Keys[_dice.Range(0, std::ssize(Keys))]);
    }
}

// Compares only the beginning of the name, so one word reaches a whole family of buttons. Finding
// none is no failure.
void RandomPlay::ClickSome(std::string_view name) {
    std::vector<Target> targets = Reachable<IPointerClickHandler>();
    std::erase_if(targets, [&](const Target& target) { return !target.Name.starts_with(name); });
    if (!targets.empty()) Click(targets[_dice.Range(0, std::ssize(targets))].At);
    RunFor(0.4, 0.1);
}

// The second click answers the question that the first may raise.
void RandomPlay::SkipSomething() {
    ClickSome("skip");
    ClickSome("yes");
}

void RandomPlay::ClickWithoutAnswers() {
    WhileUnanswered([this] {
        // One to three clicks, made while the server's answers are held back, so that the game has
        // to cope with touches in between.
        for (int clicks = _dice.Range(1, 4); clicks > 0; --clicks) {
            Click(AtSome<IPointerClickHandler>());
            RunFor(0.5, 0.1);
        }
    });
}

/// What happens to a game without its doing.
void RandomPlay::Disturb() {
    switch (_dice.Range(0, 4)) {
        case 0: return Pause(_dice.Range(1, 50));
        case 1: Clock().Advance(_dice.Range(1, 5000)); return RunFrames();  // The machine sleeps.
        case 2: Restart(); return Launch();
        default: return ClickWithoutAnswers();
    }
}

void RandomPlay::ActAtRandom() {
    if (_dice.Range(0, 25) == 0) Disturb();
    if (_dice.Range(0, 12) == 0) SkipSomething();

    const int roll = _dice.Range(0, 100);
    // If the roll is below 40 but there is nothing to follow, the act falls through to the next
    // branch: a 12 then clicks on something just as a 42 does.
    if (roll < 40 && IsCityReady() && _follower.Look()) {
        _follower.MakeOneMove([this] { return !_follower.Look(); });
    } else if (roll < 45) {
        Click(AtSome<IPointerClickHandler>());
    } else if (roll < 57) {
        Click(AtSomeBuilding());
        RunFor(0.6, 0.1);
    } else if (roll < 60) {
        LiftSomeBuilding();
    } else if (roll < 62) {
        TakeSomethingFromTheShop();
    } else if (roll < 64) {
        GainALevel();
    } else if (roll < 67) {
        Click(Anywhere());
    } else if (roll < 78) {
        DragSomething();
    } else if (roll < 85) {
        Interrupt();
    } else {
        RunFor(_dice.Range(0.2f, 3.0f), 0.2);
    }

    // A random touch or key may have asked the game to quit. It is started again here, or the
    // remaining acts would have no game to play.
    if (!Service<Application>().IsQuitRequested()) return;
    Restart();
    Launch();
}

bool RandomPlay::IsOnTheMap() {
    if (!IsCityReady()) return false;
    if (Get<IUIManager>().IsViewVisible<LevelUpPanelView>()) return false;
    // In a lesson the map may be covered or locked, so it is enough that the pointer shows a next
    // step.
    if (IsInLesson()) return _follower.Look().has_value();
    return Get<IPopupManager>().HasNoActivePopup() && Get<PlayersHands>().AreFree() &&
           !Get<IConstructionController>().IsBuildModeEnabled() &&
           std::ranges::any_of(Reachable<IPointerClickHandler>(),
                               [](auto& target) { return target.Name == "settings"; });
}

void RandomPlay::FindTheWayOut() {
    const auto leadsOut = [](const Target& target) {
        return target.Name == "close" || target.Name == "cancel" || target.Name == "fold";
    };
    // Two attempts out of three take a way out if one is in reach. The third clicks on anything,
    // in case the same button keeps leading nowhere or the dialog wants another answer first.
    for (int attempt = 0; attempt < 80 && !IsOnTheMap(); ++attempt) {
        const std::vector<Target> targets = Reachable<IPointerClickHandler>();
        const auto exit = std::ranges::find_if(targets, leadsOut);
        if (attempt % 3 == 2 || !IsCityReady()) {
            Click(AtSome<IPointerClickHandler>());
        } else {
            Click(exit != targets.end() ? exit->At : Anywhere());
        }
        RunFor(1, 0.1);
    }
    // No more time is given: this only turns a player who is still stuck after 80 attempts into a
    // failure.
    WaitUntil(
        "there is a way back to the map", [this] { return IsOnTheMap(); }, 0);
}

TEST_P(RandomPlay, NeverBreaksTheGameOrPartsItFromTheServer) {
    constexpr int ActsPerRound = 125;
    // Has to be set before the launch, since the player is created from it. A new visitor keeps
    // the default.
    if (GetParam().Who == Visitor::Learning) ServerSetup.NewPlayers = Learner();
    if (GetParam().Who == Visitor::Rich) ServerSetup.NewPlayers = RichPlayer();
    Launch();

    // The short form makes 2 rounds of 125 acts, 250 in all, the long one up to 15,000. A failure
    // ends the loop, so later rounds don't bury it under its consequences.
    for (int round = 0; round < (IsLong() ? 120 : 2) && !HasFailure(); ++round) {
        SCOPED_TRACE(fmt::format("Round {}", round));
        for (int act = 0; act < ActsPerRound; ++act) ActAtRandom();
        // Falls in rounds 1, 5, 9 and so on, so even the short form has one sudden end. It comes
        // before the comparison, which then also covers what survived it.
        if (round % 4 == 1) {
            KillGame();
            Launch();
        }
        FindTheWayOut();
        ExpectAgreementAtRest();
        for (const server::LoggedRequest& request : Server().Requests()) {
            EXPECT_EQ(request.Reason, "") << request.Method << ' ' << request.Path;
        }
        // The next round then answers only for its own requests.
        Server().ClearRequests();
    }
    // Such an error may or may not have been logged, so the result doesn't matter.
    std::ignore = Logged().TakeError(" skipped.");
}

std::vector<Outing> Outings() {
    std::vector<Outing> outings;
    for (int seed = 1; seed <= 8; ++seed) {
        // Seeds 1 and 2 are new, 3 and 4 are learning, 5 to 8 are rich. With the seed in its name,
        // the fifth outing is called Rich5.
        outings.push_back({seed <= 2 ? Visitor::New : seed <= 4 ? Visitor::Learning : Visitor::Rich, seed});
    }
    return outings;
}

INSTANTIATE_TEST_SUITE_P(Soak, RandomPlay, testing::ValuesIn(Outings()), [](const auto& test) {
    return fmt::format("{}{}", EnumName(test.param.Who), test.param.Seed);
});

}  // namespace
}  // namespace tarvello
