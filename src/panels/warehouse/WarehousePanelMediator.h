#pragma once

#include "panels/warehouse/WarehouseView.h"
#include "ui/framework/UIMediator.h"

namespace tarvello {

struct MissingProductsInfo;
struct SignalOnBuyMissingProductsAction;
struct SignalOnProductsStateChanged;

/// Keeps the open warehouse panel in step with the stock.
class WarehousePanelMediator final : public UIMediator<WarehouseView> {
    void OnShown() override;
    void OnMissingProductsBought(const MissingProductsInfo& bought);

    Inject<SignalOnProductsStateChanged> jSignalOnProductsStateChanged{this};
    Inject<SignalOnBuyMissingProductsAction> jSignalOnBuyMissingProductsAction{this};
};

}  // namespace tarvello
