#include "roads/RoadMapObjectView.h"

#include "mapview/placing/MapObjectSelect.h"
#include "platform/json/Fields.h"
#include "platform/render/MeshRenderer.h"

namespace tarvello {

static const RegisterComponents<RoadMapObjectView> registered;

void RoadMapObjectView::Describe(Fields& fields) {
    MapObjectView::Describe(fields);
    fields("Tile", _tile);
}

void RoadMapObjectView::SortObject() {
    const Vec2 center = WorldSpacePosition() + WorldSpaceDimensions() / 2.0f;
    const Vec3 place{center.x, 0, center.y};
    if (GetNode().LocalPosition() != place) GetNode().SetLocalPosition(place);
}

void RoadMapObjectView::UpdateRoadTileView(bool runsAlongY) {
    _tile->GetNode().SetLocalEuler({0, runsAlongY ? 90 : 0, 0});
}

std::vector<RoadMapObjectView*> RoadMapObjectView::SelectRoadSegment() {
    SelectComponent()->ChangeSelect(true);
    return {this};
}

void RoadMapObjectView::Deselect() {
    SelectComponent()->ChangeSelect(false);
}

}  // namespace tarvello
