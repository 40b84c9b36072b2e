/*
 * Keeps one charged task between finding it and running it.
 */
#pragma once

#include "quests/links/IConditionTaskRouter.h"
#include "quests/links/TaskLinks.h"

namespace tarvello {

class ConditionTaskRouter final : public IConditionTaskRouter, public Injectable {
public:
    bool HasTask(const ICondition& condition) const override;
    bool ChargeForTask(const ICondition& condition) override;
    // The slot is emptied before the call, so a task charged during it isn't wiped.
    void ExecuteChargedTask() override { std::exchange(_chargedTask, {})(); }

private:
    Inject<TaskLinks> jLinks{this};

    TaskLinks::Task _chargedTask;
};

}  // namespace tarvello
