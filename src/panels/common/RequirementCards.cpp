/*
 * Fills the list with one card per needed product and, on request, one more for hard currency.
 * Show starts the list afresh, so AddHardCurrency has to follow it, or its card is cleared away.
 */
#include "panels/common/RequirementCards.h"

#include "model/icons/IIconProvider.h"
#include "model/player/IPlayerResources.h"
#include "model/products/IProductsData.h"
#include "platform/scene/Node.h"
#include "ui/widgets/ProductCountCard.h"

namespace tarvello {

REGISTER_COMPONENTS(RequirementCards);

void RequirementCards::Show(const ProductCounts& products, const Callback<>& onGoTo) {
    ClearCurrentItems();
    GetNode().SetActive(!products.empty());
    for (const auto& [id, needed] : products) {
        const Product* product = jProductsData->GetProduct(id);
        auto& card = AddItem<ProductCountCard>();
        card.Initialize(
            {.ProductObject = product,
             .ProductSprite = jIconProvider->GetProductSprite(id),
             .SpecialOrderSprite = product ? jIconProvider->GetSpecialOrderIcon(product->SpecialOrder) : nullptr,
             .CurrentProductsCount = jPlayerResources->GetProductCount(id),
             .NeedProductsCount = needed});
        card.ForwardTooltips(onGoTo);
    }
}

void RequirementCards::AddHardCurrency(int amount) {
    // Show hides the list when no products are needed, so a need of hard currency alone has to
    // bring it back.
    GetNode().SetActive(true);
    AddItem<ProductCountCard>().Initialize({.ProductSprite = jIconProvider->GetCurrencySprite(PriceType::Hard),
                                            .CurrentProductsCount = jPlayerResources->HardCurrency(),
                                            .NeedProductsCount = amount,
                                            .Type = TooltipProductType::Hard});
}

}  // namespace tarvello
