#pragma once

#include "mapview/effects/ParticleSpecialEffect.h"

namespace tarvello {

class LockedSectorView;

// What the world-space canvas pools for the map's views.

class BuildingBuildEffect final : public ParticleSpecialEffect {};
class FireEffect final : public ParticleSpecialEffect {};
class HighlightEffect final : public ParticleSpecialEffect {};
class RoadFinishedEffect final : public ParticleSpecialEffect {};

/// The puff or splash of a click on bare ground.
class TerrainEffect final : public ParticleSpecialEffect {
public:
    void SetPosition(Vec3 point) { GetNode().SetPosition(point); }

private:
    float ReleaseSeconds() const override;
};

/// Sparkles all over a piece of land that has just been bought.
class SubSectorUnlockEffect final : public ParticleSpecialEffect {
public:
    using ParticleSpecialEffect::SetTarget;
    void SetTarget(LockedSectorView& target);
    void OnPush() override;
};

/// Gears that turn over a producing building.
class WorkInProgressEffect final : public MapFollower<Component> {
public:
    void SetTarget(MapObjectView& target) { Follow(target); }
    void Play();
    void Stop() { FreeObject(); }
};

/// The sign of a service, over a building that it reaches or that lacks it.
class AoeHiglightParticle final : public MapFollower<Component> {
public:
    void Describe(Fields& fields) override;
    void SetLooker(MapObjectView& target) { Follow(target); }
    void SetServed(bool isServed);

private:
    Ref<Node> _lack;
};

}  // namespace tarvello
