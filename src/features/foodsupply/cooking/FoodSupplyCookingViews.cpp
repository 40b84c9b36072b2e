/*
 * Draws a recipe's card from its model and exposes the parts of the panel around it. OnCreate ties
 * the model's properties to the controls, so a controller changes the card by writing to Model and
 * hears of presses through Clicked. PlayCookingVfx is the one effect that a caller starts directly
 * and can wait for.
 */
#include "features/foodsupply/cooking/FoodSupplyCookingViews.h"

#include "model/icons/IIconProvider.h"
#include "platform/animation/Tweens.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/reactive/Timers.h"
#include "platform/scene/ComponentClass.h"
#include "ui/widgets/ProductItemView.h"

namespace tarvello {

REGISTER_COMPONENTS(FoodSupplyCookingItemView, FoodSupplyCookingSubPanelView);

void FoodSupplyCookingItemView::Describe(Fields& fields) {
    fields("RewardProductImage", _rewardProductImage)("EffectDurationText", _effectDurationText);
    fields("SelectItemButton", _selectItemButton)("SelectedMaterial", _selectedMaterial);
    fields("SelectedBackgroundVFX", _selectedBackgroundVFX)("SelectedVFX", _selectedVFX)("CoockingVFX", _coockingVFX);
    fields("SelectedPanelImage", _selectedPanelImage);
    fields("SelectedPanelColor", _selectedPanelColor)("NotSelectedPanelColor", _notSelectedPanelColor);
}

void FoodSupplyCookingItemView::OnCreate() {
    View::OnCreate();
    _selectItemButton->Bind(this, Model.Clicked);
    Model.Interactable.Subscribe(this, &*_selectItemButton, &Button::SetInteractable);
    Model.ProductData.Subscribe(this, &FoodSupplyCookingItemView::ShowMeal);
    Model.IsSelected.Subscribe(this, &FoodSupplyCookingItemView::ShowSelection);
    Model.IsActive.Changed.AddListener(&GetNode(), &Node::SetActive);
}

Async<> FoodSupplyCookingItemView::PlayCookingVfx() {
    // A card without the effect gives a finished result, so a caller waiting on several things is
    // not held up.
    if (!_coockingVFX) return Async<>::Completed();
    const Async<> over;
    const auto finish = [this, over] {
        _coockingVFX->SetActive(false);
        over.Complete();
    };
    _coockingVFX->SetActive(true);
    AfterReal(GetFxMaxLifeTime(), {this, finish});
    return over;
}

// Without a meal the picture and text are cleared, so nothing of the card's previous recipe
// remains.
void FoodSupplyCookingItemView::ShowMeal(const std::optional<FoodSupplyProduct>& meal) {
    _rewardProductImage->SetSprite(meal ? jIconProvider->GetProductSprite(meal->Id) : nullptr);
    _effectDurationText->SetText(meal ? meal->DurationText() : "");
}

void FoodSupplyCookingItemView::ShowSelection(bool isSelected) {
    _rewardProductImage->SetMaterial(isSelected ? _selectedMaterial : nullptr);
    _selectedPanelImage->SetColor(isSelected ? _selectedPanelColor : _notSelectedPanelColor);
    _selectedVFX->SetActive(isSelected);
    _selectedBackgroundVFX->SetActive(isSelected);
    // Stops a scaling still under way, since a quick change of selection would otherwise leave two
    // animations working on the same scale. The new one grows from 0 to 1 in 0.3 seconds.
    Tweens::Kill(*_selectedBackgroundVFX);
    if (isSelected) Tweens::Scale(*_selectedBackgroundVFX, 1.0f, 0.3f).From(0.0f);
}

float FoodSupplyCookingItemView::GetFxMaxLifeTime() const {
    float seconds = 0;
    for (const ParticleSystem* particles : _coockingVFX->GetAllInChildren<ParticleSystem>()) {
        // Adds the lifetimes instead of taking the longest: 0.5 and 1.2 give 1.7 seconds. A
        // negative lifetime counts as 0. The effect must exist, which PlayCookingVfx checks first.
        seconds += std::max(particles->Settings().LongestLifetime(), 0.0f);
    }
    return seconds;
}

void FoodSupplyCookingSubPanelView::Describe(Fields& fields) {
    fields("OrderItemsList", OrderItemsList)("SelectedProductNameText", SelectedProductNameText);
    fields("SelectedOrderProductItems", SelectedOrderProductItems);
    fields("CookFoodButton", CookFoodButton)("CookButtonLabel", CookButtonLabel);
    fields("CookButtonColor", CookButtonColor)("ForbiddenCookButtonColor", ForbiddenCookButtonColor);
}

}  // namespace tarvello
