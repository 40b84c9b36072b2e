#pragma once

#include "platform/values/Format.h"
#include "quests/conditions/Condition.h"

namespace tarvello {

/// Counts up to a target, and no further. The server keeps the count under the number of that target.
class CountingCondition : public Condition {
public:
    void InitServerStatesData() override;
    void InitAchievedStateData() final;
    std::string Description() const override { return DescribeCount(); }
    Requirement GetConditionRequirement() const override;

protected:
    /// The numbers of the targets that say how many are needed and, if any does, of what.
    explicit CountingCondition(int amountTarget = 1, int subjectTarget = 0)
        : _amountTarget(amountTarget), _subjectTarget(subjectTarget) {}

    int Needed() const { return Target(_amountTarget); }
    int Subject() const { return _subjectTarget > 0 ? Target(_subjectTarget) : 0; }
    int Count() const { return _count; }
    void SetCount(int64_t count);

    // Each meets the condition if the count has reached the target, and tells whether it has.
    bool CheckIsAchieved();
    bool CountTo(int64_t count);
    bool Add(int amount) { return CountTo(int64_t{_count} + amount); }

    /// Reports the progress unless it meets the condition.
    void Advance(int amount);

    /// The kind's text, filled with the count, the target and then the details.
    std::string DescribeCount(const auto&... details) const {
        return Format(Condition::Description(), _count, Needed(), details...);
    }

private:
    int _amountTarget;
    int _subjectTarget;
    int _count = 0;
};

}  // namespace tarvello
