#pragma once

#include "core/time/ITimer.h"
#include "core/values/ModelIds.h"
#include "features/bazaar/SoukPanelView.h"
#include "ui/framework/UIMediator.h"

namespace tarvello {

class IBazaarService;
class IIconProvider;
class IPlayerResources;
class ITimerManager;
class PlayerPrompts;
class RewardFlights;
class SoukTradeItemView;
struct BalancePanelModel;
struct OnHudBottomPanelIsVisibleSignal;
struct SignalOnBeginTouch;

/// Draws the bazaar's offers, and starts the trades that the player can pay for and has agreed to.
class SoukPanelMediator final : public UIMediator<SoukPanelView> {
    void OnShown() override;
    void OnHidden() override;
    void ConnectItems();

    void OnBazaarCreated();
    void DrawChests();
    void HoldPurchases();
    void RestartOffersTimer();
    void ShowTimeLeft();
    void Fetch();

    void UnlockTopSlot(SoukTopTradeItemView& item);
    void UnlockBottomSlot(SoukBottomTradeItemView& item);
    void BuyTopProduct(SoukTopTradeItemView& item);
    void BuyBottomProduct(SoukBottomTradeItemView& item);
    void BuyChest(BazaarChestView& chest);
    void Shuffle();

    /// Only the first locked slot of a line is for sale.
    void ConfirmUnlock(const SoukTradeItemView& item, size_t unlockedSlots, Callback<> onConfirmed);
    /// Whether the player has that much. If not, they are told how much is missing.
    bool CheckGold(int price);
    void FlyToWarehouse(const Component& from, Id_Product product, int count);
    void HideTooltip();

    Inject<IBazaarService> jBazaarService{this};
    Inject<IPlayerResources> jPlayerResources{this};
    Inject<IIconProvider> jIconProvider{this};
    Inject<ITimerManager> jTimerManager{this};
    Inject<PlayerPrompts> jPrompts{this};
    Inject<BalancePanelModel> jBalancePanelModel{this};
    Inject<OnHudBottomPanelIsVisibleSignal> jOnHudBottomPanelIsVisibleSignal{this};
    Inject<RewardFlights> jRewardFlights{this};
    Inject<SignalOnBeginTouch> jSignalOnBeginTouch{this};

    TimerRef _offerTickTimer;  ///< It runs on when the panel closes.
    int64_t _offersShownUntil = 0;
    Scope _whileUnseen;
};

}  // namespace tarvello
