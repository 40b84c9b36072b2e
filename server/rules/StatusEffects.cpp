/*
 * Keeps the list of active effects and turns it into factors for the other rules. End times are
 * stored with the factor worked in, so a change to the list must also rescale the unfinished jobs.
 * For that, the factor is read before the change and handed to RescaleJobs after it.
 */
#include "server/rules/StatusEffects.h"

#include <cmath>

namespace tarvello::server {
namespace {

void RescaleJobs(Game& game, Time from, float factorBefore) {
    const double ratio = double{WorkTimeFactor(game)} / factorBefore;
    for (Building& building : game.State.Buildings) {
        if (building.Sector == SectorId::Farm) continue;
        for (Job& job : building.Jobs) {
            // Time already worked is kept. A job with 100 seconds left when the factor falls from
            // 1 to 0.8 has 80 left.
            if (job.EndsAt > from) job.EndsAt = from + std::round((job.EndsAt - from) * ratio);
        }
    }
}

}  // namespace

float EffectOn(const Game& game, EffectTarget target) {
    for (const ActiveEffect& active : game.State.Effects) {
        const StatusEffect& effect = game.Tables.EffectById(active.EffectId);
        if (effect.Target != target) continue;
        // An ability has no strength, and it hides later effects on the same target.
        if (effect.Influence == EffectInfluence::Ability) return 0;
        return static_cast<float>(effect.Influence == EffectInfluence::Increase ? effect.Value : -effect.Value);
    }
    return 0;
}

float WorkTimeFactor(const Game& game) {
    return 1 - EffectOn(game, EffectTarget::Production);
}

int StartEffect(Game& game, int effectId, Time endsAt, Time startsAt) {
    const float factor = WorkTimeFactor(game);
    game.State.Effects.push_back({game.NewId(), game.Tables.EffectById(effectId).Id, endsAt});
    RescaleJobs(game, startsAt, factor);
    return game.State.Effects.back().Id;
}

void EndEffectsDueBy(Game& game, Time moment) {
    std::vector<ActiveEffect>& effects = game.State.Effects;
    while (!effects.empty()) {
        // Effects end earliest first, each at its own moment, so a late call still rescales from
        // the right times.
        const auto first = std::ranges::min_element(effects, {}, &ActiveEffect::EndsAt);
        const Time end = first->EndsAt;
        if (end > moment) return;

        const float factor = WorkTimeFactor(game);
        effects.erase(first);
        RescaleJobs(game, end, factor);
    }
}

}  // namespace tarvello::server
