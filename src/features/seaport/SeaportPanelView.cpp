/*
 * Binds the seaport panel's parts to their serialized fields, and shows or hides cards to fit the
 * desk it is given.
 */
#include "features/seaport/SeaportPanelView.h"

#include "features/seaport/SeaportOrderItemView.h"
#include "features/seaport/SeaportOrderStatusPanelView.h"
#include "platform/json/Fields.h"
#include "ui/balance/BalancePanelView.h"

namespace tarvello {

REGISTER_COMPONENTS(SeaportPanelView);

void SeaportPanelView::Describe(Fields& fields) {
    UIPanelView::Describe(fields);
    fields("OrderStatusPanel", OrderStatusPanel)("OrderItems", OrderItemsList);
    fields("BalancePanel", BalancePanelView)("LoadingOverlay", _loadingOverlay);
}

void SeaportPanelView::SetOrderDeskModel(NetworkSeaportOrderDesk desk) {
    _desk = std::move(desk);
    // Goes by index, not by server position: with 9 cards and 6 slots, cards 0 to 5 are shown and
    // 6 to 8 hidden. Slots beyond the last card get none.
    for (size_t index = 0; index < OrderItemsList.size(); ++index)
        OrderItemsList[index]->GetNode().SetActive(index < _desk.OrderSlots.size());
}

void SeaportPanelView::SetActiveLoadingOverlay(bool active) {
    _loadingOverlay->SetActive(active);
}

}  // namespace tarvello
