/*
 * Opens the taxes panel on a tap on the building, and collects the taxes on a tap on its bubble.
 * The coins are reported twice: `TaxesCollected` is passed on as a signal, and the callback given
 * to `Collect` asks for the reward to fly.
 */
#include "mapview/landmarks/CityHallMapObjectView.h"

#include "mapview/bubbles/BuildingAttentionComponent.h"
#include "mapview/bubbles/BuildingStatesAttentionView.h"
#include "model/analytics/AnalyticsSignals.h"
#include "model/attentions/AttentionSignals.h"
#include "model/services/ICityTaxesService.h"
#include "platform/scene/Node.h"
#include "ui/rewards/AddRewardItemSignal.h"

namespace tarvello {

class CityHallTaxesView;

REGISTER_COMPONENTS(CityHallMapObjectView);

void CityHallMapObjectView::AddListeners() {
    AGlobalCityBuildingView::AddListeners();
    jSignalOnTaxesAttentionTap->AddListener(Lease(), this, &CityHallMapObjectView::OnTaxesAttentionTap);
    jCityTaxesService->TaxesCollected.AddListener(Lease(),
                                                  [this](int coins) { jSignalOnTaxesCollection->Dispatch(coins); });
    RefreshAttentionOn(jCityTaxesService->TaxesChanged);
}

void CityHallMapObjectView::OnBuildingTap() {
    OpenPanel<CityHallTaxesView>();
}

void CityHallMapObjectView::OnUpgradeAttentionTap() {
    FocusCamera();
    // This names `AMapBuildingView` to step past the parent's override, which would call
    // `OnMapObjectViewTap`.
    AMapBuildingView::OnUpgradeAttentionTap();
}

void CityHallMapObjectView::OnTaxesAttentionTap() {
    const BuildingStatesAttentionView* bubble = GetCachedComponent<BuildingAttentionComponent>()->AttentionView();
    // The start is fixed before `Collect`, so the callback does not depend on the bubble still
    // being there.
    const Vec3 start = bubble ? bubble->GetNode().Position() : WorldPosition();
    const auto onCollected = [this, start](int coins) {
        jAddRewardItemSignal->Dispatch({FlyDestinationType::SoftCoins, start, coins});
    };
    jCityTaxesService->Collect({Lease(), onCollected});
}

}  // namespace tarvello
