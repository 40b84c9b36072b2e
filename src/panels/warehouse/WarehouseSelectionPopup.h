/*
 * Declares a popup that lists products with their counts, lets one be marked as chosen and has a
 * button to confirm. The settings carry the products and the callback and arrive through
 * `Initialize`. A row is a poolable view that owns a reactive model with its product, count,
 * sprite and chosen state, and a command for the click. The popup keeps the rows on display in a
 * list of its own beside the pool.
 */
#pragma once

#include <vector>

#include "core/pools/VanticPool.h"
#include "core/values/ModelIds.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/reactive/ReactiveCommand.h"
#include "ui/popups/BasePopupView.h"

namespace tarvello {

class IIconProvider;
class Label;

/// Lets the player pick one of these products, which are shown in their order. The callback runs before the `Ok`, and
/// the popup closes when its owner goes.
struct WarehouseSelectionPopupSettings : BasePopupSettings {
    WarehouseSelectionPopupSettings(ProductCounts warehouseProducts, Callback<Id_Product> productSelectedCallback);

    ProductCounts WarehouseProducts;
    Callback<Id_Product> ProductSelectedCallback;
};

// The state of one row. As the fields are reactive, a change of count or choice can be followed
// without building the row anew. A new model starts unchosen.
struct WarehouseSelectionProductModel {
    ReactiveProperty<Id_Product> ProductId;
    ReactiveProperty<int> ProductCount;
    ReactiveProperty<SpriteRef> ProductSprite;
    ReactiveProperty<bool> Selected{false};
    ReactiveCommand<> Clicked;
};

class WarehouseSelectionProductView final : public Component, public IPoolable {
public:
    void Describe(Fields& fields) override;

    // Switches the node on and sets nothing in `Model`, so a row taken from the pool still has to
    // be given its product.
    void Retain() override { GetNode().SetActive(true); }
    void Release() override;

    WarehouseSelectionProductModel Model;

private:
    void OnCreate() override;

    Ref<Image> _productIconImage;
    Ref<Label> _productCountText;
    Ref<Button> _selectButton;
    Ref<Image> _backgroundImage;
    Color _notSelectedBackground;
    Color _selectedBackground;
};

class WarehouseSelectionPopupView final : public BasePopupView {
public:
    void Describe(Fields& fields) override;
    void Initialize(PopupSettingsPtr settings) override;
    void Hide() override;

private:
    void OnUpdate() override;
    void AddProduct(Id_Product product, int count);
    void ClearProducts();
    /// A click on the chosen one takes the choice back.
    void Toggle(WarehouseSelectionProductView& clicked);
    void Confirm();

    Inject<IIconProvider> jIconProvider{this};

    Ref<WarehouseSelectionProductView> _productTemplate;
    Ref<Node> _productsParentPanel;
    Ref<Node> _emptyText;
    Ref<Button> _confirmButton;

    VanticPool<WarehouseSelectionProductView> _productItemsPool;
    std::vector<Ref<WarehouseSelectionProductView>> _visibleProductViews;
    // A single reference, so at most one row can be the choice at a time.
    Ref<WarehouseSelectionProductView> _selected;
};

}  // namespace tarvello
