/*
 * On start, walks every node below its own and moves each to a depth worked out from its height on
 * the screen and one shared shift.
 */
#include "mapview/depth/DepthOffsetCorrector.h"

#include "mapview/depth/MapObjectGeometry.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(DepthOffsetCorrector);

void DepthOffsetCorrector::Describe(Fields& fields) {
    fields("ExtraDepthShift", _extraDepthShift);
}

void DepthOffsetCorrector::OnStart() {
    View::OnStart();
    PlaceChildren(GetNode());
}

void DepthOffsetCorrector::PlaceChildren(const Node& parent) const {
    for (const auto& child : parent.Children()) {
        // The new depth replaces the old one and does not add to it, so a child already carried
        // along by its parent still lands where it should.
        child->SetPosition(MapObjectGeometry::PlaceObjectInDepth(child->Position(), _extraDepthShift));
        PlaceChildren(*child);
    }
}

}  // namespace tarvello
