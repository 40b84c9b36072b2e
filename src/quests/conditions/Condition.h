#pragma once

#include <array>

#include "model/quests/ICondition.h"
#include "platform/inject/Inject.h"
#include "quests/SerializebleKeyValuePair.h"

namespace tarvello {

class IPlayerProfile;
class IUserCity;
class Injector;
struct AchievementConditionUpdateSignal;

NAMED_ENUM(ConditionStates, NotAchived = 3, Achived);

/// What all kinds share: three numbered targets, which the balance's copy reads and the player's copy takes over, and
/// listeners that end when the condition is met.
class Condition : public ICondition, public Injectable {
public:
    void Describe(Fields& fields) final;
    ConditionPtr Clone() const final;

    void InitServerBalanceData() final;
    void InitFromPrototype(const ICondition& prototype) final;
    void InitServerStatesData() override;
    void InitAchievedStateData() override;
    void InitLocalStateData() override {}

    bool IsAchived() const final { return _isAchived; }
    void SetAchived(bool achieved) final;
    std::string Description() const override;
    Requirement GetConditionRequirement() const override { return {}; }

    ConditionStates ConditionState = ConditionStates::NotAchived;
    std::vector<SerializebleKeyValuePair> ServerParams;

protected:
    /// The targets have been read or taken over.
    virtual void OnTargetsSet() {}

    /// The balance's "value_1" to "value_3"; 0 for one that is missing or no number.
    int64_t WideTarget(int number) const { return _targets.at(number - 1); }
    int Target(int number) const;

    /// The same of the player's copy. A balance copy that stands in for it has made none.
    int ServerProgress(int number) const;

    /// Of a condition that is met by one event.
    Requirement OneStep(int subject) const { return {subject, 1, _isAchived ? 1 : 0}; }

    /// Stops listening, and is met.
    void Achieve();
    void ReportProgress() const;
    IUserCity& City() const;

    Inject<IPlayerProfile> jPlayerProfile{this};
    Scope _waiting;

private:
    int64_t Parameter(int number) const;

    Inject<Injector> jInjectionBinder{this};
    Inject<AchievementConditionUpdateSignal> jAchievementConditionUpdateSignal{this};

    std::array<int64_t, 3> _targets{};
    bool _isBalanceCopy = false;
    bool _isAchived = false;
};

/// A condition that can tell that the player has begun to meet it.
struct IConditionWithProgress {
    bool IsInProgress = false;
};

/// Stands for a kind without a class, and is never met.
class UnknownCondition final : public Condition {
public:
    void StartEvaluateCondition() override;
};

}  // namespace tarvello
