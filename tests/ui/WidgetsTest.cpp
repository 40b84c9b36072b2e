/*
 * Tests lists, counters, pagers, grids, scalers and image widgets, each on a canvas built from a
 * short template. The fixture starts a context with an object pool before it builds the widgets,
 * since the item list needs one to reuse its items. Input goes through simulated clicks and drags,
 * and time through frames on the test's clock. Expected positions and sizes follow from the
 * numbers in the templates.
 */
#include "core/pools/MObjectsPull.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/context/Context.h"
#include "platform/templates/TemplateLibrary.h"
#include "support/Driver.h"
#include "ui/scrolling/HorizontalScrollSnap.h"
#include "ui/scrolling/ScrollAids.h"
#include "ui/widgets/DiscreteCountInput.h"
#include "ui/widgets/ItemContainer.h"

namespace tarvello {

namespace {

struct PageDot final : GameObjectPullable {};

REGISTER_COMPONENTS(PageDot);

class Widgets : public DriverTest {
protected:
    void Show(const std::string& widgets) {
        Load([this, widgets](Scene& scene) {
            Context& context = Context::AddTo(scene);
            context.Binder().BindFresh<IObjectsPull, MObjectsPull>();
            context.Start();
            scene.Root().Instantiate(*Service<TemplateLibrary>().Build("<Canvas>" + widgets + "</Canvas>", "Test.xml"));
        });
    }

    // The dot lies in an inactive box because it is only a pattern to copy from. The row is also
    // used by the pager test for its page marks.
    static constexpr auto Dots = R"(
        <Box active="false"><Checkbox id="dot"><PageDot/></Checkbox></Box>
        <Row id="dots" anchor="Bottom"><ItemContainer ItemPrefab="#dot" MadeInAdvance="2"/></Row>)";
};

TEST_F(Widgets, AListReusesItsItemsAndListsEachOnce) {
    Show(Dots);
    auto& list = Find<ItemContainer>();
    list.AddItem();
    // The first item stays in use, while a second is freed and taken again in each round. The list
    // therefore ends with 2 items and not 6, and a freed item still counts.
    for (int round = 0; round < 5; ++round) list.AddItem<PageDot>().FreeObject();
    EXPECT_EQ(list.Count(), 2);
    EXPECT_EQ(list.Container().ChildCount(), 2);

    // With two items the valid indexes are 0 and 1, so 2 is the first one out of range.
    list.RemoveItem(2);
    EXPECT_TRUE(Logged().TakeError("Item indes is out of range"));
    list.ClearCurrentItems();
    EXPECT_EQ(list.Container().GetInChildren<PageDot>(), nullptr);
}

TEST_F(Widgets, ACountStepsAtAClickAndRunsToItsBoundWhileHeld) {
    Show(R"(<Row><DiscreteCountInput DecrementButton="#less" IncerementButton="#more" TextValue="#count"/>
              <Button id="less"/><Label id="count"/><Button id="more"/></Row>)");
    auto& input = Find<DiscreteCountInput>();
    // The start value 15 lies above the maximum and is brought down to 10, which is why the button
    // for more is disabled.
    input.Init(0, 10, 1, 15);
    EXPECT_FALSE(input.IncrementButton().IsInteractable());

    ClickOn("less");
    EXPECT_EQ(TextOf("count"), "9");
    Press(At("less"));
    RunFor(0.6);
    // Holding changes nothing in the first 0.6 seconds; in the next 0.4 the value runs from 9 down
    // to 0 and stops there.
    EXPECT_EQ(input.Value(), 9);
    RunFor(0.4);
    Release();
    EXPECT_EQ(input.Value(), 0);

    // The minimum ends up above the maximum, and the value follows the minimum, which was set
    // last.
    input.SetMaxValue(0);
    input.SetMinValue(10);
    EXPECT_EQ(input.Value(), 10);
}

TEST_F(Widgets, APagerTurnsBySwipesAndSpringsBackAtItsEnd) {
    Show(std::string{Dots} + R"(
        <Box size="400 200"><Image id="pager" anchor="Fill"><HorizontalScrollSnap Pagination="#dots"/>
          <Box id="pages" size="0"><Box/><Box/></Box>
        </Image></Box>)");
    Find<HorizontalScrollSnap>().InitScreen(2);
    // Pages are 400 wide. The first swipe to the left turns to the second page at -400, the next
    // finds no third page and springs back to -400, and the swipe to the right returns to 0. Each
    // swipe starts from where the last one ended.
    for (const auto& [swipe, x] : {std::pair{-100.0f, -400.0f}, {-100.0f, -400.0f}, {100.0f, 0.0f}}) {
        Drag({640, 360}, {640 + swipe, 360});
        RunFor(1);
        EXPECT_EQ(Find("pages").LocalPosition().x, x);
    }
}

TEST_F(Widgets, APagedGridFillsWholePages) {
    Show(R"(<Box size="500 300"><Box id="grid" size="0"><HorizontalLayoutSnap CellSize="100" Spacing="10"/>
              <Box active="false"/><Repeat count="9"><Box /></Repeat></Box></Box>)");
    // A cell and its gap take 110, so 4 columns fit into 500 and 2 rows into 300, which makes 8
    // items a page.
    EXPECT_EQ(Find<HorizontalLayoutSnap>().ItemsPerPage(), 8);
    // Child 0 is inactive and takes no cell, so child 1 is the first item. The space left over is
    // halved: (500 - 440) / 2 = 30 and (300 - 220) / 2 = 40.
    EXPECT_EQ(Find("grid").Child(1).LocalPosition(), Vec3(30, -40, 0));
    // The sixth item: rows fill first, so it is in the second column of the second row, 110
    // further each way.
    EXPECT_EQ(Find("grid").Child(6).LocalPosition(), Vec3(140, -150, 0));
    // The ninth item no longer fits on the page and opens the next one in the top row.
    EXPECT_EQ(Find("grid").Child(9).LocalPosition(), Vec3(520, -40, 0));
}

TEST_F(Widgets, AGridScrollsOnlyWhileItOverflowsItsFrame) {
    // Three cells of 100 fill a row of the 300 wide frame. One row is 100 high, or 250 when it
    // expands to the frame; seven cells need three rows, 300 high, and only those exceed the
    // frame.
    const std::tuple<int, bool, float> cases[] = {{3, false, 100}, {3, true, 250}, {7, true, 300}};
    for (const auto& [cells, expands, height] : cases) {
        Show(fmt::format(R"(<Box size="300 250"><ScrollView Content="#grid"/>
                              <ScrollMovementTrigger LockWidth="true" ExpandScrollView="{}"/>
                              <Box id="grid"><GridLayout CellSize="100"/><Repeat count="{}"><Box/></Repeat></Box></Box>)",
                         expands, cells));
        RunFrames(2);
        EXPECT_EQ(Find("grid").Require<RectTransform>().Size(), Vec2(300, height)) << cells;
        EXPECT_EQ(Find<ScrollMovementTrigger>().IsScrollOverContainer(), height > 250) << cells;
    }
}

TEST_F(Widgets, AScalerAppliesOnlyOnTheScreensOfItsTarget) {
    // The ratio must match and not merely lie in a range: 1280x720 is 1.78 and 1280x800 is 1.6,
    // both accepted for a phone, while 1250x750 is 1.67, between them, and is refused.
    const std::tuple<Vec2i, const char*, bool> cases[] = {{{1024, 768}, "Tablet", true},
                                                          {{1024, 768}, "Phone", false},
                                                          {{1280, 720}, "Phone", true},
                                                          {{1280, 800}, "Phone", true},
                                                          {{1250, 750}, "Phone", false}};
    for (const auto& [size, target, applies] : cases) {
        // The screen gets its size before the label is built, so the scaler starts on the right
        // ratio.
        Resize(size);
        Show(fmt::format(R"(<Label id="text"><FontScaler RatioTargetType="{}" TargetFontSize="40"/></Label>)", target));
        EXPECT_EQ(Find<Label>().FontSize() == 40, applies) << size.x << ' ' << target;
    }
}

TEST_F(Widgets, AMirroredImageMeetsItselfInTheMiddle) {
    Show(R"(<Box size="400 200"><ImageMirror sprite="ui/arrow_left" type="Simple" MirrorType="Horizontal"/></Box>
            <Label text="Over the hill" fontSize="40" color="white" offset="0 200">
              <CurvedLettrin VertexCurve="0 0 3, 0.5 1, 1 0 -3" CurveScale="40"/></Label>
            <Box size="200" offset="0 -220"><TightPackedImage Picture="world/site_2" IsPreserveAspect="true"/></Box>)");
    const Texture shot = Shot("image-widgets");
    int painted = 0;
    // Takes ten points in each half, from 10.5 to 190.5 away from the middle at 640, all inside
    // the box of 400. The label and the picture are only in the shot and are not measured.
    for (float x = 10.5f; x < 200; x += 20) {
        const float left = PixelAt(shot, {640 - x, 390}).R;
        EXPECT_NEAR(PixelAt(shot, {640 + x, 390}).R, left, 0.1);
        // Counts bright points, because an empty image would be symmetric too.
        painted += left > 0.9f;
    }
    EXPECT_GT(painted, 0);
}

}  // namespace

}  // namespace tarvello
