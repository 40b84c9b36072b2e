/*
 * Keeps the main sprite's material from the moment of binding as the idle look, and dresses the
 * view in it again when a highlight is removed.
 */
#include "mapview/placing/ColorHighlightComponent.h"

#include "mapview/MapObjectView.h"
#include "mapview/effects/MapObjectStaticAnimations.h"
#include "platform/render/SpriteRenderer.h"

namespace tarvello {

void ColorHighlightComponent::InitializeComponent(MapObjectView& view) {
    MapObjectViewComponent::InitializeComponent(view);
    _idleMaterial = view.MainSprite->GetMaterial();
}

void ColorHighlightComponent::DisposeComponent() {
    // Needs Target, so it comes before the base class's disposal.
    RemoveHighlighting();
    HighlightMaterial = nullptr;
    MapObjectViewComponent::DisposeComponent();
}

void ColorHighlightComponent::SetHighlighting() {
    if (!Target) return;
    DressBuilding(*Target, HighlightMaterial, false);
    _isHighlightActive = true;
}

void ColorHighlightComponent::RemoveHighlighting() {
    if (!Target) return;
    DressBuilding(*Target, _idleMaterial, true);
    _isHighlightActive = false;
}

}  // namespace tarvello
