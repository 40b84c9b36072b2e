/*
 * Shows a bubble over a building for as long as its policy finds something that needs attention.
 * Changes to roads, gifts, sectors and electricity all lead to `UpdateAttentionView`, which asks
 * the policy afresh and then gets, updates or frees the bubble.
 */
#include "mapview/bubbles/BuildingAttentionComponent.h"

#include "client/sound/ISoundManager.h"
#include "mapview/MapObjectView.h"
#include "mapview/bubbles/BuildingStatesAttentionView.h"
#include "model/attentions/BuildingAttentionPolicy.h"
#include "model/attentions/IBuildingAttentionsController.h"
#include "model/construction/IConstructionController.h"
#include "model/production/IProductionBuilding.h"
#include "model/production/ProductionSignals.h"
#include "model/sectors/SectorSignals.h"

namespace tarvello {

// The base class comes first because it sets `TargetModel`. The policy must be ready before the
// first update, which the last line runs to show a state that existed before any signal.
void BuildingAttentionComponent::InitializeComponent(MapObjectView& view) {
    MapObjectViewComponent::InitializeComponent(view);
    _attentionPolicy = jBuildingAttentionsController->GetAttentionPolicy(TargetModel->ClassId());
    _attentionPolicy->Initialize(TargetModel);

    const auto update = [this] { UpdateAttentionView(); };
    TargetModel->EventOnBuildingRoadConnectionChanged.AddListener(WhileBound(), update);
    TargetModel->CitizenGiftChanged.AddListener(WhileBound(), update);
    jSignalOnSubSectorUnlocked->AddListener(WhileBound(), update);
    jSignalOnBuildingElectricityChanged->AddListener(WhileBound(), [this](const MapBuildingPtr& building, bool) {
        // This signal reports every building, so the others are filtered out.
        if (building == TargetModel) UpdateAttentionView();
    });
    UpdateAttentionView();
}

// The bubble goes first, while the view and its building are still bound for whoever hears the
// signal.
void BuildingAttentionComponent::DisposeComponent() {
    FreeView();
    _attentionPolicy = nullptr;
    MapObjectViewComponent::DisposeComponent();
}

// A waiting citizen gift suppresses the bubble, as does a building that is unfinished or has no
// positive `MapID`.
void BuildingAttentionComponent::UpdateAttentionView() {
    const bool mayShow =
        TargetModel && TargetModel->IsConstructed() && TargetModel->MapID.Value > 0 && !TargetModel->GetCitizenGift();
    const AttentionData attention = mayShow ? _attentionPolicy->CalculateAttention() : AttentionData{};
    if (attention.AttentionType == AttentionsTypes::None) return FreeView();

    if (!_attentionView) {
        // The id is kept because the bubble must be removed under the id it was got with. The
        // sound plays when a bubble appears, not when it merely changes.
        _bubbleId = TargetModel->MapID;
        _attentionView = jBuildingAttentionsController->GetAttentionView(_bubbleId);
        jSoundManager->Play(SfxSoundTypes::AppNotificationIcon);
    }
    // Must be up to date before `SetViewVisible` reads it below.
    _needsRoad = HasFlag(attention.AttentionType, AttentionsTypes::Road);
    _attentionView->UpdateState(attention, *Target);
    SignalOnAttentionViewStateChanged.Dispatch(true);
    SetViewVisible(!jConstructionController->IsBuildModeEnabled());
}

void BuildingAttentionComponent::FreeView() {
    // Clearing the pointer first makes repeated calls harmless: the removal and the signal happen
    // once for each bubble.
    if (!std::exchange(_attentionView, nullptr)) return;
    jBuildingAttentionsController->RemoveBuildingStatesAttentionView(_bubbleId);
    SignalOnAttentionViewStateChanged.Dispatch(false);
}

// A bubble that asks for a road stays up in build mode, unless its own building is selected.
void BuildingAttentionComponent::SetViewVisible(bool isVisible) {
    if (_attentionView) _attentionView->GetNode().SetActive(isVisible || (_needsRoad && !Target->IsSelected()));
}

}  // namespace tarvello
