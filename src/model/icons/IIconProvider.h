#pragma once

#include "model/attentions/AttentionData.h"
#include "model/prices/Price.h"
#include "model/products/Product.h"
#include "platform/assets/Sprite.h"

namespace tarvello {

class IAwardAction;
class ICondition;
class IQuest;
class QuestImageIcon;
struct CasinoAward;
struct IAwardItem;

/// The small picture that stands for a thing; null for a thing that has none.
class IIconProvider {
public:
    virtual ~IIconProvider() = default;

    /// Shows what its first condition is about.
    virtual void SetQuestImageIcon(QuestImageIcon& image, const IQuest& quest) const = 0;
    virtual void SetQuestImageIcon(QuestImageIcon& image, const ICondition& condition) const = 0;

    virtual SpriteRef GetSpecialOrderIcon(SpecialOrderType order) const = 0;
    SpriteRef GetSpecialOrderIcon(BusinessSectorsTypes sector) const {
        return GetSpecialOrderIcon(static_cast<SpecialOrderType>(sector));
    }

    /// A type beyond the boxes that there are gets the nearest.
    virtual SpriteRef GetRewardBoxSprite(int giftBoxType) const = 0;

    virtual SpriteRef GetSprite(const IAwardAction& award) const = 0;
    virtual SpriteRef GetSprite(const IAwardItem& award) const = 0;
    virtual SpriteRef GetSprite(const CasinoAward& award) const = 0;
    virtual SpriteRef GetSprite(AttentionsTypes attention) const = 0;
    virtual SpriteRef GetServiceSprite(MapObjectintTypes kind) const = 0;
    virtual SpriteRef GetBuildingSprite(MapObjectId id) const = 0;
    virtual SpriteRef GetProductSprite(Id_Product product) const = 0;
    virtual SpriteRef GetCurrencySprite(PriceType currency) const = 0;
};

}  // namespace tarvello
