/*
 * Keeps a cell's material in step with its filled flag and writes its coordinates as JSON.
 */
#include "mapview/grid/PlaneEditorCell.h"

#include "platform/json/Fields.h"
#include "platform/render/Renderer.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(PlaneEditorCell);

void PlaneEditorCell::Describe(Fields& fields) {
    fields("EmptyCellMaterial", EmptyCellMaterial)("FilledCellMaterial", FilledCellMaterial);
}

std::string PlaneEditorCell::GetCoordinatesInJsonFormat() const {
    // Doubled braces are fmt's escape for plain ones, so cell 3, 4 gives {"x":3,"y":4}.
    return fmt::format(R"({{"x":{},"y":{}}})", _coordinates.x, _coordinates.y);
}

void PlaneEditorCell::SetFilled(bool filled) {
    _filled = filled;
    GetNode().Require<Renderer>().SetMaterial(filled ? FilledCellMaterial : EmptyCellMaterial);
}

}  // namespace tarvello
