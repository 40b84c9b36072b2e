/*
 * Stands between BalancePanelModel and the game. Signals from the game are answered by writing to
 * the model, which the bound views show, and clicks come back as the model's commands, whichever
 * view they began in. The tooltip that is open is state of this class and not of the model.
 */
#pragma once

#include "ui/balance/BalancePanelView.h"
#include "ui/framework/UIMediator.h"

namespace tarvello {

class BalancePanelContext;
class IFoodSupplyService;
class IGameCamera;
class IGameManager;
struct HideBalancePanelTooltipSignal;
struct RoadConstructSetActiveSignal;
struct SignalExperienceUpdate;
struct SignalGoldCurrencyUpdate;
struct SignalHardCurrencyUpdate;
struct SignalOnCityPopulationUpdated;
struct SignalOnGoldCurrencyStateChanged;
struct SignalOnHardCurrencyStateChanged;
struct SignalOnKivoGemsStateChanged;
struct SignalOnSoftCurrencyStateChanged;
struct SignalSoftCurrencyUpdate;
struct SignalUpdateHappiness;
struct SignalWarehouseProductsAmountChanged;
struct UserLevelUpSignal;

/// Fills the balance panel's model from the game's data, and answers the buttons of whichever view is in front.
class BalancePanelMediator final : public UIMediator<BalancePanelView> {
private:
    void OnShown() override;
    void ListenToButtons();
    void FollowFrontView();
    void FollowGameData();

    // Returns a reference, so there must be a view to answer with: an empty TempBalancePanel
    // stands for the main panel, not for no panel.
    BalancePanelView& CurrentBalancePanelView() const;
    void OnFrontViewChanged();
    void ShowBlocks();
    void UpdateFoodSupply();
    void SetUpFoodSupplyBar();

    void UpdateCurrencies();
    void UpdateGems();
    void UpdateLevel();
    void UpdateExperience();
    void UpdateHappiness();
    void UpdateWarehouse();
    void UpdatePopulation();

    /// Ends whatever is being built.
    template <class Panel>
    void OpenForPlayer(const WindowParameter& parameter = {});
    void OnFoodSupplyClick();
    void ToggleTooltip(const BalanceBlock& block);
    // Takes the Ref by value, because a Routine can run on after its caller has returned.
    Routine OpenTooltip(Ref<UIPanelView> tooltip);
    void CloseTooltip();

    Inject<BalancePanelModel> jPanelModel{this};
    Inject<BalancePanelContext> jPanelContext{this};
    Inject<IGameManager> jGameManager{this};
    Inject<IGameCamera> jGameCamera{this};
    Inject<IFoodSupplyService> jFoodSupplyService{this};
    Inject<UserLevelUpSignal> jUserLevelUpSignal{this};
    Inject<SignalExperienceUpdate> jSignalExperienceUpdate{this};
    // These three signals carry no amount, so whoever answers one has to read the player's data
    // afresh.
    Inject<SignalSoftCurrencyUpdate> jSignalSoftCurrencyUpdate{this};
    Inject<SignalHardCurrencyUpdate> jSignalHardCurrencyUpdate{this};
    Inject<SignalGoldCurrencyUpdate> jSignalGoldCurrencyUpdate{this};
    Inject<SignalOnSoftCurrencyStateChanged> jSignalOnSoftCurrencyStateChanged{this};
    Inject<SignalOnHardCurrencyStateChanged> jSignalOnHardCurrencyStateChanged{this};
    Inject<SignalOnGoldCurrencyStateChanged> jSignalOnGoldCurrencyStateChanged{this};
    Inject<SignalOnKivoGemsStateChanged> jSignalOnKivoGemsStateChanged{this};
    Inject<SignalWarehouseProductsAmountChanged> jSignalWarehouseProductsAmountChanged{this};
    Inject<SignalUpdateHappiness> jSignalUpdateHappiness{this};
    Inject<SignalOnCityPopulationUpdated> jSignalOnCityPopulationUpdated{this};
    // Has no argument to name a tooltip, so it can concern only the one that is open.
    Inject<HideBalancePanelTooltipSignal> jHideTooltipSignal{this};
    Inject<RoadConstructSetActiveSignal> jRoadConstructSetActiveSignal{this};
    Inject<PlayerOpenedPanelSignal> jSignalPlayerOpenedPanel{this};

    Ref<UIPanelView> _activeTooltipPanel;
    Ref<Node> _activeOverlay;
    // Declared last and so destroyed first, while the injected objects and the two Refs above
    // still exist.
    Scope _whileTooltipWanted;
};

}  // namespace tarvello
