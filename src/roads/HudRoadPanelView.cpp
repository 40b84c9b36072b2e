/*
 * Runs the road tools of the HUD: clicks and construction signals come in, and the road tool
 * signal and construction requests go out. SetRoadContainerEnabled folds or unfolds the panel,
 * StartTool changes the tool for the whole game, and ShowTool only records it and redraws the
 * buttons. The panel and the tool are separate states, so closing handles both.
 */
#include "roads/HudRoadPanelView.h"

#include "core/values/KnownIds.h"
#include "model/construction/IConstructionController.h"
#include "panels/shop/ConstructConfirmSignals.h"
#include "platform/animation/Tweens.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/json/Fields.h"
#include "roads/RoadSignals.h"
#include "ui/framework/WindowSignals.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(HudRoadPanelView);

}  // namespace

void HudRoadPanelView::ToolButton::Describe(Fields& fields) {
    fields("Toggle", Toggle)("Face", Face)("Frame", Frame);
}

void HudRoadPanelView::ToolButton::Show(bool isOn) const {
    Face->SetGrey(isOn);
    Face->SetAlpha(isOn ? 0.5f : 1);
    Frame->SetActive(isOn);
}

void HudRoadPanelView::Describe(Fields& fields) {
    fields("OpenButton", _openConstructRoadPanelButton)("CloseButton", _closeConstructRoadPanelButton);
    fields("OverlayHideButton", _overlayHideButton)("ConstuctRoad", _constuctRoad)("DestoryRoad", _destoryRoad);
    fields("RoadContainer", _roadContainer)("HiddingButtonForRoad", _hiddingButtonForRoad)("Particles", _particles);
}

void HudRoadPanelView::OnRegister() {
    FollowButtons();
    FollowConstruction();
}

void HudRoadPanelView::FollowButtons() {
    _openConstructRoadPanelButton->OnClick.AddListener(this, [this] { SetRoadContainerEnabled(true); });
    _closeConstructRoadPanelButton->OnClick.AddListener(this, &HudRoadPanelView::OnCloseConstrcutPanelClicked);
    _overlayHideButton->OnClick.AddListener(this, &HudRoadPanelView::OnCloseConstrcutPanelClicked);
    _constuctRoad.Toggle->OnClick.AddListener(this, [this] { ToggleTool(Tool::Build); });
    _destoryRoad.Toggle->OnClick.AddListener(this, [this] { ToggleTool(Tool::Remove); });
}

void HudRoadPanelView::FollowConstruction() {
    jSignalOnCancelConstruct->AddListener(this, &HudRoadPanelView::CloseBottomPanel);
    jSignalOnConfirmConstructSucceed->AddListener(this, &HudRoadPanelView::CloseBottomPanel);
    // Drawing goes on after such a cancel: removal stays removal, and anything else, even no tool,
    // becomes building.
    jSignalOnCancelConstractWithoutExit->AddListener(
        this, [this] { StartTool(_tool == Tool::Remove ? Tool::Remove : Tool::Build); });
    jSignalPlayerOpenedPanel->AddListener(this, [this] {
        // CloseBottomPanel sends the off signal even if the panel is folded, so without this test
        // each opened panel would send it.
        if (_isRoadContainerEnabled) CloseBottomPanel();
    });
    jRoadConstructSetActiveSignal->AddListener(this, [this](bool isActive) {
        // Only the display follows here. Calling StartTool would dispatch the same signal again
        // and come back to this listener.
        if (!isActive) ShowTool(Tool::None);
    });
}

void HudRoadPanelView::SetRoadContainerEnabled(bool enabled) {
    // The new value is stored before the comparison is acted on, so a repeated call ends here and
    // listeners hear only of real changes.
    if (std::exchange(_isRoadContainerEnabled, enabled) == enabled) return;
    _roadContainer->SetActive(enabled);
    _overlayHideButton->GetNode().SetActive(enabled);
    // The tool is unchanged, but the hiding button depends on the panel too and has to be
    // refreshed.
    ShowTool(_tool);
    jSignalOnRoadControlsSetVisible->Dispatch(enabled);
}

void HudRoadPanelView::OnCloseConstrcutPanelClicked() {
    SetRoadContainerEnabled(false);
    // Folding the panel keeps _tool, so this still sees the tool that was in hand, and sends no
    // off signal if there was none.
    if (_tool != Tool::None) StartTool(Tool::None);
    jConstructionController->CancelChangeObject();
}

void HudRoadPanelView::CloseBottomPanel() {
    SetRoadContainerEnabled(false);
    StartTool(Tool::None);
}

void HudRoadPanelView::ToggleTool(Tool tool) {
    // The overlay button shown on unfolding goes away with the first tool click and returns only
    // at the next unfolding.
    _overlayHideButton->GetNode().SetActive(false);
    // A click on the tool in hand puts it down; a click on the other one switches over.
    StartTool(_tool == tool ? Tool::None : tool);
}

// The signal drops whatever was drawn or selected before.
void HudRoadPanelView::StartTool(Tool tool) {
    jRoadConstructSetActiveSignal->Dispatch(tool != Tool::None);
    // This must follow the signal, which would otherwise drop the road that is just being started.
    if (tool == Tool::Build) jConstructionController->CreateMapObject(Known::Road, BusinessSectorsTypes::Town, {});
    ShowTool(tool);
}

void HudRoadPanelView::ShowTool(Tool tool) {
    _tool = tool;
    _constuctRoad.Show(tool == Tool::Build);
    _destoryRoad.Show(tool == Tool::Remove);
    _hiddingButtonForRoad->SetActive(_isRoadContainerEnabled && tool == Tool::None);
}

void HudRoadPanelView::PlayOpenRoadConstructButtonAnimation(bool play) {
    // Any earlier punch is finished first, so two never scale the button together; with play false
    // that is all that happens.
    _openConstructRoadAnimation.Complete();
    if (!play) return;
    _openConstructRoadAnimation =
        Tweens::PunchScale(_openConstructRoadPanelButton->GetNode(), {0.1f, 0.1f, 0}, 1, 1, 0);
}

}  // namespace tarvello
