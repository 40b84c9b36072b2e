#pragma once

#include "mapview/MapObjectViewComponent.h"
#include "platform/render/Material.h"

namespace tarvello {

/// Lets a building's moving parts and particles run only while it is finished and not held.
class MapObjectStaticAnimations final : public MapObjectViewComponent {
public:
    void InitializeComponent(MapObjectView& view) override;

    void SwitchAnimationsRenders(bool on);
    void SetMaterialToAllSprites(const MaterialRef& material);
    void SwitchVfxParticles(bool on);

    bool IsEnabled() const { return _isEnabled; }

private:
    bool _isEnabled = true;
};

/// Gives a material to a view's building and to its site, and shows or hides the particles of both.
void DressBuilding(const MapObjectView& view, const MaterialRef& material, bool showsParticles);

}  // namespace tarvello
