/*
 * Switches a building's moving parts, particles and sprite material together. Being held turns the
 * parts off, and letting go turns them on again, but only if the building is finished. Callers
 * that recolour a whole view go through DressBuilding, which reaches the building site as well.
 */
#include "mapview/effects/MapObjectStaticAnimations.h"

#include "mapview/MapObjectView.h"
#include "mapview/sites/BuildingSiteView.h"
#include "mapview/sites/ConstructionComponent.h"
#include "model/buildings/IMapBuilding.h"
#include "platform/log/Log.h"
#include "platform/render/SpriteRenderer.h"

namespace tarvello {

void MapObjectStaticAnimations::InitializeComponent(MapObjectView& view) {
    MapObjectViewComponent::InitializeComponent(view);
    _isEnabled = true;
    OnSelectionChange([this](bool isSelected) { SwitchAnimationsRenders(!isSelected); });
}

void MapObjectStaticAnimations::SwitchAnimationsRenders(bool on) {
    if (!Target) return Log::Error("Can't switch animations.");
    // Fields leave before anything is changed, so for them IsEnabled stays true even while they
    // are held.
    if (TargetModel->MapObjectType() == MapObjectintTypes::AgriculturalField) return;

    // Stores what is in effect and not what was asked: turning on an unfinished building leaves
    // this false.
    _isEnabled = on && TargetModel->IsConstructed();
    Target->SetAnimationsEnabled(_isEnabled);
    // Hands the main sprite's present material to all the sprites, so that the parts match the
    // building after the switch.
    Target->SetSpritesMaterial(Target->MainSprite->GetMaterial());
}

void MapObjectStaticAnimations::SetMaterialToAllSprites(const MaterialRef& material) {
    if (Target) Target->SetSpritesMaterial(material);
}

void MapObjectStaticAnimations::SwitchVfxParticles(bool on) {
    if (Target) Target->SetParticlesVisible(on && TargetModel->IsConstructed());
}

void DressBuilding(const MapObjectView& view, const MaterialRef& material, bool showsParticles) {
    if (auto* animations = view.GetCachedComponent<MapObjectStaticAnimations>()) {
        animations->SetMaterialToAllSprites(material);
        animations->SwitchVfxParticles(showsParticles);
    }

    const auto* construction = view.GetCachedComponent<ConstructionComponent>();
    // Either the component or its site may be absent, and then only the building itself is
    // dressed.
    if (BuildingSiteView* site = construction ? construction->ConstructView() : nullptr) {
        site->SetMaterialToAllSprites(material);
        site->SwitchVfxParticles(showsParticles);
    }
}

}  // namespace tarvello
