#include "app/startup/GameServicesCommands.h"

#include "features/bazaar/IBazaarService.h"
#include "features/casino/ICasinoService.h"
#include "features/foodsupply/IFoodSupplyService.h"
#include "features/metro/IMetroOrderDeskService.h"
#include "features/seaport/ISeaportOrderDeskService.h"
#include "model/buildings/IBuildingService.h"
#include "model/production/IProductionService.h"
#include "model/products/IProductService.h"
#include "model/sectors/ICitySectorService.h"
#include "model/services/ICityAoeService.h"
#include "model/services/ICityStatusEffectService.h"
#include "platform/inject/Injector.h"
#include "platform/log/Log.h"
#include "platform/reactive/Timers.h"
#include "social/ads/IAdsService.h"
#include "social/gifts/ICityGiftsService.h"
#include "social/login/ISocialNetworkService.h"
#include "social/notifications/LocalNotificationService.h"
#include "social/notifications/NotificationRegistrationService.h"

namespace tarvello {

namespace {

constexpr double HoldSeconds = 5;

using ServiceGetter = IGameService& (*)(Injector&);

template <class Interface>
IGameService& Service(Injector& binder) {
    return binder.Get<Interface>();
}

// clang-format off
constexpr ServiceGetter Started[] = {
    Service<ICitySectorService>,
    Service<ICityStatusEffectService>,
    Service<IFoodSupplyService>,
    Service<ICityGiftsService>,
    Service<IProductionService>,
    Service<IProductService>,
    Service<IBuildingService>,
    Service<IBazaarService>,
    Service<ILocalNotificationService>,
    Service<INotificationRegistrationService>,
    Service<ICityTaxesService>,
    Service<ISeaportOrderDeskService>,
    Service<ISocialNetworkService>,
    Service<ICasinoService>,
    Service<IMetroOrderDeskService>,
};

// Also those that the city's loading and the ads' own command start.
constexpr ServiceGetter Disposed[] = {
    Service<ICitySectorService>,
    Service<ICityStatusEffectService>,
    Service<IFoodSupplyService>,
    Service<ICityGiftsService>,
    Service<IProductionService>,
    Service<IProductService>,
    Service<IBuildingService>,
    Service<IBazaarService>,
    Service<ILocalNotificationService>,
    Service<ICityTaxesService>,
    Service<ISeaportOrderDeskService>,
    Service<ISocialNetworkService>,
    Service<ICityAoeService>,
    Service<IAdsService>,
    Service<ICasinoService>,
    Service<IMetroOrderDeskService>,
};
// clang-format on

}  // namespace

void InitGameServicesCommand::Execute() {
    AGameCommand::Execute();
    for (const ServiceGetter service : Started) service(*jInjectionBinder).Init();
    Retain();
    AfterReal(HoldSeconds, {this, &InitGameServicesCommand::Release});
}

void DisposeGameServicesCommand::Execute() {
    AGameCommand::Execute();
    for (const ServiceGetter service : Disposed) Log::Guarded([&] { service(*jInjectionBinder).Dispose(); });
}

}  // namespace tarvello
