/*
 * Places a prop on its tile and swaps the materials of its renderers. `Set` stores the offset as
 * the resting place from which `SortObject` works, so it has to come before sorting. A traffic
 * light adds a list of lights, which `ShowLight` paints apart from the main renderer.
 */
#include "roads/tiles/RoadPropsItem.h"

#include "mapview/depth/MapObjectGeometry.h"
#include "platform/json/Fields.h"
#include "platform/render/Renderer.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(RoadPropsItem, RoadTrafficLightItem);

void RoadPropsItem::Describe(Fields& fields) {
    fields("Renderer", _renderer);
}

void RoadPropsItem::Set(const RoadPropsTransform& transform) {
    _offset = transform.Offset;
    GetNode().SetLocalPosition(_offset);
    GetNode().SetLocalEuler(transform.Rotation);
}

void RoadPropsItem::SetMaterial(const MaterialRef& material) {
    _renderer->SetMaterial(material);
}

void RoadPropsItem::SortObject(float depth, float cameraDegrees) {
    const float back = MapObjectGeometry::GetHeightOffset(depth, cameraDegrees);
    // Back to the resting place first, or the shifts of repeated calls would add up.
    GetNode().SetLocalPosition(_offset);
    GetNode().SetPosition(GetNode().Position() + Vec3{-back, depth, -back});
}

void RoadTrafficLightItem::Describe(Fields& fields) {
    RoadPropsItem::Describe(fields);
    fields("Lights", _lights)("GreenLightMaterial", _greenLightMaterial)("RedLightMaterial", _redLightMaterial);
}

void RoadTrafficLightItem::ShowLight(const MaterialRef& material) {
    for (const Ref<Renderer>& light : _lights) light->SetMaterial(material);
}

}  // namespace tarvello
