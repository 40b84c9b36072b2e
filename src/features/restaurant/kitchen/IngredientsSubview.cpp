/*
 * Keeps a limited stack of each ingredient and matches the dragged piece against the burger under
 * the pointer. A placement takes one piece from the stack and announces the move by signal; the
 * burger's data is not changed here. An emptied stack cannot be grabbed from until its cooldown
 * has run and refilled it.
 */
#include "features/restaurant/kitchen/IngredientsSubview.h"

#include "core/utilities/UiUtilities.h"
#include "features/restaurant/kitchen/BurgerItem.h"
#include "features/restaurant/kitchen/DraggableIngredient.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/reactive/Routine.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(IngredientContainerView, IngredientsSubview);

void IngredientContainerView::Describe(Fields& fields) {
    fields("SpriteTypes", _spriteTypes)("IngredientImages", _ingredientImages);
    fields("DraggableIngredient", _draggableIngredient)("CooldownTimer", _cooldownTimer)("TimerText", _timerText);
}

void IngredientContainerView::Init(IngredientType type, int count, int cooldownSeconds) {
    _type = type;
    _count = count;
    _cooldownTime = cooldownSeconds;

    const SpriteRef sprite = _spriteTypes.ValueOr(type);
    for (const Ref<Image>& image : _ingredientImages) image->SetSprite(sprite);
    _draggableIngredient->Init(sprite);
    ResetIngredients();
}

void IngredientContainerView::RemoveIngredient() {
    // Also keeps an empty stack from starting a second cooldown.
    if (!IsNotEmpty()) return;
    --_availableAmount;
    UpdateIngredients();
    if (!IsNotEmpty()) StartRoutine(CoolDown());
}

void IngredientContainerView::ResetIngredients() {
    // A reset in the middle of a cooldown must end the countdown, or it would refill the stack
    // again later.
    StopAllRoutines();
    _availableAmount = _count;
    UpdateIngredients();
}

void IngredientContainerView::UpdateIngredients() {
    // With two pieces left, the images at 0 and 1 stay on and the rest go off.
    for (int index = 0; const Ref<Image>& image : _ingredientImages)
        image->GetNode().SetActive(index++ < _availableAmount);
    _cooldownTimer->SetActive(!IsNotEmpty());
    _draggableIngredient->SetGrabbable(IsNotEmpty());
}

// A cooldown of 3 shows 3, 2 and 1 for a second each; zero refills without a countdown.
Routine IngredientContainerView::CoolDown() {
    for (int left = _cooldownTime; left > 0; --left) {
        _timerText->SetText(UiUtilities::GetFormattedTimeFromSeconds_M_S(left));
        co_await Seconds(1);
    }
    // This stops the stack's routines, the present one included, so it has to remain the last
    // step.
    ResetIngredients();
}

void IngredientsSubview::Describe(Fields& fields) {
    fields("IngredientContainerTemplate", _ingredientContainerTemplate);
}

void IngredientsSubview::Init(const RestaurantConfig& config) {
    // Later calls keep the existing stacks, along with the count and cooldown from the first
    // config.
    if (!_ingredientContainers.empty()) return;

    using enum IngredientType;
    for (const IngredientType type : {BunTop, Meat, Salad, Tomato, Cucumber, Onion, Cheese}) {
        IngredientContainerView& stack = GetNode().Instantiate(*_ingredientContainerTemplate);
        stack.GetNode().SetName(std::string(EnumName(type)));
        stack.GetNode().SetActive(true);
        stack.Init(type, config.IngredientCount, config.IngredientCooldown);
        _ingredientContainers.push_back(stack);
    }
}

void IngredientsSubview::ResetView() {
    for (const Ref<IngredientContainerView>& stack : _ingredientContainers) {
        // The round may have ended in mid-drag, so the piece is put back at once, without a fade.
        stack->Draggable().Deactivate();
        stack->ResetIngredients();
    }
}

void IngredientsSubview::HandleOnBurgerPointerEntered(BurgerSlot& slot) {
    bool isAnyDragged = false;
    bool isAnyPlaced = false;
    for (const Ref<IngredientContainerView>& stack : _ingredientContainers) {
        // All stacks are asked, as more than one piece can be dragged at the same time.
        if (!stack->Draggable().IsActived()) continue;
        isAnyDragged = true;
        // A piece fits just when it is the very next ingredient of the recipe, counted from the
        // bottom.
        if (!slot.Burger().CanAdd(stack->Type()) || !stack->IsNotEmpty()) continue;

        isAnyPlaced = true;
        stack->Draggable().HideAndDeactivate();
        slot.HighlightRight();
        // The stack is brought up to date before listeners hear of the move.
        stack->RemoveIngredient();
        OnWantAddIngredient.Dispatch(slot.Burger().BurgerId(), stack->Type());
    }
    // The hint needs a piece in hand: a bare pointer crossing the slot flashes nothing, nor does a
    // placement.
    if (isAnyDragged && !isAnyPlaced) slot.HighlightWrong();
}

}  // namespace tarvello
