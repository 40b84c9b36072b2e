/*
 * Ties a building's model to its view: it sizes the node, refreshes the attention bubble on game
 * signals and sorts taps. The model is kept from InitializeView to DisposeView, and the focus and
 * bubble code checks it for null, while the tap code relies on it being there. A tap passes the
 * general checks first and then ends in the repair panel, in the kind's own OnBuildingTap, or
 * nowhere. Taps on bubbles arrive through shared signals, so each view picks out its own.
 */
#include "mapview/buildings/AMapBuildingView.h"

#include "client/camera/IGameCamera.h"
#include "core/game/ApplicationSignals.h"
#include "mapview/bubbles/BuildingAttentionComponent.h"
#include "mapview/bubbles/BuildingStatesAttentionView.h"
#include "model/analytics/AnalyticsSignals.h"
#include "model/attentions/AttentionSignals.h"
#include "model/city/ICityMapSettings.h"
#include "model/construction/IConstructionController.h"
#include "model/objects/MapObjectSignals.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/PlayerSignals.h"
#include "platform/scene/Node.h"

namespace tarvello {

class RepairBuildingPanel;
class UpgradeWithProductsPanelView;

REGISTER_COMPONENTS(DecorationMapObjectView, LaboratoryMapObjectView);

void AMapBuildingView::InitializeView(MapObjectPtr model) {
    // Set before the base call, because AddListeners and the tap code read the building without a
    // null check.
    _building = model->As<IMapBuilding>();
    MapObjectView::InitializeView(model);
    // Only the X dimension counts, so the node scales with the building's width: a custom scale of
    // 1, a cell of 2 and a width of 3 give 6.
    GetNode().SetLocalScale(CustomScale() * jCityMapSettings->CellSize * model->Dimensions.X);
}

void AMapBuildingView::DisposeView() {
    // The base is torn down while the building is still set; only then does the pointer become
    // null, which makes a late focus event harmless to the bubble code.
    MapObjectView::DisposeView();
    _building = nullptr;
}

void AMapBuildingView::AddListeners() {
    MapObjectView::AddListeners();
    RefreshAttentionOn(_building->EventOnMapObjectBuildStarted, *jPostLoadingActionsCompleteSignal,
                       *jSignalOnMovedMapObjectOnServer, *jSignalBuildFinishVerificated,
                       *jSignalOnMapBuildingsUpgradeStarted, *jSignalOnBuildingRepaired, *jUserLevelUpSignal,
                       *jSignalOnProductsStateChanged, *jSignalOnTaxesCollection);

    // True means that build mode has begun, so the bubble hides then and comes back on false. A
    // view may lack the component, hence the check.
    jSignalOnConstructControllerChangeState->AddListener(Lease(), [this](bool isBuilding) {
        if (auto* attention = GetCachedComponent<BuildingAttentionComponent>()) attention->SetViewVisible(!isBuilding);
    });
    jSignalOnBuildingUpgradeAttentionTap->AddListener(Lease(), [this](const MapBuildingPtr& building) {
        // The signal reaches every building view, so the map id picks the one that was meant.
        if (building->MapID == MapId()) OnUpgradeAttentionTap();
    });
    jSignalOnBuildingAttentionTap->AddListener(Lease(), [this](BuildingStatesAttentionView& bubble) {
        // Bubbles are compared by the view they hang over at this moment, not by the building's
        // id.
        if (bubble.CurrentTarget() == this) OnBuildingAttentionTap(bubble.CurrentAttentionsType());
    });
}

void AMapBuildingView::OnFocus(bool focused) {
    if (focused && _building) ShowAttentionIfNeeded();
}

void AMapBuildingView::OnPause(bool paused) {
    // Coming back from a pause counts as gaining focus, so it refreshes the bubble too; going into
    // one does nothing.
    OnFocus(!paused);
}

void AMapBuildingView::ShowAttentionIfNeeded() {
    auto* attention = GetCachedComponent<BuildingAttentionComponent>();
    if (attention && _building) attention->UpdateAttentionView();
}

void AMapBuildingView::OnMapObjectViewTap() {
    if (!Interactable) return;
    // The base hears the tap even in build mode or on an unfinished building; the stricter checks
    // below guard only the panels.
    MapObjectView::OnMapObjectViewTap();
    if (!AcceptsTaps() || !_building->IsConstructed()) return;

    // Asked before IsFunctional, so a locked building opens the repair panel whether or not it
    // works.
    if (NeedsRepair()) return OnLockedBuildingTap();
    if (_building->IsFunctional()) OnBuildingTap();
}

bool AMapBuildingView::AcceptsTaps() const {
    return Interactable && GetNode().IsActiveInHierarchy() && !jConstructionController->IsBuildModeEnabled() &&
           !IsSelected();
}

bool AMapBuildingView::NeedsRepair() const {
    // The levels compare strictly: a building unlocked at level 5 needs repair for a player at
    // level 4, but not at level 5.
    return _building->IsLocked || jPlayerProfile->CurrentLevelData().CurrentLevel < _building->BuildingUnlockLevel();
}

void AMapBuildingView::OnLockedBuildingTap() {
    OpenPanel<RepairBuildingPanel>();
}

void AMapBuildingView::OnUpgradeAttentionTap() {
    OpenPanel<UpgradeWithProductsPanelView>();
}

void AMapBuildingView::OnBuildingAttentionTap(AttentionsTypes) {
    // By default the kind of attention makes no difference, and the bubble acts as a tap on the
    // building, with all the same checks. Kinds that want another target override this.
    OnMapObjectViewTap();
}

void AMapBuildingView::FocusCamera() {
    jGameCamera->FocusOnMapObject(*_building);
}

}  // namespace tarvello
