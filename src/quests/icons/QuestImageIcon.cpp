/*
 * Shows a quest's picture through one of two widgets: each Set fills its own widget and empties
 * the other, so an old picture can't stay beside the new one.
 */
#include "quests/icons/QuestImageIcon.h"

#include "platform/canvas/graphics/Image.h"
#include "platform/json/Fields.h"
#include "ui/widgets/ImageWidgets.h"

namespace tarvello {

REGISTER_COMPONENTS(QuestImageIcon);

void QuestImageIcon::Describe(Fields& fields) {
    fields("Image", _image)("TightPackedImage", _tightPackedImage);
}

void QuestImageIcon::Set(SpriteRef icon) {
    _image->SetSprite(std::move(icon));
    _tightPackedImage->SetImage({});
}

void QuestImageIcon::Set(AtlasSprite building) {
    _image->SetSprite(nullptr);
    _tightPackedImage->SetImage(std::move(building));
}

// Both widgets get the material, so it holds whichever of them Set fills.
void QuestImageIcon::SetCustomMaterial(const MaterialRef& material) {
    _image->SetMaterial(material);
    _tightPackedImage->SetMaterial(material);
}

}  // namespace tarvello
