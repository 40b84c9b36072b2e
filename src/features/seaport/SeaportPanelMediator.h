#pragma once

#include "features/seaport/ReactiveSeaportCollection.h"
#include "features/seaport/SeaportPanelView.h"
#include "features/seaport/SeaportStates.h"
#include "ui/framework/UIMediator.h"

namespace tarvello {

class IAdsService;
class IKivoAnalytics;
class IPlayerResources;
class IProductTextureContainer;
class ISeaportOrderDeskService;
class ISkipIntervalsData;
class PlayerPrompts;
class RewardFlights;
struct BalancePanelModel;

/// Runs the seaport's panel. What is public is for its states.
class SeaportPanelMediator final : public UIMediator<SeaportPanelView> {
public:
    template <std::derived_from<SeaportState> State>
    void SetState() {
        _state = std::make_shared<State>(*this);
    }

    bool IsSelectedOrderWaiting() const;

    /// Nothing more is asked about an order until the server has answered, even by a panel that was opened again.
    bool IsSelectedOrderPending() const;

    void SelectOrder(int position);

    /// If so, the cards stay locked; if products are missing, they are offered.
    bool IsCanSendOrder();
    void SendOrder();
    void ShuffleOrder();
    void BuySkipShuffleWaitingTime();

private:
    void OnRegister() override;
    void OnShown() override;
    void OnHidden() override;
    void Subscribe();

    /// A copy, which keeps the state alive through a call that replaces it.
    std::shared_ptr<SeaportState> CurrentState() const { return _state; }
    SeaportSlotPtr SelectedSlot() const;
    SeaportOrderItemView* GetOrderViewByPosition(int position) const;

    void OnOrderCompleteNetworkCallback(const SeaportReplaceEvent& event);
    void OnShuffleFinished(const SeaportReplaceEvent& event);

    void PutDataToOrderSlotViews();
    void SetOrdersInteractable(bool interactable);
    void RefreshSlotView(const SeaportSlotPtr& slot);
    void RefreshCurrentSlot();
    /// The ship comes back for the selected order, which the player may then work on.
    void ShowAndUpdateStatusPanel();
    void PlayCollectProductAnimations(const SeaportReplaceEvent& event);

    void OnVideoWatched();
    void SkipWait(int position, bool byVideo, std::string reportedPrice);

    Inject<ISeaportOrderDeskService> jSeaportService{this};
    Inject<IPlayerResources> jPlayerResources{this};
    Inject<IAdsService> jAdsService{this};
    Inject<IProductTextureContainer> jProductTextureContainer{this};
    Inject<ISkipIntervalsData> jSkipIntervalsData{this};
    Inject<IKivoAnalytics> jKivoAnalytics{this};
    Inject<PlayerPrompts> jPrompts{this};
    Inject<BalancePanelModel> jBalancePanelModel{this};
    Inject<RewardFlights> jRewardFlights{this};

    std::shared_ptr<SeaportState> _state;
    int _selectedPosition = 0;
    int _videoPosition = 0;  ///< Of the order whose wait the running video is to end.
    bool _isShown = false;
    Callback<> _whenShipHasLeft;
    const std::shared_ptr<Signal<>> _selectedWaitEnded = std::make_shared<Signal<>>();
};

}  // namespace tarvello
