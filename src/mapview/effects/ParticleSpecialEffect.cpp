/*
 * Plays particle systems over a map object and gives the effect back once they are done. SetTarget
 * places the effect and may size it, Play starts the systems and schedules Stop unless one of them
 * loops, and Stop ends in FreeObject. The satisfaction variant rewrites the settings of its first
 * system in SetTarget, so that call must come before Play, which reads Loop and Duration.
 */
#include "mapview/effects/ParticleSpecialEffect.h"

#include "mapview/MapObjectView.h"
#include "platform/json/Fields.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/reactive/Random.h"
#include "platform/reactive/Timers.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(BuildingDowntimeEffect, BuildingSpeedUpEffect, BuildingUpgradeEffect,
                    BuildingSatisfactionChangeEffect, EnergyHiglightParticle);

}  // namespace

void ParticleSpecialEffect::Describe(Fields& fields) {
    BaseSpecialEffect::Describe(fields);
    fields("ParticleSystemList", _particleSystemList)("ParticlesContainer", _particlesContainer);
    fields("NeedShapeSetup", _bNeedShapeSetup);
}

void ParticleSpecialEffect::Play() {
    GetNode().SetActive(true);
    for (const auto& particles : _particleSystemList) particles->Play();
    BaseSpecialEffect::Play();

    // A second Play drops the timer of the first, which would otherwise cut the new run short.
    _release.Cancel();
    const auto loops = [](const Ref<ParticleSystem>& particles) { return particles->Settings().Loop; };
    // One looping system keeps the whole effect until someone calls Stop. An empty list counts as
    // not looping and is released after 0 seconds.
    if (std::ranges::none_of(_particleSystemList, loops))
        _release = After(ReleaseSeconds(), {Lease(), this, &ParticleSpecialEffect::Stop});
}

// The base goes first: a disabled effect counts as cancelled, and would no longer say that it has stopped.
void ParticleSpecialEffect::Stop() {
    for (const auto& particles : _particleSystemList) particles->Stop();
    BaseSpecialEffect::Stop();
    FreeObject();
}

float ParticleSpecialEffect::ReleaseSeconds() const {
    float longest = 0;
    for (const auto& particles : _particleSystemList) longest = std::max(longest, particles->Settings().Duration);
    return longest;
}

void ParticleSpecialEffect::SetTarget(MapObjectView& target) {
    Follow(target);
    if (_bNeedShapeSetup) SetCorrectShape(target.GridDimensions());
}

void ParticleSpecialEffect::SetCorrectShape(Vec2i targetDimension) {
    const int cells = targetDimension.x;
    // Only x counts: 1 gives 0.5, 2 and 3 give 0.9, 4 and 5 give 1.2, more gives 1.5. A target of
    // 4 by 2 is thus scaled by 1.2.
    _particlesContainer->SetLocalScale(cells <= 1 ? 0.5f : cells <= 3 ? 0.9f : cells <= 5 ? 1.2f : 1.5f);
}

void ParticleSpecialEffect::SetCustomScale(Vec3 scale) {
    Looker().TargetCustomScale = scale;
    Looker().UpdateLookerPosition();
}

ParticleSystem* ParticleSpecialEffect::DefaultParticleSystem() const {
    return _particleSystemList.empty() ? nullptr : _particleSystemList.front().Get();
}

void BuildingSatisfactionChangeEffect::Describe(Fields& fields) {
    ParticleSpecialEffect::Describe(fields);
    fields("HappySmile", _happySmile)("UnhappySmile", _unhappySmile);
}

void BuildingSatisfactionChangeEffect::SetTarget(MapObjectView& target) {
    ParticleSpecialEffect::SetTarget(target);
    SetHeld(false);

    ParticleSystem& faces = *DefaultParticleSystem();
    ParticleSettings& settings = faces.EditSettings();
    // Both moods set the same three fields, so a reused effect keeps nothing of its former mood.
    settings.Sprites = {IsSatisfied ? _happySmile : _unhappySmile};
    settings.Loop = !IsSatisfied;
    settings.Burst = IsSatisfied ? 3 : 1;
    faces.Simulate(IsSatisfied ? 0 : Random::Range(0.0f, settings.Duration));  // Not in step with the other homes.
}

void BuildingSatisfactionChangeEffect::SetHeld(bool isHeld) {
    constexpr float SettlingSeconds = 1;

    // A timer left from an earlier call would switch the looker off while the building is held.
    _settling.Cancel();
    Looker().SetEnabled(true);
    if (!isHeld) _settling = After(SettlingSeconds, {Lease(), [this] { Looker().SetEnabled(false); }});
}

}  // namespace tarvello
