/*
 * Moves the loading state to PostLoadingActions and later to GameReady. Separate commands show the
 * panels listed for the start-up and initialize the building timers of the sector maps and the
 * global map.
 */
#include "app/startup/PostLoadingActions.h"

#include "core/game/ApplicationSignals.h"
#include "core/game/GameLoadingModel.h"
#include "model/city/ICityMap.h"
#include "model/city/IGameManager.h"
#include "model/city/IGlobalCityMap.h"
#include "ui/framework/IUIManager.h"
#include "ui/framework/WindowSignals.h"
#include "ui/rewards/RewardSignals.h"

namespace tarvello {

namespace {

// By value: a construction that is due ends at once, and its listeners may change the map.
void InitializeTimers(const MapObjectList objects) {
    for (const MapObjectPtr& object : objects) object->InitializeBuildingTimers();
}

}  // namespace

void PostLoadingActionsBegin::Execute() {
    jGameLoadingModel->LoadingState.Set(GameLoadingState::PostLoadingActions);
}

void PostLoadingActionShowHUD::Execute() {
    for (const TypeId panel : jUIFilter->StartupShow) jShowWindowSignal->Dispatch(panel, {});
    jInitFlyingPanelSignal->Dispatch();
}

void PostLoadingActionsComplete::Execute() {
    for (const BusinessSectorsTypes sector : GetBuildingSectors()) {
        // A sector without a map is skipped.
        if (const ICityMap* map = jGameManager->GetMap(sector)) InitializeTimers(map->MapObjects());
    }
    if (const IGlobalCityMap* map = jGameManager->GlobalCityMap()) InitializeTimers(map->MapObjects());

    // Set after the timers and before the signal, so that the signal's listeners already find the
    // state at GameReady and the timers initialized.
    jGameLoadingModel->LoadingState.Set(GameLoadingState::GameReady);
    jPostLoadingActionsCompleteSignal->Dispatch();
}

}  // namespace tarvello
