#include "mapview/buildings/AMapBuildingView.h"

#include "app/ApplicationSignals.h"
#include "app/settings/ICityMapSettings.h"
#include "mapview/camera/IGameCamera.h"
#include "model/construction/IConstructionController.h"
#include "model/objects/MapObjectSignals.h"
#include "net/player/IPlayerExperience.h"
#include "net/player/IPlayerProfile.h"
#include "net/player/PlayerSignals.h"
#include "platform/scene/Node.h"
#include "social/analytics/AnalyticsSignals.h"

namespace tarvello {

class RepairBuildingPanel;
class UpgradeWithProductsPanelView;

static const RegisterComponents<DecorationMapObjectView, LaboratoryMapObjectView> registered;

void AMapBuildingView::InitializeView(MapObjectPtr model) {
    _building = model->As<IMapBuilding>();
    MapObjectView::InitializeView(model);
    GetNode().SetLocalScale(CustomScale() * jCityMapSettings->CellSize * model->Dimensions.X);
}

void AMapBuildingView::DisposeView() {
    MapObjectView::DisposeView();
    _building = nullptr;
}

void AMapBuildingView::OnMapObjectViewTap() {
    if (!Interactable) return;
    MapObjectView::OnMapObjectViewTap();
    if (!AcceptsTaps() || !_building->IsConstructed()) return;

    if (NeedsRepair()) return OnLockedBuildingTap();
    if (_building->IsFunctional()) OnBuildingTap();
}

bool AMapBuildingView::AcceptsTaps() const {
    return Interactable && GetNode().IsActiveInHierarchy() && !jConstructionController->IsBuildModeEnabled() &&
           !IsSelected();
}

bool AMapBuildingView::NeedsRepair() const {
    return _building->IsLocked || jPlayerProfile->CurrentLevelData().CurrentLevel < _building->BuildingUnlockLevel();
}

void AMapBuildingView::OnLockedBuildingTap() {
    OpenPanel<RepairBuildingPanel>();
}

void AMapBuildingView::OnUpgradeAttentionTap() {
    OpenPanel<UpgradeWithProductsPanelView>();
}

}  // namespace tarvello
