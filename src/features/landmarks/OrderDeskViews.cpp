/*
 * Connects the seaport's and the metro's buildings to their order desks. Signals from the desks
 * refresh the attention, which AOrderDeskView holds back during the tutorial. A tap opens the
 * desk's panel once there is data to show.
 */
#include "features/landmarks/OrderDeskViews.h"

#include "core/game/IHardTutorial.h"
#include "features/metro/IMetroOrderDeskService.h"
#include "features/metro/MetroSignals.h"
#include "features/seaport/IOrderDeskMapBuilding.h"
#include "features/seaport/ISeaportOrderDeskService.h"
#include "mapview/bubbles/BuildingAttentionComponent.h"

namespace tarvello {

class MetroOrderDeskPanelView;
class SeaportPanelView;

REGISTER_COMPONENTS(OrderDeskMapObjectView, CityOrderDeskMapObjectView);

void AOrderDeskView::ShowAttentionIfNeeded() {
    if (jHardTutorial->IsTutorialCompleted()) return AGlobalCityBuildingView::ShowAttentionIfNeeded();
    // Gives up the bubble during the tutorial rather than just skipping the refresh, so that one
    // already shown does not linger.
    GetCachedComponent<BuildingAttentionComponent>()->FreeView();
}

void OrderDeskMapObjectView::AddListeners() {
    AOrderDeskView::AddListeners();
    RefreshAttentionOn(jSeaportOrderDeskService->OnSeaportSlotShuffleUpdated);
}

void OrderDeskMapObjectView::OnBuildingTap() {
    // With no seaport data yet, the tap opens nothing.
    if (!jSeaportOrderDeskService->SeaportCollection.empty()) OpenPanel<SeaportPanelView>();
}

void OrderDeskMapObjectView::OnSectorsOrderDeskAttentionTap(Id_IBusinessSector sector) {
    // The call names a sector, and a desk of another sector ignores it; the matching one is
    // brought into view without opening its panel.
    if (ToBusinessSectorType(sector) == ModelAs<IOrderDeskMapBuilding>()->OrderDeskSectorType()) FocusCamera();
}

void CityOrderDeskMapObjectView::AddListeners() {
    // The base goes first, so that whatever it listens to is kept alongside the metro's signals.
    AOrderDeskView::AddListeners();
    RefreshAttentionOn(*jSignalOnOrderTruckTripFinished, *jSignalOnCityOrdersLoadedSignal,
                       *jSignalOnCityOrderAwardTaken, *jMetroOrderDeskUpdatedSignal,
                       *jMetroOrderSlotWaitingFinishedSignal, *jMetroOrderSlotLoadedSignal,
                       *jMetroOrderRewardCollectedSignal, *jMetroOrderShippingSignal, *jMetroOrderShuffledSignal);
}

void CityOrderDeskMapObjectView::OnBuildingTap() {
    if (jMetroOrderDeskService->MetroOrderDesk) OpenPanel<MetroOrderDeskPanelView>();
}

void CityOrderDeskMapObjectView::OnCityOrderDeskAttentionTap() {
    FocusCamera();
    OpenPanel<MetroOrderDeskPanelView>();
}

}  // namespace tarvello
