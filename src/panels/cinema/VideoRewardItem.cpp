/*
 * Fills one reward card with its picture, its amount with grouped thousands, and an optional
 * splitter.
 */
#include "panels/cinema/VideoRewardItem.h"

#include "core/utilities/UiUtilities.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(VideoRewardItem);

void VideoRewardItem::Describe(Fields& fields) {
    fields("Icon", _icon)("Amount", _amount)("Splitter", _splitter);
}

void VideoRewardItem::Show(SpriteRef icon, int amount, bool showSplitter) {
    _icon->SetSprite(std::move(icon));
    _amount->SetText(UiUtilities::GroupThousands(amount));
    _splitter->SetActive(showSplitter);
}

// Reads the sprite back from the image, so no second copy has to be kept in step. The cinema panel
// uses it for the picture that flies.
const SpriteRef& VideoRewardItem::Icon() const {
    return _icon->GetSprite();
}

}  // namespace tarvello
