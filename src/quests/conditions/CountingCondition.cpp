/*
 * Keeps a count between 0 and the target and ends the condition once the count gets there.
 * Additions are made in 64 bits and saturated before clamping.
 */
#include "quests/conditions/CountingCondition.h"

#include "platform/values/Numbers.h"

namespace tarvello {

void CountingCondition::InitServerStatesData() {
    Condition::InitServerStatesData();
    SetCount(ServerProgress(_amountTarget));
}

void CountingCondition::InitAchievedStateData() {
    Condition::InitAchievedStateData();
    _count = Needed();
}

Requirement CountingCondition::GetConditionRequirement() const {
    return {Subject(), Needed(), _count};
}

// With a target of 50, a count of 70 is kept as 50 and one of -3 as 0.
void CountingCondition::SetCount(int64_t count) {
    _count = Clamp(SaturatingCast<int>(count), 0, Needed());
}

bool CountingCondition::CheckIsAchieved() {
    if (_count < Needed()) return false;
    Achieve();
    return true;
}

bool CountingCondition::CountTo(int64_t count) {
    SetCount(count);
    return CheckIsAchieved();
}

void CountingCondition::Advance(int amount) {
    if (!Add(amount)) ReportProgress();
}

}  // namespace tarvello
