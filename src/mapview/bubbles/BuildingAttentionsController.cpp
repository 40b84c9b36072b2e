/*
 * Lends pooled attention bubbles to map objects, at most one per map id, and switches them
 * together. GetAttentionView pops a bubble and files it in _activeViews, and
 * RemoveBuildingStatesAttentionView pushes it back and drops the entry. Signals drive the rest: a
 * depth update reorders the bubbles, and the switch and interact signals reach SetVisible and
 * SetInteractable.
 */
#include "mapview/bubbles/BuildingAttentionsController.h"

#include "mapview/MapObjectView.h"
#include "mapview/floating/IWorldSpaceCanvas.h"
#include "mapview/floating/UpdateWorldSpaceDepth.h"
#include "model/attentions/AttentionSignals.h"
#include "model/attentions/BuildingAttentionPolicy.h"
#include "platform/log/Log.h"

namespace tarvello {

void BuildingAttentionsController::PostConstruct() {
    using Self = BuildingAttentionsController;
    jUpdateWorldSpaceDepth->AddListener(this, &Self::OrderBuildingStatesAttentionViews);
    jSwitchBuildingAttentionsSignal->AddListener(this, &Self::SetVisible);
    jInteractBuildingAttentionsSignal->AddListener(this, &Self::SetInteractable);
    _pool.SetInstanceProvider(PrefabInstanceProvider<BuildingStatesAttentionView>(
        jWorldSpaceCanvas->BuildingAttentionViewPrefab(), jWorldSpaceCanvas->BuildingAttentionsParent()));
}

BuildingStatesAttentionView& BuildingAttentionsController::GetAttentionView(Id_IMapObject mapId) {
    // An id that already has a bubble gives it back first. Overwriting the entry would lose the
    // reference by which that bubble returns to the pool.
    if (_activeViews.Contains(mapId)) RemoveBuildingStatesAttentionView(mapId);
    BuildingStatesAttentionView& view = *_activeViews.Set(mapId, _pool.Pop());
    // SetInteractable reaches active bubbles only, so one that lay in the pool may have missed a
    // change.
    view.SetButtonInteractability(_areInteractable);
    return view;
}

void BuildingAttentionsController::RemoveBuildingStatesAttentionView(Id_IMapObject mapId) {
    if (!_activeViews.Contains(mapId)) return Log::Error("Cannot remove attention view for building id: {}", mapId);
    _pool.Push(_activeViews.At(mapId));
    _activeViews.Remove(mapId);
}

void BuildingAttentionsController::OrderBuildingStatesAttentionViews() {
    std::vector<BuildingStatesAttentionView*> views;
    for (const auto& [mapId, view] : _activeViews) {
        // A bubble without a target has no Depth to sort by.
        if (view && view->CurrentTarget()) views.push_back(view.Get());
    }
    // Smallest depth first, and equal depths keep the order of the map. Depths 5, 2 and 5 get the
    // places 1, 0 and 2.
    std::ranges::stable_sort(views, {}, [](const auto* view) { return view->CurrentTarget()->Depth; });

    int place = 0;
    for (BuildingStatesAttentionView* view : views) view->GetNode().SetSiblingIndex(place++);
}

void BuildingAttentionsController::HideAttentions(const OwnedBy& holder) {
    jSwitchBuildingAttentionsSignal->HideWhile(holder);
}

void BuildingAttentionsController::SetVisible(bool visible) {
    // Switching the parent leaves the active state of the single bubbles as it is.
    jWorldSpaceCanvas->BuildingAttentionsParent().SetActive(visible);
}

void BuildingAttentionsController::SetInteractable(bool interactable) {
    _areInteractable = interactable;
    for (const auto& [mapId, view] : _activeViews) {
        if (view) view->SetButtonInteractability(interactable);
    }
}

std::shared_ptr<BuildingAttentionPolicy> BuildingAttentionsController::GetAttentionPolicy(TypeId buildingClass) {
    return CreateAttentionPolicy(*jBinder, buildingClass);
}

}  // namespace tarvello
