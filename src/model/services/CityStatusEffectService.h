/*
 * Declares the store of status effects, in which active effects refer by EffectId to settings
 * looked up by id.
 */
#pragma once

#include "model/services/ICityStatusEffectService.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class IFoodSupplyService;
class IServerCommunicator;
struct UserLevelUpSignal;

class CityStatusEffectService final : public ICityStatusEffectService, public Injectable {
public:
    void Init() override;

    const std::vector<CityStatusEffect>& ActiveStatusEffects() const override { return _activeStatusEffects; }
    // The pointer leads into _settings, so don't keep it beyond the next OnSettingsLoaded.
    const CityStatusEffectSettings* GetStatusEffectSettings(int id) const override;
    void LoadActiveStatusEffects(Callback<> loaded) override;

private:
    void OnSettingsLoaded(const std::vector<CityStatusEffectSettings>& settings);

    Inject<IFoodSupplyService> jFoodSupplyService{this};
    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<UserLevelUpSignal> jUserLevelUpSignal{this};

    std::vector<CityStatusEffectSettings> _settings;
    // Empty until the first answer; each answer overwrites it, which invalidates iterators and
    // pointers to its elements.
    std::vector<CityStatusEffect> _activeStatusEffects;
};

}  // namespace tarvello
