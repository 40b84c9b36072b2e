/*
 * Checks which nodes get which pointer events, and in what order. Watch hooks listeners onto a
 * node that write "name.event" into one shared list; a test then moves, presses and releases, and
 * compares the list as a single string. Heard empties the list as it reads it, so a comparison
 * covers only what has come since the one before.
 */
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/CanvasTest.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/pointer/EventTrigger.h"
#include "platform/canvas/pointer/PointerSystem.h"
#include "platform/input/Input.h"
#include "support/ErrorText.h"

namespace tarvello {
namespace {

class Pointers : public CanvasTest {
protected:
    /// Notes the events that reach the node, of those kinds that `kinds` names.
    void Watch(const std::string& name, std::string_view kinds = "enter exit down up click begin drag end drop") {
        auto& trigger = Find(name).Add<EventTrigger>();
        const std::pair<std::string_view, EventTrigger::PointerSignal*> signals[] = {
            {"enter", &trigger.OnPointerEnter}, {"exit", &trigger.OnPointerExit},   {"down", &trigger.OnPointerDown},
            {"up", &trigger.OnPointerUp},       {"click", &trigger.OnPointerClick}, {"begin", &trigger.OnBeginDrag},
            {"drag", &trigger.OnDrag},          {"end", &trigger.OnEndDrag},        {"drop", &trigger.OnDrop}};
        for (const auto& [kind, signal] : signals) {
            // A plain substring search is enough, because none of the nine names is part of
            // another.
            if (kinds.find(kind) == kinds.npos) continue;
            const std::string event = fmt::format("{}.{}", name, kind);
            signal->AddListener(trigger, [this, event] { _events.push_back(event); });
        }
    }

    std::string Heard() { return fmt::format("{}", fmt::join(std::exchange(_events, {}), " ")); }

    std::string HitsAt(Vec2 point) {
        // The names go through the same list, so events not yet read would appear in front of
        // them.
        for (const Node* hit : GetScene().System<PointerSystem>().HitsAt(point)) _events.push_back(hit->Name());
        return Heard();
    }

private:
    std::vector<std::string> _events;
};

TEST_F(Pointers, AClickAndADragComeInTheirOrder) {
    Show(R"(<Image id="a" size="100"/><Image id="b" size="100" offset="200 0"/>)");
    Watch("a");
    Watch("b");

    Press(Middle);
    // 9 pixels still count as a click and 10 as a drag; in the window three times as large the
    // limit moves to 30.
    MoveTo(Middle + Vec2{9, 0});
    Release();
    EXPECT_EQ(Heard(), "a.enter a.down a.up a.click");

    Press(Middle);
    MoveTo(Middle + Vec2{10, 0});
    MoveTo(At("b"));
    Release();
    EXPECT_EQ(Heard(), "a.down a.begin a.drag a.exit b.enter a.drag a.up b.drop a.end");

    // A finger is gone once it lifts, so an exit follows its click. The mouse is a pointer of its
    // own and is still over b, whose exit comes only with the next press.
    Finger(0, PointerAction::Down, Middle);
    Finger(0, PointerAction::Up, Middle);
    EXPECT_EQ(Heard(), "a.enter a.down a.up a.click a.exit");

    Resize({3840, 2160});
    Press(At("a"));
    MoveTo(At("a") + Vec2{29, 0});
    EXPECT_EQ(Heard(), "b.exit a.enter a.down") << "a steady hand crosses more pixels when they are finer";
    MoveTo(At("a") + Vec2{30, 0});
    Release();
    EXPECT_EQ(Heard(), "a.begin a.drag a.up a.drop a.end");

    const Vec2 end = At("a") + Vec2{29, 0};
    for (const auto& [action, position] :
         {std::pair{PointerAction::Down, At("a")}, {PointerAction::Move, end}, {PointerAction::Up, end}})
        Service<Input>().Push({action, position});
    RunFrames(2);
    EXPECT_EQ(Heard(), "a.down a.up a.click") << "its tremble takes no frame of its own";
}

TEST_F(Pointers, ADragForTheListLetsGoOfTheButtonInIt) {
    Show(R"(<Image id="list" size="300"><Image id="item" size="100"><Image size="20"/></Image></Image>)");
    Watch("list", "begin end");
    Watch("item", "down up click");
    Drag(Middle, Middle + Vec2{30, 0});
    // The item takes the press and the list around it takes the drag, so the item hears an up but
    // no click.
    EXPECT_EQ(Heard(), "item.down list.begin item.up list.end");
}

TEST_F(Pointers, WhatIsDestroyedOrLeftDuringAPressIsNotClicked) {
    Show(R"(<Image id="below" size="300"/><Image id="a" size="100"/>)");
    Watch("below", "click");
    Watch("a", "click up");
    // The release lands 100 to the side, outside a but over below: a gets its up, and neither is
    // clicked.
    Drag(Middle, Middle + Vec2{100, 0});
    EXPECT_EQ(Heard(), "a.up");

    Press(Middle);
    Find("a").Destroy();
    RunFrames();
    // With the pressed node gone, what now lies under the pointer must not get the click instead.
    Release();
    EXPECT_EQ(Heard(), "");
}

TEST_F(Pointers, HitsComeFrontToBackAndRespectWhatBarsThem) {
    Node& canvas = Show(R"(
        <Image id="lifted" size="100"><This.Canvas sortOrder="5"/></Image>
        <Image id="parent" size="100" color="clear"><CanvasGroup/><Image id="child" size="100" rotation="45"/></Image>
        <Image size="100" raycastTarget="false"/>
        <Box size="10" offset="30 0"><RectMask/><Image size="100"/></Box>)");
    Show(R"(<Image id="later" size="10"/>)");
    EXPECT_EQ(HitsAt(Middle), "lifted later child parent");
    // 45 + 45 exceeds half the diagonal of the turned child, about 71, so the point misses it but
    // still hits its unturned parent.
    EXPECT_EQ(HitsAt(Middle + Vec2{45, 45}), "lifted parent");
    EXPECT_THAT(ErrorText([this] { At("child"); }), testing::ContainsRegex("child' is covered by '.*lifted'"));

    Find<CanvasGroup>().BlocksRaycasts = false;
    EXPECT_EQ(HitsAt(Middle), "lifted later");
    // This takes the nested canvas of lifted out as well.
    canvas.Require<Canvas>().SetRaycasterEnabled(false);
    EXPECT_EQ(HitsAt(Middle), "later");
}

TEST_F(Pointers, AWorldCanvasIsHitThroughTheCameraAndCollidersLieBehindIt) {
    Build(R"(<Node>
               <Node rotation="30 45 0" position="-6.124 5 -6.124"><Camera/></Node>
               <Node id="ground"><BoxCollider size="20 0.1 20"/></Node>
               <Canvas mode="World" rotation="30 45 0" scale="0.01" position="2 1 0">
                 <Image id="bubble" size="50"/>
               </Canvas>
             </Node>)");
    Watch("ground", "down up exit");
    Watch("bubble", "click");
    EXPECT_LT(glm::distance(At("bubble"), AtWorld({2, 1, 0})), 0.01f);

    // The bubble is half a unit wide in the world, and its edge falls between 16 and 20 pixels
    // from its centre, so this click goes past it to the ground.
    Click(At("bubble") + Vec2{20, 0});
    EXPECT_FALSE(GetScene().System<PointerSystem>().IsPointerOverUI());
    Click(At("bubble") + Vec2{16, 0});
    EXPECT_TRUE(GetScene().System<PointerSystem>().IsPointerOverUI());
    EXPECT_FALSE(GetScene().System<PointerSystem>().IsPointerOverOverlay());
    EXPECT_EQ(Heard(), "ground.down ground.up ground.exit bubble.click");
}

TEST_F(Pointers, ADisabledButtonPassesTheClickOnButABarredOneSwallowsIt) {
    Show(R"(<Image id="card" size="300"><CanvasGroup/><Button id="button"/></Image>)");
    Watch("card", "click");
    Button& button = Find<Button>();
    Scope showing;
    ReactiveCommand<> command;
    int runs = 0;
    command.Executed.AddListener(showing, [&] { ++runs; });
    button.Bind(showing, command);

    ClickOn(button);
    // Barred by its command, or by the group further down, the button still catches the click, so
    // neither the command nor the card hears of it.
    command.CanExecute.Set(false);
    EXPECT_FALSE(button.IsInteractable());
    ClickOn(button);
    command.CanExecute.Set(true);
    Find<CanvasGroup>().Interactable = false;
    ClickOn(button);
    EXPECT_EQ(Heard(), "");

    Find<CanvasGroup>().Interactable = true;
    // Disabling the component is different: the click passes through to the card, and the command
    // does not run.
    button.SetEnabled(false);
    ClickOn(button);
    EXPECT_EQ(Heard(), "card.click");
    EXPECT_EQ(runs, 1);
}

}  // namespace
}  // namespace tarvello
