#pragma once

#include "core/pools/VanticPool.h"
#include "platform/animation/Tween.h"
#include "platform/assets/Sprite.h"
#include "platform/context/View.h"
#include "platform/object/Signal.h"

namespace tarvello {

class Button;
class Image;
class MapObjectLooker;
class MapObjectView;

/// The marker over a building whose citizens have a gift.
class CitizenGiftAttentionView final : public View, public IPoolable {
public:
    void Describe(Fields& fields) override;

    void Init(MapObjectView& buildingView);
    void Dispose();

    // Each takes a second, and a later one drops the callback of an earlier.
    void Show(Callback<> finished);
    void Hide(Callback<> finished);

    Signal<>& ClaimClicked();
    void SetRewardIconSprite(SpriteRef sprite);
    void SetInteractable(bool interactable);

    void Retain() override { Switch(true); }
    void Release() override { Switch(false); }

private:
    void ScaleTo(float scale, Callback<> finished);
    void Switch(bool on);

    Ref<Image> _rewardIconImage;
    Ref<Button> _claimGiftButton;
    Ref<Node> _attentionBodyTransform;
    Ref<MapObjectLooker> _mapObjectLooker;
    Tween _animationTween;
};

}  // namespace tarvello
