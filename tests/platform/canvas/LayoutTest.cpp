/*
 * Checks where layout puts rectangles, in pixels from the bottom left of the window. Tests show
 * XML on a canvas, compare rectangles, then change the window, a parent, a text or the language
 * and compare again. Where a layout has to settle, frames run before the check, except where
 * RebuildLayout is to give the new size at once.
 */
#include "platform/canvas/CanvasTest.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/terms/TermStore.h"

namespace tarvello {
namespace {

using Layouts = CanvasTest;

TEST_F(Layouts, AnchorsFollowTheWindow) {
    Show(R"(<Box id="corner" anchor="TopRight" size="100 50" offset="-10 -20"/>
            <Node><Box id="bar" anchor="BottomEdge" inset="10 0 30 0" height="40"/></Node>)");
    EXPECT_EQ(OnScreen("corner"), (Rect{1170, 650, 100, 50}));
    EXPECT_EQ(OnScreen("bar"), (Rect{10, 0, 1240, 40}));
    EXPECT_EQ(RectOf("bar").OffsetMax(), Vec2(-30, 40));

    Resize({2560, 1080});
    // The canvas scales by the smaller ratio to 1280 by 720. Here that is min(2, 1.5), so x is
    // 2560 - 1.5 * (10 + 100); in the next window it is min(0.8, 1.07).
    EXPECT_EQ(OnScreen("corner"), (Rect{2395, 975, 150, 75}));
    Resize({1024, 768});
    EXPECT_EQ(OnScreen("bar"), (Rect{8, 0, 992, 32}));
}

TEST_F(Layouts, TheNodeAndTheAnchoredPositionMoveEachOther) {
    Node& canvas = Show(R"(<Box id="frame" size="200"><Box id="item" anchor="TopLeft" size="20"/></Box>)");
    RectTransform& item = RectOf("item");
    item.GetNode().SetPosition({550, 440, 0});
    // The offset is measured from the frame's top left corner, which is at (540, 460).
    EXPECT_EQ(item.AnchoredPosition(), Vec2(10, -20));
    EXPECT_EQ(Find("frame").Instantiate(item).AnchoredPosition(), Vec2(10, -20));

    // Both parents have the same origin, so only the anchor tells them apart.
    item.GetNode().SetParent(canvas, Keep::World);
    RunFrames();
    EXPECT_EQ(item.GetNode().Position(), Vec3(550, 440, 0));
    EXPECT_EQ(item.AnchoredPosition(), Vec2(550, -280));

    item.GetNode().SetParent(Find("frame"), Keep::Local);
    // What stays is the anchored position, not the distance from the parent's origin: (540 + 550,
    // 460 - 280).
    EXPECT_EQ(item.GetNode().Position(), Vec3(1090, 180, 0));
}

TEST_F(Layouts, GroupsPlaceTheirChildren) {
    // Free space goes by grow weight: a row of 200 with a fixed 20 leaves 180, of which the spacer
    // gets 60 and the box with grow 2 gets 120, from 80 on. In the flow, 50 + 10 + 40 fill the
    // first line, so the third box wraps and is centred at 40.
    const std::pair<std::string_view, Rect> cases[] = {
        {R"(<Row anchor="BottomLeft" padding="5" spacing="10"><Box size="20 40"/><Box id="it" size="30 10"/></Row>)",
         {35, 20, 30, 10}},
        {R"(<Row anchor="BottomLeft" size="200 10" spacing="0">
              <Box width="20"/><Spacer/><Box id="it" grow="2" height="10"/></Row>)",
         {80, 0, 120, 10}},
        {R"(<Row anchor="BottomLeft" width="100" spacing="0"><Box size="70 10"/>
              <Box id="it"><LayoutElement min="10 -1" preferred="90 10"/></Box></Row>)",
         {70, 0, 30, 10}},
        {R"(<Column anchor="BottomLeft" width="100" align="end"><Box id="it" size="30"/><Box size="9" active="false"/>
              <Box anchor="Top" size="9"/><Box size="8"/></Column>)",
         {70, 20, 30, 30}},
        {R"(<Grid anchor="BottomLeft" width="70" cellSize="30 20" spacing="10"><Box/><Box id="it"/><Box/></Grid>)",
         {40, 30, 30, 20}},
        {R"(<Flow anchor="BottomLeft" width="100" spacing="10">
              <Box size="50"/><Box size="40"/><Box id="it" size="20"/></Flow>)",
         {40, 0, 20, 20}},
        {R"(<Box anchor="BottomLeft" size="300 100"><Box id="it"><AspectFitter ratio="2"/></Box></Box>)",
         {50, 0, 200, 100}},
    };
    for (const auto& [xml, expected] : cases) {
        Node& canvas = Show(xml);
        EXPECT_EQ(OnScreen("it"), expected) << xml;
        // Each case calls its box "it", so the earlier canvas is switched off before the next
        // search for that id.
        canvas.SetActive(false);
    }
}

TEST_F(Layouts, AWindowGrowsWithItsTextAtOnceWhenAsked) {
    Show(R"(<Window width="440"><Column><Label id="text" text="Short"/><Button id="ok"/></Column></Window>)");
    const float before = RectOf("frame").Height();
    const float line = RectOf("text").Height();

    Find<Label>("text").SetText("A text that is so long that it has to go on in a second line");
    // No frame runs before the check, so the height has to be right when this returns.
    RectOf("frame").RebuildLayout();
    EXPECT_FLOAT_EQ(RectOf("frame").Height(), before + line);

    Find("ok").Destroy();
    RunFrames();
    EXPECT_LT(RectOf("frame").Height(), before);
}

TEST_F(Layouts, ArabicMirrorsRowsAndReachesHiddenLabels) {
    Show(R"(<Row anchor="BottomLeft" width="100" justify="start"><Box id="first" size="10"/></Row>
            <Row anchor="BottomLeft" width="100" justify="start" mirrors="false"><Box id="fixed" size="10"/></Row>
            <Label id="label" term="Showcase/SELL"/>)");
    Label& label = Find<Label>("label");
    label.GetNode().SetActive(false);
    Service<TermStore>().SetCode("ar");
    RunFrames();
    EXPECT_EQ(OnScreen("first").X, 90);
    EXPECT_EQ(OnScreen("fixed").X, 0);
    EXPECT_EQ(label.Text(), "بيع");

    // A text set by hand cuts the tie to the term, so the next change of language leaves it alone.
    label.SetText("12");
    Service<TermStore>().SetCode("en");
    EXPECT_EQ(label.Text(), "12");
}

}  // namespace
}  // namespace tarvello
