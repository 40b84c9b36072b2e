/*
 * Passes a sprite or a material on to one Image, which has to be bound through Describe before
 * either setter is called.
 */
#pragma once

#include "platform/canvas/graphics/Image.h"

namespace tarvello {

/// The picture of a quest.
class QuestImageIcon final : public Component {
public:
    void Describe(Fields& fields) override;
    void Set(SpriteRef sprite) { _image->SetSprite(std::move(sprite)); }
    void SetCustomMaterial(MaterialRef material) { _image->SetMaterial(std::move(material)); }

private:
    Ref<Image> _image;
};

}  // namespace tarvello
