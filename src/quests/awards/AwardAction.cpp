/*
 * Handles what awards have in common: reading the server's parameters, then granting.
 * InitServerData runs the subclass's ReadParameters and remembers a failure, and Execute calls
 * Grant only if there was none.
 */
#include "quests/awards/AwardAction.h"

#include "core/logging/Logging.h"
#include "platform/json/Fields.h"
#include "platform/values/Format.h"
#include "platform/values/Parse.h"

namespace tarvello {

void AwardAction::Describe(Fields& fields) {
    fields("id", AwardId)("action_type", AwardType)("params", ServerParams);
}

void AwardAction::InitServerData() {
    try {
        ReadParameters();
        // Clears an earlier failure, so an award can be read again with new parameters.
        _isMalformed = false;
    } catch (const std::invalid_argument& error) {
        _isMalformed = true;
        Logging::LogError(LoggingChannel::Quests,
                          fmt::format("{} award {} is skipped: {}", AwardType, AwardId, error.what()));
    }
}

void AwardAction::Execute(AwardSourcePlace place, const std::string& source) {
    // The flag starts out false, so an award that was never read is granted too, with whatever
    // count it holds.
    if (!_isMalformed) Grant(place, source);
}

Quests::AwardProduct AwardAction::GetAwardProduct() {
    return {AwardType, std::to_string(AwardCount)};
}

std::string AwardAction::GetAwardDescriptionText(const AwardActionDescription& description) const {
    return Format(description.Description, AwardCount);
}

void AwardAction::ReadParameters() {
    AwardCount = Parse<int>(Parameter("value_1").value_or(""));
}

std::optional<std::string> AwardAction::Parameter(std::string_view key) const {
    return SerializebleKeyValuePair::GetValue(ServerParams, key);
}

}  // namespace tarvello
