#pragma once

#include <vector>

#include "core/pools/GameObjectPullable.h"
#include "platform/canvas/graphics/Image.h"

namespace tarvello {

class Label;

/// A product's picture, and how many there are of how many needed.
class ReqiredItemCard : public GameObjectPullable {
public:
    void Describe(Fields& fields) override;

    void UpdateProduct(int current, int needed, SpriteRef itemIcon);

protected:
    Ref<Image> ProductImage;
    Ref<Label> RequirementsCounter;
    Ref<Image> RequirementsCounterBack;
    Color LessThanRequiredBackgr;
    Color EqualToRequiredBackgr;
};

class TextIconItemCard final : public GameObjectPullable {
public:
    void Describe(Fields& fields) override;

    const std::string& Text() const;
    void SetText(std::string_view text);
    const TextureRef& Icon() const { return _icon->GetTexture(); }
    void SetIcon(TextureRef icon) { _icon->SetTexture(std::move(icon)); }

private:
    Ref<Label> _text;
    Ref<RawImage> _icon;
};

/// A star for each level, lit up to the present one. Levels count from 0.
class LevelStars final : public Component {
public:
    void Describe(Fields& fields) override;

    void Init(int currentLevel, int maxLevel);

    std::vector<Ref<Image>> Stars;
    SpriteRef StarEnabledSprite;
    SpriteRef StarDisabledSprite;
};

}  // namespace tarvello
