/*
 * Keeps one feeding slot's widgets in step with its Model and exposes the panel's widgets by field
 * name. The widgets named in Describe must be filled in before OnCreate, which dereferences them.
 * OnCreate ties the buttons to the model's commands and the Show methods to its properties. After
 * that, a change in the model redraws the part that depends on it, with the meal and the lock
 * drawn apart.
 */
#include "features/foodsupply/feeding/FoodSupplyFeedingViews.h"

#include "model/icons/IIconProvider.h"
#include "platform/animation/Tweens.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/scene/ComponentClass.h"
#include "platform/values/Format.h"
#include "ui/bars/ProgressBar.h"
#include "ui/tooltips/TooltipViews.h"

namespace tarvello {

REGISTER_COMPONENTS(FoodSupplyFeedingItemView, FoodSupplyFeedingPanelView);

void FoodSupplyFeedingItemView::Describe(Fields& fields) {
    fields("EffectDurationText", _effectDurationText)("TimeMultiplierText", _timeMultiplierText);
    fields("SelectItemButton", _selectItemButton)("ProductIconImage", _productIconImage);
    fields("LockedSlotPanel", _lockedSlotPanel)("AvailableToUnlockPanel", _availableToUnlockPanel);
    fields("PriceIconImage", _priceIconImage)("PriceText", _priceText)("UnlockButton", _unlockButton);
    fields("UnlockedSlotPanel", _unlockedSlotPanel)("EmptySlotPanel", _emptySlotPanel);
    fields("EmptySlotImage", _emptySlotImage)("GrayscaleMaterial", _grayscaleMaterial);
}

void FoodSupplyFeedingItemView::OnCreate() {
    View::OnCreate();
    _selectItemButton->Bind(this, Model.Clicked);
    _unlockButton->Bind(this, Model.UnlockSlotClicked);
    // The animation hangs on the command and not on the button, so it plays whenever Clicked is
    // executed.
    Model.Clicked.Executed.AddListener(this, &FoodSupplyFeedingItemView::PlayClickAnimation);
    Model.Interactable.Subscribe(this, &*_selectItemButton, &Button::SetInteractable);
    Model.LoadedProductProperty.Subscribe(this, &FoodSupplyFeedingItemView::ShowMeal);
    Model.SlotProperty.Subscribe(this, &FoodSupplyFeedingItemView::ShowSlot);
    Model.AvailableToUnlock.Subscribe(&*_availableToUnlockPanel, &Node::SetActive);
    // A slot that can be loaded drops the gray material; the others get it back.
    Model.AvailableToLoad.Subscribe(
        this, [this](bool isNext) { _emptySlotImage->SetMaterial(isNext ? nullptr : _grayscaleMaterial); });
    Model.IsActive.Changed.AddListener(&GetNode(), &Node::SetActive);
}

// Without a meal the empty panel shows, and the icon and duration are cleared so that nothing of
// the last meal stays.
void FoodSupplyFeedingItemView::ShowMeal(const std::optional<FoodSupplyProduct>& meal) {
    _emptySlotPanel->SetActive(!meal);
    _productIconImage->SetSprite(meal ? jIconProvider->GetProductSprite(meal->Id) : nullptr);
    _effectDurationText->SetText(meal ? meal->DurationText() : "");
}

void FoodSupplyFeedingItemView::ShowSlot(const FoodSupplyFeedingSlot& slot) {
    _lockedSlotPanel->SetActive(slot.IsLocked);
    _unlockedSlotPanel->SetActive(!slot.IsLocked);
    // The x has a size tag of its own: a multiplier of 2 reads as an x of size 45, then a 2 in the
    // label's own size.
    _timeMultiplierText->SetText(Format("<size=45>x</size>{0}", slot.TimeMultiplier));
    // An unlocked slot has nothing to buy, so the price widgets keep what they last held.
    if (!slot.IsLocked) return;
    _priceIconImage->SetSprite(jIconProvider->GetCurrencySprite(slot.UnlockPrice.PriceType));
    _priceText->SetText(std::to_string(slot.UnlockPrice.GetPriceValue()));
}

void FoodSupplyFeedingItemView::PlayClickAnimation() {
    // The earlier punch is ended first, so that two quick clicks do not leave two tweens working
    // on one node's scale.
    _clickAnimation.Kill(true);
    _clickAnimation = Tweens::PunchScale(GetNode(), Vec3{0.05f}, 0.25f, 1, 0.1f);
}

void FoodSupplyFeedingPanelView::Describe(Fields& fields) {
    fields("FeedingItemViews", FeedingItemViews)("FeedCitizensButton", FeedCitizensButton);
    fields("HintTooltip", HintTooltip)("ExpectedFoodSupplyProgressBar", ExpectedFoodSupplyProgressBar);
}

}  // namespace tarvello
