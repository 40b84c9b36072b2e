/*
 * Runs a ParticleEmitter on game time, lazily: CatchUp advances it by the time since the last
 * call. Emit, Emitter, EditSettings and SetSimulationSpeed do that first, so time already passed
 * is played under the old speed and settings. Play, Stop, Clear and Simulate go through
 * ForEachInTree, which catches up each active system before acting on it.
 */
#include "platform/particles/ParticleSystem.h"

#include "platform/json/Fields.h"
#include "platform/reactive/Random.h"
#include "platform/reactive/Time.h"
#include "platform/render/DrawList.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(ParticleSystem);

void ParticleSystem::Play() {
    ForEachInTree([](ParticleSystem& system) {
        if (!system._emitter.IsEmitting()) system.Start(0);
    });
}

void ParticleSystem::Stop() {
    ForEachInTree([](ParticleSystem& system) { system._emitter.Stop(); });
}

void ParticleSystem::Clear() {
    ForEachInTree([](ParticleSystem& system) { system._emitter.Clear(); });
}

void ParticleSystem::Simulate(float seconds) {
    // Starting keeps live particles, so they have to go first.
    Clear();
    ForEachInTree([seconds](ParticleSystem& system) { system.Start(seconds); });
}

void ParticleSystem::Emit(Vec3 position) {
    // Otherwise the next CatchUp would age the new particle by time from before its birth.
    CatchUp();
    _emitter.Emit(position);
    _emitted.Include(position);
    InvalidateBounds();
}

const ParticleEmitter& ParticleSystem::Emitter() {
    CatchUp();
    return _emitter;
}

ParticleSettings& ParticleSystem::EditSettings() {
    CatchUp();
    // Happens once per call, before the caller writes; a later write through a kept reference
    // doesn't invalidate the bounds again.
    InvalidateBounds();
    return _emitter.Settings;
}

void ParticleSystem::SetSimulationSpeed(float speed) {
    CatchUp();
    _speed = speed;
}

Bounds ParticleSystem::LocalBounds() const {
    const Bounds shape = Bounds::Around({}, Settings().ShapeScale);
    const float reach = Settings().Reach();
    return {glm::min(shape.Min, _emitted.Min) - reach, glm::max(shape.Max, _emitted.Max) + reach};
}

void ParticleSystem::Describe(Fields& fields) {
    Renderer::Describe(fields);
    _emitter.Settings.Describe(fields);
    fields("SimulationSpeed", _speed)("PlayOnEnable", PlayOnEnable)("IsVisible", IsVisible);
}

void ParticleSystem::OnEnable() {
    Renderer::OnEnable();
    // Moves _caughtUpAt to now, so that time spent disabled is not played by the round started
    // next.
    CatchUp();
    if (PlayOnEnable) Start(0);
}

void ParticleSystem::OnDisable() {
    Renderer::OnDisable();
    _emitter.Stop();
    _emitter.Clear();
}

void ParticleSystem::Draw(DrawList& list, const Camera&) {
    if (!IsVisible) return;
    Emitter().Draw(list, GetMaterial()->MainTexture);
}

void ParticleSystem::Start(float headStart) {
    _emitter.Play(Random::Source().Next());
    _emitter.Advance(headStart);
}

void ParticleSystem::CatchUp() {
    // At speed 0.5, two seconds since the last call advance the emitter by one.
    const double elapsed = Time::Now() - std::exchange(_caughtUpAt, Time::Now());
    _emitter.Advance(elapsed * _speed);
}

void ParticleSystem::ForEachInTree(const std::function<void(ParticleSystem&)>& action) {
    for (ParticleSystem* system : GetNode().GetAllInChildren<ParticleSystem>()) {
        if (!system->IsActiveAndEnabled()) continue;
        system->CatchUp();
        action(*system);
    }
}

}  // namespace tarvello
