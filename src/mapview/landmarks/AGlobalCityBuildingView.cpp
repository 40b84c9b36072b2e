/*
 * Sets up a landmark from its model and dresses it as a building site while that model is locked.
 * `InitializeView` puts the site up, and `OnMapObjectBuildingRepaired` takes it down once the
 * model is unlocked and constructed.
 */
#include "mapview/landmarks/AGlobalCityBuildingView.h"

#include "core/logging/IDebug.h"
#include "core/values/VectorExtensions.h"
#include "mapview/effects/MapObjectsVFXComponent.h"
#include "mapview/floating/IWorldSpaceCanvas.h"
#include "mapview/sites/ConstructionComponent.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(AGlobalCityBuildingView, UnknownBuildingView);

MapObjectView::ComponentNames AGlobalCityBuildingView::GetComponentsNames() const {
    return {"StaticAnimationsComponent",
            "ConstractAnimationsComponent",
            "ObjectSemiTransparentComponent",
            "ProgressBarComponent",
            "VFXComponent",
            "BuildingAttentionComponent",
            "ColorHighlightComponent"};
}

void AGlobalCityBuildingView::InitializeView(MapObjectPtr model) {
    // The steps below read the model, so without one the node is hidden and the setup ends.
    if (!model) {
        jDebug->LogError("AGlobalCityBuildingView.OnSettedOnMap called with null!");
        return GetNode().SetActive(false);
    }

    AMapBuildingView::InitializeView(model);
    ObjectTypeId = model->ObjectTypeID;
    SetGridPosition(ToVector2Int(model->MapPosition));
    // This follows the base class's setup, as `KeepConstructAnimation` asks `MapBuildingModel()`
    // and is false while that is null.
    if (KeepConstructAnimation()) GetCachedComponent<ConstructionComponent>()->ShowConstruction();
    ShowAttentionIfNeeded();
}

void AGlobalCityBuildingView::OnMapObjectBuildingRepaired() {
    if (KeepConstructAnimation() || !MapBuildingModel()->IsConstructed()) return;
    GetCachedComponent<MapObjectsVFXComponent>()->ShowUpgradeEffect();
    GetCachedComponent<ConstructionComponent>()->HideConstruction();
}

void UnknownBuildingView::InitializeView(MapObjectPtr model) {
    // The sector is read before the model is moved away. `IsMovable` is the opposite of
    // `IsGlobal`, so a building without a model stays fixed, and one in a sector that is not
    // global can be moved.
    IsGlobal = !model || ToBusinessSectorType(model->SectorId) == BusinessSectorsTypes::Global;
    AGlobalCityBuildingView::InitializeView(std::move(model));
}

void UnknownBuildingView::OnBuildingTap() {
    jWorldSpaceCanvas->ShowHint(WorldPosition(),
                                fmt::format("Unknown building (id: {} type: {})", ObjectTypeId, MapObjectIntType()));
}

}  // namespace tarvello
