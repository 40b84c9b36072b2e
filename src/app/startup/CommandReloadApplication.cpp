#include "app/startup/CommandReloadApplication.h"

#include "app/ApplicationSignals.h"
#include "app/IGameManager.h"
#include "client/resources/IAssetBundleManager.h"
#include "client/sound/ISoundManager.h"
#include "core/time/ITimerManager.h"
#include "mapview/IMapObjectsGenerator.h"
#include "net/IServerCommunicator.h"
#include "platform/scene/Stage.h"
#include "ui/framework/IUIManager.h"
#include "ui/framework/WindowSignals.h"

namespace tarvello {

class LoaderPanelView;

void CommandReloadApplication::Execute() {
    AGameCommand::Execute();
    jSoundManager->StopPlaylist();
    Retain();
    if (jUiManager->IsViewVisible<LoaderPanelView>()) {
        OnReloadClearing();
    } else {
        jShowWindowSignal->Show<LoaderPanelView>(Callback<>{this, &CommandReloadApplication::OnReloadClearing});
    }
}

void CommandReloadApplication::OnReloadClearing() {
    jSignalDisposeGameServices->Dispatch();
    jServerCommunicator->StopAndClearServerQueue();
    jGameManager->ClearAll();
    jMapObjectsGenerator->Clear();
    jAssetBundleManager->UnloadAllAssetBundles();
    jTimerManager->Dispose();
    jStage->RequestReload();
    Release();
}

}  // namespace tarvello
