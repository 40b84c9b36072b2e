#pragma once

#include "model/production/ProducingItemData.h"
#include "ui/framework/UIMediator.h"
#include "ui/framework/UIPanelView.h"

namespace tarvello {

class Canvas;
class DraggableProductItem;
class IIconProvider;
class IPlayerProfile;
class IProductionService;
class IProductsData;
class ItemContainer;
class Label;

/// The bubble beside a pressed recipe: what it takes, how long, how many are in stock, or from which level.
class RequirmentPanel final : public UIPanelView {
public:
    void Describe(Fields& fields) override;

    /// With a `DraggableProductItem*`.
    void Initialize(const WindowParameter& parameter) override;
    void Show() override;
    void Hide() override;

    bool IsNeedToShowProducts = false;

private:
    void InitRequirements(const DraggableProductItem& icon);
    void AddCard(Id_Product id, int needed);
    void TrimPanelSize();
    void SetOffsets(const Node& productPlane, bool isLeft);

    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<IProductsData> jProductsData{this};
    Inject<IIconProvider> jIconProvider{this};
    Inject<IProductionService> jProductionService{this};

    Ref<ItemContainer> _requirmentsContainer;
    Ref<Label> _productionTimeText;
    Ref<Label> _unlockLevelText;
    Ref<Label> _productNameText;  // May be left out.
    Ref<Label> _warehouseCounter;
    Ref<Node> _productionTimeElements;
    Ref<Node> _unlockLevelElements;
    Ref<Node> _requirementsProductsPlane;
    Ref<RectTransform> _leftCorner;
    Ref<RectTransform> _rightCorner;
    Ref<RectTransform> _topLeftCorner;
    Ref<RectTransform> _topRightCorner;
    float _maxPositionY = 0;
    float _minPanelSize = 0;
    float _cardPitch = 0;  // A card's width and the gap after it.
    float _borders = 0;
};

class RequirmentPanelMediator final : public UIMediator<RequirmentPanel> {};

/// Shows and hides the bubble by its canvas, which leaves its nodes alone.
class RequirementPanelOptimized final : public Component {
public:
    void Describe(Fields& fields) override;

    void Show(DraggableProductItem& icon);
    void Hide();

private:
    Ref<RequirmentPanel> _requirmentPanel;
    Ref<Canvas> _canvas;
};

}  // namespace tarvello
