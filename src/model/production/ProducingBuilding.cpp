/*
 * Supplies producing buildings with recipes and works out the experience for their yield. Rules
 * are parsed after a description has been read, then handed by shared pointer to buildings that
 * are set up from a prototype or copied.
 */
#include "model/production/ProducingBuilding.h"

#include "core/game/IKivoAnalytics.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerProfile.h"
#include "model/products/IProductsData.h"
#include "platform/json/Fields.h"

namespace tarvello {

void ProducingBuilding::Describe(Fields& fields) {
    MapBuilding::Describe(fields);
    fields.AfterRead([this] {
        // Without Rules the present set stays, which is at first an empty default, so the pointer
        // is not null.
        if (Rules) _rules = std::make_shared<ProductionRules>(FromJson<ProductionRules>(*Rules));
    });
}

void ProducingBuilding::InitFromPrototype(const IMapObject& prototype) {
    MapBuilding::InitFromPrototype(prototype);
    if (const auto* producer = dynamic_cast<const ProducingBuilding*>(&prototype)) ShareRulesOf(*producer);
}

void ProducingBuilding::CopyMembersTo(MMapObject& copy) const {
    MapBuilding::CopyMembersTo(copy);
    static_cast<ProducingBuilding&>(copy).ShareRulesOf(*this);
}

// Sorted only now, since the products may arrive after the buildings.
void ProducingBuilding::ShareRulesOf(const ProducingBuilding& source) {
    // Only the pointer is copied, so the sort below also reorders the list the source sees. Being
    // stable, it leaves recipes of equal level in their order.
    _rules = source._rules;
    std::ranges::stable_sort(_rules->AvailableProducingGoods, {}, [this](const RecipePtr& recipe) {
        const Product* product = jProductsData->GetProduct(recipe->OutcomingProducts);
        // An unknown product counts as level 0: levels 5, unknown and 2 end up as unknown, 2, 5.
        return product ? product->UnlockLevel : 0;
    });
}

int ProducingBuilding::ExperienceFor(Id_Product product, int amount) const {
    const Product* made = jProductsData->GetProduct(product);
    // The product is formed in 64 bits so that it cannot overflow before the cast: 50,000 times
    // 50,000 is 2,500,000,000, too much for a 32-bit int. An unknown product earns 0.
    return made ? SaturatingCast<int>(int64_t{made->ExperienceUp} * amount) : 0;
}

void ProducingBuilding::GrantExperience(int experience, AwardSourcePlace place, const std::string& source) {
    jPlayerProfile->CurrentLevelData().AddExperience(experience);
    jKivoAnalytics->OnExperienceUpdate(place, source, experience);
}

}  // namespace tarvello
