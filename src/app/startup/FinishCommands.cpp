/*
 * Holds two steps of the start-up: one copies the zoom limits and the sound switches to where they
 * are used, the other starts the playlist, places the camera and announces that initialization has
 * finished. The camera jumps before the preloader is told to hide, so that the jump is not seen.
 */
#include "app/startup/FinishCommands.h"

#include "client/camera/IGameCamera.h"
#include "client/sound/ISoundManager.h"
#include "client/sound/SoundSettings.h"
#include "core/game/ApplicationSignals.h"
#include "core/game/IGameSettings.h"
#include "core/time/ITimerManager.h"
#include "mapview/maps/CityMapView.h"
#include "model/city/IGameManager.h"
#include "platform/engine/Application.h"
#include "platform/scene/Node.h"

namespace tarvello {

void CommandSetGlobalSettings::Execute() {
    jViewSettings->SetGlobalShaderParams(*jShaderGlobals, jGameCameraModel->MaxZoom(), jGameCameraModel->MinZoom());
    jSoundSettings->SetChannelActive(SoundChannel::SoundFX, jGameSettings->IsEffectsEnabled());
    jSoundSettings->SetChannelActive(SoundChannel::Music, jGameSettings->IsMusicEnabled());
}

void FinishInitAppSequenceCommand::Execute() {
    jSoundManager->PlayPlaylist("GameScenePlaylist", true);
    LookAtCityHall();
    jFinishApplicationInitSignal->Dispatch();
    jHidePreloaderSignal->Dispatch();
    jTimerManager->StartSyncServerTimeTimer();
    // A timeout of zero or less keeps the screen awake during play.
    jApplication->ScreenMaySleep = jBuildSettings->ScreenSleepTimeout > 0;
}

void FinishInitAppSequenceCommand::LookAtCityHall() {
    // Generic because the target is either a map object or a point.
    const auto jumpTo = [this](const auto& target) {
        constexpr float Speed = 5;
        jGameCamera->ZoomTo(target, CameraSwipeMode::Jump, jGameCameraModel->DefaultZoom(), Speed, true);
    };
    if (const MapObjectPtr hall = jGameManager->FindMapObjectByType(MapObjectintTypes::CityHall)) {
        jumpTo(*hall);
    } else if (const CityMapView* town = jGameManager->GetMapView(BusinessSectorsTypes::Town)) {
        const Vec3 origin = town->GetNode().Position();
        // The ground lies in x and z, so a town at (12, 0, 30) gives the point (12, 30).
        jumpTo(Vector2F(origin.x, origin.z));
    }
}

}  // namespace tarvello
