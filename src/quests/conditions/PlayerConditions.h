/*
 * Declares the conditions that depend on the player and not on buildings or goods. Those with an
 * amount build on CountingCondition, while the yes-or-no ones derive from Condition and have no
 * count. Some replace the server's count with a value read locally, so the order of the Init calls
 * decides which value stays.
 */
#pragma once

#include "net/login/ISocialNetworkCommunicator.h"
#include "quests/conditions/CountingCondition.h"

namespace tarvello {

class IClientTime;
class ITimerManager;
class IUserQuestData;
struct OnFriendInvitedSignal;
struct OnFriendsUpdatedSignal;
struct SignalOnQuestAchive;
struct SignalOnQuestComplete;
struct SignalOnSocialConnectAction;
struct UserLevelUpSignal;

/// Shows levels as the player sees them, one higher than they are stored.
class UserLevelAchivedCondition final : public CountingCondition {
public:
    // Leaves out the base class on purpose of the count: the level in the player's profile is
    // used, and the server's number is not read.
    void InitServerStatesData() override { CheckLevel(); }
    void InitLocalStateData() override { CheckLevel(); }
    void StartEvaluateCondition() override;
    std::string Description() const override;
    // Both numbers are raised by one to match the text: a stored target of 4 at stored level 2
    // gives 5 needed and 3 reached.
    Requirement GetConditionRequirement() const override { return {0, Needed() + 1, Count() + 1}; }

    // The level as it is stored, without the one that the texts add.
    int TargetUserLevel() const { return Needed(); }

private:
    // Takes the current level as the count and tells whether that meets the condition.
    bool CheckLevel();

    Inject<UserLevelUpSignal> jUserLevelUpSignal{this};
};

/// The targets of the level conditions in a list, in its order.
std::vector<int> TargetUserLevels(const ConditionList& conditions);

/// Counts the collected quests of all sectors.
class MQuestsCompletedCondition final : public CountingCondition {
public:
    void StartEvaluateCondition() override;

private:
    // Serves as the listener and as the first check at the start.
    void Recount();

    Inject<IUserQuestData> jUserQuestData{this};
    Inject<SignalOnQuestComplete> jSignalOnQuestComplete{this};
};

/// One quest is finished, collected or not.
class CertainQuestDoneCondition final : public Condition {
public:
    void InitLocalStateData() override { CheckQuest(); }
    void StartEvaluateCondition() override;
    std::string Description() const override;
    // The subject is the quest's id; the amount is one step, done or not done.
    Requirement GetConditionRequirement() const override { return OneStep(QuestId()); }

    int QuestId() const { return Target(1); }

private:
    // Can also withdraw the condition, so it may be called whenever a quest's state might have
    // changed.
    void CheckQuest();

    Inject<IUserQuestData> jUserQuestData{this};
    Inject<SignalOnQuestAchive> jSignalOnQuestAchive{this};
};

/// The game clock has reached a time.
class DateTimeCondition final : public Condition {
public:
    void StartEvaluateCondition() override;

    // Read as 64 bits, since a time may not fit the int that Target returns.
    int64_t Time() const { return WideTarget(1); }
    // Never below 0, so a time that has passed needs no special case in a caller.
    int64_t TimeLeft() const;

private:
    Inject<ITimerManager> jTimerManager{this};
    Inject<IClientTime> jClientTime{this};
};

/// The game has no research, so it is never met.
class ResearchCondition final : public Condition {
public:
    // Adds no listener; it only makes the warning appear at loading as well as at the start.
    void InitLocalStateData() override { StartEvaluateCondition(); }
    void StartEvaluateCondition() override;
};

// Met as soon as the player is authorized in either of two social networks. The state is read once
// at loading, and later logins arrive by signal.
class LoginSocialNetworkCondition final : public Condition {
public:
    void InitLocalStateData() override;
    void StartEvaluateCondition() override;
    // There is no building, product or quest to name, hence the subject 0.
    Requirement GetConditionRequirement() const override { return OneStep(0); }

private:
    Inject<ISocialNetworkCommunicator> jPrimarySocial{this, SocialNetworkCommunicatorTypes::Primary};
    Inject<ISocialNetworkCommunicator> jSecondarySocial{this, SocialNetworkCommunicatorTypes::Secondary};
    Inject<SignalOnSocialConnectAction> jSignalOnSocialConnectAction{this};
};

// Counts the friends the player has now, so the count can fall as well as rise until the target is
// reached.
class AmountFriendsCondition final : public CountingCondition {
public:
    // Goes past CountingCondition to Condition, so the server's number does not become the count.
    void InitServerStatesData() override { Condition::InitServerStatesData(); }
    void InitLocalStateData() override;
    void StartEvaluateCondition() override;

private:
    // Only the primary network is asked for friends, although a login to either one meets
    // LoginSocialNetworkCondition.
    Inject<ISocialNetworkCommunicator> jSocialNetworkCommunicator{this, SocialNetworkCommunicatorTypes::Primary};
    Inject<OnFriendsUpdatedSignal> jOnFriendsUpdatedSignal{this};
};

// Starts from the invitations in the city's statistics and adds one for each invitation signalled
// afterwards.
class InviteFriendsCondition final : public CountingCondition {
public:
    void InitLocalStateData() override;
    void StartEvaluateCondition() override;

private:
    Inject<OnFriendInvitedSignal> jOnFriendInvitedSignal{this};
};

}  // namespace tarvello
