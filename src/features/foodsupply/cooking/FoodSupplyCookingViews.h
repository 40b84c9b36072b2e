/*
 * Declares a recipe's card, the model through which it is driven, and the panel view that groups
 * the cards with the ingredient lines and the cook button. The panel view holds no logic: its
 * members are public for a controller to use.
 */
#pragma once

#include "features/foodsupply/FoodSupplyConfig.h"
#include "features/foodsupply/FoodSupplyData.h"
#include "features/foodsupply/FoodSupplyPanelController.h"
#include "platform/reactive/ReactiveCommand.h"
#include "platform/render/Material.h"

namespace tarvello {

class IIconProvider;
class Label;
class ProductItemView;

struct FoodSupplyOrderItemModel {
    ReactiveProperty<bool> IsActive{true};
    // Not reactive, so writing it redraws nothing; it is set and cleared together with
    // ProductData, which does. While it is empty, the card cannot be cooked from.
    std::optional<FoodSupplyProductRecipe> ResultProductRecipe;
    ReactiveProperty<std::optional<FoodSupplyProduct>> ProductData;
    ReactiveProperty<bool> IsSelected{false};
    ReactiveProperty<bool> Interactable{true};
    ReactiveCommand<> Clicked;
};

/// A recipe's card.
class FoodSupplyCookingItemView final : public View {
public:
    void Describe(Fields& fields) override;

    /// It lasts as long as the lifetimes of its particles, laid end to end.
    Async<> PlayCookingVfx();

    FoodSupplyOrderItemModel Model;

private:
    void OnCreate() override;
    void ShowMeal(const std::optional<FoodSupplyProduct>& meal);
    void ShowSelection(bool isSelected);
    float GetFxMaxLifeTime() const;

    Inject<IIconProvider> jIconProvider{this};
    Ref<Image> _rewardProductImage;
    Ref<Label> _effectDurationText;
    Ref<Button> _selectItemButton;
    Ref<Node> _selectedBackgroundVFX;
    Ref<Node> _selectedVFX;
    Ref<Image> _selectedPanelImage;
    Ref<Node> _coockingVFX;  // May be none.
    MaterialRef _selectedMaterial;
    Color _selectedPanelColor;
    Color _notSelectedPanelColor;
};

class FoodSupplyCookingSubPanelView final : public UiSubPanelView {
public:
    void Describe(Fields& fields) override;

    // Must hold at least one card, as the controller selects the first when it has no valid
    // choice.
    std::vector<Ref<FoodSupplyCookingItemView>> OrderItemsList;
    Ref<Label> SelectedProductNameText;
    // A recipe with more ingredients than there are lines here shows just the first ones.
    std::vector<Ref<ProductItemView>> SelectedOrderProductItems;
    FillingButton CookFoodButton;
    Ref<Label> CookButtonLabel;
    Color CookButtonColor;
    Color ForbiddenCookButtonColor;  ///< While the warehouse is full.
};

}  // namespace tarvello
