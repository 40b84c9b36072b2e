/*
 * Starts and stops the game's services from one table, so that both commands walk the same list in
 * the same order. Each entry pairs a time with a function that finds the service in the injector,
 * and nothing is looked up until a command runs. Of the 17 entries, 15 get Init and 16 get
 * Dispose.
 */
#include "app/startup/GameServicesCommands.h"

#include "core/game/IAdsService.h"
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
#include "social/gifts/ICityGiftsService.h"
#include "social/login/ISocialNetworkService.h"
#include "social/notifications/LocalNotificationService.h"
#include "social/notifications/NotificationRegistrationService.h"

namespace tarvello {

namespace {

constexpr double HoldSeconds = 5;

// `Always` gets both Init and Dispose, `AtStart` only Init, `AtReload` only Dispose.
enum class Listed { Always, AtStart, AtReload };

struct ListedService {
    Listed When;
    // A plain function pointer, which a lambda without captures converts to, keeps the table
    // constexpr.
    IGameService& (*Get)(Injector&);
};

template <class Interface>
constexpr ListedService Service(Listed when = Listed::Always) {
    return {when, [](Injector& binder) -> IGameService& { return binder.Get<Interface>(); }};
}

// The city's loading and the ads' own command start what is listed for the reload alone.
constexpr ListedService Services[] = {
    Service<ICitySectorService>(),
    Service<ICityStatusEffectService>(),
    Service<IFoodSupplyService>(),
    Service<ICityGiftsService>(),
    Service<IProductionService>(),
    Service<IProductService>(),
    Service<IBuildingService>(),
    Service<IBazaarService>(),
    Service<ILocalNotificationService>(),
    Service<INotificationRegistrationService>(Listed::AtStart),
    Service<ICityTaxesService>(),
    Service<ISeaportOrderDeskService>(),
    Service<ISocialNetworkService>(),
    Service<ICityAoeService>(Listed::AtReload),
    Service<IAdsService>(Listed::AtReload),
    Service<ICasinoService>(),
    Service<IMetroOrderDeskService>(),
};

}  // namespace

void InitGameServicesCommand::Execute() {
    for (const auto& [when, service] : Services) {
        if (when != Listed::AtReload) service(*jInjectionBinder).Init();
    }
    // Keeps the command alive until the timer calls Release. The hold has a fixed length and does
    // not look at whether the services have answered.
    Retain();
    AfterReal(HoldSeconds, {this, &InitGameServicesCommand::Release});
}

void DisposeGameServicesCommand::Execute() {
    for (const auto& [when, service] : Services) {
        // The lookup is inside the guard as well, so a service that cannot be found does not stop
        // the rest.
        if (when != Listed::AtStart) Log::Guarded([&] { service(*jInjectionBinder).Dispose(); });
    }
}

}  // namespace tarvello
