/*
 * Declares the component that stages the arrival of a product in the warehouse panel, and the
 * flying item that it steers. The animator component listens to the view and to its clip's events,
 * while the item needs just a target node for its effect.
 */
#pragma once

#include <string>

#include "platform/scene/Node.h"

namespace tarvello {

class Animator;
class GameObjectFlyEffect;
class ItemContainer;
class ProductCountCard;
class WarehouseView;

class WarehouseAnimatedItem final : public Component {
public:
    void Describe(Fields& fields) override;

    void FlyToTarget(Node& target);

private:
    Ref<GameObjectFlyEffect> _flyEffect;
};

/// During the first lessons, shows the player's first product arriving in its card.
class WarehouseTutorialAnimator final : public Component {
public:
    static constexpr std::string_view ProductAnimationTrigger = "productAnimation";

    void Describe(Fields& fields) override;

private:
    void OnEnable() override;
    void OnDisable() override;
    void Begin();
    void OnClipEvent(const std::string& name);

    Ref<ItemContainer> _warehouseResourcesItemContainer;
    Ref<WarehouseAnimatedItem> _animatedItem;
    Ref<Animator> _animator;
    Ref<WarehouseView> _view;
    int _targetProductID = 0;
    // The card being animated, from `Begin` until it is shown again; empty otherwise.
    Ref<ProductCountCard> _item;
};

}  // namespace tarvello
