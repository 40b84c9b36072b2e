/*
 * Answers a tap on the ground with an effect chosen by the colour of a mask. The point becomes a
 * share of the collider's size, then a pixel, and its colour is matched with the configured areas.
 * Without a mask, a match or an effect, the tap does nothing.
 */
#include "mapview/land/MapInteractorObjectView.h"

#include <algorithm>

#include "mapview/depth/MapObjectGeometry.h"
#include "mapview/effects/MapEffects.h"
#include "mapview/floating/IWorldSpaceCanvas.h"
#include "platform/json/Fields.h"
#include "platform/picking/Collider.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(MapInteractorObjectView);

void AreaConfig::Describe(Fields& fields) {
    fields("AreaColor", AreaColor)("AreaType", AreaType);
}

void MapInteractorObjectView::Describe(Fields& fields) {
    fields("Mask", Mask)("Ground", _ground)("Areas", _config);
    fields("ColorThreashold", _colorThreashold)("FxDepthOffset", _fxDepthOffset);
}

void MapInteractorObjectView::OnInteractorTap(Vec3 worldPoint) {
    const Ref<TerrainEffect> effect = EffectFor(AreaAt(worldPoint));
    if (!effect) return;
    effect->GetNode().SetPosition(MapObjectGeometry::PlaceObjectInDepth(worldPoint, _fxDepthOffset));
    effect->Play();
}

AreaType MapInteractorObjectView::AreaAt(Vec3 worldPoint) const {
    if (!Mask) return AreaType::None;
    // A mask without plain pixels is unpacked on each call, as the result is not kept.
    const TextureRef mask = Mask->Pixels.empty() ? std::make_shared<Texture>(Mask->Patches.at(1).Unpack()) : Mask;

    const Vec3 local = _ground->GetNode().ToLocal(worldPoint);
    // The collider's middle counts as the local origin: at a width of 40, x = 10 gives 0.75.
    const Vec2 share = Vec2{local.x, local.z} / Vec2{_ground->Size.x, _ground->Size.z} + 0.5f;
    const Vec2i pixel = glm::clamp(share * Vec2{mask->Size}, Vec2{0}, Vec2{mask->Size - 1});
    // The rows are stored from the top, while `pixel.y` counts from the bottom. In a mask of 100
    // by 50, the pixel (75, 10) lies in row 39 and starts at byte 4 * 3975 = 15900.
    const uint8_t* rgba = &mask->Pixels.at(4 * ((mask->Size.y - 1 - pixel.y) * mask->Size.x + pixel.x));
    const Color color{rgba[0] / 255.0f, rgba[1] / 255.0f, rgba[2] / 255.0f, rgba[3] / 255.0f};

    // The channel that differs most decides, alpha included. The first entry within the threshold
    // wins, so the order of `_config` matters where two colours are close.
    const auto area = std::ranges::find_if(_config, [&](const AreaConfig& config) {
        const Color own = config.AreaColor;
        return std::max({std::abs(own.R - color.R), std::abs(own.G - color.G), std::abs(own.B - color.B),
                         std::abs(own.A - color.A)}) < _colorThreashold;
    });
    return area == _config.end() ? AreaType::None : area->AreaType;
}

Ref<TerrainEffect> MapInteractorObjectView::EffectFor(AreaType area) const {
    switch (area) {
        case AreaType::Ground: return jWorldSpaceCanvas->GetTerrainGroundFxItem();
        case AreaType::Dust: return jWorldSpaceCanvas->GetTerrainDustFxItem();
        case AreaType::Road: return jWorldSpaceCanvas->GetTerrainRoadFxItem();
        case AreaType::Water: return jWorldSpaceCanvas->GetTerrainWaterFxItem();
        default: return nullptr;
    }
}

}  // namespace tarvello
