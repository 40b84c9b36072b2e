/*
 * Opens the cinema's panel on a tap, and has the building's attention refreshed when an
 * advertising video starts or is skipped.
 */
#include "mapview/landmarks/CinemaBuildingObjectView.h"

#include "core/game/IAdsService.h"

namespace tarvello {

class CinemaPanelView;

REGISTER_COMPONENTS(CinemaBuildingObjectView);

void CinemaBuildingObjectView::AddListeners() {
    AGlobalCityBuildingView::AddListeners();
    RefreshAttentionOn(jAdsService->VideoStarted, jAdsService->VideoSkipped);
}

void CinemaBuildingObjectView::OnBuildingTap() {
    OpenPanel<CinemaPanelView>();
}

}  // namespace tarvello
