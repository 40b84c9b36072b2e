#pragma once

#include "platform/context/View.h"
#include "ui/tooltips/TooltipData.h"

namespace tarvello {

class Button;
class EventTrigger;
class IPlayerResources;
class IPopupManager;
class IProductService;
class IUIManager;
class Label;

/// A tooltip, whose node is active while it is shown.
class TooltipView : public View {
public:
    void Describe(Fields& fields) override;

    bool IsVisible() const { return _isVisible; }
    void Show(const TooltipData& data);
    void Hide();

protected:
    virtual void OnShow() = 0;

    void PlaceAboveItem();
    void KeepOnScreen();

    TooltipData Data;
    Ref<RectTransform> _body;

private:
    Inject<IUIManager> jUiManager{this};

    bool _isVisible = false;
};

/// A text that follows its item.
class SimpleTooltip final : public TooltipView {
public:
    void Describe(Fields& fields) override;

private:
    void OnShow() override;
    void OnLateUpdate() override { PlaceAboveItem(); }

    Ref<Label> _productName;
};

class SimpleTooltipWithDescription final : public TooltipView {
public:
    void Describe(Fields& fields) override;

private:
    void OnShow() override;

    Inject<IProductService> jProductService{this};

    Ref<Label> _productName;
    Ref<Label> _description;
};

/// A product's card beside its item, with the ways to get more: buying what is missing, or going to where it is made.
class SpecialItemsTooltip final : public TooltipView {
public:
    void Describe(Fields& fields) override;

    Button& GoToButton() const { return *_goToButton; }
    /// On the overlay behind the card, a press on which closes it.
    EventTrigger& OverlayHideTrigger() const { return *_overlayEventTrigger; }

private:
    void PostConstruct() override;
    void OnShow() override;
    void SetTooltipPosition();
    void OnBuyButtonClick();
    void OnGoToButtonClick();

    Inject<IPopupManager> jPopupManager{this};
    Inject<IPlayerResources> jPlayerResources{this};
    Inject<IProductService> jProductService{this};

    Ref<Label> _tooltipTitle;
    Ref<Label> _tooltipDescription;
    Ref<Label> _hardCost;
    Ref<Button> _buyButton;
    Ref<Button> _goToButton;
    Ref<Label> _goToButtonTittle;
    Ref<EventTrigger> _overlayEventTrigger;
    Ref<Node> _leftCorner;
    Ref<Node> _rightCorner;
};

}  // namespace tarvello
