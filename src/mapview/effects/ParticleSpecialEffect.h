#pragma once

#include "mapview/floating/MapFollower.h"
#include "platform/assets/Sprite.h"
#include "platform/math/Vectors.h"
#include "ui/effects/BaseSpecialEffect.h"

namespace tarvello {

class ParticleSystem;

/// Particles over the map. It stops by itself unless they loop, and then goes back to its pool, so a holder lets go of
/// it at `EffectStopped`.
class ParticleSpecialEffect : public MapFollower<BaseSpecialEffect> {
public:
    void Describe(Fields& fields) override;

    void Play() override;
    void Stop() override;

    virtual void SetTarget(MapObjectView& target);
    void SetCorrectShape(Vec2i targetDimension);
    void SetCustomScale(Vec3 scale);

    ParticleSystem* DefaultParticleSystem() const;

protected:
    /// How long it plays before it stops by itself.
    virtual float ReleaseSeconds() const;

    std::vector<Ref<ParticleSystem>> _particleSystemList;

private:
    Ref<Node> _particlesContainer;
    bool _bNeedShapeSetup = false;
    Subscription _release;
};

class BuildingDowntimeEffect final : public ParticleSpecialEffect {};
class BuildingSpeedUpEffect final : public ParticleSpecialEffect {};
class BuildingUpgradeEffect final : public ParticleSpecialEffect {};

/// A burst of happy faces, or sad ones without end. A city may show many of these, so once they are in their place they
/// follow their building only while it is held.
class BuildingSatisfactionChangeEffect final : public ParticleSpecialEffect {
public:
    void Describe(Fields& fields) override;
    void SetTarget(MapObjectView& target) override;
    void SetHeld(bool isHeld);

    bool IsSatisfied = false;  ///< Read by `SetTarget`.

private:
    SpriteRef _happySmile;
    SpriteRef _unhappySmile;
    Subscription _settling;
};

/// Marks the particles that show a building's need for power.
class EnergyHiglightParticle final : public Component {};

}  // namespace tarvello
