#pragma once

#include "model/quests/IAwardAction.h"
#include "ui/framework/UIMediator.h"
#include "ui/levelup/LevelUpPanelView.h"

namespace tarvello {

class IIconProvider;
class ISoundManager;
class LevelUpContext;
class PlayersHands;
struct OnHudBottomPanelIsVisibleSignal;
struct SignalOnActionWithCurrency;
struct SignalOnNeedToHideTooltip;
struct SignalOnNeedToShowTooltip;
struct TooltipData;

/// Grants a level's awards, each exactly once: its products when it is reached, and the rest when the box is tapped, or
/// else when the panel closes or makes way for the next level. The panel opens once the player has free hands.
class LevelUpPanelMediator final : public UIMediator<LevelUpPanelView> {
private:
    void Show(const WindowParameter& parameter) override;
    void OnShown() override;
    void OnHidden() override;

    void ListUnlocks();
    void OfferTooltip(LevelUpUnlokedItem& item, TooltipData tooltip);
    void OnRewardBoxClicked(const AwardList& awards, int giftBoxType);
    void GrantOutstandingAwards();

    Inject<LevelUpContext> jContext{this};
    Inject<PlayersHands> jPlayersHands{this};
    Inject<IIconProvider> jIconProvider{this};
    Inject<ISoundManager> jSoundManager{this};
    Inject<SignalOnNeedToShowTooltip> jSignalOnNeedToShowTooltip{this};
    Inject<SignalOnNeedToHideTooltip> jSignalOnNeedToHideTooltip{this};
    Inject<OnHudBottomPanelIsVisibleSignal> jOnHudBottomPanelIsVisibleSignal{this};
    Inject<SignalOnActionWithCurrency> jSignalOnActionWithCurrency{this};

    AwardList _outstandingAwards;
    Scope _waiting;
};

}  // namespace tarvello
