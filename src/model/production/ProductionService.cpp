/*
 * Works out how long jobs take under the city's status effects, and corrects running jobs from the
 * server. When the effects change, the new factor is stored for jobs started later, while running
 * jobs take their remaining time from the server's slot list.
 */
#include "model/production/ProductionService.h"

#include "model/city/IGameManager.h"
#include "model/production/IProductionBuilding.h"
#include "net/IServerCommunicator.h"

namespace tarvello {
namespace {

/// Only the first effect on production counts.
float TimeFactor(const ICityStatusEffectService& effects) {
    for (const CityStatusEffect& active : effects.ActiveStatusEffects()) {
        const CityStatusEffectSettings* effect = effects.GetStatusEffectSettings(active.EffectId);
        if (!effect || effect->EffectType != StatusEffect::ProductionSpeed) continue;
        switch (effect->EffectInfluence) {
            // More speed means less time: a value of 0.25 gives a factor of 0.75, and the same
            // value as a decrease gives 1.25.
            case StatusEffectInfluence::Increase: return 1 - effect->EffectValue;
            case StatusEffectInfluence::Decrease: return 1 + effect->EffectValue;
            default: return 1;
        }
    }
    return 1;
}

}  // namespace

void ProductionService::Init() {
    jCityStatusEffectService->StatusEffectsChanged.AddUniqueListener(_untilDisposed, this,
                                                                     &ProductionService::OnStatusEffectsChanged);
}

float ProductionService::GetProductionTimeMultiplier(const ProducingItemData& recipe) const {
    // Rounded up before scaling, so the result may be fractional: 12.3 becomes 13, and a factor of
    // 0.75 makes it 9.75.
    return _timeFactor * std::ceil(recipe.ProducingTime);
}

void ProductionService::OnStatusEffectsChanged() {
    _timeFactor = TimeFactor(*jCityStatusEffectService);
    UpdateBuildingProductionSlots({});
}

void ProductionService::UpdateBuildingProductionSlots(Callback<> updated) {
    const auto answered = [this, updated](const std::vector<BuildingProductionInfo>& productions) {
        for (const BuildingProductionInfo& production : productions) AdoptTimes(production);
        updated();
    };
    jServerCommunicator->GetProductionSlots({this, answered});
}

void ProductionService::AdoptTimes(const BuildingProductionInfo& production) {
    const auto building = jGameManager->FindMapObjectById<IProductionBuilding>(production.BuildingId);
    if (!building) return;
    for (const ProduceSlotPtr& slot : building->CurrentProduceSlots) {
        // Without an id a job has only just been started, and would match the server's empty slots.
        if (slot->Id == 0 || slot->IsEmpty()) continue;
        // Jobs are matched by job id, not by slot number, so a time is never given to a different
        // job.
        const auto isSameJob = [&](const ProduceSlotPtr& other) { return other && other->Id == slot->Id; };
        const auto job = std::ranges::find_if(production.ProductionSlots, isSameJob);
        if (job == production.ProductionSlots.end()) continue;
        slot->SetCurrentProducingTime((*job)->CurrentProducingTime());
        // The timer has to be refreshed after the new time is set, as it was running towards the
        // old end.
        slot->RefreshTimerTimeout();
    }
}

}  // namespace tarvello
