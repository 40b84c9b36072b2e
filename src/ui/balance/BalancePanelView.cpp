/*
 * Ties a strip of counters to a shared BalancePanelModel. Values flow from the model's properties
 * into labels and bars, and clicks flow back as the model's commands. Both directions hang on
 * _bindings, so resetting that one scope cuts the strip off. A full-screen panel's copy is bound
 * by BringToFront, which then records it as the front view, and is let go by Withdraw. Gems bypass
 * the model and come in through ShowGems.
 */
#include "ui/balance/BalancePanelView.h"

#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "ui/balance/BalancePanelModel.h"
#include "ui/bars/PercentSprites.h"
#include "ui/bars/ProgressBar.h"
#include "ui/effects/TextCounterEffect.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(BalancePanelView);

// Turns a percentage into the share that the bar and the sprite take: 75 becomes 0.75.
constexpr float MaxHappiness = 100;

}  // namespace

void BalanceBlock::Describe(Fields& fields) {
    fields("Panel", Panel)("Button", Button)("TooltipPlaceholder", TooltipPlaceholder)("Tooltip", Tooltip);
}

// Panel and Button must be set, as they are used unchecked. The placeholder is the part that a
// block may lack.
void BalanceBlock::SetShown(bool shown) const {
    Panel->GetNode().SetActive(shown);
    Button->SetInteractable(shown);
    if (TooltipPlaceholder) TooltipPlaceholder->SetActive(shown);
}

// The quoted keys are separate from the member names and do not always match them: "FoodSupplyBar"
// fills FoodSupplyPanel, and "Currencies" fills BalancePanel.
void BalancePanelView::Describe(Fields& fields) {
    UIPanelView::Describe(fields);
    fields("Level", Level)("UserLevelCounter", _userLevelCounter);
    fields("ExperienceBar", _experienceBar)("ExperienceCounter", _experienceCounter);
    fields("Warehouse", Warehouse)("WarehouseCounter", _warehouseCounter)("WarehouseBar", _warehouseBar);
    fields("Population", Population)("PopulationCounter", _populationCounter)("PopulationBar", _populationBar);
    fields("Happiness", Happiness)("HappinessCounter", _happinessCounter)("HappinessBar", _happinessBar);
    fields("HappinessSprite", _happinessSprite);
    fields("FoodSupply", FoodSupply)("FoodSupplyBar", FoodSupplyPanel)("FoodSupplyIcon", FoodSupplyProgressBarIcon);
    fields("SoftCurrency", SoftCurrency)("SoftText", _softCurrencyText)("AddSoftButton", _addSoftCurrencyButton);
    fields("HardCurrency", HardCurrency)("HardText", _hardCurrencyText)("AddHardButton", _addHardCurrencyButton);
    fields("GoldCurrency", GoldCurrency)("GoldText", _goldCurrencyText);
    fields("KivoGems", KivoGems)("GemsText", _kivoGemsText);
    fields("Currencies", BalancePanel)("OverlayButton", OverlayBalanceButton);
}

void BalancePanelView::Initialize(const WindowParameter& parameter) {
    UIPanelView::Initialize(parameter);
    GetNode().SetAsFirstSibling();
}

void BalancePanelView::Init(BalancePanelModel& model) {
    // Drops the earlier bindings first, so that Init can be called again. Otherwise a second call
    // would leave two sets, and one click would run its command twice.
    UnsubscribeBalancePanel();
    BindValues(model);
    BindButtons(model);
}

void BalancePanelView::BringToFront(BalancePanelModel& model) {
    // Binds before the model names this view as the front one, so whoever reacts to that change
    // finds a strip that already works.
    Init(model);
    model.TempBalancePanel.Set(Ref{this});
}

// The next panel's copy may be in front already.
void BalancePanelView::Withdraw(BalancePanelModel& model) {
    UnsubscribeBalancePanel();
    // If panel B opens before panel A has closed, A finds B here and leaves it. Clearing
    // regardless would hand the front back to the main panel while B is still open.
    if (model.TempBalancePanel.Value().Get() == this) model.TempBalancePanel.Set(nullptr);
}

void BalancePanelView::ShowGems(int amount, bool hasRoom) {
    // Needs both: 5 gems without room stay hidden, and so do 0 gems with room.
    KivoGems->GetNode().SetActive(amount > 0 && hasRoom);
    _kivoGemsText->SetText(amount);
}

// The subscriptions hold plain pointers to the children, taken with &*, so those children must
// last as long as _bindings does.
void BalancePanelView::BindValues(const BalancePanelModel& model) {
    model.SoftCurrency.Subscribe(_bindings, &*_softCurrencyText, &TextCounterEffect::SetText);
    model.HardCurrency.Subscribe(_bindings, &*_hardCurrencyText, &TextCounterEffect::SetText);
    model.GoldCurrency.Subscribe(_bindings, &*_goldCurrencyText, &TextCounterEffect::SetText);
    model.GoldBarAvailable.Subscribe(_bindings, &GoldCurrency->GetNode(), &Node::SetActive);
    model.UserLevel.Subscribe(_bindings, [this](int level) { _userLevelCounter->SetText(std::to_string(level)); });
    model.ExperienceCorrelation.Subscribe(_bindings, &*_experienceBar, &Image::SetFillAmount);
    model.ExperienceTextValue.Subscribe(_bindings, &*_experienceCounter, &Label::SetText);
    model.HappinessValue.Subscribe(_bindings, this, &BalancePanelView::ShowHappiness);
    model.WarehouseTextValue.Subscribe(_bindings, &*_warehouseCounter, &Label::SetText);
    model.WarehouseProgressBar.Subscribe(_bindings, &*_warehouseBar, &ProgressBar::SetValue);
    model.PopulationTextValue.Subscribe(_bindings, &*_populationCounter, &Label::SetText);
    model.PopulationProgress.Subscribe(_bindings, &*_populationBar, &ProgressBar::SetValue);
    model.FoodSupplyValue.Subscribe(_bindings, &*FoodSupplyPanel, &ProgressBar::SetValue);
}

// Every view binds to the same commands, so a listener on the model hears a click without knowing
// which copy was pressed. Gold has no button here.
void BalancePanelView::BindButtons(BalancePanelModel& model) {
    _addSoftCurrencyButton->Bind(_bindings, model.SoftClick);
    _addHardCurrencyButton->Bind(_bindings, model.HardClick);
    Level.Button->Bind(_bindings, model.InfoPanelClick);
    Warehouse.Button->Bind(_bindings, model.WarehouseClick);
    Happiness.Button->Bind(_bindings, model.HappyClick);
    Population.Button->Bind(_bindings, model.PopulationClick);
    FoodSupply.Button->Bind(_bindings, model.FoodSupplyClick);
    OverlayBalanceButton->Bind(_bindings, model.OverlayClick);
}

void BalancePanelView::ShowHappiness(int percent) {
    // The label gets the bare number, without a percent sign, while the sprite and the bar get the
    // share.
    _happinessCounter->SetText(std::to_string(percent));
    _happinessSprite->SetValue(static_cast<float>(percent) / MaxHappiness);
    _happinessBar->SetValue(static_cast<float>(percent) / MaxHappiness);
}

}  // namespace tarvello
