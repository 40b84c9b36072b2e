/*
 * Gathers the services, models and signals of the food supply's panel in one injectable object.
 * The mediator injects it once and hands it to each tab through Initialize, and the tabs keep only
 * a plain pointer, so it must live as long as they use it. The types are just declared here, so a
 * source file includes the header of each member it works with.
 */
#pragma once

#include "platform/inject/Inject.h"

namespace tarvello {

class IFoodSupplyService;
class IGameConfigData;
class IIconProvider;
class IPlayerResources;
class IPopupManager;
class ISoundManager;
class PlayerPrompts;
class RewardFlights;
struct BalancePanelModel;
struct BuyProductsActionSignal;
struct ServerTimeTickSignal;
struct SignalOnNeedToShowTooltip;
struct SignalWarehouseProductsAmountChanged;

/// What the panel and its tabs work with.
class FoodSupplyPanelContext final : public Injectable {
public:
    Inject<IPlayerResources> PlayerResources{this};
    Inject<IFoodSupplyService> jFoodSupplyService{this};
    Inject<IIconProvider> jIconProvider{this};
    Inject<IGameConfigData> jGameConfigData{this};
    Inject<ISoundManager> jSoundManager{this};
    Inject<IPopupManager> jPopupManager{this};
    Inject<PlayerPrompts> jPrompts{this};
    Inject<BalancePanelModel> jBalancePanelModel{this};
    Inject<RewardFlights> jRewardFlights{this};
    Inject<BuyProductsActionSignal> jBuyProductsActionSignal{this};
    Inject<ServerTimeTickSignal> jServerTimeTickSignal{this};
    Inject<SignalOnNeedToShowTooltip> jSignalOnNeedToShowTooltip{this};
    Inject<SignalWarehouseProductsAmountChanged> jWarehouseChangedSignal{this};
};

}  // namespace tarvello
