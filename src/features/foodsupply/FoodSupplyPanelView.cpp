/*
 * Turns the panel's controls into signals and fades its info panel in and out. Each tab's toggle
 * dispatches TabToggleSelected with that tab's controller, and the listener decides what to show.
 * The info panel is hidden at each Initialize, so an opening does not inherit it from the last
 * one.
 */
#include "features/foodsupply/FoodSupplyPanelView.h"

#include "features/foodsupply/FoodSupplyPanelController.h"
#include "platform/animation/Tweens.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/CanvasTweens.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/Toggle.h"
#include "platform/json/Fields.h"
#include "platform/scene/ComponentClass.h"
#include "ui/balance/BalancePanelView.h"
#include "ui/bars/ProgressBar.h"

namespace tarvello {
namespace {

REGISTER_COMPONENTS(FoodSupplyPanelView);

constexpr float InfoFadeSeconds = 0.3f;

}  // namespace

void FoodSupplyPanelView::Tab::Describe(Fields& fields) {
    fields("Toggle", Toggle)("Controller", Controller);
}

void FoodSupplyPanelView::Describe(Fields& fields) {
    UIPanelView::Describe(fields);
    fields("TabToggles", TabToggles)("Spinner", Spinner);
    fields("BalancePanelView", BalancePanelView)("CurrentFoodSupplyProgressBar", CurrentFoodSupplyProgressBar);
    fields("FoodSupplyInfoPanel", _foodSupplyInfoPanel);
    fields("OpenInfoPanelButton", _openInfoPanelButton)("CloseInfoPanelButton", _closeInfoPanelButton);
}

void FoodSupplyPanelView::OnCreate() {
    UIPanelView::OnCreate();
    _openInfoPanelButton->OnClick.AddListener(this, &FoodSupplyPanelView::ShowInfoPanel);
    _closeInfoPanelButton->OnClick.AddListener(this, &FoodSupplyPanelView::HideInfoPanel);
    for (const Tab& tab : TabToggles) {
        // The controller is captured by value, because the loop's reference to the tab is gone
        // when the toggle fires.
        const auto select = [this, controller = tab.Controller] { TabToggleSelected.Dispatch(*controller); };
        tab.Toggle->OnSelected.AddListener(this, select);
        // A toggle that is still the selected control from the last opening is not selected anew.
        tab.Toggle->OnValueChanged.AddListener(this, [select](bool isOn) {
            // Going from one tab to another also switches the old toggle off; that change is
            // dropped, so only the new tab is dispatched.
            if (isOn) select();
        });
    }
}

void FoodSupplyPanelView::Initialize(const WindowParameter& parameter) {
    UIPanelView::Initialize(parameter);
    _foodSupplyInfoPanel->GetNode().SetActive(false);
}

void FoodSupplyPanelView::ShowInfoPanel() {
    // A fade out that is still running would switch the node off at its end, and so close the
    // panel that was just opened.
    Tweens::Kill(*_foodSupplyInfoPanel);
    _foodSupplyInfoPanel->GetNode().SetActive(true);
    // The fade restarts from 0 even when the last one stopped halfway.
    Tweens::Fade(*_foodSupplyInfoPanel, 1, InfoFadeSeconds).From(0.0f);
}

void FoodSupplyPanelView::HideInfoPanel() {
    Tweens::Kill(*_foodSupplyInfoPanel);
    // There is no start value here, so closing at an opacity of 0.4 fades from 0.4 and does not
    // jump to 1 first. The node stays active until the fade is over, since switching it off
    // earlier would cut the fade short.
    Tweens::Fade(*_foodSupplyInfoPanel, 0, InfoFadeSeconds).OnComplete({this, [this] {
                                                                            _foodSupplyInfoPanel->GetNode().SetActive(
                                                                                false);
                                                                        }});
}

}  // namespace tarvello
