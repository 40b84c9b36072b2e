#pragma once

#include "features/foodsupply/FoodSupplyData.h"
#include "features/foodsupply/FoodSupplyPanelController.h"

namespace tarvello {

class FoodSupplyCookingItemView;
class FoodSupplyCookingSubPanelView;

/// Cooks one meal for each press, and remembers the chosen recipe from one opening to the next.
class FoodSupplyCookingPanelController final : public FoodSupplyPanelController {
public:
    void Describe(Fields& fields) override;
    void Show() override;

private:
    using Card = Ref<FoodSupplyCookingItemView>;

    void UpdateView();
    void UpdateAvailableItems();
    void SetItemSelected(Card card);
    void UpdateSelectedOrderPanel();
    void OnCookFoodClicked();
    Routine CookMeal(Card card, FoodSupplyProductRecipe recipe);
    void SetCooking(bool isCooking);

    Ref<FoodSupplyCookingSubPanelView> _view;
    Card _selected;
};

}  // namespace tarvello
