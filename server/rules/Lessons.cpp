/*
 * Moves the player through the numbered tutorial steps and records finished hints; once the
 * tutorial is done, no jump leads back into it.
 */
#include "server/rules/Lessons.h"

namespace tarvello::server {

int CompleteTutorialStep(Game& game) {
    int& step = game.State.TutorialStep;
    // From step 17 this gives 18, from 18 it gives 1000, and there it stays however often it is
    // called.
    step = step < LastTutorialStep ? step + 1 : TutorialDone;
    return step;
}

void JumpToTutorialStep(Game& game, int step) {
    Require((step >= 1 && step <= LastTutorialStep) || step == TutorialDone, Status::BadRequest,
            "There is no such step");
    Require(game.State.TutorialStep != TutorialDone || step == TutorialDone, Status::NotAvailable,
            "The tutorial is over");
    game.State.TutorialStep = step;
}

void CompleteHint(Game& game, int hint) {
    Require(hint >= 1 && hint <= HintCount, Status::BadRequest, "There is no such hint");
    game.State.HintsDone.insert(hint);
}

}  // namespace tarvello::server
