/*
 * Sets up buildings that serve an area: the outline is bound to the model, starts hidden and
 * follows changes of layout. The kinds differ only in their panels and extra components.
 */
#include "mapview/buildings/ServiceMapObjectViews.h"

#include "mapview/MapViewSignals.h"
#include "mapview/coverage/AreaOfEffectView.h"
#include "platform/json/Fields.h"

namespace tarvello {

class EnergyPanelView;
class EntertaimentPanelView;

REGISTER_COMPONENTS(MPowerPlantMapObjectView, ProduceHappinessMapObjectView, EntertaimentMapObjectView);

void AoeBuildingView::Describe(Fields& fields) {
    AMapBuildingView::Describe(fields);
    fields("Aoe", _aoe);
}

MapObjectView::ComponentNames AoeBuildingView::GetComponentsNames() const {
    return With(AMapBuildingView::GetComponentsNames(), {"AoeHighlightComponent"});
}

void AoeBuildingView::InitializeView(MapObjectPtr model) {
    AMapBuildingView::InitializeView(std::move(model));
    // Read from the view, because the argument was moved into the base call.
    const auto service = ModelAs<IAoeBuilding>();
    _aoe->InitializeArea(service);
    // The area is prepared but kept out of sight until something turns it on.
    _aoe->SetActiveArea(false);

    service->AoeLayoutChanged.AddListener(Lease(), [this](const std::shared_ptr<IAoeBuilding>& turned) {
        // The layout changes before the signal goes out, so that listeners who ask this view for
        // its area find the new one. A turn counts as a move for them.
        _aoe->ChangeLayout(turned->AoeLayoutType);
        jOnMapObjectMovedSignal->Dispatch(*this);
    });
}

void MPowerPlantMapObjectView::OnBuildingTap() {
    OpenPanel<EnergyPanelView>();
}

void ProduceHappinessMapObjectView::OnBuildingTap() {
    OpenPanel<EntertaimentPanelView>();
}

MapObjectView::ComponentNames EntertaimentMapObjectView::GetComponentsNames() const {
    return With(AoeBuildingView::GetComponentsNames(), {"DwellingObjectAnimationComponent"});
}

}  // namespace tarvello
