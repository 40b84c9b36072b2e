#include "mapview/landmarks/CityHallMapObjectView.h"

#include "mapview/bubbles/BuildingAttentionComponent.h"
#include "model/analytics/AnalyticsSignals.h"
#include "model/attentions/AttentionSignals.h"
#include "model/services/ICityTaxesService.h"
#include "platform/scene/Node.h"
#include "ui/rewards/AddRewardItemSignal.h"
#include "ui/world/BuildingStatesAttentionView.h"

namespace tarvello {

class CityHallTaxesView;

REGISTER_COMPONENTS(CityHallMapObjectView);

void CityHallMapObjectView::AddListeners() {
    AGlobalCityBuildingView::AddListeners();
    _attentionViewPosition.reset();
    jSignalOnTaxesAttentionTap->AddListener(Lease(), this, &CityHallMapObjectView::OnTaxesAttentionTap);
    jCityTaxesService->TaxesCollected.AddListener(Lease(), this, &CityHallMapObjectView::OnTaxesCollected);
    RefreshAttentionOn(jCityTaxesService->TaxesChanged);
}

void CityHallMapObjectView::OnBuildingTap() {
    OpenPanel<CityHallTaxesView>();
}

void CityHallMapObjectView::OnUpgradeAttentionTap() {
    FocusCamera();
    AMapBuildingView::OnUpgradeAttentionTap();
}

void CityHallMapObjectView::OnTaxesAttentionTap() {
    if (!jCityTaxesService->AnyTaxesAccrued()) return;
    const BuildingStatesAttentionView* bubble = GetCachedComponent<BuildingAttentionComponent>()->AttentionView();
    _attentionViewPosition = bubble ? bubble->GetNode().Position() : WorldPosition();
    jCityTaxesService->Collect();
}

void CityHallMapObjectView::OnTaxesCollected(int coins) {
    const std::optional<Vec3> bubble = std::exchange(_attentionViewPosition, std::nullopt);
    jSignalOnTaxesCollection->Dispatch(coins);  // Which refreshes every bubble.
    if (bubble) jAddRewardItemSignal->Dispatch({FlyDestinationType::SoftCoins, *bubble, coins});
}

}  // namespace tarvello
