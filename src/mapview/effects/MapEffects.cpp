/*
 * Sets up the pooled effects of the map where they differ from the common particle effect: how
 * long one lasts, what area it covers, and what it follows.
 */
#include "mapview/effects/MapEffects.h"

#include "mapview/floating/SceneryLookers.h"
#include "mapview/land/LockedSectorView.h"
#include "platform/animation/Animator.h"
#include "platform/json/Fields.h"
#include "platform/particles/ParticleSystem.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(BuildingBuildEffect, FireEffect, HighlightEffect, RoadFinishedEffect, TerrainEffect,
                    SubSectorUnlockEffect, WorkInProgressEffect, AoeHiglightParticle);

}  // namespace

float TerrainEffect::ReleaseSeconds() const {
    float longest = 0;
    for (const auto& particles : _particleSystemList) {
        // A particle born at the very end of the emission still lives its full time: a duration of
        // 1 second and a lifetime of 2 keep the effect for 3. The slowest system decides.
        longest = std::max(longest, particles->Settings().Duration + particles->Settings().LongestLifetime());
    }
    return longest;
}

void SubSectorUnlockEffect::SetTarget(LockedSectorView& target) {
    GetNode().Require<SubSectorLooker>().SetTarget(&target);
    const Vec2i cells = target.Model()->LockedSector.GridDimensions();
    // The longer side of the land gets the longer side of the emitter: 4 by 2 cells give 9 by 6,
    // and a square gives 5 by 5 whatever its size.
    const Vec2 spread = cells.x > cells.y ? Vec2{9, 6} : cells.x < cells.y ? Vec2{6, 9} : Vec2{5, 5};
    DefaultParticleSystem()->EditSettings().ShapeScale = {spread, 0.1f};
}

void SubSectorUnlockEffect::OnPush() {
    // Lets go of the land before going back to the pool, so that a resting effect does not go on
    // following it.
    GetNode().Require<SubSectorLooker>().SetTarget(nullptr);
    ParticleSpecialEffect::OnPush();
}

void WorkInProgressEffect::Play() {
    GetNode().SetActive(true);
    GetNode().Require<Animator>().Play("buildGears");
}

void AoeHiglightParticle::Describe(Fields& fields) {
    fields("Lack", _lack);
}

void AoeHiglightParticle::SetServed(bool isServed) {
    _lack->SetActive(!isServed);
}

}  // namespace tarvello
