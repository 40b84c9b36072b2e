/*
 * Keeps the working state of a building's animator in step with its model. Both components set the
 * state once when they are bound, and again at each event that could change it. They derive it
 * anew from the model nearly everywhere, so a repeated or late event does no harm. The listeners
 * last as long as the view is bound.
 */
#include "mapview/effects/BuildingAnimationComponents.h"

#include "mapview/MapObjectView.h"
#include "mapview/effects/WorkTriggers.h"
#include "model/objects/MapObjectSignals.h"
#include "model/production/IProductionBuilding.h"

namespace tarvello {

void DwellingObjectAnimationComponent::InitializeComponent(MapObjectView& view) {
    MapObjectViewComponent::InitializeComponent(view);
    if (!view.MapObjectAnimator) return;

    SetTrigger();
    jSignalOnMapBuildingUpgradeVerificated->AddListener(WhileBound(), [this](const MapBuildingPtr& upgraded) {
        // The signal tells of upgrades to any building, so those of others are filtered out by
        // their id.
        if (upgraded->MapID == TargetModel->MapID) SetTrigger();
    });

    // A disabled animator forgets its state.
    OnSelectionChange([this](bool) { SetTrigger(); });
    TargetModel->EventOnMapObjectBuildFinished.AddListener(WhileBound(), [this] { SetTrigger(); });
}

void DwellingObjectAnimationComponent::SetTrigger() const {
    SetWorking(Target->MapObjectAnimator.Get(), TargetModel->Level > 0);
}

void ProductionBuildingAnimationComponent::InitializeComponent(MapObjectView& view) {
    MapObjectViewComponent::InitializeComponent(view);
    const auto building = view.ModelAs<IProductionBuilding>();
    // The start event itself is proof enough of work; the other events ask the model.
    building->StartedProduction.AddListener(WhileBound(),
                                            [this] { SetWorking(Target->MapObjectAnimator.Get(), true); });
    building->OnConfirmFinishProduction.AddListener(WhileBound(), [this] { FollowProduction(); });
    building->OnSlotShipped.AddListener(WhileBound(), [this] { FollowProduction(); });

    // A disabled animator forgets its state.
    OnSelectionChange([this](bool) { FollowProduction(); });
    building->EventOnMapObjectBuildFinished.AddListener(WhileBound(), [this] { FollowProduction(); });
    // A job may already be running when the view is bound, and no start event would come for it.
    FollowProduction();
}

void ProductionBuildingAnimationComponent::FollowProduction() const {
    SetWorking(Target->MapObjectAnimator.Get(), Target->ModelAs<IProductionBuilding>()->IsProduced());
}

}  // namespace tarvello
