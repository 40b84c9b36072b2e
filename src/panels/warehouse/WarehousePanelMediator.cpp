/*
 * Wires the warehouse panel when it is shown, so that stock changes, purchases and the upgrade
 * block all lead to a redraw. Its listeners last only while the panel is shown.
 */
#include "panels/warehouse/WarehousePanelMediator.h"

#include "model/analytics/AnalyticsSignals.h"
#include "model/player/PlayerSignals.h"
#include "panels/warehouse/WarehouseUpgrade.h"
#include "platform/canvas/controls/Button.h"

namespace tarvello {

void WarehousePanelMediator::OnShown() {
    jSignalOnBuyMissingProductsAction->AddListener(WhileShown(), this,
                                                   &WarehousePanelMediator::OnMissingProductsBought);
    jSignalOnProductsStateChanged->AddListener(WhileShown(), [this] { View().UpdatePanel(); });
    View().CloseButton().OnClick.AddListener(WhileShown(), [this] { Hide(); });
    // Init comes before the first UpdatePanel and hands the block a callback that redraws the
    // whole view.
    View().WarehouseUpgrade().Init({&View(), &WarehouseView::UpdatePanel});
    View().WarehouseUpgrade().UpdatePanel();
}

void WarehousePanelMediator::OnMissingProductsBought(const MissingProductsInfo& bought) {
    View().UpdatePanel();
    // The upgrade block's cards are refreshed one by one, for the bought products only.
    for (const auto& [product, count] : bought.ProductsList) View().WarehouseUpgrade().UpdateProduct(product);
}

}  // namespace tarvello
