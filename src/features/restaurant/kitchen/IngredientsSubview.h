#pragma once

#include "features/restaurant/RestaurantData.h"
#include "platform/assets/Sprite.h"
#include "platform/object/Ref.h"
#include "platform/object/Signal.h"
#include "platform/scene/Component.h"

namespace tarvello {

class BurgerSlot;
class DraggableIngredient;
class Image;
class Label;

/// The stack of one ingredient. Once it is used up, it takes a while to refill.
class IngredientContainerView final : public Component {
public:
    void Describe(Fields& fields) override;
    void Init(IngredientType type, int count, int cooldownSeconds);

    IngredientType Type() const { return _type; }
    DraggableIngredient& Draggable() const { return *_draggableIngredient; }
    bool IsNotEmpty() const { return _availableAmount > 0; }

    void RemoveIngredient();
    /// Full again, and with any cooldown over.
    void ResetIngredients();

private:
    void UpdateIngredients();
    Routine CoolDown();

    OrderedMap<IngredientType, SpriteRef> _spriteTypes;
    std::vector<Ref<Image>> _ingredientImages;
    Ref<DraggableIngredient> _draggableIngredient;
    Ref<Node> _cooldownTimer;
    Ref<Label> _timerText;

    IngredientType _type{};
    int _count = 0;
    int _availableAmount = 0;
    int _cooldownTime = 0;
};

/// The shelf. An ingredient is placed the moment it is dragged onto a burger that needs it next; there is no drop.
class IngredientsSubview final : public Component {
public:
    void Describe(Fields& fields) override;
    void Init(const RestaurantConfig& config);
    void ResetView();
    void HandleOnBurgerPointerEntered(BurgerSlot& slot);

    Signal<int /*burger id*/, IngredientType> OnWantAddIngredient;

private:
    Ref<IngredientContainerView> _ingredientContainerTemplate;
    std::vector<Ref<IngredientContainerView>> _ingredientContainers;
};

}  // namespace tarvello
