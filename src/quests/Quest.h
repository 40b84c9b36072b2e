#pragma once

#include "model/quests/QuestSignals.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class IPlayerProfile;
class IServerCommunicator;

/// Moves on as soon as its conditions are met, and tells the server without waiting for it. Only the awards are the
/// server's to name.
class Quest final : public IQuest, public Injectable, public std::enable_shared_from_this<Quest> {
public:
    void Describe(Fields& fields) override;

    void InitServerData() override;
    void InitFromPrototype(const IQuest& prototype) override;

    /// Throws for progress with a condition that the balance does not have.
    void InitUserQuest() override;

    void StartQuest() override;
    void CollectAward() override;
    void CompleteQuest() override;

    std::string ToString() const;

private:
    void RestoreProgress(ICondition& condition);
    void AwaitUnlocking();
    void Watch(ICondition& condition);
    void OnUnlockConditionStateChanged();
    void OnAchieveConditionStateChanged();
    void OnAwardsReceived(const AwardList& awards);

    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<SignalOnQuestUnlock> jSignalOnQuestUnlock{this};
    Inject<SignalOnQuestStart> jSignalOnQuestStart{this};
    Inject<SignalOnQuestAchive> jSignalOnQuestAchive{this};
    Inject<SignalOnQuestComplete> jSignalOnQuestComplete{this};
    Inject<SignalOnQuestCompletedOnServer> jSignalOnQuestCompletedOnServer{this};

    Scope _watching;
};

}  // namespace tarvello
