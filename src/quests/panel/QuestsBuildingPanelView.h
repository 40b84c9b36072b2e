#pragma once

#include "platform/animation/Tween.h"
#include "quests/panel/QuestInfoView.h"
#include "ui/framework/UIMediator.h"
#include "ui/framework/UIPanelView.h"

namespace tarvello {

class IConditionTaskRouter;
class IUserQuestData;
class InfiniteScroll;
class QuestsBuildingPanelTabs;
struct OnHudBottomPanelIsVisibleSignal;
struct SignalOnQuestAchive;
struct SignalOnQuestsShowedByUser;
struct SignalSoftAndHardTutorialCommonStateChanged;

/// One sector's quests as a row of cards. It is opened with that sector, or with a quests building.
class QuestsBuildingPanelView final : public UIPanelView {
public:
    void Describe(Fields& fields) override;
    void Initialize(const WindowParameter& parameter) override;
    void Hide() override;
    void SetButtonsAndTogglesEnabled(bool enabled) override;

    BusinessSectorsTypes SectorType() const { return _sectorType; }
    Button& CloseButton() const { return *_closeButton; }

    // Both scroll to the card, and give null for a quest that is not in the row or is still far out of sight.
    QuestInfoView* GetQuestItem(int questId);
    QuestInfoView* SelectQuestById(int questId, bool disableOthers);

    void EnableQuestButtons(bool enabled);
    void ScrollTo(int questId);
    void SetScrollAvailability(bool available);
    void UpdatePanelTabs();

private:
    void HideEffectEnded() override;

    void Refresh(BusinessSectorsTypes sector);
    void Clear();
    void RefillCards();
    void ProvideData(int index, Node& cell);
    void RefreshCards();
    QuestInfoView* FindCard(int questId) const;

    void OnCollectClicked(QuestInfoPtr info);
    void Collect(const QuestInfoPtr& info);
    void RemoveQuestItem(const QuestInfoPtr& info);
    void OnConditionToTask(QuestPtr quest);
    void OnScrollValueChanged();

    Inject<IUserQuestData> jUserQuestData{this};
    Inject<ITimerManager> jTimerManager{this};
    Inject<IConditionTaskRouter> jConditionTaskRouter{this};
    Inject<SignalOnQuestsShowedByUser> jSignalOnQuestsShowedByUser{this};
    Inject<SignalOnQuestAchive> jSignalOnQuestAchive{this};
    Inject<SignalSoftAndHardTutorialCommonStateChanged> jSignalTutorialStateChanged{this};

    Ref<QuestsBuildingPanelTabs> _panelTabs;
    Ref<CanvasGroup> _characterCanvasGroup;
    OrderedMap<BusinessSectorsTypes, Ref<Node>> _characters;
    Ref<ScrollView> _scroll;
    Ref<InfiniteScroll> _cards;
    Ref<Button> _closeButton;

    BusinessSectorsTypes _sectorType = BusinessSectorsTypes::Town;
    std::vector<QuestInfoPtr> _questInfoDatas;
    Tween _characterFade;
    Tween _scrolling;
    Scope _whileOpen;
};

/// Keeps the HUD's buttons away while the quests are shown.
class QuestsBuildingPanelMediator final : public UIMediator<QuestsBuildingPanelView> {
    void OnShown() override;

    Inject<OnHudBottomPanelIsVisibleSignal> jOnHudBottomPanelIsVisibleSignal{this};
};

}  // namespace tarvello
