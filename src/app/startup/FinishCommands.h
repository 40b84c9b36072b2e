#pragma once

#include "core/framework/AGameCommand.h"
#include "core/game/IBuildSettings.h"
#include "mapview/IGlobalMapObjectViewSettings.h"

namespace tarvello {

class Application;
class IGameCamera;
class IGameCameraModel;
class IGameManager;
class IGameSettings;
class ISoundManager;
class ITimerManager;
class SoundSettings;
struct FinishApplicationInitSignal;
struct HidePreloaderAfterGameLaunchSignal;

/// Gives the shaders the camera's zoom range, and the mixer the player's switches.
class CommandSetGlobalSettings final : public AGameCommand {
public:
    void Execute() override;

private:
    Inject<IGlobalMapObjectViewSettings> jViewSettings{this};
    Inject<ShaderGlobals> jShaderGlobals{this};
    Inject<IGameCameraModel> jGameCameraModel{this};
    Inject<SoundSettings> jSoundSettings{this};
    Inject<IGameSettings> jGameSettings{this};
};

/// Starts the music, points the camera at the city hall and lets the loader go.
class FinishInitAppSequenceCommand final : public AGameCommand {
public:
    void Execute() override;

private:
    void LookAtCityHall();

    Inject<Application> jApplication{this};
    Inject<IGameManager> jGameManager{this};
    Inject<IGameCamera> jGameCamera{this};
    Inject<IGameCameraModel> jGameCameraModel{this};
    Inject<ISoundManager> jSoundManager{this};
    Inject<ITimerManager> jTimerManager{this};
    Inject<FinishApplicationInitSignal> jFinishApplicationInitSignal{this};
    Inject<HidePreloaderAfterGameLaunchSignal> jHidePreloaderSignal{this};
    Inject<IBuildSettings> jBuildSettings{this};
};

}  // namespace tarvello
