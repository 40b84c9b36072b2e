#pragma once

#include "model/quests/IQuest.h"
#include "platform/object/Signal.h"

namespace tarvello {

class QuestConditionIcon;

struct SignalOnQuestsLoaded : Signal<> {};

// A quest's life, in order: available; in progress; finished; collected by the player; paid by the server.
struct SignalOnQuestUnlock : Signal<QuestPtr> {};
struct SignalOnQuestStart : Signal<QuestPtr> {};
struct SignalOnQuestAchive : Signal<QuestPtr> {};
struct SignalOnQuestComplete : Signal<QuestPtr> {};
struct SignalOnQuestCompletedOnServer : Signal<QuestPtr, const AwardList&> {};

/// Nothing dispatches it, since no quest can fail.
struct SignalOnQuestFailed : Signal<QuestPtr> {};

struct SignalOnQuestsShowedByUser : Signal<BusinessSectorsTypes> {};
struct SignalOnQuestRequirmentItemClick : Signal<QuestConditionIcon&> {};

}  // namespace tarvello
