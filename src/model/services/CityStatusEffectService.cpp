/*
 * Keeps the settings of status effects and the list of those in force, both fetched from the
 * server. Init asks for the settings, and their arrival triggers a load of the active effects;
 * further loads follow changes of the food supply and level-ups. Listeners should read the list
 * anew on StatusEffectsChanged, since each answer replaces it whole.
 */
#include "model/services/CityStatusEffectService.h"

#include "core/logging/Logging.h"
#include "features/foodsupply/IFoodSupplyService.h"
#include "model/player/PlayerSignals.h"
#include "net/IServerCommunicator.h"
#include "platform/values/Find.h"

namespace tarvello {

void CityStatusEffectService::Init() {
    jServerCommunicator->GetStatusEffectsBalanceData({this, &CityStatusEffectService::OnSettingsLoaded});
    jFoodSupplyService->FoodSupplyInfoChanged.AddListener(_untilDisposed, [this] { LoadActiveStatusEffects({}); });
    jUserLevelUpSignal->AddListener(_untilDisposed, [this] {
        if (jFoodSupplyService->IsFoodSupplyAvailable()) LoadActiveStatusEffects({});
    });
}

void CityStatusEffectService::OnSettingsLoaded(const std::vector<CityStatusEffectSettings>& settings) {
    _settings = settings;
    // Requested from here, so that listeners hearing of this load can already look settings up.
    LoadActiveStatusEffects({});
}

const CityStatusEffectSettings* CityStatusEffectService::GetStatusEffectSettings(int id) const {
    if (const auto* settings = FindBy(_settings, &CityStatusEffectSettings::Id, id)) return settings;
    Logging::LogWarning(LoggingChannel::Debug, fmt::format("Status effect balance data with id [{}] not found.", id));
    return nullptr;
}

void CityStatusEffectService::LoadActiveStatusEffects(Callback<> loaded) {
    const auto answered = [this, loaded](const std::vector<CityStatusEffect>& effects) {
        // Stored before the dispatch, so that both the listeners and loaded see the new list.
        _activeStatusEffects = effects;
        StatusEffectsChanged.Dispatch();
        loaded();
    };
    jServerCommunicator->GetCityStatusEffects({this, answered});
}

}  // namespace tarvello
