/*
 * Checks how pointer events become gestures on the map: a tap, a long press, a dragged building, a
 * pinch, or a touch that belongs to the interface. SetUp listens to the signals and writes a word
 * for each into one string, which Heard reads and clears after a gesture. Movement of the map
 * itself is seen by comparing a building's screen position before and after. The tests vary hold
 * times, the number of events in a frame, what lies on top and what a lesson permits.
 */
#include "harness/CityTest.h"
#include "mapview/MapObjectView.h"
#include "mapview/maps/InputLayerChecker.h"
#include "platform/input/Input.h"
#include "platform/templates/TemplateLibrary.h"
#include "ui/framework/WindowSignals.h"

namespace tarvello {
namespace {

/// Notes the input's signals, each run of one as a single word.
class MapInput : public CityTest {
protected:
    void SetUp() override {
        StartGame();
        Get<ShowWindowSignal>().RemoveAllListeners();  // A panel would cover the map.
        Note<SignalOnMapObjectViewTap>("tap");
        Note<SignalOnLongTapMapObjectView>("long");
        Note<SignalDragObject>("drag");
        Note<SignalOnUiTap>("ui");
        Note<SignalOnPinch>("pinch");
        LookAt(ViewOf(Warehouse));
    }

    template <class Heard>
    void Note(std::string word) {
        Get<Heard>().AddListener(_test, [this, word] {
            // A drag that signals on many frames still reads as "drag ", while a tap, a long press
            // and another tap would read as "tap long tap ".
            if (!_heard.ends_with(word + ' ')) _heard += word + ' ';
        });
    }

    std::string Heard() {
        // Two seconds give delayed signals time to arrive and keep the next click from pairing
        // with the last one. The exchange leaves the string empty for the next gesture.
        RunFor(2);
        return std::exchange(_heard, {});
    }

    // Worked out anew on each call, so the result shifts when the map pans.
    Vec2 Building() { return AtBuilding(ViewOf(Warehouse)); }

    Scope _test;
    std::string _heard;
};

TEST_F(MapInput, APressOnABuildingTapsPansOrLifts) {
    Hold(Building(), 0.3);
    EXPECT_EQ(Heard(), "tap ");

    // Repeated words are merged in the string, so telling two taps from one needs a counter of its
    // own.
    int taps = 0;
    Get<SignalOnMapObjectViewTap>().AddListener(_test, [&] { ++taps; });
    // The events go straight into the input with no frame run between them, so all four wait for
    // the same frame.
    for (const PointerAction action : {PointerAction::Down, PointerAction::Up, PointerAction::Down, PointerAction::Up})
        Service<Input>().Push({action, Building()});
    EXPECT_EQ(Heard(), "tap ") << "a touchpad's tap comes whole in one frame";
    EXPECT_EQ(taps, 2) << "and so do two, if the frame is slow";

    const Vec2 start = Building();
    Drag(start, start + Vec2{150, 0}, 2);
    EXPECT_EQ(Heard(), "") << "a slow pan neither taps nor lifts";
    EXPECT_NEAR(Building().x, start.x + 150, 40);

    Press(Building());
    EXPECT_EQ(Heard(), "long ") << "whoever only holds a building does not move it";
    GlideTo(Building() + Vec2{80, 0});
    Release();
    EXPECT_EQ(Heard(), "drag ");
}

TEST_F(MapInput, APressThatBeginsOnTheInterfaceNeverMovesTheMap) {
    // The cover takes raycasts and lies in the middle of the screen, over the building that SetUp
    // looked at. A click on the building's position therefore hits the cover while it is active.
    Root().Instantiate(*Service<TemplateLibrary>().Build(R"(<Canvas sortOrder="99">
        <Image name="cover" sprite="white" size="100" anchor="Center" raycastTarget="true"/></Canvas>)",
                                                         "Cover.xml"));
    const Vec2 start = Building();

    Scroll(At("cover"), 2);
    Drag(At("cover"), At("cover") + Vec2{300, 0});
    EXPECT_EQ(Heard(), "ui ");
    EXPECT_EQ(Building(), start);

    Node& cover = Find("cover");
    Click(start);
    // The map is bare now, yet the second click comes too soon after the first to count as a tap.
    // Once Heard has let two seconds pass, the same click taps.
    cover.SetActive(false);
    Click(start);
    EXPECT_EQ(Heard(), "ui ") << "the second half of a double click that closed something";
    Click(start);
    EXPECT_EQ(Heard(), "tap ");

    Resize({2560, 1440});
    cover.SetActive(true);
    Click(Building());
    cover.SetActive(false);
    // The second click lies 12 pixels from the first and must still pair with it at this
    // resolution.
    Click(Building() + Vec2{12, 0});
    EXPECT_EQ(Heard(), "ui ") << "a finger is no steadier on a finer screen";
}

TEST_F(MapInput, ABuildingLiesWhereThePointerLetGoHoweverSlowTheFrames) {
    const MapObjectView& duplex = ViewOf(Duplex);
    const auto pushWithinOneFrame = [this](std::initializer_list<std::pair<PointerAction, Vec2>> events) {
        for (const auto& [action, point] : events) Service<Input>().Push({action, point});
        RunFor(0.5);
    };
    LiftBuilding(duplex);
    const Vec2 first = AtCellOf(BusinessSectorsTypes::Town, {9, 3});
    // LiftBuilding has left the button down, so a move and a release complete the drag. Both fall
    // into one frame, and the building has to end at the release point, not where the previous
    // frame saw the pointer.
    pushWithinOneFrame({{PointerAction::Move, first}, {PointerAction::Up, first}});
    EXPECT_EQ(duplex.GridPosition(), Vec2i(9, 3));

    const Vec2 second = AtCellOf(BusinessSectorsTypes::Town, {3, 3});
    pushWithinOneFrame(
        {{PointerAction::Down, AtBuilding(duplex)}, {PointerAction::Move, second}, {PointerAction::Up, second}});
    EXPECT_EQ(duplex.GridPosition(), Vec2i(3, 3)) << "a whole drag within one frame";
}

TEST_F(MapInput, ATouchThatEndsALessonDoesNothingOnTheMap) {
    Note<SignalOnLockedSubSectorTap>("land");
    InputState& state = Get<InputLayerChecker>().CurrentInputState;
    // The start of a touch restores the default state, so each touch below begins barred and is
    // freed while it is still going on. What it does after that must not reach the map.
    Get<SignalOnBeginTouch>().AddListener(_test, [&] { state = InputState::CreateDefault(); });
    const Vec2 start = Building();
    const auto endLesson = [&](const std::function<void()>& touch) {
        // The previous touch has lifted the bar, so it is set again before each gesture.
        state = {InputActionType::None};
        touch();
    };
    endLesson([&] { Click(AtCellOf(BusinessSectorsTypes::Town, {2, 18})); });
    endLesson([&] { Hold(start, 0.3); });
    endLesson([&] { Hold(start, 1); });
    endLesson([&] { Drag(start, start + Vec2{300, 0}); });
    endLesson([&] {
        Click(start);
        Click(start);
    });
    EXPECT_EQ(Heard(), "ui ");
    EXPECT_EQ(Building(), start);

    Click(AtCellOf(BusinessSectorsTypes::Town, {2, 18}));
    EXPECT_EQ(Heard(), "land ") << "the next one does";
}

TEST_F(MapInput, ALessonCanBarEverything) {
    // Nothing lifts the bar here, so it holds through all four gestures. The scroll after the
    // default state returns shows that the bar alone had silenced them.
    Get<InputLayerChecker>().CurrentInputState = {InputActionType::None};
    const Vec2 start = Building();

    Hold(start, 0.1);
    Hold(start, 1);
    Drag(start, start + Vec2{300, 0});
    Scroll(start, 2);
    EXPECT_EQ(Heard(), "ui ");
    EXPECT_EQ(Building(), start);

    Get<InputLayerChecker>().CurrentInputState = InputState::CreateDefault();
    Scroll(start, 2);
    EXPECT_EQ(Heard(), "pinch ");
}

}  // namespace
}  // namespace tarvello
