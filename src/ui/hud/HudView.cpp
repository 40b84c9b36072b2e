/*
 * Runs the HUD's settings button and hides or shows the group of buttons that must make room for a
 * panel. Initialize starts listening for the visibility signal, and each enabling connects the
 * settings button. Opening a panel from here goes through AnnouncePanel, which first sends false
 * to the road construction signal and then reports the opened panel.
 */
#include "ui/hud/HudView.h"

#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/json/Fields.h"
#include "roads/HudRoadPanelView.h"
#include "roads/RoadSignals.h"
#include "ui/balance/BalanceSignals.h"
#include "ui/framework/WindowSignals.h"
#include "ui/hud/HudBuildingsPanelView.h"
#include "ui/hud/HudQuestButtonsView.h"
#include "ui/hud/HudSignals.h"

namespace tarvello {

class SettingsPanelView;

REGISTER_COMPONENTS(HudView);

void HudView::Describe(Fields& fields) {
    // The base panel has fields of its own, which would go unread without this call.
    UIPanelView::Describe(fields);
    fields("HudQuestsPanel", _hudQuestsPanel)("HudBuildingsPanel", _hudBuildingsPanelView)("RoadTools", _roadTools);
    fields("SettingsButton", _settingsButton)("HidingUIHolder", _hidingUIHolder)("HidingButtons", _hidingButtons);
}

void HudView::Initialize(const WindowParameter& parameter) {
    UIPanelView::Initialize(parameter);
    jSignalPopulationUpdate->Dispatch();
    jOnHudBottomPanelIsVisibleSignal->AddUniqueListener(this, &HudView::OnHudBottomPanelIsVisible);
}

HudRoadPanelView& HudView::HudRoadPanel() const {
    return _roadTools->Require<HudRoadPanelView>();
}

void HudView::OnEnable() {
    // The listener lasts for one enabled period, so each enabling has to add it again.
    _settingsButton->OnClick.AddListener(WhileEnabled(), this, &HudView::OnSettingButtonClick);
}

void HudView::OnSettingButtonClick() {
    jShowWindowSignal->Show<SettingsPanelView>();
    AnnouncePanel();
}

void HudView::AnnouncePanel() {
    jRoadConstructSetActiveSignal->Dispatch(false);
    jSignalPlayerOpenedPanel->Dispatch();
}

void HudView::OnHudBottomPanelIsVisible(bool visible) {
    _hidingUIHolder->SetActive(visible);
    // Resetting while hiding means that the buttons are already at rest when the holder is shown
    // again.
    if (!visible) FixButtonsAnimation();
}

// A button that was caught in the middle of a pulse comes back at rest.
void HudView::FixButtonsAnimation() {
    for (const Ref<Image>& picture : _hidingButtons) {
        picture->SetColor({1, 1, 1, 1});
        // The colour belongs to the picture but the scale to the button above it. A picture
        // without such a button gets only its colour back.
        if (Button* button = picture->GetNode().GetInParent<Button>()) button->GetNode().SetLocalScale(1);
    }
}

}  // namespace tarvello
