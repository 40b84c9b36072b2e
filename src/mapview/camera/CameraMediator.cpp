/*
 * Connects camera signals to the camera view. Registration hands the game camera its bounds and
 * starting pose, sets the default zoom and then subscribes. Manual movement and automatic movement
 * meet here: a swipe or zoom by hand first stops the automatic motion, so the two don't pull the
 * camera against each other. It also aligns the camera when a city map is set up, and runs the
 * fireworks.
 */
#include "mapview/camera/CameraMediator.h"

#include "client/input/InputSignals.h"
#include "core/values/VectorExtensions.h"
#include "mapview/camera/CameraBounds.h"
#include "mapview/camera/CameraSignals.h"
#include "mapview/camera/GameCameraSettings.h"
#include "model/city/CitySignals.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/reactive/Timers.h"
#include "platform/scene/Node.h"

namespace tarvello {
namespace {

constexpr float FireworksSeconds = 15;

}  // namespace

void CameraMediator::OnRegister() {
    CameraView& view = View();
    // Comes first, so the game camera knows its bounds, position and pitch before any zoom or
    // swipe is applied.
    jGameCamera->Init(view.CameraBounds.Get(), ToVector3F(GetNode().Position()), GetNode().Euler().x, view.GetCamera());
    // Applied through the same method as a pinch, so the starting zoom takes the usual path.
    view.OnPinch(jGameCameraSettings->DefaultZoom);

    jSignalOnZoomCamera->AddListener(&view, &CameraView::OnPinch);
    jSignalOnSwipeCamera->AddListener(this, &CameraMediator::OnSwiped);
    // Inertia goes on from a swipe by hand, so it too cancels an automatic swipe.
    jSignalOnInertiaCamera->AddListener(this, &CameraMediator::OnSwiped);
    jSignalOnAutoSwipeCamera->AddListener(this,
                                          [this](Vector3F position, CameraSwipeMode mode, float speed, bool hard) {
                                              // Goes straight to the view, because OnSwiped would
                                              // stop the very motion that this starts.
                                              View().OnAutoSwipe(ToVector3(position), mode, speed, hard);
                                          });
    jStartCameraAutoZoomSignal->AddListener(this,
                                            [this](float zoom, float speed, bool) { View().OnAutoZoom(zoom, speed); });
    jSignalOnManualSwipe->AddListener(&view, &CameraView::StopAutoSwipe);
    jSignalOnManualZoom->AddListener(this, &CameraMediator::OnManualZoom);
    jStartCityMapInitializationSignal->AddListener(this, [this](ICityMap& map) {
        // Jumps rather than glides, so a new map opens with the camera already at its centre.
        jGameCamera->AlignCamera(map, CameraAlignPosition::Center, CameraSwipeMode::Jump, IGameCamera::DefaultSpeed);
    });
    jSignalOnFireworksStart->AddListener(this, &CameraMediator::StartFireworks);
    jSignalEnableCamera->AddListener(this, [this] { View().EnableCamera(true); });
    jSignalDisableCamera->AddListener(this, [this] { View().EnableCamera(false); });
}

void CameraMediator::OnSwiped(Vector3F position) {
    // Stopped before the position is set; otherwise the running swipe could carry the camera away
    // again.
    View().StopAutoSwipe();
    View().OnSwipe(ToVector3(position));
}

void CameraMediator::OnManualZoom() {
    View().StopAutoSwipe();
    // Zooming by hand ends both automatic motions, while a manual swipe leaves an automatic zoom
    // running.
    View().StopAutoZoom();
}

void CameraMediator::StartFireworks() {
    for (const Ref<ParticleSystem>& fireworks : View().FireworksEffectsList) {
        // Entries in the list may be empty, and the rest still play.
        if (!fireworks) continue;

        Node& node = fireworks->GetNode();
        // The node has to be active before its particles are played.
        node.SetActive(true);
        fireworks->Play();
        // The node is destroyed after 15 seconds, not hidden, so these effects aren't kept for
        // later use.
        After(FireworksSeconds, {&node, &Node::Destroy});
    }
}

}  // namespace tarvello
