#pragma once

#include "core/values/ModelIds.h"
#include "platform/render/Material.h"
#include "roads/drawing/RoadConstructorSettings.h"

namespace tarvello {

/// What a building wears while a service of each kind covers it.
class AoeMaterials {
public:
    void Describe(Fields& fields);

    /// A kind that has none is logged, and gets the default.
    MaterialRef GetMaterial(MapObjectintTypes kind) const;

private:
    MaterialRef _defaultMaterial;
    OrderedMap<MapObjectintTypes, MaterialRef> _aoeMaterial;
};

/// The look that the views of all maps share.
struct GlobalMapObjectViewSettings {
    void Describe(Fields& fields);
    void SetGlobalShaderParams(ShaderValues& globals, float maxZoom, float minZoom) const;

    // While something is being placed.
    MaterialRef BuildingSemiTransparentMaterial;
    MaterialRef BuildingInFreeAreaMaterial;
    MaterialRef BuildingNotFreeAreaMaterial;

    MaterialRef MarkedBuildingMaterial;  ///< While its panel is open.

    // While the city is grey.
    MaterialRef SelectedBuildingMaterial;
    MaterialRef SelectedAoeBuildingIdleMaterial;
    MaterialRef AoeDisabledMaterial;
    tarvello::AoeMaterials AoeMaterials;

    float MotionReadyProductMoveUpDownTime = 0;
    float MipMapBias = 0;
    float SlotSizeSmall = 0;
    float SlotSizeBig = 0;
    tarvello::RoadConstructorSettings RoadConstructorSettings;
};

using IGlobalMapObjectViewSettings = GlobalMapObjectViewSettings;

}  // namespace tarvello
