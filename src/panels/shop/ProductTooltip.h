#pragma once

#include <optional>

#include "panels/shop/ShopTooltip.h"

namespace tarvello {

class IPlayerResources;
class Label;
class TextValueObject;
struct Product;

/// A product's name, the time that it takes and how many are in the warehouse; or the level at which it unlocks.
class ProductTooltip final : public ShopTooltip {
public:
    void Describe(Fields& fields) override;

    /// Fills it and shows it over the target.
    void ShowProduct(const Product& product, std::optional<int> seconds, const RectTransform& target);
    void ShowWarehouseCounterInfo(int count);
    void ShowUnlockInfo(int level);

private:
    Inject<IPlayerResources> jPlayerResources{this};
    Ref<Label> _productName;
    Ref<TextValueObject> _producteTime;
    Ref<TextValueObject> _unlockLevel;
    Ref<TextValueObject> _warehouseCounter;
};

}  // namespace tarvello
