#pragma once

#include "model/prices/Price.h"
#include "platform/object/Callback.h"
#include "ui/widgets/ItemContainer.h"

namespace tarvello {

class IIconProvider;
class IPlayerResources;
class IProductsData;

/// A list of `ProductCountCard`s that compare what something needs with what the player has. It is hidden while empty.
class RequirementCards final : public ItemContainer {
public:
    /// `onGoTo` runs before a card's tooltip leads the player to a product's source.
    void Show(const ProductCounts& products, const Callback<>& onGoTo);
    void AddHardCurrency(int amount);

private:
    Inject<IIconProvider> jIconProvider{this};
    Inject<IPlayerResources> jPlayerResources{this};
    Inject<IProductsData> jProductsData{this};
};

}  // namespace tarvello
