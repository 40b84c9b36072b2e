#include "mapview/landmarks/AGlobalCityBuildingView.h"

#include "core/logging/IDebug.h"
#include "core/values/VectorExtensions.h"
#include "mapview/sites/ConstructionComponent.h"
#include "platform/scene/Node.h"

namespace tarvello {

static const RegisterComponents<AGlobalCityBuildingView> registered;

MapObjectView::ComponentNames AGlobalCityBuildingView::GetComponentsNames() const {
    return {"StaticAnimationsComponent", "ConstractAnimationsComponent", "ColorHighlightComponent"};
}

void AGlobalCityBuildingView::InitializeView(MapObjectPtr model) {
    if (!model) {
        jDebug->LogError("AGlobalCityBuildingView.OnSettedOnMap called with null!");
        return GetNode().SetActive(false);
    }

    AMapBuildingView::InitializeView(model);
    ObjectTypeId = model->ObjectTypeID;
    SetGridPosition(ToVector2Int(model->MapPosition));
    if (KeepConstructAnimation()) GetCachedComponent<ConstructionComponent>()->ShowConstruction();
}

void AGlobalCityBuildingView::OnMapObjectBuildingRepaired() {
    if (KeepConstructAnimation() || !MapBuildingModel()->IsConstructed()) return;
    GetCachedComponent<ConstructionComponent>()->HideConstruction();
}

}  // namespace tarvello
