#include "app/bindings/Bindings.h"
#include "mapview/camera/CameraMediator.h"
#include "mapview/camera/CameraSignals.h"
#include "mapview/camera/GameCameraSettings.h"
#include "mapview/camera/MGameCamera.h"
#include "mapview/weather/MapCloudsControlller.h"
#include "platform/json/Fields.h"

namespace tarvello {

void BindCamera(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    binder.BindValue<GameCameraSettings>(context.Settings<GameCameraSettings>("GameCameraSettings"));
    binder.BindShared<IGameCameraModel, GameCameraModel>();
    binder.BindShared<IGameCamera, MGameCamera>();
    context.BindMediators<CameraView, CameraMediator>();

    binder.BindSignals<SignalOnCameraSwiped, InertiaCameraSignal, ZoomCameraSignal, StartCameraAutoZoomSignal,
                       SignalOnAutoSwipeCamera, SignalEnableCamera, SignalDisableCamera,
                       SignalCameraIgnoreStartZoomOnce, SignalOnFireworksStart, SignalOnCameraAutoSwipe,
                       SignalOnCameraAutoSwipeEnded, OnCameraAutoZoomedSignal, SignalOnCameraAutoZoomEnded>();
    binder.BindSignals<SignalShowMapClouds, SignalRemoveMapClouds>();
}

}  // namespace tarvello
