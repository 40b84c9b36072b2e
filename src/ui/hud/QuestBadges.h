#pragma once

#include "core/framework/Views.h"
#include "ui/hud/SectorQuestMarks.h"

namespace tarvello {

struct SignalOnQuestAchive;
struct SignalOnQuestComplete;
struct SignalOnQuestsLoaded;

/// A badge with the number of finished quests of all sectors.
class QuestNotification final : public View {
public:
    void Describe(Fields& fields) override;

private:
    void OnStart() override;
    void OnEnable() override;
    void UpdateQuestsCount();

    Inject<SignalOnQuestsLoaded> jSignalOnQuestsLoaded{this};
    Inject<SignalOnQuestComplete> jSignalOnQuestComplete{this};
    Inject<SignalOnQuestAchive> jSignalOnQuestAchive{this};
    Inject<IUserQuestData> jUserQuestData{this};

    Ref<HudNotificationButton> _questNotification;
};

/// The base of a tab bar that marks each sector's quests.
class QuestButtonNotificationView : public AViewMediator {
public:
    void Describe(Fields& fields) override;
    void UpdateNotifications();

protected:
    Inject<IUserQuestData> jUserQuestData{this};
    Inject<IIconProvider> jIconProvider{this};

private:
    SectorQuestMarks _cityMarks;
    SectorQuestMarks _agroMarks;
    SectorQuestMarks _industryMarks;
};

}  // namespace tarvello
