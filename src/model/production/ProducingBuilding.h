#pragma once

#include "model/buildings/MapBuilding.h"
#include "model/production/ProducingItemData.h"

namespace tarvello {

class IProductsData;
struct OnProductProduceAndCollectSignal;
struct SignalOnSkipProduction;
struct SignalOnStartProduceGoodOnFactory;
enum class AwardSourcePlace;

/// One level's recipes, shared by its prototype and all its buildings.
struct ProductionRules {
    void Describe(auto& fields) {
        fields("available_producing_goods", AvailableProducingGoods)("slot_hard_cost", SlotPremiumPrice);
        fields("available_module", AvailableModule);
    }

    RecipeList AvailableProducingGoods;
    int SlotPremiumPrice = 0;
    std::vector<std::string> AvailableModule;
};

/// What factories, mines and fields have in common: recipes, and a yield that goes to the warehouse.
class ProducingBuilding : public MapBuilding {
public:
    void Describe(Fields& fields) override;

protected:
    void InitFromPrototype(const IMapObject& prototype) override;
    void CopyMembersTo(MMapObject& copy) const override;

    /// Its recipes are in the order in which their products unlock.
    const ProductionRules& GetProductionRules() const { return *_rules; }

    int ExperienceFor(Id_Product product, int amount) const;
    void GrantExperience(int experience, AwardSourcePlace place, const std::string& source);

    Inject<OnProductProduceAndCollectSignal> jOnProductProduceAndCollectSignal{this};
    Inject<SignalOnSkipProduction> jSignalOnSkipProduction{this};
    Inject<SignalOnStartProduceGoodOnFactory> jSignalOnStartProduceGoodOnFactory{this};

private:
    void ShareRulesOf(const ProducingBuilding& source);

    Inject<IProductsData> jProductsData{this};

    std::shared_ptr<ProductionRules> _rules = std::make_shared<ProductionRules>();
};

}  // namespace tarvello
