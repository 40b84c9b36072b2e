#pragma once

#include "core/pools/GameObjectPullable.h"
#include "core/values/Vector2F.h"
#include "model/quests/IAwardAction.h"
#include "platform/assets/Sprite.h"
#include "platform/canvas/pointer/Pointer.h"
#include "platform/object/Signal.h"

namespace tarvello {

class Image;
class Label;
class LongPressEventTrigger;
class RawImage;

/// A product or a building that a level unlocks. It is marked from a long press until the release. Its listeners name
/// `Lease`.
class LevelUpUnlokedItem final : public GameObjectPullable, public IPointerUpHandler {
public:
    void Describe(Fields& fields) override;
    void OnPush() override;

    void SetProduct(SpriteRef sprite) { Show(std::move(sprite), nullptr); }
    /// Shown larger for a larger footprint, as far as the cell allows.
    void SetBuilding(SpriteRef sprite, Vector2F dimensions);

    Signal<LevelUpUnlokedItem&> OnLongPress;
    Signal<> SignalOnPointerUp;

private:
    void OnCreate() override;
    void OnPointerUp(const Pointer&) override;
    void Show(SpriteRef product, SpriteRef building);

    Ref<LongPressEventTrigger> _longPress;
    Ref<Image> _productImage;
    Ref<Image> _buildingIconImage;
    Ref<Node> _buildingPlane;
    Ref<Node> _checkMark;
};

/// One award in the reward box popup.
class LevelUpRewardItem final : public GameObjectPullable {
public:
    void Describe(Fields& fields) override;
    void OnPush() override;
    void SetReward(SpriteRef sprite, AwardPtr award);

    Image& Icon() const { return *_awardImage; }
    const AwardPtr& Reward() const { return _reward; }

private:
    Ref<Image> _awardImage;
    Ref<Label> _awardCount;
    AwardPtr _reward;
};

/// A named picture, with a count if there is one.
class LevelUpPanelItem final : public GameObjectPullable {
public:
    void Describe(Fields& fields) override;
    void Show(std::string_view name, int count, TextureRef texture);
    void Show(std::string_view name, TextureRef texture) { Show(name, 0, std::move(texture)); }

    Ref<RawImage> ItemImage;
    Ref<Label> ItemName;
    Ref<Label> CountValue;
    Ref<Node> CounterObject;
};

}  // namespace tarvello
