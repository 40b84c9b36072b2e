/*
 * Answers the show, hide and disable signals with one of three views. A show request must pass the
 * tutorial and lock tests before it goes to the view that ViewFor picks, and ShowTooltip is
 * dispatched once that view is up. Hiding goes through all three views and announces those that
 * were visible.
 */
#include "ui/tooltips/TooltipsManager.h"

#include "core/game/IHardTutorial.h"
#include "model/products/IProductService.h"
#include "platform/json/Fields.h"
#include "platform/log/Log.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(TooltipsManager);

}  // namespace

void TooltipsManager::Describe(Fields& fields) {
    fields("SimpleTooltip", _simpleTooltip)("SimpleTooltipWithDescription", _simpleTooltipWithDescription);
    fields("SpecialItemsTooltip", _specialItemsTooltip);
}

void TooltipsManager::PostConstruct() {
    jSignalOnNeedToShowTooltip->AddListener(this, &TooltipsManager::OnShowTooltip);
    jSignalOnNeedToHideTooltip->AddListener(this, &TooltipsManager::OnHideTooltip);
    jSignalOnNeedToDisableTooltip->AddListener(this, &TooltipsManager::ChangeShowEnable);
}

void TooltipsManager::OnShowTooltip(const TooltipData& data) {
    // A refusal still calls the hide action, so a requester that waits for its tooltip to end
    // isn't left waiting.
    if (!jHardTutorial->IsTutorialCompleted() || _lockTooltipShow) return data.OnTooltipHideAction();
    // Tested before ViewFor, which may read the product of a request that isn't Simple.
    if (data.Type == TooltipType::ProductItems && !data.ProductItem) {
        return Log::Error("Can't show tooltip. It names no product.");
    }

    TooltipView& view = ViewFor(data);
    view.Show(data);
    ShowTooltip.Dispatch(view);
}

TooltipView& TooltipsManager::ViewFor(const TooltipData& data) const {
    if (data.Type == TooltipType::Simple) return *_simpleTooltip;
    // The full card needs a building to go to; other products get only their name and description.
    const bool hasPlace =
        !data.ShowOnlySimpleTool && jProductService->CanGoToBuildingByProduct(data.ProductItem->ProductTypeID);
    return hasPlace ? *_specialItemsTooltip : *_simpleTooltipWithDescription;
}

void TooltipsManager::OnHideTooltip() {
    for (const auto& view : {_simpleTooltip, _simpleTooltipWithDescription, _specialItemsTooltip}) {
        // Hide logs a warning for a view that isn't shown.
        if (!view->IsVisible()) continue;
        view->Hide();
        HideTooltip.Dispatch(*view);
    }
}

// Closes an open tooltip whichever way the lock is turned.
void TooltipsManager::ChangeShowEnable(bool lock) {
    _lockTooltipShow = lock;
    OnHideTooltip();
}

}  // namespace tarvello
