#pragma once

#include "core/pools/GameObjectPullable.h"
#include "platform/assets/Sprite.h"

namespace tarvello {

class Image;
class Label;

/// One of the rewards for a video.
class VideoRewardItem final : public GameObjectPullable {
public:
    void Describe(Fields& fields) override;

    /// The splitter sets it off from the one before, as another possibility.
    void Show(SpriteRef icon, int amount, bool showSplitter);
    const SpriteRef& Icon() const;

private:
    Ref<Image> _icon;
    Ref<Label> _amount;
    Ref<Node> _splitter;
};

}  // namespace tarvello
