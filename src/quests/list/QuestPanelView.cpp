/*
 * Fills the quest list for the chosen sector and reacts to what the player does in it. Bookmark
 * changes, quest signals and the end of the show effect all lead to UpdatePanel, which rebuilds
 * every row from the user's quest data but returns at once while the panel is not visible. A row's
 * button collects the award, and a selected condition icon opens the tooltip. The mediator at the
 * end connects the quest signals to the view and plays the completion sound.
 */
#include "quests/list/QuestPanelView.h"

#include "client/localization/LocalizationUtils.h"
#include "client/sound/ISoundManager.h"
#include "core/game/ApplicationSignals.h"
#include "model/city/CitySignals.h"
#include "model/city/IGameManager.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerProfile.h"
#include "model/quests/IQuestBalanceData.h"
#include "model/quests/IUserQuestData.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/ScrollView.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/storage/Preferences.h"
#include "quests/list/QuestListItems.h"
#include "quests/list/QuestPanelBookmarks.h"
#include "quests/list/QuestRequirementsTooltip.h"
#include "tutorial/dialog/DialogPanelView.h"
#include "ui/hud/HudNotificationButton.h"
#include "ui/widgets/ItemContainer.h"

namespace tarvello {

REGISTER_COMPONENTS(QuestPanelView);

void QuestPanelView::Describe(Fields& fields) {
    UIPanelView::Describe(fields);
    fields("Bookmarks", _questPanelBookmarks)("Window", _window)("Frame", _frame);
    fields("NormalSize", _normalSize)("EmptySize", _emptySize);
    fields("IconsItemContainer", _iconsItemContainer)("Scroll", _scrollRect)("Heading", _questPanelTitle);
    fields("UnlockNotification", _questPanelUnlockNotification)("Tooltip", _questRequirementsTooltip);
}

void QuestPanelView::PostConstruct() {
    _questPanelBookmarks->SignalOnBookmarkChanged.AddListener(this, &QuestPanelView::OnChangeQuestBookmark);
    jSignalOnUserBusinessSectorsUpdate->AddListener(this, [this](const std::vector<BusinessSectorsTypes>& sectors) {
        for (const BusinessSectorsTypes sector : sectors) _questPanelBookmarks->CheckBookmarkStatusBySectorId(sector);
    });
    jSignalOnQuestRequirmentItemClick->AddListener(this, &QuestPanelView::OnRequirementClicked);
}

void QuestPanelView::Initialize(const WindowParameter& parameter) {
    UIPanelView::Initialize(parameter);
    using enum BusinessSectorsTypes;
    // This dispatches the bookmark signal and so runs UpdatePanel, which does nothing while the
    // panel is not visible. The counters on the bookmarks are therefore refreshed separately
    // below.
    _questPanelBookmarks->SelectSectorType(Town);
    for (const auto sector : {Town, Farm, HeavyIndustry}) _questPanelBookmarks->CheckBookmarkStatusBySectorId(sector);
    UpdateNotifications();
}

void QuestPanelView::ShowEffectEnded() {
    UIPanelView::ShowEffectEnded();
    _window->SetActive(true);
    // Refreshes requested while the panel was not visible were dropped, so the rows are rebuilt
    // here.
    UpdatePanel();
}

void QuestPanelView::HideEffectEnded() {
    UIPanelView::HideEffectEnded();
    _questRequirementsTooltip->Hide();
    _window->SetActive(false);
}

void QuestPanelView::OnChangeQuestBookmark() {
    // Stored before UpdatePanel checks visibility, so choosing Farm counts even while the panel is
    // closed.
    if (_questPanelBookmarks->CurrentSelectedBookmark().BusinessSectorsType == BusinessSectorsTypes::Farm)
        jPreferences->SetInt("Farm_Quests_Opened_Once", 1);
    UpdatePanel();
}

void QuestPanelView::UpdatePanel() {
    if (!Visible()) return;

    const QuestPanelFilter& bookmark = _questPanelBookmarks->CurrentSelectedBookmark();
    const BusinessSectorsTypes sector = bookmark.BusinessSectorsType;
    _iconsItemContainer->ClearCurrentItems();
    // One pass per state puts finished quests above running ones and keeps the data's order within
    // each group: A running, B finished, C running gives B, A, C. Quests in other states are left
    // out.
    for (const UserQuestStates state : {UserQuestStates::Achived, UserQuestStates::InProgress}) {
        for (const QuestPtr& quest : jUserQuestData->UserQuestsData) {
            if (quest->BusinessSector == sector && quest->QuestState == state) AddItem(quest);
        }
    }
    // The count is meaningful only after both passes. An empty list shrinks the frame and swaps
    // the scroll area for the notification text.
    _frame->SetSize(_iconsItemContainer->Count() > 0 ? _normalSize : _emptySize);
    _scrollRect->SetVerticalPosition(1);
    _scrollRect->GetNode().SetActive(_iconsItemContainer->Count() > 0);
    _questPanelUnlockNotification->GetNode().SetActive(_iconsItemContainer->Count() == 0);
    _questPanelUnlockNotification->SetText(UnlockNotification(sector));
    _questPanelTitle->SetText(LocalizationUtils::Localize(bookmark.QuestPanelTitle));
    UpdateNotifications();
}

void QuestPanelView::UpdateNotifications() {
    // Goes through every bookmark, not just the chosen one, and does not depend on visibility.
    for (const QuestPanelFilter& filter : _questPanelBookmarks->Filters)
        filter.Notifications->SetValue(jUserQuestData->GetAchievedQuestsCount(filter.BusinessSectorsType));
}

void QuestPanelView::AddItem(const QuestPtr& quest) {
    auto& item = _iconsItemContainer->AddItem<QuestIconItem>();
    item.UpdateItem(*quest, *_questRequirementsTooltip);
    // The listener is registered under the row's lease rather than under the panel, because the
    // row is pooled. It holds its own copy of the quest pointer.
    item.ClimeButton().OnClick.AddListener(item.Lease(), [this, quest] { OnClimeReward(quest); });
}

// Taken by value, so the quest stays alive through the call even if collecting the award leads to
// the row and its listener being dropped.
void QuestPanelView::OnClimeReward(QuestPtr quest) {
    if (quest->IsDialogShow) {
        // The quest's id completes the key: quest 12 gives a key ending in ON_COMPLETE_12.
        const std::string line = fmt::format("Localization/OBJECT_QUEST_MSG_ON_COMPLETE_{}", quest->QuestId);
        jShowWindowSignal->Show<DialogPanelView>(DialogSimpleData{quest->BusinessSector, line, DialogPosition::Left});
    }
    quest->CollectAward();
}

std::string QuestPanelView::UnlockNotification(BusinessSectorsTypes sector) const {
    for (const auto& [questSector, level] : jQuestBalanceData->QuestLevelsData) {
        // Levels are stored one below the number shown. With a sector level of 4 and a player at
        // 3, the text ends in "5."; once the player is at 4 the test fails and the general text is
        // used.
        if (questSector == sector && level > jPlayerProfile->CurrentLevelData().CurrentLevel)
            return fmt::format("{}{}.", LocalizationUtils::Localize("QUESTS_LABEL_UNLOCK_NEXT_LVL"), level + 1);
    }
    return LocalizationUtils::Localize("QUESTS_LABEL_NEW_QUEST_SOON");
}

void QuestPanelView::OnRequirementClicked(QuestConditionIcon& icon) {
    const RectTransform& list = _scrollRect->Viewport();
    const Vec3 place = icon.GetNode().Position();
    const auto corners = list.WorldCorners();
    // The rows scroll, so an icon may lie outside the viewport; corner 0 gives the lower edge and
    // corner 1 the upper. Clicks on unselected icons open nothing.
    if (!Visible() || !icon.IsSelected() || place.y < corners[0].y || place.y > corners[1].y) return;

    // Filled and placed before it is shown, so the previous condition's text does not appear.
    _questRequirementsTooltip->UpdatePanel(icon);
    _questRequirementsTooltip->Show();
}

void QuestPanelMediator::OnRegister() {
    // The fold adds the same handler to each signal passed in, which works because they all
    // deliver a quest.
    const auto follow = [this](auto&... signals) {
        (signals->AddListener(this, &QuestPanelMediator::UpdatePanelOnQuestChanged), ...);
    };
    follow(jSignalOnQuestUnlock, jSignalOnQuestStart, jSignalOnQuestAchive, jSignalOnQuestComplete);
    jSignalOnQuestsLoaded->AddListener(this, [this] { View().UpdatePanel(); });
    jFinishApplicationInitSignal->AddOnce(this, [this] { View().UpdatePanel(); });
}

void QuestPanelMediator::UpdatePanelOnQuestChanged(QuestPtr quest) {
    // Quest signals that arrive during loading are skipped, which also keeps them from playing the
    // sound. The two listeners for the end of loading refresh the list instead.
    if (!jGameManager->IsApplicationLoaded()) return;

    View().UpdatePanel();
    if (quest->QuestState == UserQuestStates::Achived) jSoundManager->Play(SfxSoundTypes::CompletedQuest);
}

}  // namespace tarvello
