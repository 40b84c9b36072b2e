/*
 * Holds the quest items, the achievements badge and the signals that connect them to the rest of
 * the game. Other code can ask for a refresh or look up a sector's item or button, while click and
 * signal handling stays private. The injected signals and the described references are used as
 * soon as PostConstruct runs, so both must be in place by then.
 */
#pragma once

#include "core/values/ModelIds.h"
#include "platform/context/View.h"

namespace tarvello {

class Button;
class HudNotificationButton;
class HudQuestButtonItem;
class IUserAchievementsData;
class SectorQuestsClaim;
struct HighlightHudQuestButtonSignal;
struct PlayerOpenedPanelSignal;
struct RoadConstructSetActiveSignal;
struct ShowWindowSignal;
struct SignalOnQuestAchive;
struct SignalOnQuestComplete;
struct SignalOnQuestRequirmentItemClick;
struct SignalOnQuestUnlock;
struct SignalOnQuestsLoaded;
struct SignalOnQuestsShowedByUser;
struct SignalOnRewardClaimed;
struct SignalOnUserAchievementUnlocked;

/// The HUD's column of quest buttons, one for each sector, and the achievements button.
class HudQuestButtonsView final : public View {
public:
    void Describe(Fields& fields) override;
    // Refreshes the achievements badge too, so there is no need to ask for that separately.
    void UpdateQuestButtons();

    // Null for a sector that has none.
    HudQuestButtonItem* GetQuestButtonItem(BusinessSectorsTypes sector) const;
    Button* GetQuestItemButton(BusinessSectorsTypes sector) const;

private:
    void PostConstruct() override;
    // Also a listener in its own right, for the reward signal that leaves the quest items
    // untouched.
    void UpdateAchievements();
    void OnHighlightQuestButtonSignal(BusinessSectorsTypes sector, bool highlighted);
    void OnQuestButtonClick(HudQuestButtonItem& item);
    void OnClaimSectorQuestClicked(HudQuestButtonItem& item);
    void OnAchievementsClicked();

    Inject<SectorQuestsClaim> jSectorQuestsClaim{this};
    Inject<IUserAchievementsData> jUserAchievementData{this};
    // The seven signals from here to the unlocked achievement all lead to the same full refresh. A
    // new one that changes quest counts has to be added to the list in PostConstruct as well.
    Inject<SignalOnQuestsLoaded> jQuestsLoadedSignal{this};
    Inject<SignalOnQuestUnlock> jSignalOnQuestUnlock{this};
    Inject<SignalOnQuestAchive> jSignalOnQuestAchive{this};
    Inject<SignalOnQuestComplete> jSignalOnQuestComplete{this};
    Inject<SignalOnQuestRequirmentItemClick> jSignalOnQuestRequirmentItemClick{this};
    Inject<SignalOnQuestsShowedByUser> jSignalOnQuestsShowedByUser{this};
    Inject<SignalOnUserAchievementUnlocked> jSignalOnUserAchievementUnlocked{this};
    Inject<SignalOnRewardClaimed> jSignalOnRewardClaimed{this};
    Inject<HighlightHudQuestButtonSignal> jHighlightQuestButtonSignal{this};
    // This signal and the next two are only sent from here, when a click opens a window.
    Inject<RoadConstructSetActiveSignal> jRoadConstructSetActiveSignal{this};
    Inject<PlayerOpenedPanelSignal> jPlayerOpenedPanelSignal{this};
    Inject<ShowWindowSignal> jShowWindowSignal{this};

    // Matched by their sector and not by their place in the list, so the order is free.
    std::vector<Ref<HudQuestButtonItem>> _questButtonItems;
    Ref<HudNotificationButton> _achievemntNotification;
    Ref<Button> _achievmentsButton;
};

}  // namespace tarvello
