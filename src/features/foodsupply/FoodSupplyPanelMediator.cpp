/*
 * Runs the food supply's panel from opening to closing. On opening, each tab gets the building and
 * the context before one of them is shown, the bar takes the service's present amount, and the
 * building's data is requested behind a spinner. Tab choices and food changes then arrive as
 * signals bound to the time the panel is shown. Closing restores the HUD, hides the tabs and
 * forgets the chosen one.
 */
#include "features/foodsupply/FoodSupplyPanelMediator.h"

#include "features/foodsupply/FoodSupplyPanelContext.h"
#include "features/foodsupply/FoodSupplyPanelController.h"
#include "features/foodsupply/IFoodSupplyService.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/Toggle.h"
#include "ui/balance/BalancePanelModel.h"
#include "ui/balance/BalancePanelView.h"
#include "ui/bars/ProgressBar.h"

namespace tarvello {

void FoodSupplyPanelMediator::OnShown() {
    BuildingPanelMediator::OnShown();
    FoodSupplyPanelView& view = View();
    for (const FoodSupplyPanelView::Tab& tab : view.TabToggles) tab.Controller->Initialize(CurrentModel, *jContext);
    if (!_currentSubPanel) SetSubPanelActive(*view.TabToggles.at(0).Controller);
    view.TabToggleSelected.AddListener(WhileShown(), this, &FoodSupplyPanelMediator::SetSubPanelActive);

    SetVisibleHudButtons(false);
    view.BalancePanelView->BringToFront(*jContext->jBalancePanelModel);

    IFoodSupplyService& food = *jContext->jFoodSupplyService;
    // The signal reports only later changes, so the bar needs the present value first.
    UpdateProgressBar(food.TotalFoodSupplyAmount());
    food.FoodSupplyAmountChanged.AddListener(WhileShown(), this, &FoodSupplyPanelMediator::UpdateProgressBar);
    view.Spinner->SetActive(true);
    food.UpdateFoodSupplyBuilding(CurrentModel->MapID, {WhileShown(), [this] { View().Spinner->SetActive(false); }});
}

void FoodSupplyPanelMediator::OnHidden() {
    BuildingPanelMediator::OnHidden();
    SetVisibleHudButtons(true);
    View().BalancePanelView->Withdraw(*jContext->jBalancePanelModel);

    for (const FoodSupplyPanelView::Tab& tab : View().TabToggles) tab.Controller->Hide();
    // Without this the next opening would skip the first tab's activation, and SetSubPanelActive
    // would take the old tab as still shown.
    _currentSubPanel = nullptr;
}

void FoodSupplyPanelMediator::SetSubPanelActive(FoodSupplyPanelController& chosen) {
    // One tap can report the same tab twice, through the toggle's selection and its value change.
    // The second report ends here, so the tab is not shown again.
    if (_currentSubPanel.Get() == &chosen) return;
    _currentSubPanel = chosen;
    for (const FoodSupplyPanelView::Tab& tab : View().TabToggles) {
        // The other tabs are hidden before the chosen one is shown, so no two are active together.
        tab.Controller.Get() == &chosen ? tab.Toggle->SetOnSilently(true) : tab.Controller->Hide();
    }
    chosen.Show();
}

void FoodSupplyPanelMediator::UpdateProgressBar(float amount) {
    View().CurrentFoodSupplyProgressBar->SetValue(amount);
}

void FoodSupplyPanelMediator::SetVisibleHudButtons(bool isVisible) {
    jContext->jBalancePanelModel->PopulationModelActive.SetAndNotify(isVisible);
    jContext->jBalancePanelModel->HappinessModelActive.SetAndNotify(isVisible);
}

}  // namespace tarvello
