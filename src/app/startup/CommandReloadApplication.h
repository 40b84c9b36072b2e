/*
 * Declares a command that runs in two steps, Execute to get the loader on screen and
 * OnReloadClearing to stop the server queue and clear the map, the assets and the timers. Between
 * the two it stays retained and listens to the window signals.
 */
#pragma once

#include "core/framework/AGameCommand.h"

namespace tarvello {

class IAssetBundleManager;
class IGameManager;
class IMapObjectsGenerator;
class IServerCommunicator;
class ISoundManager;
class ITimerManager;
class IUIManager;
class Stage;
struct ShowWindowSignal;
struct SignalDisposeGameServices;
struct WindowClosedSignal;
struct WindowFailedSignal;

/// The one recovery from being out of step with the server: behind the loader, everything stops and starts anew.
class CommandReloadApplication final : public AGameCommand {
public:
    void Execute() override;

private:
    void OnReloadClearing();

    Inject<tarvello::Stage> jStage{this};
    Inject<IGameManager> jGameManager{this};
    Inject<IMapObjectsGenerator> jMapObjectsGenerator{this};
    Inject<ISoundManager> jSoundManager{this};
    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<IAssetBundleManager> jAssetBundleManager{this};
    Inject<IUIManager> jUiManager{this};
    Inject<ITimerManager> jTimerManager{this};
    Inject<ShowWindowSignal> jShowWindowSignal{this};
    Inject<SignalDisposeGameServices> jSignalDisposeGameServices{this};
    Inject<WindowClosedSignal> jWindowClosedSignal{this};
    Inject<WindowFailedSignal> jWindowFailedSignal{this};

    // Holds the callback and the listeners that wait for the loader. Resetting it ends them
    // together, so nothing that must outlast the wait may be tied to it.
    Scope _untilCovered;
};

}  // namespace tarvello
