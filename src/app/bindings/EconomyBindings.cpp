/*
 * Binds what the player owns and what the city produces: profile, resources, levels, products,
 * population and happiness. Services and balance data are shared, so panels and buildings work on
 * the same amounts, while a production slot is fresh because each belongs to one holder. Changes
 * are announced through the signals bound beside the services.
 */
#include "app/bindings/Bindings.h"
#include "model/player/MUserLevelsBalanceData.h"
#include "model/player/PlayerExperience.h"
#include "model/player/PlayerProfile.h"
#include "model/player/PlayerResources.h"
#include "model/player/PlayerSignals.h"
#include "model/production/ProduceSlot.h"
#include "model/production/ProductionService.h"
#include "model/production/ProductionSignals.h"
#include "model/products/ProductTextures.h"
#include "model/products/ProductsData.h"
#include "model/services/CityAoeService.h"
#include "model/services/CityStatusEffectService.h"
#include "model/services/CityTaxesService.h"
#include "model/services/HappinessData.h"
#include "model/services/MCityPopulation.h"
#include "model/services/ServicesBuildingsService.h"
#include "panels/common/ProductService.h"
#include "quests/icons/IconProvider.h"

namespace tarvello {

void PlayerProfileBinds(Injector& binder) {
    binder.BindShared<IPlayerProfile, PlayerProfile>();
    binder.BindShared<IPlayerResources, PlayerResources>();
    // Each currency has its own signal, so code that shows several must listen to each one.
    // SignalOnHardCurrencyConsumed is separate from the signal for a change of state.
    binder.BindSignals<SignalOnPlayerProfileLoaded, SignalOnSoftCurrencyStateChanged, SignalOnHardCurrencyStateChanged,
                       SignalOnGoldCurrencyStateChanged, SignalOnKivoGemsStateChanged, SignalOnHardCurrencyConsumed,
                       SignalOnKivoGemsDropped, SignalOnProductsStateChanged, SignalWarehouseProductsAmountChanged>();
}

// Experience and the table of levels are bound together; gaining experience and reaching a level
// are separate signals.
void CommonLevelsBinds(Injector& binder) {
    binder.BindShared<IUserLevelsData, MUserLevelsBalanceData>();
    binder.BindShared<IPlayerExperience, PlayerExperience>();
    binder.BindSignals<SignalExperienceUpdate, UserLevelUpSignal>();
}

void ProductsBinds(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    binder.BindShared<IProductsData, ProductsData>();
    binder.BindShared<IProductService, ProductService>();
    binder.BindShared<IProductTextureContainer, ProductTextureContainer>();
    // The one service here that the injector does not make: it is found in the scene, which must
    // hold an IconProvider. This is why the group takes the context.
    binder.BindValue<IIconProvider>(context.SceneObject<IconProvider>());
    binder.BindShared<IProductionService, ProductionService>();
    // A building with three slots needs three objects, so a shared binding would make them all one
    // slot.
    binder.BindFresh<IProduceSlot, ProduceSlot>();
    binder.BindSignals<SignalOnProductTexturesLoadEnd>();
    // Ready products, finished slots and collected goods have signals of their own, and factories
    // and mines do not share theirs.
    binder.BindSignals<SignalOnStartProduceGoodOnFactory, StartProductionSignal, ProductReadySignal,
                       SignalFactoryProduceSlotFinished, SignalMineShipSlot, SignalOnMineProduceSlotFinished,
                       OnProductProduceAndCollectSignal, OnChangeGrowingState, SignalOnBuildingElectricityChanged,
                       ApplyFilterToReadyProducts, RemoveProductSlotSignal, FactoryShipSlotSignal,
                       CollectProductAboveBuildingStartSignal, CollectProductAboveBuildingCompleteSignal>();
}

// Taxes are bound with the population, not with the player's resources.
void PopulationBinds(Injector& binder) {
    binder.BindShared<ICityPopulation, MCityPopulation>();
    binder.BindShared<ICityTaxesService, CityTaxesService>();
    binder.BindSignals<SignalOnCityPopulationUpdated, UpdatePopulationSatisfactionSignal,
                       SignalOnPopulationSatisfactionStateChanged>();
}

void HappinessBinds(Injector& binder) {
    binder.BindShared<ICityAoeService, CityAoeService>();
    binder.BindShared<IHappinessData, HappinessData>();
    binder.BindShared<ICityStatusEffectService, CityStatusEffectService>();
    // Fresh, unlike the three services above: each user gets its own instance, so state kept in
    // one is not seen by another.
    binder.BindFresh<ServicesBuildingsService>();
    binder.BindSignals<SignalUpdateHappiness>();
}

}  // namespace tarvello
