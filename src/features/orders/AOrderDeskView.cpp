/*
 * Until the tutorial is completed, a request for attention frees the bubble's view instead of
 * reaching the base class.
 */
#include "features/orders/AOrderDeskView.h"

#include "core/game/IHardTutorial.h"
#include "mapview/bubbles/BuildingAttentionComponent.h"

namespace tarvello {

void AOrderDeskView::ShowAttentionIfNeeded() {
    if (jHardTutorial->IsTutorialCompleted()) return AGlobalCityBuildingView::ShowAttentionIfNeeded();
    GetCachedComponent<BuildingAttentionComponent>()->FreeView();
}

}  // namespace tarvello
