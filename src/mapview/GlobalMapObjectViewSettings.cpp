/*
 * Ties the shared look of the map views to named data fields, and passes parts of it on: a
 * material for each building kind, and floats for the shaders.
 */
#include "mapview/IGlobalMapObjectViewSettings.h"
#include "platform/json/Fields.h"
#include "platform/log/Log.h"

namespace tarvello {

void AoeMaterials::Describe(Fields& fields) {
    fields("Default", _defaultMaterial)("ByKind", _aoeMaterial);
}

// Nothing is remembered about a kind that is missing, so the error is logged again at each call
// for it.
MaterialRef AoeMaterials::GetMaterial(MapObjectintTypes kind) const {
    if (!_aoeMaterial.Contains(kind)) Log::Error("No such material for building type {}", kind);
    return _aoeMaterial.ValueOr(kind, _defaultMaterial);
}

void GlobalMapObjectViewSettings::Describe(Fields& fields) {
    fields("BuildingSemiTransparentMaterial", BuildingSemiTransparentMaterial);
    fields("BuildingInFreeAreaMaterial", BuildingInFreeAreaMaterial);
    fields("BuildingNotFreeAreaMaterial", BuildingNotFreeAreaMaterial);
    fields("SelectedBuildingMaterial", SelectedBuildingMaterial);
    fields("MarkedBuildingMaterial", MarkedBuildingMaterial);
    fields("SelectedAoeBuildingIdleMaterial", SelectedAoeBuildingIdleMaterial);
    fields("AoeDisabledMaterial", AoeDisabledMaterial)("AoeMaterials", AoeMaterials);
    fields("MotionReadyProductMoveUpDownTime", MotionReadyProductMoveUpDownTime)("MipMapBias", MipMapBias);
    fields("SlotSizeSmall", SlotSizeSmall)("SlotSizeBig", SlotSizeBig);
    fields("RoadConstructorSettings", RoadConstructorSettings);
}

// The zoom limits come from the caller, the largest first. Both are plain floats, so swapped
// arguments would still compile. A later change to `MipMapBias` needs another call to be passed
// on.
void GlobalMapObjectViewSettings::SetGlobalShaderParams(ShaderValues& globals, float maxZoom, float minZoom) const {
    globals.SetFloat("_MainTexBias", MipMapBias);
    globals.SetFloat("_CameraMaxZoom", maxZoom);
    globals.SetFloat("_CameraMinZoom", minZoom);
}

}  // namespace tarvello
