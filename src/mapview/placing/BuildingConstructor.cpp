/*
 * Lets the player place a new building or move a standing one. CreateMapObject makes a model,
 * announces it and continues in Hold once the callback runs; ActivateBuildingMode takes up an
 * existing view instead. While the object is held, PreMoveMapObject asks only for its view to
 * move, and the model's MapPosition serves as the place to return to. ConfirmChangeObject hands
 * the result to the city map, CancelChangeObject undoes it, and both finish in LetGo, which clears
 * the held model and view.
 */
#include "mapview/placing/BuildingConstructor.h"

#include "client/camera/IGameCamera.h"
#include "client/input/IInputController.h"
#include "client/input/InputSignals.h"
#include "core/game/IHardTutorial.h"
#include "core/game/IHintTutorial.h"
#include "core/game/IReloadOffer.h"
#include "core/logging/Logging.h"
#include "core/values/VectorExtensions.h"
#include "mapview/MapObjectView.h"
#include "mapview/depth/MapObjectGeometry.h"
#include "mapview/maps/CityMapView.h"
#include "mapview/placing/MapObjectSelect.h"
#include "mapview/placing/PlotFinder.h"
#include "model/buildings/IBuildingsUnlockService.h"
#include "model/city/ICityMap.h"
#include "model/city/IGameManager.h"
#include "model/construction/IConstructionController.h"
#include "model/construction/IMapObjectPlacementService.h"
#include "model/objects/MapObjectSignals.h"
#include "model/player/IPlayerResources.h"
#include "model/services/IAoeBuilding.h"
#include "ui/framework/IUIManager.h"

namespace tarvello {
namespace {

constexpr float FollowFingerSpeed = 10;

// Does nothing for a null view or one without the component, so callers can pass
// SelectedObjectView() unchecked.
void Select(MapObjectView* view, bool isSelected) {
    if (MapObjectSelect* select = view ? view->SelectComponent() : nullptr) select->ChangeSelect(isSelected);
}

}  // namespace

MapObjectView* BuildingConstructor::SelectedObjectView() const {
    return _selectedObjectView.Get();
}

void BuildingConstructor::SetBuildModeEnabled(bool enabled) {
    // Stored before the next call, because OnSelectMapObject returns at once while the mode is
    // off. Repeating the same value can still pick up an object but sends no signal.
    const bool wasEnabled = std::exchange(_isBuildModeEnabled, enabled);
    OnSelectMapObject(jGameManager->CurrentSelectedObjectView.Get(), true);
    if (wasEnabled == enabled) return;
    jSignalOnConstructControllerChangeState->Dispatch(enabled && jGameManager->CurrentSelectedObjectView);
}

void BuildingConstructor::OnSelectMapObject(MapObjectView* view, bool isSelected) {
    // The first object taken stays held until LetGo; later selections are ignored.
    if (!_isBuildModeEnabled || _isCurrentlySelectObject || !isSelected) return;
    if (view) {
        _isCurrentlySelectObject = true;
        _selectedObjectView = view;
        _selectedModel = view->MapObjectModel();
    }
    // Temporary ids are negative, so a positive one means a standing building that is being moved.
    if (_selectedModel && _selectedModel->MapID.Value > 0) IsBuildNewBuilding = false;
}

void BuildingConstructor::ActivateBuildingMode(MapObjectView& view) {
    if (!view.IsMovable() || _isCurrentlySelectObject) return;
    jUIManager->HideAll();
    // SetBuildModeEnabled takes its object from CurrentSelectedObjectView and not from this
    // argument, so the selection comes first.
    Select(&view, true);
    SetBuildModeEnabled(true);
}

bool BuildingConstructor::CreateMapObject(Id_IMapObjectType type, BusinessSectorsTypes sector,
                                          Vector3F screenPosition) {
    if (IsBuildNewBuilding) return false;
    const MapObjectPtr model = NewModel(type, sector);
    if (!model) return false;

    _selectedModel = model;
    SetBuildModeEnabled(true);
    // Set after the mode is on, since OnSelectMapObject may pick up a standing building there and
    // clear the flag. Hold puts the new model back for the same reason.
    IsBuildNewBuilding = true;

    std::optional<Vec2> finger;
    // A zero position means that no finger holds the building; the search then starts from the
    // camera's position.
    if (screenPosition != Vector3F::Zero) finger = Vec2{screenPosition.X, screenPosition.Y};
    const Vec2i cell = FindFirstCell(*model, finger);
    // The view is looked up only in the callback. The lambda copies its values, as it may outlive
    // this call.
    jMapObjectAddedSignal->Dispatch(cell, model, {this, [=, this] { Hold(model, cell, finger); }});
    return true;
}

Vec2i BuildingConstructor::FindFirstCell(const IMapObject& model, std::optional<Vec2> finger) const {
    const Vec2 center = jGameCamera->WorldToScreenPoint(ToVector3(jGameCameraModel->Position()));
    const std::optional<RayHit> ground = RaycastGround(finger.value_or(center));
    const CityMapView* mapView = jGameManager->GetMapView(model.SectorId);
    // Without ground or a map view, the search starts from cell (0, 0).
    const Vec2i cell = ground && mapView ? mapView->ConvertToGridPos(ground->Point) : Vec2i{0, 0};
    if (!finger) return jPlotFinder->FindNear(cell, model);

    // The service answers for the model it was last given, so this has to come before the
    // question, as in IsConstructionAvailable.
    jMapObjectPlacementService->SetContextData(model);
    return jMapObjectPlacementService->FindConstructPosition(cell);
}

void BuildingConstructor::Hold(const MapObjectPtr& model, Vec2i cell, std::optional<Vec2> finger) {
    Select(SelectedObjectView(), false);
    model->MapPosition = cell;
    _selectedObjectView = jGameManager->GetMapObjectView(model);
    _selectedModel = model;
    MapObjectView& view = *_selectedObjectView;
    Select(&view, true);

    if (finger) {
        // The camera moves before the long tap is sent, so that the tap finds the building under
        // the finger.
        SwipeCameraToSyncInputPosAndMapViewPos();
        jSignalSimulateLongTap->Dispatch(view, *finger);
    } else {
        jGameCamera->ZoomTo(*model, CameraSwipeMode::Fly, jGameCameraModel->DefaultZoom(), IGameCamera::DefaultSpeed,
                            true);
    }
    jSignalOnConstructControllerChangeState->Dispatch(true);
}

// The nearest free place may be far from the finger: the map is then moved until the building is under it.
void BuildingConstructor::SwipeCameraToSyncInputPosAndMapViewPos() {
    if (jHintTutorial->IsHintTutorialActive() || !jHardTutorial->IsTutorialCompleted()) return;
    const Vec3 finger = jGameCamera->ScreenToWorldPoint({jInputController->CurrentFingerPosition(), 0});
    // Shifts the camera by the way from finger to building: with the camera at x 10, the finger
    // over 14 and the building at 20, it goes to 16. The height left in y is then made up for in x
    // and z.
    const Vec3 target = ToVector3(jGameCameraModel->Position()) - finger + _selectedObjectView->WorldPosition();
    const float offset = MapObjectGeometry::GetHeightOffset(target.y, jGameCameraModel->AngleDegrees());
    jGameCamera->SwipeTo(Vector2F{target.x + offset, target.z + offset}, CameraSwipeMode::Jump, FollowFingerSpeed,
                         true);
}

void BuildingConstructor::PreMoveMapObject(Vec2i cell) {
    if (_isBuildModeEnabled && _selectedModel) jSignalMoveMapObjectView->Dispatch(cell, _selectedModel);
}

// Read from the view, because the model still has its old cell during a move. Callers check first
// that there is a view.
Vec2i BuildingConstructor::HeldCell() const {
    return _selectedObjectView->GridPosition();
}

bool BuildingConstructor::IsConstructionAvailable() const {
    if (!_selectedModel || !_selectedObjectView) return false;
    const Vec2i cell = HeldCell();
    if (!jHardTutorial->IsBuildingApprovedByTutorial(cell) || !jHintTutorial->IsBuildingApprovedByHintTutorial(cell))
        return false;
    jMapObjectPlacementService->SetContextData(*_selectedModel);
    return jMapObjectPlacementService->Constructable(cell);
}

bool BuildingConstructor::CanPayForNewBuilding() const {
    const std::optional<Price> price =
        jBuildingsUnlockService->GetNewBuildingInstancePrice(_selectedModel->ObjectTypeID);
    // A type without a price counts as affordable. Nothing is spent here.
    return !price || jPlayerResources->IsEnoughtForBuy(*price);
}

bool BuildingConstructor::ConfirmChangeObject() {
    ICityMap* map = CityMap();
    // Only a new building is checked for its price; moving one is not.
    if (!map || !_selectedObjectView || (IsBuildNewBuilding && !CanPayForNewBuilding())) {
        CancelChangeObject();
        return false;
    }

    if (IsBuildNewBuilding) {
        // From here on it belongs to the map, and a listener that cancels must not take it away.
        IsBuildNewBuilding = false;
        // Needs the held model, and comes before mounting so that the map receives the building
        // with its final layout.
        TurnArea();
        map->MountObject(_selectedModel, HeldCell());
    } else if (_selectedModel->Is<IMovableObject>()) {
        // MapPosition is still the cell it came from, HeldCell the one it goes to.
        map->MoveMapObject(ToVector2Int(_selectedModel->MapPosition), HeldCell(), _selectedModel);
    }
    LetGo();
    return true;
}

// A new service looks at those who lack it. In the tutorial, the player learns to turn it himself.
void BuildingConstructor::TurnArea() {
    const auto service = _selectedModel->As<IAoeBuilding>();
    if (!service || !jHardTutorial->IsTutorialCompleted()) return;
    const AoeLayout layout = jPlotFinder->FindLayout(HeldCell(), *service);
    if (layout != service->AoeLayoutType) service->SwitchAoeLayout(layout);
}

void BuildingConstructor::CancelChangeObject() try {
    // A copy of the pointer, so the model stays alive and reachable even if a listener lets go of
    // it during the dispatch.
    const MapObjectPtr model = _selectedModel;
    if (!model) return;

    if (IsBuildNewBuilding) {
        jSignalRemoveMapObjectView->Dispatch(model);
        model->FreeObject();
    } else if (_selectedObjectView && model->Is<IMovableObject>()) {
        // Sends the view back to its old cell. It must precede LetGo, since PreMoveMapObject needs
        // the mode on and a held model.
        PreMoveMapObject(ToVector2Int(model->MapPosition));
    }
    LetGo();
} catch (const std::exception& error) {
    Logging::LogException(error);
    jReloadOffer->Show();
}

void BuildingConstructor::LetGo() {
    // The view has to be deselected before it is forgotten. The mode goes off last, when nothing
    // is held any more, so listeners to that change find this constructor empty.
    Select(SelectedObjectView(), false);
    _selectedModel = nullptr;
    _selectedObjectView = nullptr;
    _isCurrentlySelectObject = false;
    SwitchOffBuildingMode();
}

}  // namespace tarvello
