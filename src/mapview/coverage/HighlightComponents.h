#pragma once

#include "mapview/Borrowed.h"
#include "mapview/IGlobalMapObjectViewSettings.h"
#include "mapview/placing/ColorHighlightComponent.h"

namespace tarvello {

class AoeHiglightParticle;
class AreaOfEffectView;
class IWorldSpaceCanvas;

/// The highlight of a building that serves others, which also outlines its area.
class AoeHighlightComponent final : public ColorHighlightComponent {
public:
    /// Throws for a view without an area.
    void InitializeComponent(MapObjectView& view) override;
    void SetHighlighting() override;
    void RemoveHighlighting() override;

private:
    Inject<IGlobalMapObjectViewSettings> jGlobalMapObjectViewSettings{this};
    Ref<AreaOfEffectView> _aoe;
};

/// The highlight of a building that is served, which also floats the sign of the service over it.
class ServedHighlightComponent : public ColorHighlightComponent {
public:
    void SetHighlighting() override;
    void RemoveHighlighting() override;

protected:
    Inject<IWorldSpaceCanvas> jWorldSpaceCanvas{this};

private:
    virtual Ref<AoeHiglightParticle> TakeParticle() const = 0;

    Borrowed<AoeHiglightParticle> _particle;
};

class HighlightHappinesComponent final : public ServedHighlightComponent {
    Ref<AoeHiglightParticle> TakeParticle() const override;
};

class PowerNeedHighlightComponent final : public ServedHighlightComponent {
    Ref<AoeHiglightParticle> TakeParticle() const override;
};

class DwellingFoodSupplyHighlightComponent final : public ServedHighlightComponent {
    Ref<AoeHiglightParticle> TakeParticle() const override;
};

/// What marks the building itself, and its area if it has one; null for a road.
ColorHighlightComponent* HighlighterOf(const MapObjectView& view);

/// What shows whether the building is served. One that needs no service has only the other.
ColorHighlightComponent* ServedHighlighterOf(const MapObjectView& view);

}  // namespace tarvello
