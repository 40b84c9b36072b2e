/*
 * Reports tutorial progress to the server and reads back the step or the hint states. Steps and
 * hints travel as numbers in the path, and most answers here are either ignored or parsed into a
 * list.
 */
#include "core/game/IHardTutorial.h"
#include "core/game/IHintTutorial.h"
#include "core/logging/IDebug.h"
#include "model/quests/IAwardAction.h"
#include "platform/values/Parse.h"
#include "platform/values/Text.h"
#include "requests/ServerCommunicator.h"

namespace tarvello {

namespace {

/// Any number, or a step's exact name.
StepType ReadStep(const std::string& text) {
    // The name is compared again so that only an exact match counts. Anything else goes to
    // Parse<int>: "7" becomes step 7 even if the enum has no such member.
    const std::optional<StepType> step = ParseEnum<StepType>(text);
    return step && EnumName(*step) == Trim(text) ? *step : static_cast<StepType>(Parse<int>(text));
}

}  // namespace

void ServerCommunicator::HardTutorialStepCompleted(Callback<StepType> callback) {
    Post("/v1/user/tutorial").Field("id", 1).Scalar(callback, ReadStep);
}

void ServerCommunicator::JumpHardTutorialStep(StepType step, Callback<> callback) {
    // The step goes out twice, as a number in the path and as the "id" field.
    Put("/v1/user/tutorial/{}", static_cast<int>(step)).Field("id", step).Ignore(callback);
}

void ServerCommunicator::GetHintTutorialStatus(ListAnswer<HintStepStatus> callback) {
    Get("/v1/tutorial/player-hints").Async(callback);
}

void ServerCommunicator::HintTutorialStepCompleted(HintType step, ListAnswer<HintStepStatus> callback) {
    Put("/v1/tutorial/player-hints/{}", static_cast<int>(step)).Async(callback);
}

void ServerCommunicator::SoftTutorialStepCompleted(SoftTutorialType step) {
    Get("/v1/user/tutorial/{}", static_cast<int>(step)).Ignore({});
}

void ServerCommunicator::CollectTutorialRewards(const AwardList& awards, Callback<> callback) {
    if (awards.empty()) {
        jDebug->LogWarning("CollectTutorialRewards: cannot collect with empty award actions!");
        // The callback still runs, before this method returns, so the caller's flow goes on
        // without a request.
        return callback();
    }

    std::vector<int> ids;
    // Order and duplicates are kept, and no pointer may be null.
    for (const AwardPtr& award : awards) ids.push_back(award->AwardId);
    Get("/v1/user/tutorial/option/0").Field("ids", IStringSerializer::Serialize(ids)).Ignore(callback);
}

}  // namespace tarvello
