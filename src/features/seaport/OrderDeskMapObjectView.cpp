/*
 * Ties the seaport on the map to its order service: shuffle updates refresh its attention, and a
 * tap opens the panel.
 */
#include "features/seaport/OrderDeskMapObjectView.h"

#include "features/seaport/IOrderDeskMapBuilding.h"
#include "features/seaport/ISeaportOrderDeskService.h"

namespace tarvello {

class SeaportPanelView;

REGISTER_COMPONENTS(OrderDeskMapObjectView);

void OrderDeskMapObjectView::AddListeners() {
    AOrderDeskView::AddListeners();
    RefreshAttentionOn(jSeaportOrderDeskService->OnSeaportSlotShuffleUpdated);
}

void OrderDeskMapObjectView::OnBuildingTap() {
    // With no slots in the collection the panel would have no order to show, so the tap is
    // ignored.
    if (!jSeaportOrderDeskService->SeaportCollection.empty()) OpenPanel<SeaportPanelView>();
}

void OrderDeskMapObjectView::OnSectorsOrderDeskAttentionTap(Id_IBusinessSector sector) {
    if (ToBusinessSectorType(sector) == ModelAs<IOrderDeskMapBuilding>()->OrderDeskSectorType()) FocusCamera();
}

}  // namespace tarvello
