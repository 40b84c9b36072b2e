#include "mapview/coverage/HighlightComponents.h"

#include "mapview/buildings/ServiceMapObjectViews.h"
#include "mapview/coverage/AreaOfEffectView.h"
#include "mapview/effects/MapEffects.h"
#include "ui/world/IWorldSpaceCanvas.h"

namespace tarvello {

void AoeHighlightComponent::InitializeComponent(MapObjectView& view) {
    ColorHighlightComponent::InitializeComponent(view);
    _aoe = dynamic_cast<IAoeBuildingView&>(view).AoeView();
    HighlightMaterial = jGlobalMapObjectViewSettings->SelectedAoeBuildingIdleMaterial;
}

void AoeHighlightComponent::SetHighlighting() {
    ColorHighlightComponent::SetHighlighting();
    _aoe->SetActiveArea(IsHighlightActive());
}

void AoeHighlightComponent::RemoveHighlighting() {
    ColorHighlightComponent::RemoveHighlighting();
    _aoe->SetActiveArea(false);
}

void ServedHighlightComponent::SetHighlighting() {
    ColorHighlightComponent::SetHighlighting();
    if (!Target || _particle) return;
    _particle = TakeParticle();
    _particle->SetLooker(*Target);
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
    if (auto* own = view.GetCachedComponent<HighlightHappinesComponent>()) return own;
    if (auto* own = view.GetCachedComponent<PowerNeedHighlightComponent>()) return own;
    return view.GetCachedComponent<ColorHighlightComponent>();
}

}  // namespace tarvello
