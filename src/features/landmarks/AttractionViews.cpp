/*
 * Gives three landmark buildings their taps and their calls for attention. A tap that gets through
 * ends in OnBuildingTap, which opens the building's own panel. The casino and the cinema extend
 * the base's listeners, so that changes in free spins or videos refresh their attention.
 */
#include "features/landmarks/AttractionViews.h"

#include "core/game/IAdsService.h"
#include "features/casino/ICasinoService.h"
#include "features/casino/MCasinoBuilding.h"
#include "mapview/effects/MapObjectsVFXComponent.h"

namespace tarvello {

class CasinoPanelView;
class CinemaPanelView;
class RestaurantPanelView;

REGISTER_COMPONENTS(BurgerBuildingView, CasinoBuildingView, CinemaBuildingObjectView);

// The order matters: a tap that is not accepted must not move the camera, while a building in need
// of repair is still brought into view before its own handler runs.
void BurgerBuildingView::OnMapObjectViewTap() {
    if (!AcceptsTaps()) return;
    FocusCamera();
    if (NeedsRepair()) return OnLockedBuildingTap();
    OnBuildingTap();
}

void BurgerBuildingView::OnBuildingTap() {
    OpenPanel<RestaurantPanelView>();
}

void CasinoBuildingView::AddListeners() {
    AGlobalCityBuildingView::AddListeners();
    RefreshAttentionOn(jCasinoService->OnFreeSpinCooldownStarted, jCasinoService->OnFreeSpinCooldownEnded,
                       *jSignalOnFreeSpinCompleted);
    jSignalOnCasinoBuildingSpinAttentionTap->AddListener(Lease(),
                                                         [this](const std::shared_ptr<ICasinoBuilding>& casino) {
                                                             // The signal names one casino, so each listening
                                                             // view picks out its own by map id.
                                                             if (casino->MapID == MapId()) OnMapObjectViewTap();
                                                         });
}

void CasinoBuildingView::ShowAttentionIfNeeded() {
    // While the casino is locked or unbuilt its highlight is left as it is, but the base's
    // attention is still refreshed.
    if (!MapBuildingModel()->IsLocked && MapBuildingModel()->IsConstructed()) {
        auto* effects = GetCachedComponent<MapObjectsVFXComponent>();
        if (jCasinoService->HasFreeSpin()) {
            effects->ShowHighlightEffect();
        } else {
            effects->HideHighlightEffect();
        }
    }
    AGlobalCityBuildingView::ShowAttentionIfNeeded();
}

void CasinoBuildingView::OnBuildingTap() {
    OpenPanel<CasinoPanelView>();
}

void CinemaBuildingObjectView::AddListeners() {
    AGlobalCityBuildingView::AddListeners();
    RefreshAttentionOn(jAdsService->VideoStarted, jAdsService->VideoSkipped);
}

void CinemaBuildingObjectView::OnBuildingTap() {
    OpenPanel<CinemaPanelView>();
}

}  // namespace tarvello
