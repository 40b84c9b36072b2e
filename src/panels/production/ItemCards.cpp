/*
 * Fills small reusable widgets from values the caller passes in. Each Describe ties the serialized
 * field names to the members that the other methods then write to, so these must be bound before a
 * card is updated.
 */
#include "panels/production/ItemCards.h"

#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"

namespace tarvello {

REGISTER_COMPONENTS(ReqiredItemCard, TextIconItemCard, LevelStars);

void ReqiredItemCard::Describe(Fields& fields) {
    fields("ProductImage", ProductImage)("RequirementsCounter", RequirementsCounter);
    fields("RequirementsCounterBack", RequirementsCounterBack);
    fields("LessThanRequiredBackgr", LessThanRequiredBackgr)("EqualToRequiredBackgr", EqualToRequiredBackgr);
}

void ReqiredItemCard::UpdateProduct(int current, int needed, SpriteRef itemIcon) {
    ProductImage->SetSprite(std::move(itemIcon));
    RequirementsCounter->SetText(fmt::format("{}/{}", current, needed));
    // Having exactly enough counts as enough: 3/3 takes the EqualToRequiredBackgr colour, 2/3 the
    // other.
    RequirementsCounterBack->SetColor(current < needed ? LessThanRequiredBackgr : EqualToRequiredBackgr);
}

void TextIconItemCard::Describe(Fields& fields) {
    fields("Text", _text)("Icon", _icon);
}

const std::string& TextIconItemCard::Text() const {
    return _text->Text();
}

void TextIconItemCard::SetText(std::string_view text) {
    _text->SetText(text);
}

void LevelStars::Describe(Fields& fields) {
    fields("Stars", Stars)("StarEnabledSprite", StarEnabledSprite)("StarDisabledSprite", StarDisabledSprite);
}

void LevelStars::Init(int currentLevel, int maxLevel) {
    for (int level = 0; const Ref<Image>& star : Stars) {
        // Both bounds are inclusive because levels start at 0: with currentLevel 1 and maxLevel 2,
        // three stars show and two are lit. The increment sits in the next statement, so this one
        // must come first.
        star->GetNode().SetActive(level <= maxLevel);
        star->SetSprite(level++ <= currentLevel ? StarEnabledSprite : StarDisabledSprite);
    }
}

}  // namespace tarvello
