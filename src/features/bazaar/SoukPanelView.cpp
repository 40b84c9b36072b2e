/*
 * Ties the bazaar panel's widgets to their layout fields and switches the overlay that blocks
 * input during requests.
 */
#include "features/bazaar/SoukPanelView.h"

#include "features/bazaar/BazaarChestView.h"
#include "features/bazaar/SoukTradeItemViews.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/log/Log.h"
#include "ui/balance/BalancePanelView.h"
#include "ui/tooltips/TooltipViews.h"

namespace tarvello {

REGISTER_COMPONENTS(SoukPanelView);

void SoukPanelView::Describe(Fields& fields) {
    UIPanelView::Describe(fields);
    fields("TopTradeItems", TopTradeItems)("BottomTradeItems", BottomTradeItems)("ChestViews", ChestViews);
    fields("TimerText", TimerText)("ShufflePriceText", ShufflePriceText)("ShuffleButton", ShuffleButton);
    fields("BalancePanel", BalancePanelView)("PanelTooltip", PanelTooltip)("LoadingOverlay", _loadingOverlay);
}

void SoukPanelView::SetOverlayActive(bool active) {
    Log::Info("SetOverlayActive {}", active ? "True" : "False");
    // A plain switch, not a count: one call with false undoes several with true. Callers should
    // lower it only when no answer is awaited, which `SoukPanelMediator::OnBazaarCreated` checks
    // first.
    _loadingOverlay->SetActive(active);
}

bool SoukPanelView::IsOverlayActive() const {
    return _loadingOverlay->IsActive();
}

}  // namespace tarvello
