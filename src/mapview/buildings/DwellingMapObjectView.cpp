/*
 * Shows whether residents are satisfied, and gives homes their empty-plot look and their own
 * answer to hunger. The base class subscribes to the happiness signal and draws the current value
 * at once. Its handler is virtual, so both the signal and that first call pass through the home's
 * population check before a face appears.
 */
#include "mapview/buildings/DwellingMapObjectView.h"

#include "mapview/effects/MapObjectsVFXComponent.h"
#include "mapview/sites/ConstructionComponent.h"
#include "model/buildings/IBuildingService.h"
#include "model/services/IDwellingHouseMapObject.h"

namespace tarvello {

class DwellingPanelView;

REGISTER_COMPONENTS(DwellingMapObjectView);

MapObjectView::ComponentNames NeedHappinessMapObjectView::GetComponentsNames() const {
    return With(AMapBuildingView::GetComponentsNames(), {"HighlightHappinessComponent"});
}

void NeedHappinessMapObjectView::AddListeners() {
    AMapBuildingView::AddListeners();
    const auto home = ModelAs<IBuildingNeedHappiness>();
    // Bound to the virtual method, so a derived class's override gets the call.
    home->OnHappinessChanged.AddListener(Lease(), this, &NeedHappinessMapObjectView::OnHappinessChanged);
    // Asks the model on each call rather than keeping a value, so the face after building ends is
    // up to date.
    const auto show = [this] { OnHappinessChanged(ModelAs<IBuildingNeedHappiness>()->IsHappinessConnected()); };
    home->EventOnMapObjectBuildFinished.AddListener(Lease(), show);
    // The signal tells only of changes, so the present value has to be shown here once.
    show();
}

void NeedHappinessMapObjectView::OnBuildingTap() {
    OpenPanel<DwellingPanelView>();
}

void NeedHappinessMapObjectView::OnHappinessChanged(bool isSatisfied) {
    GetCachedComponent<MapObjectsVFXComponent>()->ShowSatisfactionIndicator(isSatisfied);
}

MapObjectView::ComponentNames DwellingMapObjectView::GetComponentsNames() const {
    return With(NeedHappinessMapObjectView::GetComponentsNames(),
                {"DwellingObjectAnimationComponent", "CitizenGiftBuildingComponent"});
}

void DwellingMapObjectView::InitializeView(MapObjectPtr model) {
    NeedHappinessMapObjectView::InitializeView(model);
    // Comes after the base call, since KeepConstructAnimation reads the level from the view's
    // model. A level 0 home shows the site even when its model counts as constructed; a level 1
    // home does so only while it is unfinished.
    if (KeepConstructAnimation() || !model->IsConstructed())
        GetCachedComponent<ConstructionComponent>()->ShowSiteView();
}

void DwellingMapObjectView::OnHappinessChanged(bool isSatisfied) {
    // A home with room for nobody, where MaxPopulation is 0, shows no face at all.
    if (ModelAs<IDwellingHouseMapObject>()->MaxPopulation > 0)
        NeedHappinessMapObjectView::OnHappinessChanged(isSatisfied);
}

void DwellingMapObjectView::OnBuildingAttentionTap(AttentionsTypes attention) {
    // Hunger leads to the food supply directly and skips the tap checks; every other kind is
    // treated as a tap on the building.
    if (attention != AttentionsTypes::HungryPopulation) return AMapBuildingView::OnBuildingAttentionTap(attention);
    jBuildingService->GoToFoodSupply(*ModelAs<IDwellingHouseMapObject>());
}

}  // namespace tarvello
