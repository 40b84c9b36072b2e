/*
 * Answers requests for pictures by subject, such as a quest, a condition, an award, a building or
 * a currency, and returns the matching sprite. Pictures that don't come from the game's art sit in
 * maps keyed by enum, and several of those maps have a default sprite beside them. The lookups are
 * const, so asking for a picture leaves these shared tables as they are.
 */
#pragma once

#include "core/framework/Views.h"
#include "model/icons/IIconProvider.h"
#include "model/quests/IAwardAction.h"
#include "model/quests/ICondition.h"

namespace tarvello {

class IMapObjectsGenerator;
class IResourcesManager;

/// Buildings and products come from the game's art; every other picture is set in its template.
class IconProvider final : public AViewMediator, public IIconProvider {
public:
    using IIconProvider::GetSpecialOrderIcon;

    void Describe(Fields& fields) override;

    void SetQuestImageIcon(QuestImageIcon& image, const IQuest& quest) const override;
    void SetQuestImageIcon(QuestImageIcon& image, const ICondition& condition) const override;
    // The using-declaration above keeps the base overloads of this name visible, which this
    // override would otherwise hide. Special orders have no default sprite of their own here,
    // unlike awards.
    SpriteRef GetSpecialOrderIcon(SpecialOrderType order) const override { return _specialOrderIcons.ValueOr(order); }
    SpriteRef GetRewardBoxSprite(int giftBoxType) const override;
    SpriteRef GetSprite(const IAwardAction& award) const override;
    SpriteRef GetSprite(const IAwardItem& award) const override;
    SpriteRef GetSprite(const CasinoAward& award) const override;
    SpriteRef GetSprite(AttentionsTypes attention) const override;
    SpriteRef GetServiceSprite(MapObjectintTypes kind) const override;
    SpriteRef GetBuildingSprite(MapObjectId id) const override;
    SpriteRef GetProductSprite(Id_Product product) const override;
    SpriteRef GetCurrencySprite(PriceType currency) const override;

    SpriteRef GetConditionSprite(ConditionTypes kind) const;

private:
    // A kind without an entry gets the default award icon, so a new award needs no entry to have a
    // picture.
    SpriteRef AwardIcon(AwardActionTypes kind) const { return _awardIcons.ValueOr(kind, _defaultAwardIcon); }

    Inject<IMapObjectsGenerator> jMapObjectsGenerator{this};
    Inject<IResourcesManager> jResourcesManager{this};

    OrderedMap<AttentionsTypes, SpriteRef> _attentionIcons;
    OrderedMap<AwardActionTypes, SpriteRef> _awardIcons;  // The currencies' too.
    OrderedMap<ConditionTypes, SpriteRef> _conditionIcons;
    OrderedMap<MapObjectintTypes, SpriteRef> _serviceIcons;
    OrderedMap<SpecialOrderType, SpriteRef> _specialOrderIcons;
    std::vector<SpriteRef> _rewardBoxSprites;
    SpriteRef _defaultAttentionIcon;
    SpriteRef _defaultAwardIcon;
    SpriteRef _defaultConditionIcon;
    SpriteRef _defaultServiceIcon;
    SpriteRef _warehouseIcon;
};

}  // namespace tarvello
