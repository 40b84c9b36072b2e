/*
 * Chooses the picture for a quest, condition, award, currency, building or service. Choices that
 * depend on a kind are looked up in tables filled through Describe, most with a default for a
 * missing entry, while buildings and products come from the resources manager. The overloads
 * narrow a request step by step: a quest becomes its first condition, and an award becomes a
 * product or a currency. Some of them end in null, so a caller must be ready for no sprite.
 */
#include "quests/icons/IconProvider.h"

#include "client/resources/IResourcesManager.h"
#include "core/logging/Logging.h"
#include "core/values/KnownIds.h"
#include "features/casino/CasinoData.h"
#include "mapview/IMapObjectsGenerator.h"
#include "model/quests/IQuest.h"
#include "platform/json/Fields.h"
#include "platform/values/Numbers.h"
#include "quests/icons/QuestImageIcon.h"
#include "social/gifts/CitizenGift.h"

namespace tarvello {

REGISTER_COMPONENTS(IconProvider);

// Binds each table and default to its key in the component's data. The keys must keep the spelling
// used there, or a table would stay unfilled. The base class describes its own fields first.
void IconProvider::Describe(Fields& fields) {
    AViewMediator::Describe(fields);
    fields("AttentionIcons", _attentionIcons)("DefaultAttentionIcon", _defaultAttentionIcon);
    fields("AwardIcons", _awardIcons)("DefaultAwardIcon", _defaultAwardIcon);
    fields("ConditionIcons", _conditionIcons)("DefaultConditionIcon", _defaultConditionIcon);
    fields("ServiceIcons", _serviceIcons)("DefaultServiceIcon", _defaultServiceIcon);
    fields("SpecialOrderIcons", _specialOrderIcons)("RewardBoxSprites", _rewardBoxSprites);
    fields("WarehouseIcon", _warehouseIcon);
}

// Only the first condition decides the picture, so the order of a quest's conditions matters. A
// quest without conditions gets the default icon, which also keeps front() from being called on an
// empty list.
void IconProvider::SetQuestImageIcon(QuestImageIcon& image, const IQuest& quest) const {
    if (quest.AchiveConditions.empty()) return image.Set(_defaultConditionIcon);
    SetQuestImageIcon(image, *quest.AchiveConditions.front());
}

void IconProvider::SetQuestImageIcon(QuestImageIcon& image, const ICondition& condition) const {
    using enum ConditionTypes;
    // What this number means depends on the kind below: a building type, a product or a type of
    // service building.
    const int subject = condition.Subject();
    switch (condition.ConditionType) {
        case HaveBuilding:
        case ConstructBuilding:
        case BuildingUnlocked:
        case RepairBuilding:
        case CoverBuildingsWithAreaOfEffect:
        case BuildingConstructById:
        case BuildingHaveById:
            // The warehouse has a picture of its own, and must be caught before the general lookup
            // of building sprites.
            if (subject == Known::Warehouse) return image.Set(_warehouseIcon);
            // At the level that is wanted, not as a new building looks.
            return image.Set(AtlasSprite::Of(GetBuildingSprite({subject, condition.Level})));
        case ProductProduced:
        case ProductsUniqueAmountProduced:
            // Without one, any product counts.
            return image.Set(subject ? GetProductSprite(Id_Product{subject})
                                     : GetConditionSprite(condition.ConditionType));
        // Here the subject is a type of map object and not a building's id, so it goes to the
        // service table.
        case CoverAmountBuildingsByService: return image.Set(GetServiceSprite(static_cast<MapObjectintTypes>(subject)));
        // These two name a whole type of building, for which there is no single building to show,
        // so they share the icon of the population condition.
        case BuildingConstructByType:
        case BuildingHaveByType: return image.Set(GetConditionSprite(PopulationAmount));
        // Kinds without a case still get an icon: their own from the table, or the default.
        default: return image.Set(GetConditionSprite(condition.ConditionType));
    }
}

// A kind missing from the table gets the default, so a new condition kind works before it has an
// icon.
SpriteRef IconProvider::GetConditionSprite(ConditionTypes kind) const {
    return _conditionIcons.ValueOr(kind, _defaultConditionIcon);
}

SpriteRef IconProvider::GetRewardBoxSprite(int giftBoxType) const {
    // Needed before the next line, where size() - 1 would wrap around for an empty list.
    if (_rewardBoxSprites.empty()) return nullptr;
    // Out-of-range types get the nearest sprite: with four sprites, type 9 gives index 3. Type -2
    // saturates to 0 first; a plain cast would make it huge and pick the last sprite.
    return _rewardBoxSprites[Clamp(SaturatingCast<size_t>(giftBoxType), 0, _rewardBoxSprites.size() - 1)];
}

// A product, if there is one, goes before the award's type.
SpriteRef IconProvider::GetSprite(const IAwardAction& award) const {
    return award.Product ? GetProductSprite(*award.Product) : AwardIcon(award.AwardType);
}

// The order is a ranking, as one award may hold several things: with coins and a product, the
// coins are shown. An award with none of them gives null.
SpriteRef IconProvider::GetSprite(const IAwardItem& award) const {
    if (award.HaveCoins()) return GetCurrencySprite(PriceType::Soft);
    if (award.HaveKivoBucks()) return GetCurrencySprite(PriceType::Hard);
    if (award.HaveGoldBars()) return GetCurrencySprite(PriceType::Gold);
    return award.Product ? GetProductSprite(award.Product->ProductId) : nullptr;
}

SpriteRef IconProvider::GetSprite(const CasinoAward& award) const {
    using enum CasinoAwardType;
    switch (award.AwardType) {
        case SoftCurrency: return GetCurrencySprite(PriceType::Soft);
        case HardCurrency: return GetCurrencySprite(PriceType::Hard);
        // Has no PriceType case in GetCurrencySprite, so it goes straight to the award icons.
        case KivoGems: return AwardIcon(AwardActionTypes::KivoGems);
        case WarehouseProduct:
        case BlueprintOrPickaxe:
        case ProductFirstLevel:
        case ProductSecondLevel:
        // All five product kinds are drawn alike, as the product's id is enough to find the
        // sprite.
        case ProductThirdLevel: return GetProductSprite(award.ProductId);
        // No default icon here, unlike in the table lookups: a kind that is not listed gives null.
        default: return nullptr;
    }
}

// Falls back to the default icon for a kind of attention that the table lacks.
SpriteRef IconProvider::GetSprite(AttentionsTypes attention) const {
    return _attentionIcons.ValueOr(attention, _defaultAttentionIcon);
}

SpriteRef IconProvider::GetServiceSprite(MapObjectintTypes kind) const {
    return _serviceIcons.ValueOr(kind, _defaultServiceIcon);
}

SpriteRef IconProvider::GetBuildingSprite(MapObjectId id) const {
    // The id is first turned into the one that carries the building's visual style, since a sprite
    // is looked up by look and not by plain level.
    return jResourcesManager->GetBuildingSprite(jMapObjectsGenerator->CalculateBuildingVisualStyleLevel(id));
}

SpriteRef IconProvider::GetProductSprite(Id_Product product) const {
    return jResourcesManager->GetProductSprite(product);
}

// Currencies have no table of their own and borrow the award icons, so changing one of those
// changes the currency's picture everywhere it is asked for here.
SpriteRef IconProvider::GetCurrencySprite(PriceType currency) const {
    switch (currency) {
        case PriceType::Soft: return AwardIcon(AwardActionTypes::SoftCurrency);
        case PriceType::Hard: return AwardIcon(AwardActionTypes::PremiumCurrency);
        case PriceType::Gold: return AwardIcon(AwardActionTypes::GoldBars);
        // Leaves the switch for the error below, so a currency without an icon is logged and gives
        // null, not a default picture.
        default: break;
    }
    Logging::LogError(LoggingChannel::Debug,
                      fmt::format("Not valid price type. Game haven't icon for this price type [{}]", currency));
    return nullptr;
}

}  // namespace tarvello
