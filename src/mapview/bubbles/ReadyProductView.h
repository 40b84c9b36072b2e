#pragma once

#include "core/pools/VanticPool.h"
#include "model/production/IProduceSlot.h"
#include "platform/animation/Tween.h"
#include "platform/assets/Sprite.h"
#include "platform/context/View.h"

namespace tarvello {

class Button;
class Image;
class Label;
class MapObjectLooker;
class MapObjectView;

/// The bubble that bobs over a building for all its finished slots of one product.
class ReadyProductView final : public View, public IPoolable {
public:
    void Describe(Fields& fields) override;

    /// Floats over the view, at this offset from its top.
    void Init(MapObjectView& target, SpriteRef icon, Vec3 offset);
    void AddProduceSlot(ProduceSlotPtr slot);
    void RemoveProduceSlot(const ProduceSlotPtr& slot);
    bool IsEmpty() const { return _produceSlots.empty(); }
    void SwitchVisibleState(bool isVisible);

    void Retain() override;
    void Release() override;

    /// With the slot that has least time left.
    Signal<ProduceSlotPtr> OnProduceSlotClick;

private:
    void OnCreate() override;
    void OnPointerClick();
    void ShowCount();

    Ref<MapObjectLooker> _mapObjectLooker;
    Ref<Button> _button;
    Ref<Image> _itemIconImage;
    Ref<Node> _badge;
    Ref<Label> _itemsCountText;
    float _flyAnimationDuration = 0.8f;
    float _itemFlyOffsetY = 8;

    std::vector<ProduceSlotPtr> _produceSlots;
    Tween _moveTweener;
};

}  // namespace tarvello
