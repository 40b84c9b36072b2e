/*
 * Turns raw touches into map actions: each frame it polls the input controller, decides what the
 * finger is on and sends the matching signal. A press fixes the started layer and a first action,
 * and holds, swipes and pinches then read or change that action until the release clears both.
 * Taps come in separately through a signal and depend on the started layer still being set. Most
 * map gestures are also checked against the currently allowed input actions before they are sent.
 */
#include "mapview/maps/InputLayerChecker.h"

#include "client/input/InputTools.h"
#include "core/game/GameLoadingModel.h"
#include "core/game/IBuildSettings.h"
#include "mapview/MapObjectView.h"
#include "mapview/land/LockedSectorView.h"
#include "mapview/land/MapInteractorObjectView.h"
#include "mapview/land/NonPlayableBuildingView.h"
#include "model/city/ICityMap.h"
#include "model/city/IGameManager.h"
#include "model/construction/IConstructionController.h"
#include "platform/log/Log.h"
#include "roads/IRoadConstructor.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(InputLayerChecker);

// Building taps shorter than this are dropped: 9 ms does nothing, 10 ms counts.
constexpr float ShortestTapMilliseconds = 10;

Vector3F ToScreenVector(Vec2 point) {
    return {point.x, point.y, 0};
}

}  // namespace

void InputLayerChecker::PostConstruct() {
    // While an item is dragged, no building can be lifted; see `CanLiftBuilding`.
    jOnItemDragStartedSignal->AddListener(this, [this] { _someItemDragged = true; });
    jOnItemDragEndedSignal->AddListener(this, [this] { _someItemDragged = false; });
    jSignalSimulateLongTap->AddListener(this, &InputLayerChecker::OnSimulateLongTouch);
    jSignalOnMapMovedUnderTouch->AddListener(this, [this] { jInputController->OnMapMovedUnderTouch(); });
    jInputController->OnTapSignal.AddListener(this, &InputLayerChecker::Tap);
}

// The order matters: the hold is judged by the state left from earlier polling, before a new press
// replaces it, and a release clears the state before pinch and swipe are read.
void InputLayerChecker::OnUpdate() {
    if (!IsGameReady()) return;
    IInputController& input = *jInputController;

    // A touch that began on the UI stays with the UI until release, even if the finger slides onto
    // the map.
    if (_startedInputLayerType != InputLayerType::UI) {
        if (const auto hold = input.CheckForTouch()) CheckForTouch(*hold);
    }
    if (const auto touch = input.CheckForTouchDown()) CheckForTouchDown(*touch);
    if (input.CheckForTouchRelease()) CheckForTouchRelease();
    if (const auto pinch = input.CalculatePinch()) CalculatePinch(*pinch);
    if (input.CalculatePitchEnd()) CalculatePinchEnd();
    // Swipes are skipped during a zoom, so that two fingers do not scroll the map as well.
    if (_startedInputLayerType != InputLayerType::UI && _inputCurrentAction != InputCurrentAction::ZoomMap) {
        if (const auto swipe = input.CalculateSwipe()) CalculateSwipe(*swipe);
    }
}

void InputLayerChecker::CheckForTouchDown(const TouchDown& touch) {
    _currentTouchPosition = touch.Position;
    // It may close a lesson's last line, which gives the map back while the finger is still down.
    const bool isMapBarred = CurrentInputState.CurrentState == InputActionType::None;
    jSignalOnBeginTouch->Dispatch();
    if (isMapBarred) jInputController->CountAsTouchOfUi();
    // Starting on the UI layer keeps later holds and swipes off the map and turns a tap into a UI
    // tap.
    if (touch.IsOverUi || isMapBarred) return StartOn(InputLayerType::UI, InputCurrentAction::None);

    const std::optional<RayHit> hit = HitUnderTouch();
    // With nothing under the finger the layer stays as it was, `None` after a release, and `Tap`
    // then ignores the touch.
    if (!hit) return;

    const Layer layer = hit->Target->GetLayer();
    if (layer == _buildingsLayer) return PressBuilding(*hit);

    const LayerMask land{_groundLayer, _groundBlockLayer, _lockedSectorLayer, _nonPlayableBuildingLayer};
    // When a road does start, `StartOn` is not called. After a release the action is therefore
    // still `None`, which lets `CalculateSwipe` go on drawing the road instead of scrolling.
    if (land.Contains(layer) && !TryStartRoad(*hit)) StartOn(InputLayerType::Ground, InputCurrentAction::ScrollMap);
}

// Scrolling is the default and is replaced in two cases: a road that starts here, or a press on
// the building already selected, which drags at once without a long press.
void InputLayerChecker::PressBuilding(const RayHit& hit) {
    StartOn(InputLayerType::Building, InputCurrentAction::ScrollMap);
    if (jConstructionController->IsCreateRoad()) {
        if (TryStartRoad(hit)) _inputCurrentAction = InputCurrentAction::None;
        return;
    }

    const MapObjectPtr selected = jConstructionController->SelectedModel();
    const auto* view = hit.Target->Get<MapObjectView>();
    if (!selected || !view || view->MapId() != selected->MapID) return;

    jBuildingDragBegin->Dispatch();
    _inputCurrentAction = InputCurrentAction::DragObject;
}

// Returns true only when a piece was created. The type comes from the selected model and the
// sector from the map under the hit point. Outside every map, or with nothing selected, it returns
// false and the caller falls back to scrolling.
bool InputLayerChecker::TryStartRoad(const RayHit& hit) {
    if (!jConstructionController->IsCreateRoad()) return false;

    const ICityMap* map = jGameManager->GetMap(hit.Point);
    const MapObjectPtr road = jConstructionController->SelectedModel();
    if (!map || !road) return false;
    return jConstructionController->CreateMapObject(road->ObjectTypeID, map->BusinessSector,
                                                    ToScreenVector(_currentTouchPosition));
}

// Changes only the current layer. The started layer keeps telling where the press began.
void InputLayerChecker::CheckForTouch(const TouchHold& hold) {
    if (hold.IsOverUi) {
        _currentInputLayerType = InputLayerType::UI;
        return;
    }

    // A map that is being dragged keeps the same thing under the finger, and a ray is dear in a large city.
    if (hold.HasSwiped && _inputCurrentAction == InputCurrentAction::ScrollMap) return;

    const std::optional<RayHit> hit = HitUnderTouch();
    if (!hit) return;
    if (hit->Target->GetLayer() == _groundLayer) _currentInputLayerType = InputLayerType::Ground;
    if (hit->Target->GetLayer() != _buildingsLayer) return;

    auto* view = hit->Target->Get<MapObjectView>();
    if (!view) {
        return Log::Error("InputController raycasted object in Buildings layer, but it hasn't MapObjectView. Name:{}",
                          hit->Target->Name());
    }
    _currentInputLayerType = InputLayerType::Building;

    // An empty `Milliseconds` compares as less than any duration, so it is never a long press.
    // That is also what makes the dereference below valid.
    const bool isLongPress = hold.Milliseconds >= jBuildSettings->LongTouchDuration && !hold.HasSwiped;
    if (!isLongPress || !CanLiftBuilding() || _inputCurrentAction == InputCurrentAction::DragObject) return;

    // Set before the event so that one hold reports one long tap: on the next frame the test above
    // finds `DragObject` and returns.
    _inputCurrentAction = InputCurrentAction::DragObject;
    PushLongTapEvent(*hold.Milliseconds, *view);
}

// Swipe-end listeners run while the touch's state is still set, release listeners after it is
// cleared. A tap must reach `Tap` before this point, because clearing sets the started layer to
// `None`.
void InputLayerChecker::CheckForTouchRelease() {
    jSignalOnSwipeEnd->Dispatch();
    ClearAll();
    jSignalOnReleaseTouch->Dispatch();
}

void InputLayerChecker::Tap(float milliseconds, Node* selectedUiObject) {
    if (!IsGameReady() || _startedInputLayerType == InputLayerType::None) return;
    if (_startedInputLayerType == InputLayerType::UI) return jSignalOnUiTap->Dispatch(selectedUiObject);

    // The ray is cast again, so what lies under the finger now decides the tap, not what was there
    // at the press.
    const std::optional<RayHit> hit = HitUnderTouch();
    if (!hit) return;

    const Node& target = *hit->Target;
    if (target.GetLayer() == _buildingsLayer) {
        if (auto* view = target.Get<MapObjectView>()) TapBuilding(*view, milliseconds);
    } else if (target.GetLayer() == _groundLayer) {
        TapGround(*hit);
    } else if (target.GetLayer() == _lockedSectorLayer) {
        const auto* view = target.Get<LockedSectorView>();
        if (view && IsAllowed(InputActionType::Tap)) jSignalOnLockedSubSectorTap->Dispatch(view->Model());
        // Locked land counts as ground for the current layer, even when the tap itself is not
        // allowed.
        _currentInputLayerType = InputLayerType::Ground;
    } else if (target.GetLayer() == _nonPlayableBuildingLayer) {
        if (auto* view = target.Get<NonPlayableBuildingView>()) jSignalOnNonPlayableBuildTap->Dispatch(*view);
        _currentInputLayerType = InputLayerType::Ground;
    }
}

// With a `LongTouchDuration` of 500, a press of 600 ms is a long tap where those are allowed and a
// plain tap elsewhere, while 5 ms is neither.
void InputLayerChecker::TapBuilding(MapObjectView& view, float milliseconds) {
    // Where nothing can be held, a slow press is a tap.
    const bool isLongTap = milliseconds >= jBuildSettings->LongTouchDuration && IsAllowed(InputActionType::LongTap);
    if (isLongTap) return PushLongTapEvent(milliseconds, view);
    if (milliseconds >= ShortestTapMilliseconds && IsAllowed(InputActionType::Tap))
        jSignalOnMapObjectViewTap->Dispatch(view);
}

// The interactor is optional, and both signals go out with or without it. It is called first,
// before any listener hears of the tap.
void InputLayerChecker::TapGround(const RayHit& hit) {
    if (!IsAllowed(InputActionType::Tap)) return;
    if (auto* interactor = hit.Target->Get<MapInteractorObjectView>()) interactor->OnInteractorTap(hit.Point);
    jSignalOnGroundTap->Dispatch();
    jSignalOnTerrainTap->Dispatch(hit);
}

// The action chosen earlier decides the meaning: scroll the camera, drag the building, or
// otherwise draw a road.
void InputLayerChecker::CalculateSwipe(const TouchSwipe& swipe) {
    _currentTouchPosition = swipe.Position;
    if (swipe.Position == Vec2{}) return;

    if (_inputCurrentAction == InputCurrentAction::ScrollMap) return PushSwipeCameraEvent(swipe.Displacement);
    if (_inputCurrentAction == InputCurrentAction::DragObject) {
        if (!swipe.HasSwiped) return;  // Whoever only holds a building leaves it where it is.
        // The ray meets only the ground layer, so the dragged building does not block it. Where
        // there is no ground under the finger, the building stays put.
        const std::optional<RayHit> ground = HitUnderTouch(_groundLayer);
        if (ground && IsAllowed(InputActionType::Drag)) jSignalDragObject->Dispatch(ground->Point);
        return;
    }

    // Until the first road exists, a swipe over locked land moves the camera instead of drawing.
    if (HitUnderTouch(_lockedSectorLayer) && !jRoadConstructor->IsFirstRoadCreated()) {
        return PushSwipeCameraEvent(swipe.Displacement);
    }
    if (jRoadConstructor->IsRoadBuildingMode()) jSignalOnSwipe->Dispatch(ToScreenVector(swipe.Position));
}

// Zooming replaces a scroll or drag in progress. When the pinch ends the action becomes `None`, so
// a finger that stays down does not take up the former action again.
void InputLayerChecker::CalculatePinch(float pinch) {
    if (!IsAllowed(InputActionType::Drag)) return;
    jSignalOnManualZoom->Dispatch();
    _inputCurrentAction = InputCurrentAction::ZoomMap;
    jSignalOnPinch->Dispatch(pinch);
}

void InputLayerChecker::CalculatePinchEnd() {
    // Without this test, listeners would get a pinch end for a pinch that was not allowed and
    // never reported.
    if (_inputCurrentAction != InputCurrentAction::ZoomMap) return;
    _inputCurrentAction = InputCurrentAction::None;
    jSignalOnPinchEnd->Dispatch();
}

// Does in one call what a press and a long hold do over several frames. The position is stored
// first because the event reads it. If the building cannot be lifted, the layer is still set to
// `Building` and the action stays unchanged.
void InputLayerChecker::OnSimulateLongTouch(MapObjectView& view, Vec2 position) {
    _currentTouchPosition = position;
    StartOn(InputLayerType::Building, _inputCurrentAction);
    if (!CanLiftBuilding()) return;

    jBuildingDragBegin->Dispatch();
    _inputCurrentAction = InputCurrentAction::DragObject;
    PushLongTapEvent(2000.0 * jBuildSettings->LongTouchDuration, view);  // Long enough for any listener's test.
}

// Holds, slow taps and simulated touches all pass through here, so this one test governs every
// long-tap event.
void InputLayerChecker::PushLongTapEvent(double milliseconds, MapObjectView& view) {
    if (!IsAllowed(InputActionType::LongTap)) return;
    jSignalOnLongTapMapObjectView->Dispatch(SaturatingCast<int>(milliseconds), _currentTouchPosition, view);
}

void InputLayerChecker::PushSwipeCameraEvent(Vec3 displacement) {
    if (IsAllowed(InputActionType::Drag)) jSignalCameraSwipe->Dispatch(Vector3F::ConverterVect3(displacement));
}

void InputLayerChecker::PushManualSwipeEvent() {
    if (IsAllowed(InputActionType::Drag)) jSignalOnManualSwipe->Dispatch();
}

// The drag flag is reset too, so a drag that ended without its signal cannot keep buildings from
// being lifted after the release.
void InputLayerChecker::ClearAll() {
    _currentTouchPosition = {};
    _someItemDragged = false;
    StartOn(InputLayerType::None, InputCurrentAction::None);
}

// Both layers start out equal. Holds and taps later change only the current one.
void InputLayerChecker::StartOn(InputLayerType layer, InputCurrentAction action) {
    _startedInputLayerType = _currentInputLayerType = layer;
    _inputCurrentAction = action;
}

// A missing loading model counts as not ready, so neither polling nor taps do anything until it
// exists.
bool InputLayerChecker::IsGameReady() const {
    return jGameLoadingModel && jGameLoadingModel->LoadingState.Value() == GameLoadingState::GameReady;
}

bool InputLayerChecker::CanLiftBuilding() const {
    return !_someItemDragged && !jConstructionController->IsCreateRoad();
}

// Uses the last stored touch position, so callers handling a new touch must store its position
// first.
std::optional<RayHit> InputLayerChecker::HitUnderTouch(LayerMask layers) const {
    return InputTools::RaycastScene(GetScene(), _currentTouchPosition, layers);
}

}  // namespace tarvello
