/*
 * Ties the casino on the map to its free spin. The signals for a spin that comes, goes or is
 * completed are handed to the attention refresh, `ShowAttentionIfNeeded` switches the highlight to
 * match the service, and a tap opens the casino panel.
 */
#include "features/casino/CasinoBuildingView.h"

#include "features/casino/ICasinoService.h"
#include "features/casino/MCasinoBuilding.h"
#include "mapview/effects/MapObjectsVFXComponent.h"

namespace tarvello {

class CasinoPanelView;

REGISTER_COMPONENTS(CasinoBuildingView);

void CasinoBuildingView::AddListeners() {
    AGlobalCityBuildingView::AddListeners();
    RefreshAttentionOn(jCasinoService->OnFreeSpinCooldownStarted, jCasinoService->OnFreeSpinCooldownEnded,
                       *jSignalOnFreeSpinCompleted);
    // The signal carries the casino that was meant, so the view compares map ids and answers only
    // for its own building.
    jSignalOnCasinoBuildingSpinAttentionTap->AddListener(Lease(),
                                                         [this](const std::shared_ptr<ICasinoBuilding>& casino) {
                                                             if (casino->MapID == MapId()) OnMapObjectViewTap();
                                                         });
}

void CasinoBuildingView::ShowAttentionIfNeeded() {
    // A locked or unfinished casino leaves the effect as it is, while the inherited attention
    // still runs.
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

}  // namespace tarvello
