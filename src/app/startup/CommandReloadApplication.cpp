/*
 * Covers the screen with the loader and then takes the running game down. OnReloadClearing is
 * reached at once if the loader is already visible, or else when Show calls back, the loader fails
 * to open or it is closed, whichever comes first.
 */
#include "app/startup/CommandReloadApplication.h"

#include "client/resources/IAssetBundleManager.h"
#include "client/sound/ISoundManager.h"
#include "core/game/ApplicationSignals.h"
#include "core/time/ITimerManager.h"
#include "mapview/IMapObjectsGenerator.h"
#include "model/city/IGameManager.h"
#include "net/IServerCommunicator.h"
#include "platform/scene/Stage.h"
#include "ui/framework/IUIManager.h"
#include "ui/framework/WindowSignals.h"

namespace tarvello {

class LoaderPanelView;

void CommandReloadApplication::Execute() {
    jSoundManager->StopPlaylist();
    Retain();
    if (jUiManager->IsViewVisible<LoaderPanelView>()) return OnReloadClearing();

    const Callback<> covered{_untilCovered, this, &CommandReloadApplication::OnReloadClearing};
    const auto goOnWithoutLoader = [covered](TypeId view) {
        if (view == TypeId::Of<LoaderPanelView>()) covered();
    };
    // Added before Show, so that a failure raised during the call itself is heard too.
    jWindowFailedSignal->AddListener(_untilCovered, goOnWithoutLoader);
    jShowWindowSignal->Show<LoaderPanelView>(covered);

    // A lesson that starts meanwhile closes every panel, and the clouds would never meet.
    jWindowClosedSignal->AddListener(_untilCovered, goOnWithoutLoader);
}

void CommandReloadApplication::OnReloadClearing() {
    // Comes first, so that a second of the three events cannot start the clearing again while the
    // steps below run.
    _untilCovered.Reset();
    jStage->RequestReload();  // It comes after this frame, whatever goes wrong below.
    jSignalDisposeGameServices->Dispatch();
    jServerCommunicator->StopAndClearServerQueue();
    jGameManager->ClearAll();
    jMapObjectsGenerator->Clear();
    jAssetBundleManager->UnloadAllAssetBundles();
    jTimerManager->Dispose();
    Release();
}

}  // namespace tarvello
