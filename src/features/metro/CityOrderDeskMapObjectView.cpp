/*
 * Refreshes the metro building's attention when its orders, trains or wagons change, and opens the
 * desk's panel on a tap. A tap on the attention itself moves the camera to the building before the
 * panel opens.
 */
#include "features/metro/CityOrderDeskMapObjectView.h"

#include "features/metro/IMetroOrderDeskService.h"
#include "features/metro/MetroSignals.h"

namespace tarvello {

class MetroOrderDeskPanelView;

REGISTER_COMPONENTS(CityOrderDeskMapObjectView);

void CityOrderDeskMapObjectView::AddListeners() {
    AOrderDeskView::AddListeners();
    RefreshAttentionOn(*jSignalOnOrderTruckTripFinished, *jSignalOnCityOrdersLoadedSignal,
                       *jSignalOnCityOrderAwardTaken, *jMetroOrderDeskUpdatedSignal,
                       *jMetroOrderSlotWaitingFinishedSignal, *jMetroOrderSlotLoadedSignal,
                       *jMetroOrderRewardCollectedSignal, *jMetroOrderShippingSignal, *jMetroOrderShuffledSignal);
}

void CityOrderDeskMapObjectView::OnBuildingTap() {
    // The desk is null until it has been loaded, so an early tap opens nothing.
    if (jMetroOrderDeskService->MetroOrderDesk) OpenPanel<MetroOrderDeskPanelView>();
}

void CityOrderDeskMapObjectView::OnCityOrderDeskAttentionTap() {
    FocusCamera();
    OpenPanel<MetroOrderDeskPanelView>();
}

}  // namespace tarvello
