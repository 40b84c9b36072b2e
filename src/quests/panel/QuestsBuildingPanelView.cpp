/*
 * Lists one sector's quests that are not completed yet as a row of cards and carries out what the
 * cards ask for. Refresh builds and sorts _questInfoDatas, and the scroll calls ProvideData with
 * an index into it, so a change to that list has to be followed by a refill. Collecting runs from
 * the card's signal through the reward popup to CollectAward and, after a delay, to the removal of
 * the card. Going to a task charges the router and hides the panel, and the task is executed when
 * the hide effect has ended.
 */
#include "quests/panel/QuestsBuildingPanelView.h"

#include <algorithm>

#include "core/time/ITimerManager.h"
#include "model/buildings/IMapBuilding.h"
#include "model/quests/IUserQuestData.h"
#include "model/quests/QuestSignals.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/CanvasTweens.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/ScrollView.h"
#include "platform/json/Fields.h"
#include "platform/values/Find.h"
#include "platform/values/Numbers.h"
#include "quests/conditions/PlayerConditions.h"
#include "quests/links/IConditionTaskRouter.h"
#include "quests/panel/QuestsBuildingPanelTabs.h"
#include "tutorial/TutorialSignals.h"
#include "ui/hud/HudSignals.h"
#include "ui/levelup/RewardBoxPopupSettings.h"
#include "ui/popups/IPopupManager.h"
#include "ui/widgets/InfiniteScroll.h"

namespace tarvello {

namespace {

constexpr float ScrollSpeed = 2400;
constexpr float CardRemovalDelay = 1;
constexpr float CharacterFadesBeyond = 600;
// The gap between the two distances keeps the characters from flickering. Scrolled to 650 they
// fade out, back at 400 they stay away, and at 299 they return.
constexpr float CharacterReturnsWithin = 300;
constexpr float CharacterFadeSeconds = 0.1f;

/// Finished quests first, then the running ones, then the locked ones by level.
std::tuple<int, int, int> PlaceInRow(const QuestInfoPtr& info) {
    const IQuest& quest = *info->Quest;
    const std::vector<int> levels = TargetUserLevels(quest.UnlockConditions);
    const bool waitsForLevel = quest.QuestState == UserQuestStates::Unavailable && !levels.empty();
    // Tuples compare from left to right, and the minus puts the higher state first. Among locked
    // quests, one without a level gets -1 and stands before one that waits for level 4. The id
    // settles ties, so the order does not depend on that of the source list.
    return {-static_cast<int>(quest.QuestState), waitsForLevel ? levels.front() : -1, quest.QuestId};
}

}  // namespace

REGISTER_COMPONENTS(QuestsBuildingPanelView);

void QuestsBuildingPanelView::Describe(Fields& fields) {
    UIPanelView::Describe(fields);
    fields("PanelTabs", _panelTabs)("CharacterGroup", _characterCanvasGroup)("Characters", _characters);
    fields("Scroll", _scroll)("Cards", _cards)("CloseButton", _closeButton);
}

void QuestsBuildingPanelView::Initialize(const WindowParameter& parameter) {
    UIPanelView::Initialize(parameter);
    if (const auto building = parameter.As<IQuestsBuilding>()) {
        Refresh(building->QuestsSectorType());
    } else if (const auto* sector = parameter.Get<BusinessSectorsTypes>()) {
        Refresh(*sector);
    } else {
        Clear();
    }

    // Drops the listeners of an earlier opening first; otherwise opening twice with no Hide in
    // between would leave each of them registered twice.
    _whileOpen.Reset();
    _panelTabs->ChangeTabSignal.AddListener(_whileOpen, this, &QuestsBuildingPanelView::Refresh);
    _scroll->OnValueChanged.AddListener(_whileOpen, this, &QuestsBuildingPanelView::OnScrollValueChanged);
    jSignalOnQuestAchive->AddListener(_whileOpen, this, &QuestsBuildingPanelView::RefreshCards);
    jSignalTutorialStateChanged->AddListener(_whileOpen, this, &QuestsBuildingPanelView::RefreshCards);
}

void QuestsBuildingPanelView::Hide() {
    // Signals stop counting as soon as the closing starts, while the cards stay in view until
    // HideEffectEnded clears them.
    _whileOpen.Reset();
    UIPanelView::Hide();
}

void QuestsBuildingPanelView::HideEffectEnded() {
    Clear();
    UIPanelView::HideEffectEnded();
    // Comes last, so that a task charged in OnConditionToTask starts only after the panel has been
    // cleared and closed.
    jConditionTaskRouter->ExecuteChargedTask();
}

void QuestsBuildingPanelView::SetButtonsAndTogglesEnabled(bool enabled) {
    UIPanelView::SetButtonsAndTogglesEnabled(enabled);
    SetScrollAvailability(enabled);
}

void QuestsBuildingPanelView::SetScrollAvailability(bool available) {
    _scroll->SetEnabled(available);
}

void QuestsBuildingPanelView::UpdatePanelTabs() {
    _panelTabs->SetSectorType(_sectorType);
}

void QuestsBuildingPanelView::Refresh(BusinessSectorsTypes sector) {
    Clear();
    _sectorType = sector;
    UpdatePanelTabs();
    // Global quests borrow the Town's characters; the other sectors look for their own.
    const BusinessSectorsTypes host = sector == BusinessSectorsTypes::Global ? BusinessSectorsTypes::Town : sector;
    for (const auto& [characterSector, character] : _characters) character->SetActive(characterSector == host);

    for (const QuestPtr& quest : jUserQuestData->UserQuestsData) {
        // Finished quests stay in the row because their award is still to be collected; only
        // completed ones are left out.
        if (quest->BusinessSector == sector && quest->QuestState != UserQuestStates::Completed)
            _questInfoDatas.push_back(std::make_shared<QuestInfoData>(QuestInfoData{quest}));
    }
    // Clear has already emptied the row, and a sector with no quests is not announced as shown.
    if (_questInfoDatas.empty()) return;

    std::ranges::sort(_questInfoDatas, {}, PlaceInRow);
    RefillCards();
    jSignalOnQuestsShowedByUser->Dispatch(sector);
}

void QuestsBuildingPanelView::Clear() {
    _questInfoDatas.clear();
    // The fade has to stop before the opacity is set, or its next step would write over the 1.
    _characterFade.Kill();
    _characterCanvasGroup->Alpha = 1;
    RefillCards();
}

void QuestsBuildingPanelView::RefillCards() {
    // A running scroll aims at a position worked out for the old row, so it ends here.
    _scrolling.Kill();
    _cards->Clear();
    // This runs on every refill, hence the unique listener. It has to be in place before
    // RefreshCards, which has the cells filled through it.
    _cards->OnFill.AddUniqueListener(this, &QuestsBuildingPanelView::ProvideData);
    RefreshCards();
}

// Cells are reused, so the same card can pass through here many times; unique listeners keep one
// tap from being handled more than once.
void QuestsBuildingPanelView::ProvideData(int index, Node& cell) {
    auto& card = cell.Require<QuestInfoView>();
    card.SetInfo(_questInfoDatas.at(index));
    card.CollectClicked.AddUniqueListener(this, &QuestsBuildingPanelView::OnCollectClicked);
    card.GoToTaskClicked.AddUniqueListener(this, &QuestsBuildingPanelView::OnConditionToTask);
}

void QuestsBuildingPanelView::RefreshCards() {
    _cards->InitData(static_cast<int>(_questInfoDatas.size()));
}

// Searches only the cards in view, so null does not mean that the quest is missing from the row.
QuestInfoView* QuestsBuildingPanelView::FindCard(int questId) const {
    return FindPointerBy(_cards->VisibleViews<QuestInfoView>(), &QuestInfoView::QuestID, questId);
}

QuestInfoView* QuestsBuildingPanelView::GetQuestItem(int questId) {
    ScrollTo(questId);
    // The search follows the start of the scroll and does not wait for its end.
    return FindCard(questId);
}

QuestInfoView* QuestsBuildingPanelView::SelectQuestById(int questId, bool disableOthers) {
    if (disableOthers) EnableQuestButtons(false);
    QuestInfoView* card = GetQuestItem(questId);
    if (card) card->SetButtonEnabled(true);
    return card;
}

void QuestsBuildingPanelView::EnableQuestButtons(bool enabled) {
    for (const QuestInfoPtr& info : _questInfoDatas) info->CanCollectReward = enabled;
    RefreshCards();
}

// The cards are equally wide, so a card's share of the row is a position at which it is in sight.
void QuestsBuildingPanelView::ScrollTo(int questId) {
    const auto info =
        std::ranges::find(_questInfoDatas, questId, [](const QuestInfoPtr& listed) { return listed->Quest->QuestId; });
    // A single card has nowhere to scroll to, and the divisor below would be 0.
    if (info == _questInfoDatas.end() || _questInfoDatas.size() < 2) return;
    // The third of five cards is at 2 of 4, which is 0.5. From position 0 with a travel of 4800
    // that makes a distance of 2400, or one second at ScrollSpeed.
    const float position = Share(info - _questInfoDatas.begin(), _questInfoDatas.size() - 1);
    const float distance = std::abs(position - _scroll->NormalizedPosition().x) * _cards->Travel();
    _scrolling.Kill();
    _scrolling = Tweens::Scroll(*_scroll, {position, 1}, distance / ScrollSpeed);
}

// By the time that the box has opened, the card may be gone or show another quest.
void QuestsBuildingPanelView::OnCollectClicked(QuestInfoPtr info) {
    // The callback holds the record itself, which keeps it alive even if the list is cleared while
    // the popup is open.
    jPopupManager->Show(RewardBoxPopupSettings{info->Quest->AwardActions, info->Quest->GiftBoxType},
                        {this, [this, info] { Collect(info); }});
}

void QuestsBuildingPanelView::Collect(const QuestInfoPtr& info) {
    // The fade is optional: with the card out of view the award is collected all the same. The
    // removal waits for CardRemovalDelay, which leaves the fade time to be seen.
    if (QuestInfoView* card = FindCard(info->Quest->QuestId)) card->PlayFadeOut();
    info->Quest->CollectAward();
    jTimerManager->StartServerTimer(CardRemovalDelay, {this, [this, info] { RemoveQuestItem(info); }});
}

void QuestsBuildingPanelView::RemoveQuestItem(const QuestInfoPtr& info) {
    // Compares the quests and not the records, since a Refresh during the delay makes new records
    // for the same quests. If nothing is erased, the row now shows another sector or is empty, and
    // it is left as it is.
    if (std::erase_if(_questInfoDatas, [&](const QuestInfoPtr& listed) { return listed->Quest == info->Quest; }) == 0)
        return;
    RefillCards();
    // Selecting the same sector again also updates the notifications on the tabs.
    UpdatePanelTabs();
}

void QuestsBuildingPanelView::OnConditionToTask(QuestPtr quest) {
    for (const ConditionPtr& condition : quest->AchiveConditionsStates) {
        // The first unmet condition that the router accepts decides, and later ones are not tried.
        // If it accepts none, the panel stays open.
        if (!condition->IsAchived() && jConditionTaskRouter->ChargeForTask(*condition)) return Hide();
    }
}

void QuestsBuildingPanelView::OnScrollValueChanged() {
    // During a fade the opacity is between 0 and 1, so the checks below, which look for exactly
    // those two values, have to wait.
    if (_characterFade.IsActive()) return;

    const float scrolled = _cards->Scrolled();
    const float alpha = _characterCanvasGroup->Alpha;
    if ((scrolled > CharacterFadesBeyond && alpha == 1) || (scrolled < CharacterReturnsWithin && alpha == 0))
        _characterFade = Tweens::Fade(*_characterCanvasGroup, 1 - alpha, CharacterFadeSeconds);
}

void QuestsBuildingPanelMediator::OnShown() {
    jOnHudBottomPanelIsVisibleSignal->HideWhile(WhileShown());
}

}  // namespace tarvello
