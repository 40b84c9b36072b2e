/*
 * Stores the hint statuses that the server returns, and starts both tutorials after loading.
 */
#include "tutorial/TutorialCommands.h"

#include "core/game/IHardTutorial.h"
#include "core/game/IHintTutorial.h"
#include "net/IServerCommunicator.h"

namespace tarvello {

void CommandLoadTutorialStatus::Execute() {
    Retain();
    const auto store = [this](const std::vector<HintStepStatus>& statuses) {
        jHintTutorial->UpdateStepsStatus(statuses);
        // The release waits for the reply, so the statuses are stored before the command lets go.
        Release();
    };
    jServerCommunicator->GetHintTutorialStatus({this, store});
}

void PostLoadingActionBeginTutorial::Execute() {
    jHardTutorial->UpdateStep();
    jHardTutorial->StartTutorial();
    jHintTutorial->StartTutorial();
}

}  // namespace tarvello
