#pragma once

#include "features/seaport/NetworkSeaportOrderDesk.h"
#include "ui/framework/UIPanelView.h"

namespace tarvello {

class BalancePanelView;
class SeaportOrderItemView;
class SeaportOrderStatusPanelView;

/// A card for each position of the desk, and the ship that is to carry the selected order.
class SeaportPanelView final : public UIPanelView {
public:
    void Describe(Fields& fields) override;

    /// Shows as many cards as the desk has slots.
    void SetOrderDeskModel(NetworkSeaportOrderDesk desk);
    void SetActiveLoadingOverlay(bool active);

    Ref<SeaportOrderStatusPanelView> OrderStatusPanel;
    std::vector<Ref<SeaportOrderItemView>> OrderItemsList;
    Ref<tarvello::BalancePanelView> BalancePanelView;

private:
    Ref<Node> _loadingOverlay;
    NetworkSeaportOrderDesk _desk;
};

}  // namespace tarvello
