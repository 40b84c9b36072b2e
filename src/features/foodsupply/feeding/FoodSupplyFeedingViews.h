/*
 * Declares the view of a single feeding slot, the model behind it, and the panel that gathers such
 * views. State reaches a slot view through the properties of its Model, and clicks leave it
 * through the model's two commands. The panel has no behavior of its own here: it holds the slot
 * views and its other widgets as public fields for its user to drive.
 */
#pragma once

#include "features/foodsupply/FoodSupplyConfig.h"
#include "features/foodsupply/FoodSupplyData.h"
#include "features/foodsupply/FoodSupplyPanelController.h"
#include "platform/animation/Tween.h"
#include "platform/reactive/ReactiveCommand.h"
#include "platform/render/Material.h"

namespace tarvello {

class IIconProvider;
class Label;
class ProgressBar;
class SimpleTooltip;

struct FoodSupplyFeedingItemModel {
    const std::optional<FoodSupplyProduct>& LoadedProduct() const { return LoadedProductProperty.Value(); }
    const FoodSupplyFeedingSlot& Slot() const { return SlotProperty.Value(); }

    // A new slot starts visible, clickable and without a meal.
    ReactiveProperty<bool> IsActive{true};
    ReactiveProperty<bool> Interactable{true};
    ReactiveProperty<std::optional<FoodSupplyProduct>> LoadedProductProperty{std::nullopt};
    ReactiveProperty<FoodSupplyFeedingSlot> SlotProperty;
    // Decides whether the empty slot's image is shown in color or in gray.
    ReactiveProperty<bool> AvailableToLoad;
    ReactiveProperty<bool> AvailableToUnlock;
    ReactiveCommand<> Clicked;
    ReactiveCommand<> UnlockSlotClicked;
};

/// A feeding slot: locked, empty, or with a meal that is still in the warehouse.
class FoodSupplyFeedingItemView final : public View {
public:
    void Describe(Fields& fields) override;

    // Lives inside the view, so the subscriptions made in OnCreate refer to this very object;
    // change its properties, not the widgets.
    FoodSupplyFeedingItemModel Model;

private:
    void OnCreate() override;
    void ShowMeal(const std::optional<FoodSupplyProduct>& meal);
    void ShowSlot(const FoodSupplyFeedingSlot& slot);
    void PlayClickAnimation();

    Inject<IIconProvider> jIconProvider{this};
    Ref<Label> _effectDurationText;
    Ref<Label> _timeMultiplierText;
    Ref<Button> _selectItemButton;
    Ref<Node> _lockedSlotPanel;
    Ref<Node> _availableToUnlockPanel;
    Ref<Image> _priceIconImage;
    Ref<Label> _priceText;
    Ref<Button> _unlockButton;
    Ref<Node> _unlockedSlotPanel;
    Ref<Node> _emptySlotPanel;
    Ref<Image> _productIconImage;
    Ref<Image> _emptySlotImage;
    MaterialRef _grayscaleMaterial;
    // Kept so that the next click can end the punch that is still running.
    Tween _clickAnimation;
};

class FoodSupplyFeedingPanelView final : public UiSubPanelView {
public:
    void Describe(Fields& fields) override;

    std::vector<Ref<FoodSupplyFeedingItemView>> FeedingItemViews;
    FillingButton FeedCitizensButton;
    Ref<SimpleTooltip> HintTooltip;
    Ref<ProgressBar> ExpectedFoodSupplyProgressBar;
};

}  // namespace tarvello
