#pragma once

#include "core/pools/GameObjectPullable.h"
#include "platform/canvas/graphics/Image.h"
#include "ui/widgets/SmallWidgets.h"

// The views of a market between players. No screen uses them.
namespace tarvello {

class Button;
class Label;
class TradeProductView;

NAMED_ENUM(TradeType, Shop, Market, Unsupported);

struct TradeToggleFilter : Filter {
    void Describe(Fields& fields);

    TradeType TradeCategory = TradeType::Shop;
    Ref<Image> Icon;
};

/// A toggle for each category of trade.
class TradeFilter final : public Component {
public:
    void Describe(Fields& fields) override;

    /// `Unsupported` while no toggle is on.
    TradeType CurrentSelectedCategory() const;
    void SetCurrentSelectedCategory(TradeType category);
    void SetFilterEnabled(bool enabled, const TradeToggleFilter& filter) const;

    Signal<const TradeToggleFilter&> SignalOnFilterChanged;

private:
    void OnCreate() override;

    MaterialRef _grayScaleMaterial;
    MaterialRef _normalMaterial;
    std::vector<TradeToggleFilter> _tradeFilterList;
};

class TradeTooltipView final : public Component {
public:
    void Describe(Fields& fields) override;

    void SetTooltip(std::string_view title, std::string_view text);
    void ShowTooltip();
    void HideTooltip();

private:
    Ref<Label> _title;
    Ref<Label> _text;
};

/// A place for a lot. No kind of it looks different when selected.
class BaseLotView : public GameObjectPullable {
public:
    virtual void Deselect() {}
};

class EmptyLotView final : public BaseLotView {
public:
    void Describe(Fields& fields) override;
    void WaitForServer(bool waiting);

    Signal<> OnCreateLotSignal;

private:
    void OnEnable() override;

    Ref<Button> _emptySlotButton;
};

/// A place that is for sale.
class NewSlotView final : public BaseLotView {
public:
    void Describe(Fields& fields) override;
    void UpdateItem(int price);
    void WaitForServer(bool waiting);

    Signal<> AddNewSlotSignal;

private:
    void OnEnable() override;

    Ref<Label> _newSlotPrice;
    Ref<Button> _newSlotButton;
    Ref<Button> _newSlotButtonSmall;
};

class ItemLotView final : public BaseLotView {
public:
    void Describe(Fields& fields) override;

    Image& ItemImage() const;
    Image& CurrencyImage() const { return *_currencyIcon; }

private:
    Ref<Label> _sellPriceText;
    Ref<Image> _currencyIcon;
    Ref<TradeProductView> _tradeProductView;
    Ref<TradeTooltipView> _tooltipView;
};

}  // namespace tarvello
