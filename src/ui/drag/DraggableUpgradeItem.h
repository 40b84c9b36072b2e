/*
 * Keeps one upgrade requirement as an optional product with a status derived from it. SetProduct
 * and SetEmpty write the two together, and OnBeginDrag asks CanBeDragged, which joins the
 * AllowDrag switch with the state of the product.
 */
#pragma once

#include <optional>

#include "model/products/ProductRequirements.h"
#include "platform/math/Color.h"
#include "ui/drag/DraggableItem.h"

namespace tarvello {

class IIconProvider;
class IPlayerResources;
class IProductsData;
class Label;

NAMED_ENUM(DraggableUpgradeItemStatus, Empty, ProductsNotEnought, ProductsEnought, Loaded);

/// One of the products that a building's upgrade needs, to be dragged onto the building.
class DraggableUpgradeItem final : public HoverDraggableItem {
public:
    void Describe(Fields& fields) override;

    void SetProduct(const ProductForUpgrade& product);
    void SetEmpty() override;
    void SetHighlightedBackground(bool highlighted);

    // This refers to the item's own field, so the next SetProduct or SetEmpty changes what the
    // caller sees; copy it to keep it.
    const std::optional<ProductForUpgrade>& CurrentProductForUpgrade() const { return _product; }
    DraggableUpgradeItemStatus CurrentStatus() const { return _status; }
    // A product that the player has too few of is not forbidden here: only an empty or a loaded
    // item is.
    bool IsProductsForbiddenToDrag() const { return !_product || _product->IsLoaded; }

    void OnPointerDown(const Pointer& pointer) override;
    void OnPointerUp(const Pointer& pointer) override;
    void OnBeginDrag(const Pointer& pointer) override;

    bool AllowDrag = true;  ///< The tutorial's switch.

private:
    bool CanBeDragged() const override { return AllowDrag && !IsProductsForbiddenToDrag(); }
    void SetSpecialImage();

    Inject<IPlayerResources> jPlayerResources{this};
    Inject<IProductsData> jProductsData{this};
    Inject<IIconProvider> jIconProvider{this};

    Ref<Node> _backgroundHighlight;
    Ref<Label> _productCounterText;
    Ref<Image> _productCounterBack;
    Color _productsEnoughCounter;
    Color _productsNotEnoughCounter;
    Ref<Node> _readyMark;
    Ref<Image> _specialOrderImage;  // May be left out.

    // Has no value exactly while _status is Empty.
    std::optional<ProductForUpgrade> _product;
    DraggableUpgradeItemStatus _status = DraggableUpgradeItemStatus::Empty;
};

}  // namespace tarvello
