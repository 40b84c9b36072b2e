#pragma once

#include "platform/canvas/graphics/Image.h"
#include "ui/framework/UIPanelView.h"

namespace tarvello {

class HorizontalProgressBar;
class IHardTutorial;
class IIconProvider;
class IPlayerResources;
class IProductsData;
class ItemContainer;
class Label;
class ScrollView;
class WarehouseUpgrade;

/// What the player has in store, the most plentiful first, and how full the warehouse is.
class WarehouseView final : public UIPanelView {
public:
    void Describe(Fields& fields) override;
    void Initialize(const WindowParameter& parameter) override;

    void UpdatePanel();
    void ClearInventory();

    tarvello::WarehouseUpgrade& WarehouseUpgrade() const { return *_warehouseUpgrade; }
    Button& UpgradeButton() const;
    Button& CloseButton() const { return *_closeButton; }

    /// It has opened during the first lessons.
    Signal<> OnShowTutorialAnimation;

private:
    void ShowEffectEnded() override;
    void HideEffectEnded() override;
    void ShowCapacity();
    void ShowProducts();

    Inject<IProductsData> jProductsData{this};
    Inject<IPlayerResources> jPlayerResources{this};
    Inject<IHardTutorial> jHardTutorial{this};
    Inject<IIconProvider> jIconProvider{this};

    Ref<tarvello::WarehouseUpgrade> _warehouseUpgrade;
    Ref<ItemContainer> _warehouseResourcesItemContainer;
    Ref<ScrollView> _warehouseScrollRect;
    Ref<Node> _emptyMessage;
    Ref<HorizontalProgressBar> _capacitySlider;
    Ref<Label> _warehouseCapthity;
    Ref<Button> _closeButton;
    Color _greenCapathityColor;
    Color _orangeCapathityColor;
    Color _redCapathityColor;
    int _maxScrollCapacity = 0;  // The cards that fit without scrolling.
};

}  // namespace tarvello
