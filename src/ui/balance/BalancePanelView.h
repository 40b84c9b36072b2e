#pragma once

#include "ui/framework/UIPanelView.h"

namespace tarvello {

class DividableProgressBar;
class Image;
class Label;
class ProgressBar;
class ProgressBarIcon;
class SpriteChanger;
class TextCounterEffect;
struct BalancePanelModel;

/// One counter of the balance panel, with the button that it is or has.
struct BalanceBlock {
    void Describe(Fields& fields);
    void SetShown(bool shown) const;

    Ref<RectTransform> Panel;  ///< Also where its rewards land.
    Ref<tarvello::Button> Button;
    Ref<Node> TooltipPlaceholder;  ///< May be none.
    Ref<UIPanelView> Tooltip;      ///< May be none.
};

/// The strip of counters at the top of the screen. A full-screen panel that includes the template "hud/Balance" brings
/// that copy to the front while it is open.
class BalancePanelView final : public UIPanelView {
public:
    void Describe(Fields& fields) override;
    void Initialize(const WindowParameter& parameter) override;

    /// Shows the model's values, and passes clicks on to its commands.
    void Init(BalancePanelModel& model);
    void UnsubscribeBalancePanel() { _bindings.Reset(); }

    /// Seen once there is any. Only the main panel has room for them.
    void ShowGems(int amount, bool hasRoom);

    // For a panel's copy, when that opens and when it closes.
    void BringToFront(BalancePanelModel& model);
    void Withdraw(BalancePanelModel& model);

    Button& LevelButton() const { return *Level.Button; }
    Button& HappinessTooltipButton() const { return *Happiness.Button; }
    Button& WarehouseButton() const { return *Warehouse.Button; }
    Button& WarehouseTooltipButton() const { return *Warehouse.Button; }

    BalanceBlock Level;
    BalanceBlock Warehouse;
    BalanceBlock Population;
    BalanceBlock Happiness;
    BalanceBlock FoodSupply;
    Ref<Node> BalancePanel;  ///< Holds the currencies.
    Ref<RectTransform> SoftCurrency;
    Ref<RectTransform> HardCurrency;
    Ref<RectTransform> GoldCurrency;
    Ref<RectTransform> KivoGems;
    Ref<Button> OverlayBalanceButton;  ///< Covers the screen behind an open tooltip.
    Ref<DividableProgressBar> FoodSupplyPanel;
    Ref<ProgressBarIcon> FoodSupplyProgressBarIcon;

private:
    void BindValues(const BalancePanelModel& model);
    void BindButtons(BalancePanelModel& model);
    void ShowHappiness(int percent);

    Ref<TextCounterEffect> _softCurrencyText;
    Ref<TextCounterEffect> _hardCurrencyText;
    Ref<TextCounterEffect> _goldCurrencyText;
    Ref<TextCounterEffect> _kivoGemsText;
    Ref<Label> _userLevelCounter;
    Ref<Label> _experienceCounter;
    Ref<Label> _warehouseCounter;
    Ref<Label> _happinessCounter;
    Ref<Label> _populationCounter;
    Ref<Button> _addSoftCurrencyButton;
    Ref<Button> _addHardCurrencyButton;
    Ref<Image> _experienceBar;
    Ref<ProgressBar> _warehouseBar;
    Ref<ProgressBar> _happinessBar;
    Ref<ProgressBar> _populationBar;
    Ref<SpriteChanger> _happinessSprite;
    Scope _bindings;
};

}  // namespace tarvello
