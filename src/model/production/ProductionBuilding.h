#pragma once

#include "model/production/IProductionBuilding.h"
#include "model/production/ProducingBuilding.h"
#include "model/services/CoverageAware.h"

namespace tarvello {

class IHardTutorial;
class IProductionService;
struct ProductReadySignal;
struct SignalOnBuildingElectricityChanged;
struct StartProductionSignal;

/// The slots of a factory or mine, and the life of a job in one: started, timed, confirmed, and collected or skipped.
class ProductionBuilding : public CoverageAware<ProducingBuilding>, public virtual IProductionBuilding {
public:
    void Describe(Fields& fields) override;
    void InitializeBuildingTimers() override;
    bool IsFunctional() const override { return MapBuilding::IsFunctional() && _isEnabledEnergy; }
    bool IsEnabledEnergy() const override { return _isEnabledEnergy; }
    void SetEnabledEnergy(bool isEnabled) override;

    const RecipeList& AvailableProducingGoods() const override { return GetProductionRules().AvailableProducingGoods; }
    bool HasEmptySlot() const override;
    bool IsProductionEmpty() const override;
    bool HasProductsToCollect() const override;
    bool IsProduced() const override;
    int CalculateSlotUnlockPrice() const override;

    void StartProduceGood(RecipePtr recipe, ProduceSlotPtr slot, Callback<Id_IMapObject> started) override;
    void ShipProduct(ProduceSlotPtr slot, Callback<ProduceSlotPtr> shipped) override;
    void SkipSlot(ProduceSlotPtr slot, Callback<ProduceSlotPtr> skipped) override;
    void UnlockSlot(ProduceSlotPtr slot) override;

protected:
    void InitFromPrototype(const IMapObject& prototype) override;
    void CopyMembersTo(MMapObject& copy) const override;
    void FinishBuilding() override;
    void SyncServerModel(const IMapBuilding& model) override;

    /// For how long a new job has to wait.
    virtual float QueueProductionTime() const = 0;
    virtual void RemoveResources(const ProducingItemData& recipe) = 0;

    /// A slot's timer has run out or was skipped.
    virtual void OnSlotTimerEnded() = 0;

    /// The server has confirmed that its job is finished.
    virtual void FinishVerifyProduceGood(const ProduceSlotPtr& slot) = 0;

    float DurationOf(const ProducingItemData& recipe) const;

private:
    /// Makes the slots match `AvailableSlotsCount`: that many unlocked, and the next one for sale.
    void AddMissingSlots();
    void VerifyProduction(ProduceSlotPtr slot, RecipePtr recipe);
    void OnProductionVerified(const ProduceSlotPtr& slot, const RecipePtr& recipe, int secondsLeft);
    void CreditYield(const IProduceSlot& slot);
    void EmptySlot(IProduceSlot& slot, const ProducingItemData& recipe);

    Inject<IHardTutorial> jHardTutorial{this};
    Inject<IProductionService> jProductionService{this};
    Inject<ProductReadySignal> jProductReadySignal{this};
    Inject<SignalOnBuildingElectricityChanged> jSignalOnBuildingElectricityChanged{this};
    Inject<StartProductionSignal> jStartProductionSignal{this};

    bool _isEnabledEnergy = false;
    int _freeSlotsCount = 0;  // Granted when the upgrade to this level ends.
};

}  // namespace tarvello
