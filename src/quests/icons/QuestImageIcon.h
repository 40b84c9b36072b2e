#pragma once

#include "client/animation/AtlasSprite.h"
#include "platform/scene/Component.h"

namespace tarvello {

class Image;
class TightPackedImage;

/// The picture of a quest: an icon, or a building that stands on the ground.
class QuestImageIcon final : public Component {
public:
    void Describe(Fields& fields) override;

    void Set(SpriteRef icon);
    void Set(AtlasSprite building);
    void SetCustomMaterial(const MaterialRef& material);

private:
    Ref<Image> _image;
    Ref<TightPackedImage> _tightPackedImage;
};

}  // namespace tarvello
