/*
 * Gathers the injected services, data and signals of the metro panel in one object without logic
 * of its own. MetroPanelMediator passes it by reference to the states of each train, so a new
 * dependency of a state is added here and not to every constructor.
 */
#pragma once

#include "platform/inject/Inject.h"

namespace tarvello {

class IAdsService;
class IGameConfigData;
class IKivoAnalytics;
class IMetroOrderDeskService;
class IPlayerResources;
class IPopupManager;
class ISkipIntervalsData;
class ITimerManager;
class PlayerPrompts;
class RewardFlights;
struct BalancePanelModel;
struct BuyProductsActionSignal;
struct MetroOrderDeskUpdatedSignal;
struct ServerTimeTickSignal;

/// What the panel and the states of its trains work with.
class MetroPanelContext final : public Injectable {
public:
    Inject<IMetroOrderDeskService> MetroOrderDeskService{this};
    Inject<IPlayerResources> PlayerResources{this};
    Inject<IPopupManager> PopupManager{this};
    Inject<ISkipIntervalsData> SkipIntervalsData{this};
    // The type is qualified because the member has the same name; a bare name would change its
    // meaning inside the class.
    Inject<tarvello::BalancePanelModel> BalancePanelModel{this};
    Inject<tarvello::BuyProductsActionSignal> BuyProductsActionSignal{this};
    Inject<PlayerPrompts> jPrompts{this};
    Inject<ITimerManager> jTimerManager{this};
    Inject<IAdsService> jAdsService{this};
    Inject<IGameConfigData> jGameConfigData{this};
    Inject<IKivoAnalytics> jAnalytics{this};
    Inject<RewardFlights> jRewardFlights{this};
    Inject<ServerTimeTickSignal> jServerTimeTickSignal{this};
    // Tells a waiting train to look at the desk again, and a shuffled one that its new order has
    // come.
    Inject<MetroOrderDeskUpdatedSignal> jMetroOrderDeskUpdatedSignal{this};
};

}  // namespace tarvello
