#pragma once

namespace tarvello {

class ICondition;

/// Leads the player from an unmet condition to the place where it can be met.
class IConditionTaskRouter {
public:
    virtual ~IConditionTaskRouter() = default;

    virtual bool HasTask(const ICondition& condition) const = 0;

    /// Finds the place, and usually sets the camera off to it. False when there is none.
    virtual bool ChargeForTask(const ICondition& condition) = 0;

    /// Opens what was found, once.
    virtual void ExecuteChargedTask() = 0;
};

}  // namespace tarvello
