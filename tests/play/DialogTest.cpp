/*
 * Opens dialogs in the running game and checks what a touch does to them. A dialog without buttons
 * goes away at a touch that still reaches the HUD below. One with buttons outlasts touches
 * elsewhere and hands the choice to a callback. Both tests open through the fixture, which sends
 * the window signal and lets 0.3 seconds pass, so later checks meet a panel that has opened.
 */
#include "harness/PlayTest.h"
#include "platform/assets/AssetLibrary.h"
#include "platform/canvas/graphics/Image.h"
#include "tutorial/dialog/DialogPanelView.h"
#include "ui/framework/IUIManager.h"
#include "ui/settings/SettingsPanelView.h"

namespace tarvello {

namespace {

constexpr const char* Line = "Tutorial/TUTORIAL_DIALOG_ASSISTANT_TAXES_REMINDER";

class Dialog : public PlayTest {
protected:
    void Show(const WindowParameter& data) {
        Get<ShowWindowSignal>().Show<DialogPanelView>(data);
        RunFor(0.3);
    }

    template <class Panel = DialogPanelView>
    bool IsOpen() {
        return Get<IUIManager>().IsViewVisible<Panel>();
    }
};

TEST_F(Dialog, WithoutButtonsItClosesAtATouchThatAlsoReachesTheGame) {
    StartGame();
    Show(DialogSimpleData{BusinessSectorsTypes::Farm, Line, DialogPosition::RightBubbleUp});
    EXPECT_EQ(Find<Image>("Dialog/character").GetSprite(),
              Service<AssetLibrary>().GetSprite("characters/farmer_look_at"));
    ShotInBothLanguages("dialog-bubble-up");

    ClickOn("Hud/settings");
    EXPECT_FALSE(IsOpen());
    EXPECT_TRUE(IsOpen<SettingsPanelView>());
}

TEST_F(Dialog, WithButtonsItWaitsForAChoiceAndReportsIt) {
    StartGame();
    // Read before the first dialog opens. The loop touches this spot by its coordinates, whatever
    // lies over it.
    const Vec2 settings = At("Hud/settings");
    const Scope test;
    const struct {
        bool IsMessageBox;
        const char* Button;
        bool Answer;
    } choices[] = {{false, "accept", true}, {false, "decline", false}, {true, "show", true}, {true, "close", false}};

    for (const auto& [isMessageBox, button, expected] : choices) {
        // Empty until the callback runs, so a dialog that closes without reporting fails the
        // comparison even where the expected answer is false.
        std::optional<bool> answer;
        Show(Replics::DialogData{.TextKey = Line,
                                 .Position = DialogPosition::LeftSomeUp,
                                 .ShowFade = true,
                                 .ShowAcceptButtons = true,
                                 .AcceptButtonText = "Yes",
                                 .DeclineButtonText = "Later",
                                 .AcceptResult = {test, [&](bool accepted) { answer = accepted; }},
                                 .UseMessageBoxPopup = isMessageBox});
        // The two accepting rounds give one picture of each kind of dialog.
        if (expected) Shot(fmt::format("dialog-{}", button));

        Click(settings);
        EXPECT_TRUE(IsOpen() && !IsOpen<SettingsPanelView>()) << button;
        ClickOn(fmt::format("Dialog/{}", button));
        EXPECT_EQ(answer, expected) << button;
        EXPECT_FALSE(IsOpen()) << button;
    }
}

}  // namespace

}  // namespace tarvello
