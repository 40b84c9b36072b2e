/*
 * Shows cell markers, a material for free or occupied ground, a population label and a list of
 * lacks when its view is selected, and takes them down when it is deselected. In between, each
 * move signal refreshes colour and markers, while the lacks are worked out again only when the
 * building has changed cell.
 */
#include "mapview/placing/ConstructPlaceIndicatorComponent.h"

#include "mapview/MapObjectView.h"
#include "mapview/effects/MapEffects.h"
#include "mapview/floating/IWorldSpaceCanvas.h"
#include "mapview/floating/PlacingMarkers.h"
#include "mapview/placing/BuildingConstructor.h"
#include "mapview/placing/PlotFinder.h"
#include "model/construction/IConstructionController.h"
#include "model/objects/IMapObjectsData.h"
#include "model/objects/MapObjectSignals.h"
#include "model/services/IDwellingHouseMapObject.h"

namespace tarvello {

// The disposal deselects the view first, which hides everything.
void ConstructPlaceIndicatorComponent::InitializeComponent(MapObjectView& view) {
    ColorHighlightComponent::InitializeComponent(view);
    OnSelectionChange([this](bool isSelected) { isSelected ? Show() : Hide(); });
}

void ConstructPlaceIndicatorComponent::Show() {
    const bool isAvailable = jConstructionController->IsConstructionAvailable();
    ConstructingCellsIndicatorComponent::Instance()->SetBuildingView(*Target);
    ConstructingCellsIndicatorComponent::Instance()->Show(isAvailable);
    // As long as the controller reports no selected view, the building gets the free-area material
    // whatever the verdict was; the first move signal then goes by the verdict alone.
    SetColor(isAvailable || !jConstructionController->SelectedObjectView());
    ShowPopulationInfo();
    // ShowLacks writes to this view, so it is fetched before the first call and before moves are
    // followed.
    _lacksView = jWorldSpaceCanvas->GetLacksView();
    ShowLacks();
    _followingMoves = jSignalMoveMapObjectView->AddListener(WhileBound(), [this] { OnMoveMapObjectSignal(); });
}

void ConstructPlaceIndicatorComponent::Hide() {
    ConstructingCellsIndicatorComponent::Instance()->Hide();
    RemoveHighlighting();
    // Cleared so that the next Show sees a change in SetColor and dresses the building again, even
    // in the same material.
    HighlightMaterial = nullptr;
    _followingMoves.Cancel();
    if (const auto label = std::exchange(_populationInfoView, nullptr)) label->FreeObject();
    if (_lacksView) _lacksView->FreeObject();
}

void ConstructPlaceIndicatorComponent::OnMoveMapObjectSignal() {
    const bool isAvailable = jConstructionController->IsConstructionAvailable();
    SetColor(isAvailable);
    ConstructingCellsIndicatorComponent::Instance()->UpdateComponent(isAvailable);
    // FindLacks surveys the whole sector, so a move signal within the same cell skips it.
    if (Target->GridPosition() != _judgedCell) ShowLacks();
}

void ConstructPlaceIndicatorComponent::SetColor(bool isAreaFree) {
    const MaterialRef& material = isAreaFree ? jGlobalMapObjectViewSettings->BuildingInFreeAreaMaterial
                                             : jGlobalMapObjectViewSettings->BuildingNotFreeAreaMaterial;
    if (std::exchange(HighlightMaterial, material) != material) SetHighlighting();
}

void ConstructPlaceIndicatorComponent::ShowPopulationInfo() {
    auto dwelling = TargetModel->As<IDwellingHouseMapObject>();
    if (!dwelling || !jBuildingConstructor->IsBuildNewBuilding) return;

    // An empty plot promises the people of the house that will stand on it.
    if (dwelling->IsUpgradable() && !dwelling->IsConstructed()) {
        dwelling = jMapObjectsData->GetNextBuildingLevelData<IDwellingHouseMapObject>(*dwelling);
    }
    // Also catches a next level that yields no dwelling data.
    if (!dwelling) return;

    _populationInfoView = jWorldSpaceCanvas->GetPopulationInfoView();
    _populationInfoView->ShowIcon(*Target, dwelling->MaxPopulation);
}

void ConstructPlaceIndicatorComponent::ShowLacks() {
    _judgedCell = Target->GridPosition();
    _lacksView->ShowLacks(*Target, jPlotFinder->FindLacks(_judgedCell, *TargetModel));
}

}  // namespace tarvello
