/*
 * Declares the quest list panel and the mediator that keeps it up to date. The view owns the
 * display: it reads quests, levels and the player's profile through injected services and writes
 * them into its bookmarks, rows and tooltip. The mediator only listens to game signals and calls
 * the public UpdatePanel, so the view needs no knowledge of when quests change.
 */
#pragma once

#include "core/framework/Views.h"
#include "model/quests/QuestSignals.h"
#include "platform/math/Vectors.h"
#include "ui/framework/UIPanelView.h"

namespace tarvello {

class IGameManager;
class IPlayerProfile;
class IQuestBalanceData;
class ISoundManager;
class IUserQuestData;
class ItemContainer;
class Label;
class Preferences;
class QuestPanelBookmarks;
class QuestRequirementsTooltip;
class RectTransform;
class ScrollView;
struct FinishApplicationInitSignal;
struct ShowWindowSignal;
struct SignalOnUserBusinessSectorsUpdate;

/// A sector's running and finished quests as a list. It is dormant: `Show` leaves it closed, and it refreshes only
/// while it is visible. The player's screen is `QuestsBuildingPanelView`.
class QuestPanelView final : public UIPanelView {
public:
    void Describe(Fields& fields) override;
    void Initialize(const WindowParameter& parameter) override;
    // The base version is deliberately not called, so calling this starts no show effect.
    void Show() override {}

    // Rebuilds all rows from scratch, so it may be called repeatedly; while the panel is not
    // visible it costs only the check.
    void UpdatePanel();

private:
    void PostConstruct() override;
    void ShowEffectEnded() override;

    void HideEffectEnded() override;
    void OnChangeQuestBookmark();
    void UpdateNotifications();
    void AddItem(const QuestPtr& quest);
    void OnClimeReward(QuestPtr quest);
    // The text for a sector without rows: the level that opens it, or else a general notice.
    std::string UnlockNotification(BusinessSectorsTypes sector) const;
    void OnRequirementClicked(QuestConditionIcon& icon);

    Inject<IUserQuestData> jUserQuestData{this};
    Inject<IQuestBalanceData> jQuestBalanceData{this};
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<Preferences> jPreferences{this};
    Inject<ShowWindowSignal> jShowWindowSignal{this};
    Inject<SignalOnQuestRequirmentItemClick> jSignalOnQuestRequirmentItemClick{this};
    Inject<SignalOnUserBusinessSectorsUpdate> jSignalOnUserBusinessSectorsUpdate{this};

    Ref<QuestPanelBookmarks> _questPanelBookmarks;
    Ref<Node> _window;
    Ref<RectTransform> _frame;
    // The frame's size with at least one row, and below it the size with none.
    Vec2 _normalSize{};
    Vec2 _emptySize{};
    Ref<ItemContainer> _iconsItemContainer;
    Ref<ScrollView> _scrollRect;
    Ref<Label> _questPanelTitle;
    Ref<Label> _questPanelUnlockNotification;
    // Shared by all rows: each is given a reference to it, and it explains one condition at a
    // time.
    Ref<QuestRequirementsTooltip> _questRequirementsTooltip;
};

/// Refreshes the list, and sounds for each quest that is finished after loading, whether or not the list is visible.
class QuestPanelMediator final : public AMediator<QuestPanelView> {
    void OnRegister() override;
    // Handles the four signals that carry a quest; the two about loading are handled by lambdas
    // that only refresh.
    void UpdatePanelOnQuestChanged(QuestPtr quest);

    Inject<IGameManager> jGameManager{this};
    Inject<ISoundManager> jSoundManager{this};
    Inject<SignalOnQuestUnlock> jSignalOnQuestUnlock{this};
    Inject<SignalOnQuestStart> jSignalOnQuestStart{this};
    Inject<SignalOnQuestAchive> jSignalOnQuestAchive{this};
    Inject<SignalOnQuestComplete> jSignalOnQuestComplete{this};
    Inject<SignalOnQuestsLoaded> jSignalOnQuestsLoaded{this};
    Inject<FinishApplicationInitSignal> jFinishApplicationInitSignal{this};
};

}  // namespace tarvello
