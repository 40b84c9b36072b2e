#pragma once

#include "model/player/PlayerSignals.h"
#include "quests/conditions/CountingCondition.h"

namespace tarvello {

class ICityTaxesService;
class IGameManager;
struct OnProductProduceAndCollectSignal;
struct SignalOnBuildingShipAward;
struct SignalOnStartProduceGoodOnFactory;

/// Counts the collected units of one product.
class ProductsProducedCondition final : public CountingCondition, public IConditionWithProgress {
public:
    ProductsProducedCondition() : CountingCondition(2, 1) {}

    void InitLocalStateData() override;
    void StartEvaluateCondition() override;
    std::string Description() const override;

    Id_Product ProductType() const { return Id_Product{Subject()}; }

private:
    Inject<IGameManager> jGameManager{this};
    Inject<OnProductProduceAndCollectSignal> jOnProductProduceAndCollectSignal{this};
    Inject<SignalOnStartProduceGoodOnFactory> jSignalOnStartProduceGoodOnFactory{this};
};

/// Counts the collected units of all products. What was made before it started does not meet it by itself.
class MProductsTotalProducedCondition : public CountingCondition {
public:
    void InitLocalStateData() override;
    void StartEvaluateCondition() final;

private:
    Inject<OnProductProduceAndCollectSignal> jOnProductProduceAndCollectSignal{this};
};

/// Counts units too, whatever its name says; here, what was made before may meet it.
class MUniqueProductsAmountProducedCondition final : public MProductsTotalProducedCondition {
public:
    void InitLocalStateData() override;
};

/// The player holds that much of a currency at once.
template <class BalanceChanged>
class BalanceHeldCondition : public CountingCondition {
public:
    void InitServerStatesData() override { Condition::InitServerStatesData(); }

    void StartEvaluateCondition() override {
        jBalanceChanged->AddListener(_waiting, [this](int balance) {
            if (balance != Count() && !CountTo(balance)) ReportProgress();
        });
    }

private:
    Inject<BalanceChanged> jBalanceChanged{this};
};

class MGoldGainedCondition final : public BalanceHeldCondition<SignalOnSoftCurrencyStateChanged> {
    void OnTargetsSet() override;
};

class MPremiumGoldGainedCondition final : public BalanceHeldCondition<SignalOnHardCurrencyStateChanged> {
    void OnTargetsSet() override;
};

class MCollectCoinsFromCommercialBuildingsCondition final : public CountingCondition {
public:
    void InitLocalStateData() override;
    void StartEvaluateCondition() override;

    /// 0 or less stands for any.
    Id_IMapObjectType BuildingTypeId() const { return Id_IMapObjectType{Target(2)}; }

private:
    bool TakesAnyBuilding() const { return BuildingTypeId().Value <= 0; }
    void CountCoins(int coins);

    Inject<SignalOnBuildingShipAward> jSignalOnBuildingShipAward{this};
};

/// Counts coins, not collections.
class CollectTaxesCondition final : public CountingCondition {
public:
    void InitLocalStateData() override;
    void StartEvaluateCondition() override;

private:
    void CountCoins(int coins);

    Inject<ICityTaxesService> jCityTaxesService{this};
};

}  // namespace tarvello
