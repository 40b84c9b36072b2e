#include "quests/list/QuestPanelView.h"

#include <algorithm>

#include "app/ApplicationSignals.h"
#include "app/IGameManager.h"
#include "client/localization/LocalizationUtils.h"
#include "client/sound/ISoundManager.h"
#include "model/city/CitySignals.h"
#include "net/player/IPlayerExperience.h"
#include "net/player/IPlayerProfile.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/ScrollView.h"
#include "platform/canvas/controls/Toggle.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/storage/Preferences.h"
#include "quests/IQuestBalanceData.h"
#include "quests/IUserQuestData.h"
#include "quests/list/QuestListItems.h"
#include "quests/list/QuestRequirementsTooltip.h"
#include "tutorial/dialog/DialogPanelView.h"
#include "ui/hud/HudNotificationButton.h"
#include "ui/widgets/ItemContainer.h"

namespace tarvello {

REGISTER_COMPONENTS(QuestPanelView);

void QuestPanelFilter::Describe(Fields& fields) {
    fields("Sector", BusinessSectorsType)("Bookmark", Bookmark)("Notifications", Notifications)("Title",
                                                                                                QuestPanelTitle);
}

void QuestPanelView::Describe(Fields& fields) {
    UIPanelView::Describe(fields);
    fields("Filters", _filters)("Quests", _items)("Scroll", _scrollRect)("Heading", _questPanelTitle);
    fields("UnlockNotification", _questPanelUnlockNotification)("Tooltip", _questRequirementsTooltip);
}

void QuestPanelView::PostConstruct() {
    for (const QuestPanelFilter& filter : _filters) {
        filter.Bookmark->OnValueChanged.AddListener(this, [this](bool isOn) {
            if (isOn) OnChangeQuestBookmark();
        });
    }
    jSignalOnUserBusinessSectorsUpdate->AddListener(this, [this](const std::vector<BusinessSectorsTypes>& sectors) {
        for (const QuestPanelFilter& filter : _filters) {
            if (std::ranges::count(sectors, filter.BusinessSectorsType) > 0) filter.Bookmark->GetNode().SetActive(true);
        }
    });
    jSignalOnQuestRequirmentItemClick->AddListener(this, &QuestPanelView::OnRequirementClicked);
}

void QuestPanelView::Initialize(const WindowParameter& parameter) {
    UIPanelView::Initialize(parameter);
    for (const QuestPanelFilter& filter : _filters) filter.Bookmark->GetNode().SetActive(true);
    ActivateTab(BusinessSectorsTypes::Town);
    UpdateNotifications();
}

void QuestPanelView::ShowEffectEnded() {
    UIPanelView::ShowEffectEnded();
    UpdatePanel();
}

void QuestPanelView::ActivateTab(BusinessSectorsTypes sector) {
    for (const QuestPanelFilter& filter : _filters)
        filter.Bookmark->SetOnSilently(filter.BusinessSectorsType == sector);
    OnChangeQuestBookmark();
}

const QuestPanelFilter& QuestPanelView::SelectedBookmark() const {
    for (const QuestPanelFilter& filter : _filters) {
        if (filter.Bookmark->IsOn()) return filter;
    }
    return _filters.at(0);
}

void QuestPanelView::OnChangeQuestBookmark() {
    if (SelectedBookmark().BusinessSectorsType == BusinessSectorsTypes::Farm)
        jPreferences->SetInt("Farm_Quests_Opened_Once", 1);
    UpdatePanel();
}

void QuestPanelView::UpdatePanel() {
    if (!Visible()) return;

    const BusinessSectorsTypes sector = SelectedBookmark().BusinessSectorsType;
    _items->ClearCurrentItems();
    for (const UserQuestStates state : {UserQuestStates::Achived, UserQuestStates::InProgress}) {
        for (const QuestPtr& quest : jUserQuestData->UserQuestsData) {
            if (quest->BusinessSector == sector && quest->QuestState == state) AddItem(quest);
        }
    }
    _scrollRect->SetVerticalPosition(1);
    _scrollRect->GetNode().SetActive(_items->Count() > 0);
    _questPanelUnlockNotification->GetNode().SetActive(_items->Count() == 0);
    _questPanelUnlockNotification->SetText(UnlockNotification(sector));
    _questPanelTitle->SetText(LocalizationUtils::Localize(SelectedBookmark().QuestPanelTitle));
    UpdateNotifications();
}

void QuestPanelView::UpdateNotifications() {
    for (const QuestPanelFilter& filter : _filters)
        filter.Notifications->SetValue(jUserQuestData->GetAchievedQuestsCount(filter.BusinessSectorsType));
}

void QuestPanelView::AddItem(const QuestPtr& quest) {
    auto& item = _items->AddItem<QuestIconItem>();
    item.UpdateItem(*quest, *_questRequirementsTooltip);
    item.ClimeButton().OnClick.AddListener(item.Lease(), [this, quest] { OnClimeReward(quest); });
}

void QuestPanelView::OnClimeReward(QuestPtr quest) {
    if (quest->IsDialogShow) {
        const std::string line = fmt::format("Localization/OBJECT_QUEST_MSG_ON_COMPLETE_{}", quest->QuestId);
        jShowWindowSignal->Show<DialogPanelView>(DialogSimpleData{quest->BusinessSector, line, DialogPosition::Left});
    }
    quest->CollectAward();
}

std::string QuestPanelView::UnlockNotification(BusinessSectorsTypes sector) const {
    for (const auto& [questSector, level] : jQuestBalanceData->QuestLevelsData) {
        if (questSector == sector && level > jPlayerProfile->CurrentLevelData().CurrentLevel)
            return fmt::format("{}{}.", LocalizationUtils::Localize("QUESTS_LABEL_UNLOCK_NEXT_LVL"), level + 1);
    }
    return LocalizationUtils::Localize("QUESTS_LABEL_NEW_QUEST_SOON");
}

void QuestPanelView::OnRequirementClicked(QuestConditionIcon& icon) {
    const RectTransform& list = _scrollRect->Viewport();
    const Vec3 place = icon.GetNode().Position();
    const auto corners = list.WorldCorners();
    if (!icon.IsSelected() || place.y < corners[0].y || place.y > corners[1].y) return;

    _questRequirementsTooltip->UpdatePanel(icon);
    _questRequirementsTooltip->Show();
}

void QuestPanelMediator::OnRegister() {
    const auto follow = [this](auto&... signals) {
        (signals->AddListener(this, &QuestPanelMediator::UpdatePanelOnQuestChanged), ...);
    };
    follow(jSignalOnQuestUnlock, jSignalOnQuestStart, jSignalOnQuestAchive, jSignalOnQuestComplete);
    jSignalOnQuestsLoaded->AddListener(this, [this] { View().UpdatePanel(); });
    jFinishApplicationInitSignal->AddOnce(this, [this] { View().UpdatePanel(); });
}

void QuestPanelMediator::UpdatePanelOnQuestChanged(QuestPtr quest) {
    if (!jGameManager->IsApplicationLoaded()) return;

    View().UpdatePanel();
    if (quest->QuestState == UserQuestStates::Achived) jSoundManager->Play(SfxSoundTypes::CompletedQuest);
}

}  // namespace tarvello
