/*
 * Binds the map camera in two halves, along with the signals for map effects. BuildingSystemBinds
 * runs the half with the camera and its mediator, and MapBindings later runs the half with the
 * settings and the model. The camera can be bound before its model because shared objects are made
 * only on request.
 */
#include "app/bindings/Bindings.h"
#include "mapview/camera/CameraMediator.h"
#include "mapview/camera/CameraSignals.h"
#include "mapview/camera/CameraView.h"
#include "mapview/camera/GameCameraSettings.h"
#include "mapview/camera/MGameCamera.h"
#include "mapview/weather/MapCloudsControlller.h"

namespace tarvello {

void CityCameraBinds(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    binder.BindShared<IGameCamera, MGameCamera>();
    // Mediators are bound through the context, which is why this group cannot take the injector
    // alone.
    context.BindMediators<CameraView, CameraMediator>();
    binder.BindSignals<SignalCameraIgnoreStartZoomOnce, SignalOnCameraAutoSwipe, SignalOnCameraAutoSwipeEnded,
                       OnCameraAutoZoomedSignal, SignalOnCameraAutoZoomEnded>();
}

void BindingCamera(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    binder.BindValue<GameCameraSettings>(context.Settings<GameCameraSettings>("GameCameraSettings"));
    binder.BindShared<IGameCameraModel, GameCameraModel>();
    binder.BindSignals<SignalEnableCamera, SignalDisableCamera, ZoomCameraSignal, SignalOnCameraSwiped,
                       InertiaCameraSignal, SignalOnAutoSwipeCamera, StartCameraAutoZoomSignal>();
}

void VfxBinds(Injector& binder) {
    binder.BindSignals<SignalShowMapClouds, SignalRemoveMapClouds, SignalOnFireworksStart>();
}

}  // namespace tarvello
