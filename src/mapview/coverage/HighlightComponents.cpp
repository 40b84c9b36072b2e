/*
 * Adds to the plain colour highlight what a service needs: the outlined area for the building that
 * gives it, a floating sign for one that receives it. Each override runs the base first and then
 * updates its extra. The two functions at the end choose which highlighter of a view to use.
 */
#include "mapview/coverage/HighlightComponents.h"

#include "mapview/buildings/ServiceMapObjectViews.h"
#include "mapview/coverage/AreaOfEffectView.h"
#include "mapview/effects/MapEffects.h"
#include "mapview/floating/IWorldSpaceCanvas.h"

namespace tarvello {

void AoeHighlightComponent::InitializeComponent(MapObjectView& view) {
    ColorHighlightComponent::InitializeComponent(view);
    _aoe = dynamic_cast<IAoeBuildingView&>(view).AoeView();
    HighlightMaterial = jGlobalMapObjectViewSettings->SelectedAoeBuildingIdleMaterial;
}

void AoeHighlightComponent::SetHighlighting() {
    ColorHighlightComponent::SetHighlighting();
    // Asks for the state after the base has run, so the area follows the highlight's actual
    // outcome.
    _aoe->SetActiveArea(IsHighlightActive());
}

void AoeHighlightComponent::RemoveHighlighting() {
    ColorHighlightComponent::RemoveHighlighting();
    _aoe->SetActiveArea(false);
}

void ServedHighlightComponent::SetHighlighting() {
    ColorHighlightComponent::SetHighlighting();
    if (!Target) return;
    // Highlighting is repeated whenever coverage is worked out again, so a sign already held is
    // kept and only updated.
    if (!_particle) _particle = TakeParticle();
    _particle->SetLooker(*Target);
    // `IsServed` has to be set before `SetHighlighting` is called, or the sign shows the earlier
    // answer.
    _particle->SetServed(IsServed);
}

void ServedHighlightComponent::RemoveHighlighting() {
    ColorHighlightComponent::RemoveHighlighting();
    if (_particle) _particle->FreeObject();
}

Ref<AoeHiglightParticle> HighlightHappinesComponent::TakeParticle() const {
    return jWorldSpaceCanvas->GetHappinessParticle();
}

Ref<AoeHiglightParticle> PowerNeedHighlightComponent::TakeParticle() const {
    return jWorldSpaceCanvas->GetEnergyParticle();
}

Ref<AoeHiglightParticle> DwellingFoodSupplyHighlightComponent::TakeParticle() const {
    return jWorldSpaceCanvas->GetSupplyParticle();
}

ColorHighlightComponent* HighlighterOf(const MapObjectView& view) {
    if (auto* own = view.GetCachedComponent<AoeHighlightComponent>()) return own;
    return view.GetCachedComponent<ColorHighlightComponent>();
}

ColorHighlightComponent* ServedHighlighterOf(const MapObjectView& view) {
    // The order decides for a view with both components: happiness goes before power.
    if (auto* served = view.GetCachedComponent<HighlightHappinesComponent>()) return served;
    if (auto* served = view.GetCachedComponent<PowerNeedHighlightComponent>()) return served;
    return HighlighterOf(view);
}

}  // namespace tarvello
