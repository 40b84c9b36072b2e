/*
 * Exposes the desk's trains and balance panel as fields, and puts the trains in order when the
 * panel is enabled.
 */
#include "features/metro/MetroOrderDeskPanelView.h"

#include "features/metro/MetroTrainView.h"
#include "platform/json/Fields.h"
#include "platform/scene/ComponentClass.h"
#include "platform/scene/Node.h"
#include "ui/balance/BalancePanelView.h"

namespace tarvello {

REGISTER_COMPONENTS(MetroOrderDeskPanelView);

void MetroOrderDeskPanelView::Describe(Fields& fields) {
    UIPanelView::Describe(fields);
    fields("OrderTrainViews", OrderTrainViews)("BalancePanelView", BalancePanelView);
}

void MetroOrderDeskPanelView::OnEnable() {
    int place = 0;
    // The list decides the order: its first train gets sibling index 0, the next 1, whatever order
    // they had before.
    for (const Ref<MetroTrainView>& train : OrderTrainViews) train->GetNode().SetSiblingIndex(place++);
}

}  // namespace tarvello
