#pragma once

#include "model/production/ProducingItemData.h"
#include "platform/math/Color.h"
#include "ui/drag/DraggableItem.h"

namespace tarvello {

class EventTrigger;
class IPlayerProfile;
class IProductTextureContainer;
class Label;
struct SignalOnProductsStateChanged;

/// A recipe's product, to be dragged onto a production slot. While it is pressed it asks for its requirements to be
/// shown. Its counter follows the warehouse.
class DraggableProductItem : public HoverDraggableItem {
public:
    void Describe(Fields& fields) override;

    /// One that the player's level does not allow is grey, and stays where it is.
    void SetProduct(RecipePtr data, bool availableByLevel);
    void SetProductCounter(int count);
    void SetEmpty() override;

    const RecipePtr& ProducingItemData() const { return _producingItemData; }
    bool IsAvailable() const { return _isAvailable; }
    /// Whether the warehouse has what the recipe takes, under both its names. Nobody asks yet.
    bool IsNeedToShowProducts() const;
    bool IsProductsEnoughtForProduction() const { return IsNeedToShowProducts(); }

    /// The slot that holds it.
    Node& ItemTransform() const { return ParentTransform(); }
    void Show() { ItemTransform().SetActive(true); }
    void Hide() { ItemTransform().SetActive(false); }
    void Clear();

    void OnPointerDown(const Pointer& pointer) override;
    void OnPointerUp(const Pointer& pointer) override;

    bool ShowRequirementsOnLeft = false;
    Signal<DraggableProductItem&> ShowRequirementsPanel;
    Signal<DraggableProductItem&> HideRequirementsPanel;
    Signal<Vec2, RecipePtr> OnDragSignal;  ///< Of a crop: where on the screen it is.

protected:
    bool CanBeDragged() const override { return _isAvailable; }
    void OnMoved() override;

private:
    void OnStart() override;
    void OnPause(bool paused) override;
    void OnBackgroundExit();
    void ShowStock();

    Inject<IProductTextureContainer> jProductTextureContainer{this};
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<SignalOnProductsStateChanged> jSignalOnProductsStateChanged{this};

    Ref<Node> _lockedProductImage;
    Ref<Node> _backGroundHighLight;
    Ref<EventTrigger> _eventTrigger;
    // The counter may be left out.
    Ref<Node> _counterHolder;
    Ref<Label> _productCounter;
    Ref<Image> _productCounterBack;
    Color _lessThanRequiredBackgr;
    Color _equalToRequiredBackgr;

    RecipePtr _producingItemData;
    bool _isAvailable = false;
};

/// A seed, or without a recipe the sickle. It looks for no drop targets: its panel finds the fields under it.
class DraggableCropItem final : public DraggableProductItem {
public:
    void OnPointerDown(const Pointer& pointer) override;
    void OnPointerUp(const Pointer& pointer) override;
    void OnDrag(const Pointer& pointer) override;

private:
    bool CanBeDragged() const override { return !ProducingItemData() || IsAvailable(); }
    void OnMoved() override;
};

}  // namespace tarvello
