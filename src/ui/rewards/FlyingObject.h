#pragma once

#include "core/pools/VanticPool.h"
#include "platform/assets/Sprite.h"
#include "platform/object/Signal.h"
#include "platform/scene/Component.h"

namespace tarvello {

class GameObjectFlyEffect;
class Image;
class Label;

/// A pooled icon with an amount, on its way across the screen.
class FlyingObject final : public Component, public IPoolable {
public:
    void Describe(Fields& fields) override;
    void Retain() override;
    void Release() override;

    void Play(Vec2 screenPoint, SpriteRef sprite, std::string_view amountText, Node& destination);

    Signal<FlyingObject&> OnEffectStopped;
    Signal<FlyingObject&> OnEffectCanceled;

private:
    void OnCreate() override;
    void StepAside();

    Ref<Image> _spriteIcon;
    Ref<GameObjectFlyEffect> _specialEffect;
    Ref<Label> _amountText;
};

/// The layer above the interface on which icons fly.
class FlyingBalanceItemPanel final : public Component {
public:
    void Describe(Fields& fields) override;

    Ref<Node> Container;
    Ref<FlyingObject> MadeObject;
    Ref<FlyingObject> SpentObject;
    Ref<Node> SpentObjectDestination;
};

}  // namespace tarvello
