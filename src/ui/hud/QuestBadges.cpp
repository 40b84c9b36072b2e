/*
 * Feeds quest counts to two kinds of badge. QuestNotification counts the finished quests of all
 * sectors, on three quest signals and whenever it is enabled. QuestButtonNotificationView has no
 * listeners of its own: UpdateNotifications must be called to refresh the marks of its three
 * sectors.
 */
#include "ui/hud/QuestBadges.h"

#include <algorithm>

#include "model/quests/IUserQuestData.h"
#include "model/quests/QuestSignals.h"
#include "platform/json/Fields.h"
#include "ui/hud/HudNotificationButton.h"

namespace tarvello {

REGISTER_COMPONENTS(QuestNotification);

void QuestNotification::Describe(Fields& fields) {
    fields("QuestNotification", _questNotification);
}

void QuestNotification::OnStart() {
    View::OnStart();
    jSignalOnQuestsLoaded->AddListener(this, &QuestNotification::UpdateQuestsCount);
    jSignalOnQuestComplete->AddListener(this, &QuestNotification::UpdateQuestsCount);
    jSignalOnQuestAchive->AddListener(this, &QuestNotification::UpdateQuestsCount);
}

void QuestNotification::OnEnable() {
    // Enabling can come before injection, when the quest data can't be read yet.
    if (IsInjected()) UpdateQuestsCount();
}

void QuestNotification::UpdateQuestsCount() {
    // Compares the state of each quest through the projection: with two quests in this state and
    // one in another, the badge gets 2.
    const auto finished =
        std::ranges::count(jUserQuestData->UserQuestsData, UserQuestStates::Achived, &IQuest::QuestState);
    _questNotification->SetValue(static_cast<int>(finished));
}

void QuestButtonNotificationView::Describe(Fields& fields) {
    fields("CityMarks", _cityMarks)("AgroMarks", _agroMarks)("IndustryMarks", _industryMarks);
}

void QuestButtonNotificationView::UpdateNotifications() {
    _cityMarks.UpdateNotification(BusinessSectorsTypes::Town, *jUserQuestData, *jIconProvider);
    _agroMarks.UpdateNotification(BusinessSectorsTypes::Farm, *jUserQuestData, *jIconProvider);
    _industryMarks.UpdateNotification(BusinessSectorsTypes::HeavyIndustry, *jUserQuestData, *jIconProvider);
}

}  // namespace tarvello
