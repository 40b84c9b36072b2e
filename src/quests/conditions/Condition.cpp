/*
 * Holds the state and targets that conditions share. A balance copy reads its targets from the
 * server's parameters, and Clone hands them to a new condition of the same kind. Subclasses derive
 * their own fields in OnTargetsSet and call Achieve once met, which ends their listening and
 * signals the owner.
 */
#include "quests/conditions/Condition.h"

#include "client/localization/LocalizationUtils.h"
#include "core/logging/Logging.h"
#include "model/player/IPlayerProfile.h"
#include "model/quests/AchievementSignals.h"
#include "net/serialization/Kinds.h"
#include "platform/json/Fields.h"
#include "platform/values/Parse.h"

namespace tarvello {

namespace {

int FitOrZero(int64_t value) {
    // Values outside int become 0 instead of wrapping: 2147483647 is kept, 2147483648 gives 0.
    return std::in_range<int>(value) ? static_cast<int>(value) : 0;
}

}  // namespace

void Condition::Describe(Fields& fields) {
    fields("condition_id", ConditionId)("condition_type", ConditionType)("status", ConditionState);
    fields("level", Level)("building_type", BuildingType)("params", ServerParams);
}

ConditionPtr Condition::Clone() const {
    ConditionPtr clone = CreateKind<ICondition>(*jInjectionBinder, ConditionType);
    // A kind that can't be created falls back to the binder's default condition.
    if (!clone) clone = jInjectionBinder->GetInstance<ICondition>();
    clone->InitFromPrototype(*this);
    clone->SetAchived(_isAchived);
    return clone;
}

void Condition::InitServerBalanceData() {
    _isBalanceCopy = true;
    _targets = {Parameter(1), Parameter(2), Parameter(3)};
    OnTargetsSet();
}

void Condition::InitFromPrototype(const ICondition& prototype) {
    ConditionType = prototype.ConditionType;
    SectorsType = prototype.SectorsType;
    // Throws std::bad_cast if the prototype isn't derived from Condition.
    _targets = dynamic_cast<const Condition&>(prototype)._targets;
    // Level isn't copied, so subclasses have to derive it again from the targets.
    OnTargetsSet();
}

void Condition::InitServerStatesData() {
    // Sets the flag without a signal, unlike SetAchived.
    _isAchived = ConditionState == ConditionStates::Achived;
}

void Condition::InitAchievedStateData() {
    ConditionState = ConditionStates::Achived;
    _isAchived = true;
}

void Condition::SetAchived(bool achieved) {
    _isAchived = achieved;
    if (achieved) SignalOnAchived.Dispatch(*this);
}

std::string Condition::Description() const {
    return LocalizationUtils::GetQuestsConditionText(static_cast<int>(ConditionType));
}

int Condition::Target(int number) const {
    return FitOrZero(WideTarget(number));
}

int Condition::ServerProgress(int number) const {
    // In a balance copy the same parameters hold targets, so they must not be read as progress.
    return _isBalanceCopy ? 0 : FitOrZero(Parameter(number));
}

void Condition::Achieve() {
    // Reset first, so that events raised by the signal's listeners can't meet the condition a
    // second time.
    _waiting.Reset();
    SetAchived(true);
}

void Condition::ReportProgress() const {
    jAchievementConditionUpdateSignal->Dispatch();
}

IUserCity& Condition::City() const {
    return *jPlayerProfile->UserCity;
}

int64_t Condition::Parameter(int number) const {
    // Parameters are numbered from 1, so number 2 reads value_2.
    const auto text = SerializebleKeyValuePair::GetValue(ServerParams, fmt::format("value_{}", number));
    return ParseOr<int64_t>(text.value_or(""));
}

void UnknownCondition::StartEvaluateCondition() {
    // Listens to nothing, so evaluation never meets an unknown condition; the warning shows which
    // one it was.
    Logging::LogWarning(
        LoggingChannel::Debug,
        fmt::format("UnknownCondition.StartEvaluateCondition ConditionId: {}, ConditionType:{}, ConditionState: {}",
                    ConditionId, ConditionType, ConditionState));
}

}  // namespace tarvello
