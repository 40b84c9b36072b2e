/*
 * Turns drag signals into grid moves for the selected view. Each ground point becomes a cell, the
 * placement service answers with a position for it, and the construction controller puts the
 * building there. The same signal then drives scrolling when the finger is near the screen's edge.
 */
#include "mapview/placing/MapObjectDrag.h"

#include "client/camera/IGameCamera.h"
#include "client/input/IInputController.h"
#include "client/input/InputSignals.h"
#include "client/input/InputTools.h"
#include "core/values/VectorExtensions.h"
#include "mapview/MapObjectView.h"
#include "mapview/camera/GameCameraSettings.h"
#include "mapview/maps/CityMapView.h"
#include "model/buildings/IMapBuilding.h"
#include "model/city/IGameManager.h"
#include "model/construction/IConstructionController.h"
#include "model/construction/IMapObjectPlacementService.h"

namespace tarvello {

void MapObjectDrag::InitializeComponent(MapObjectView& view) {
    MapObjectViewComponent::InitializeComponent(view);
    OnSelectionChange([this](bool isSelected) { OnSelectChanged(isSelected); });
}

void MapObjectDrag::OnSelectChanged(bool isSelected) {
    // Dropped on each change, so a deselected view stops following the pointer.
    _dragging.Cancel();
    if (!isSelected) return;

    OldGridPosition = CurrentGridPosition = Target->GridPosition();
    _startInputPosition.reset();
    _mayScroll = TargetModel->MapID.Value > 0;  // A new one leaves the border first, since the shop's cards lie in it.
    _dragging = jSignalDragObject->AddListener(WhileBound(), this, &MapObjectDrag::DragObject);
}

void MapObjectDrag::DragObject(Vec3 groundPoint) {
    if (!jConstructionController->IsBuildModeEnabled()) return;

    // Has to precede FindEnablePosition, which is given only cells and not the building.
    jMapObjectPlacementService->SetContextData(*TargetModel);
    const Vec2i cell = jGameManager->GetMapView(TargetModel->SectorId)->ConvertToGridPos(groundPoint);
    OldGridPosition = CurrentGridPosition;
    CurrentGridPosition = jMapObjectPlacementService->FindEnablePosition(cell, OldGridPosition);
    jConstructionController->PlaceMapObject(CurrentGridPosition);
    if (CurrentGridPosition != OldGridPosition) jMapObjectMovedSignal->Dispatch(*Target);
    ScrollAtBorder();
}

void MapObjectDrag::ScrollAtBorder() {
    const Vec2 finger = jInputController->CurrentFingerPosition();
    const Vec2 share = jGameCamera->ScreenToViewportPoint(Vec3{finger, 0});
    const bool isAtBorder = glm::any(glm::greaterThan(share, jGameCameraSettings->MaxSwipeObjectBorder)) ||
                            glm::any(glm::lessThan(share, jGameCameraSettings->MinSwipeObjectBorder));
    // Stays true once the finger has been clear of the border, until the next selection sets it
    // anew.
    _mayScroll |= !isAtBorder;
    if (!isAtBorder || !_mayScroll) return _startInputPosition.reset();

    // The first event in the border only records the anchor, which then stays put. Entering at x
    // 20 and moving to x 5 gives -15, and going on to x 2 gives -18, so each event swipes by the
    // whole distance from the anchor.
    if (!_startInputPosition) {
        _startInputPosition = finger;
        return;
    }
    const Vec3 displacement = InputTools::ConvertDisplacement(Target->GetScene(), finger - *_startInputPosition);
    jGameCamera->Swipe(
        ToVector3F(displacement * jGameCameraSettings->SwipeObjectCoefficient * jGameCameraModel->CurrentZoom()));
}

}  // namespace tarvello
