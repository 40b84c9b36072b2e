/*
 * Drives toggles, buttons, sliders, text fields, dropdowns and scroll views with simulated pointer
 * and key input, and checks what they show and report. Tests build their controls from XML,
 * collect reported values through listeners, feed input and let time pass where something moves.
 * The order of the steps matters, since text, caret, focus and scroll offset carry over from one
 * step to the next.
 */
#include "platform/canvas/CanvasTest.h"
#include "platform/canvas/CanvasTweens.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/Dropdown.h"
#include "platform/canvas/controls/ScrollView.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/canvas/controls/TextInput.h"
#include "platform/canvas/controls/Toggle.h"
#include "platform/terms/TermStore.h"

namespace tarvello {
namespace {

using testing::ElementsAre;

using Controls = CanvasTest;

TEST_F(Controls, TabsKeepExactlyOneOnAndShowItsPage) {
    Show(R"(<Tabs width="400"><Tab id="a" isOn="true" page="#pageA"/><Tab id="b" page="#pageB"/></Tabs>
            <Box id="pageA"/><Box id="pageB"/>)");
    std::vector<std::string> heard;
    for (const char* name : {"a", "b"}) {
        Find<Toggle>(name).OnValueChanged.AddListener(
            GetScene(), [&heard, name](bool on) { heard.push_back(fmt::format("{} {}", name, on)); });
    }
    EXPECT_FALSE(TryFind("pageB"));

    ClickOn("b");
    // The second click, on a tab that is already on, must report nothing.
    ClickOn("b");
    EXPECT_TRUE(TryFind("pageB") && !TryFind("pageA"));
    // Switching a on silently still turns b off, yet adds nothing to what was heard.
    Find<Toggle>("a").SetOnSilently(true);
    EXPECT_FALSE(Find<Toggle>("b").IsOn());
    EXPECT_THAT(heard, ElementsAre("a false", "b true"));
}

TEST_F(Controls, AnIconsButtonSwellsWhileItIsPressedAndHoldsItsOtherTweens) {
    Show(R"(<RoundButton id="close" icon="ui/close"/>)");
    const auto scale = [this] { return Find("close").LocalScale().x; };
    const Tween turning = Tweens::RotateBeyond360(Find("close"), {0, 0, 9}, 9);
    Press(Middle);
    RunFor(0.3);
    EXPECT_FLOAT_EQ(scale(), 1.05f);
    EXPECT_FALSE(turning.IsPlaying());
    // Barring the button in mid-press must not leave it swollen or its rotation paused.
    Find<Button>("close").SetInteractable(false);
    Release();
    RunFor(0.3);
    EXPECT_EQ(scale(), 1);
    EXPECT_TRUE(turning.IsPlaying());
}

TEST_F(Controls, ASliderFollowsThePointerWithinItsRange) {
    Show(R"(<Slider width="230" Slider.min="10" Slider.max="20"/>)");
    std::vector<float> values;
    Find<Slider>().OnValueChanged.AddListener(GetScene(), [&](float value) { values.push_back(value); });
    Press(Middle);
    MoveTo(Middle + Vec2{500, 200});
    EXPECT_THAT(values, ElementsAre(15, 20));
    // The value is clamped at 20 and the vertical movement ignored. The handle's centre stops 100
    // from the middle, not at 115, which is half the width.
    EXPECT_EQ(OnScreen("handle").Center(), Middle + Vec2(100, 0));
}

TEST_F(Controls, ATextInputEditsByCharacterWhileItHasTheFocus) {
    Show(R"(<TextInput id="input" characterLimit="6" placeholder="Showcase/NAME"/>)");
    TextInput& input = Find<TextInput>();
    std::vector<std::string> ended;
    input.OnEndEdit.AddListener(input, [&](const std::string& text) { ended.push_back(text); });
    input.SetFilter(input, [](char32_t code) { return code != '#'; });

    Type("lost");
    EXPECT_EQ(TextOf("input"), "Name your city");
    ClickOn(input);
    // The filter drops the #, leaving "aébz"; Left steps in front of the z, so Backspace takes the
    // b.
    Type("aé#بz");
    PressKey(Key::Left);
    PressKey(Key::Backspace);
    EXPECT_EQ(TextOf("input"), "aéz");

    Service<Input>().Clipboard().SetText("1\n2345");
    // Three of six characters are taken, so the paste adds only 1, 2 and 3, without the line
    // break: "aé123z". Backspace at the start then does nothing, and Delete takes the a.
    PressKey(Key::V, Key::LeftControl);
    PressKey(Key::Home);
    PressKey(Key::Backspace);
    PressKey(Key::Delete);
    Click({5, 5});
    Type("lost");
    EXPECT_THAT(ended, ElementsAre("é123z"));
    EXPECT_EQ(input.Text(), "é123z");
}

TEST_F(Controls, AnArrowMovesTheCaretToItsOwnSideInEitherScript) {
    Show(R"(<TextInput id="input"/>)");
    ClickOn("input");
    for (const std::string_view text : {"a b", "ا ب"}) {
        Find<TextInput>().SetText(text);
        RunFrames();
        // Starts at the right end of three characters, so that three steps left and three back
        // right all have room to move the caret.
        Click(OnScreen("label").Max() - 1.0f);
        for (const Key key : {Key::Left, Key::Left, Key::Left, Key::Right, Key::Right, Key::Right}) {
            const float before = OnScreen("caret").X;
            PressKey(key);
            EXPECT_GT((OnScreen("caret").X - before) * (key == Key::Right ? 1 : -1), 0) << text;
        }
    }

    Find<TextInput>().SetText("لا");
    PressKey(Key::Home);
    // One step passes both letters, so the new one lands after the alef.
    PressKey(Key::Left);
    Type("م");
    EXPECT_EQ(Find<TextInput>().Text(), "لام") << "lam and alef are one shape";
}

TEST_F(Controls, ATextInputSelectsCopiesAndReplacesLikeAnyOther) {
    Show(R"(<TextInput id="input" characterLimit="12"/>)");
    TextInput& input = Find<TextInput>();
    IClipboard& clipboard = Service<Input>().Clipboard();
    const auto withShift = [&](Key key, int times) {
        Service<Input>().PushKey(Key::LeftShift, true);
        while (times-- > 0) PressKey(key);
        Service<Input>().PushKey(Key::LeftShift, false);
    };
    ClickOn(input);
    for (const auto& [text, first, rest] :
         {std::tuple{"old harbour", "old", " harbour"}, {"بيت قديم", "بيت", " قديم"}}) {
        // The second byte tells the scripts apart: only the English rest has an h behind its
        // space.
        const Key forward = rest[1] == 'h' ? Key::Right : Key::Left;
        input.SetText(text);
        PressKey(Key::Home);
        withShift(forward, 3);
        Shot(fmt::format("canvas-selection-{}", forward == Key::Right ? "en" : "ar"));
        PressKey(Key::X, Key::LeftControl);
        EXPECT_EQ(clipboard.Text(), first);
        EXPECT_EQ(input.Text(), rest);

        PressKey(Key::V, Key::LeftControl);
        // The pasted word is selected from its end back to its start. An arrow without Shift then
        // drops the selection and leaves the caret behind the word, so Delete takes the space.
        withShift(Key::Home, 1);
        PressKey(forward);
        PressKey(Key::Delete);
        PressKey(Key::A, Key::LeftControl);
        PressKey(Key::C, Key::LeftControl);
        EXPECT_EQ(clipboard.Text(), std::string{first} + (rest + 1)) << "an arrow goes to the end of the selection";
        Type("#");
        EXPECT_EQ(input.Text(), "#") << "it replaces all, however full the field was";
    }

    input.SetText("new town");
    RunFrames();
    const Rect line = OnScreen("label");
    Drag({line.Max().x - 1, line.Center().y}, {line.Min().x + 1, line.Center().y});
    PressKey(Key::C, Key::LeftControl);
    EXPECT_EQ(clipboard.Text(), "new town");
    const Vec2 secondWord{line.Max().x - 8, line.Center().y};
    // Keeps the drag well apart from the two clicks, which together select the second word.
    RunFor(1);
    Click(secondWord);
    Click(secondWord);
    Type("city");
    EXPECT_EQ(input.Text(), "new city");
}

TEST_F(Controls, ALongInputKeepsItsCaretInSight) {
    Show(R"(<TextInput id="input" width="120"/>)");
    ClickOn("input");
    for (const std::string_view text : {"A very long name for a city", "اسم طويل جدا لمدينة صغيرة"}) {
        Find<TextInput>().SetText(text);
        for (const Key key : {Key::Home, Key::End}) {
            PressKey(key);
            EXPECT_TRUE(OnScreen("input").Contains(OnScreen("caret").Center())) << text;
        }
    }
}

TEST_F(Controls, ADropdownOpensOverMasksAndStaysOnTheScreen) {
    Show(R"(<Box anchor="Bottom" size="300 60"><RectMask/><Dropdown id="choice" options="One Two Three"/></Box>
            <Image anchor="Bottom" size="300" offset="0 60" color="cream"/>)");
    Dropdown& dropdown = Find<Dropdown>();
    std::vector<int> values;
    dropdown.OnValueChanged.AddListener(dropdown, [&](int value) { values.push_back(value); });

    // The list must open above both the mask around the dropdown and the image that covers the
    // space over it, or the option could not be clicked.
    ClickOn(dropdown);
    Shot("canvas-dropdown");
    ClickText("Three");
    EXPECT_EQ(TextOf("choice"), "Three");
    ClickOn(dropdown);
    Click({5, 700});
    EXPECT_FALSE(dropdown.IsOpen());
    EXPECT_THAT(values, ElementsAre(2));
}

class Scrolling : public CanvasTest {
protected:
    /// Shows 200 of 1200 units.
    ScrollView& ShowList(std::string_view widget = "ScrollList") {
        // The doubled braces leave fmt as single ones, so Repeat gets ${index} and the names run
        // from item0 to item11.
        Show(fmt::format(R"(<{0} size="200" content.padding="0" content.spacing="0">
                              <Repeat count="12"><Box name="item${{index}}" size="100"/></Repeat>
                            </{0}>)",
                         widget));
        return Find<ScrollView>();
    }

    Vec2 Scrolled() { return glm::round(RectOf("content").AnchoredPosition()); }
};

TEST_F(Scrolling, FollowsADragOnItsAxisAndCoastsOnlyIfLetGoMoving) {
    ScrollView& view = ShowList();
    Press(Middle);
    GlideTo(Middle + Vec2{90, 100}, 0.1);
    // Holding still before letting go uses up the speed, so the list stays at 100. That is a tenth
    // of the 1000 units it can scroll, and the normalized position counts down from 1, hence 0.9.
    RunFor(0.5);
    Release();
    RunFor(1);
    EXPECT_EQ(Scrolled(), Vec2(0, 100));
    EXPECT_NEAR(view.NormalizedPosition().y, 0.9f, 0.001f);

    Drag(Middle, Middle + Vec2{0, 100}, 0.1);
    RunFor(0.2);
    // The two drags make 200; the rest is coasting.
    EXPECT_GT(Scrolled().y, 300);
    Press(Middle);
    EXPECT_EQ(view.Velocity(), Vec2{});
}

TEST_F(Scrolling, SpringsBackFromItsEndsAndThenKeepsQuiet) {
    ScrollView& view = ShowList();
    Drag(Middle, Middle - Vec2{0, 300});
    // Past its end the list follows less than half of the 300 that the pointer moved.
    EXPECT_THAT(Scrolled().y, testing::AllOf(testing::Lt(-20), testing::Gt(-150)));
    RunFor(1);
    EXPECT_EQ(Scrolled().y, 0);

    Tweens::Scroll(view, {0, 0}, 0.2f);
    RunFor(0.3);
    EXPECT_EQ(Scrolled().y, 1000);
    for (int index = 4; index < 12; ++index) view.Content().GetNode().Child(index).SetActive(false);
    RunFor(1);
    // Four items of 100 remain, so the furthest offset drops from 1000 to 400 - 200.
    EXPECT_EQ(Scrolled().y, 200);

    view.OnValueChanged.AddListener(view, [] { ADD_FAILURE() << "It is still moving"; });
    RunFor(1);
}

TEST_F(Scrolling, TheWheelAndTheBarStopAtTheEnds) {
    ShowList();
    Scroll(Middle, 5);
    Scroll(Middle, -2);
    RunFor(1);
    // Five notches against the top add nothing and need not be undone later; two the other way
    // give 2 * 80.
    EXPECT_EQ(Scrolled().y, 160);
    Drag(OnScreen("handle").Center(), {740, 10});
    EXPECT_EQ(Scrolled().y, 1000);
}

TEST_F(Scrolling, ARowStartsAtTheRightInArabic) {
    ScrollView& view = ShowList("ScrollRow");
    Service<TermStore>().SetCode("ar");
    RunFor(0.5);
    // The view spans 540 to 740, so the first item, 100 wide, sits at its right edge, and at
    // position 1 the last one sits at its left.
    EXPECT_EQ(OnScreen("item0").X, 640);
    view.SetHorizontalPosition(1);
    EXPECT_EQ(OnScreen("item11").X, 540);
}

}  // namespace
}  // namespace tarvello
