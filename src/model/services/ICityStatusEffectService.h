#pragma once

#include <vector>

#include "core/framework/IGameService.h"
#include "platform/object/Signal.h"
#include "platform/values/Enum.h"

namespace tarvello {

NAMED_ENUM(StatusEffect, None, ProductionSpeed, Happiness, CitizenGift);
NAMED_ENUM(StatusEffectInfluence, None, Increase, Decrease, Ability);

struct CityStatusEffectSettings {
    void Describe(auto& fields) {
        fields("id", Id)("effect_type", EffectType)("influence_type", EffectInfluence)("value", EffectValue);
    }

    int Id = 0;
    StatusEffect EffectType = StatusEffect::None;
    StatusEffectInfluence EffectInfluence = StatusEffectInfluence::None;
    float EffectValue = 0;  ///< A fraction.
};

/// An effect that is in force.
struct CityStatusEffect {
    void Describe(auto& fields) { fields("id", Id)("status_effect_id", EffectId)("finish_at", EffectEndTime); }

    int Id = 0;
    int EffectId = 0;  ///< Of its settings.
    int64_t EffectEndTime = 0;
};

/// The timed effects that feeding the city earns. The server keeps them; their consumers decide what they do.
class ICityStatusEffectService : public IGameService {
public:
    virtual const std::vector<CityStatusEffect>& ActiveStatusEffects() const = 0;

    /// Null, with a warning, for an unknown id and before the settings have arrived.
    virtual const CityStatusEffectSettings* GetStatusEffectSettings(int id) const = 0;
    virtual void LoadActiveStatusEffects(Callback<> loaded = {}) = 0;

    Signal<> StatusEffectsChanged;
};

}  // namespace tarvello
