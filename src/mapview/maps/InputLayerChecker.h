/*
 * Holds the state of one touch and declares the handlers that turn it into signals. A touch is
 * described by the layer it began on, the layer it is on now and the action it has become; other
 * code can read these three but not set them. CurrentInputState is open for both and filters by
 * kind of input. Press, hold, release, swipe and pinch have their own private handlers, and
 * results go out through the injected signals, so a listener need not know this class.
 */
#pragma once

#include "client/input/IInputController.h"
#include "client/input/InputSignals.h"
#include "client/input/InputState.h"
#include "platform/context/View.h"
#include "platform/picking/Picking.h"

namespace tarvello {

// Named here only as arguments of Inject, so forward declarations do; code that calls through
// these fields needs the full headers.
class IConstructionController;
class IGameManager;
class IRoadConstructor;
struct GameLoadingModel;
struct IBuildSettings;

enum class InputLayerType { None, Ground, UI, Building };
// One value at a time, so a touch cannot be recorded as a scroll and a drag at once.
enum class InputCurrentAction { None, ScrollMap, DragObject, ZoomMap };

/// Turns the finger into the game's input signals, by what lies under it, once the game is ready.
class InputLayerChecker final : public View {
public:
    InputLayerType StartedInputLayerType() const { return _startedInputLayerType; }
    InputLayerType CurrentInputLayerType() const { return _currentInputLayerType; }
    InputCurrentAction CurrentAction() const { return _inputCurrentAction; }

    /// Forgets the touch that is under way.
    void ClearAll();
    void PushManualSwipeEvent();

    // Writable from outside. IsAllowed reads it afresh on each call, so a replaced state counts
    // from the next check on.
    InputState CurrentInputState = InputState::CreateDefault();

private:
    void PostConstruct() override;
    void OnUpdate() override;

    void CheckForTouchDown(const TouchDown& touch);
    void PressBuilding(const RayHit& hit);
    bool TryStartRoad(const RayHit& hit);
    void CheckForTouch(const TouchHold& hold);
    void CheckForTouchRelease();
    void Tap(float milliseconds, Node* selectedUiObject);
    void TapBuilding(MapObjectView& view, float milliseconds);
    void TapGround(const RayHit& hit);
    void CalculateSwipe(const TouchSwipe& swipe);
    void CalculatePinch(float pinch);
    void CalculatePinchEnd();
    // Takes the same pair that BuildingConstructor::Hold dispatches on SignalSimulateLongTap: the
    // held view and the finger's screen point.
    void OnSimulateLongTouch(MapObjectView& view, Vec2 position);

    void PushLongTapEvent(double milliseconds, MapObjectView& view);
    void PushSwipeCameraEvent(Vec3 displacement);

    void StartOn(InputLayerType layer, InputCurrentAction action);
    bool IsGameReady() const;
    bool IsAllowed(InputActionType kind) const { return CurrentInputState.IsAvailableType(kind); }
    bool CanLiftBuilding() const;
    // Can be empty, so test the result before using it. Without an argument the mask takes in all
    // layers.
    std::optional<RayHit> HitUnderTouch(LayerMask layers = LayerMask::All()) const;

    Inject<IBuildSettings> jBuildSettings{this};
    Inject<IGameManager> jGameManager{this};
    Inject<IConstructionController> jConstructionController{this};
    Inject<IRoadConstructor> jRoadConstructor{this};
    Inject<IInputController> jInputController{this};
    Inject<GameLoadingModel> jGameLoadingModel{this};

    Inject<SignalOnLongTapMapObjectView> jSignalOnLongTapMapObjectView{this};
    Inject<SignalOnMapObjectViewTap> jSignalOnMapObjectViewTap{this};
    Inject<SignalOnLockedSubSectorTap> jSignalOnLockedSubSectorTap{this};
    Inject<SignalOnNonPlayableBuildTap> jSignalOnNonPlayableBuildTap{this};
    Inject<SignalOnBeginTouch> jSignalOnBeginTouch{this};
    Inject<SignalOnReleaseTouch> jSignalOnReleaseTouch{this};
    Inject<SignalCameraSwipe> jSignalCameraSwipe{this};
    Inject<SignalDragObject> jSignalDragObject{this};
    Inject<BuildingDragBegin> jBuildingDragBegin{this};
    Inject<SignalOnSwipe> jSignalOnSwipe{this};
    Inject<SignalOnSwipeEnd> jSignalOnSwipeEnd{this};
    Inject<SignalOnPinch> jSignalOnPinch{this};
    Inject<SignalOnPinchEnd> jSignalOnPinchEnd{this};
    Inject<SignalOnUiTap> jSignalOnUiTap{this};
    Inject<SignalOnGroundTap> jSignalOnGroundTap{this};
    Inject<SignalOnTerrainTap> jSignalOnTerrainTap{this};
    Inject<SignalOnManualSwipe> jSignalOnManualSwipe{this};
    Inject<SignalOnManualZoom> jSignalOnManualZoom{this};
    Inject<SignalOnMapMovedUnderTouch> jSignalOnMapMovedUnderTouch{this};
    Inject<OnItemDragStartedSignal> jOnItemDragStartedSignal{this};
    Inject<OnItemDragEndedSignal> jOnItemDragEndedSignal{this};
    Inject<SignalSimulateLongTap> jSignalSimulateLongTap{this};

    const Layer _buildingsLayer{"Buildings"};
    // BaseConstructor::RaycastGround finds this layer by the same name, so a rename has to be made
    // in both places.
    const Layer _groundLayer{"Ground"};
    const Layer _groundBlockLayer{"GroundBlock"};
    const Layer _lockedSectorLayer{"LockedSubSector"};
    const Layer _nonPlayableBuildingLayer{"NonPlayableBuild"};

    InputLayerType _startedInputLayerType = InputLayerType::None;
    InputLayerType _currentInputLayerType = InputLayerType::None;
    InputCurrentAction _inputCurrentAction = InputCurrentAction::None;
    // Zero is also a valid screen point, so this value alone cannot tell whether a touch is under
    // way.
    Vec2 _currentTouchPosition{};
    bool _someItemDragged = false;
};

}  // namespace tarvello
