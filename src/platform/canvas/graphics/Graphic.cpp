/*
 * Holds the colour, material and pointer flag that canvas graphics share, and by default skips
 * `Draw` for one that is clear or out of sight.
 */
#include "platform/canvas/graphics/Graphic.h"

#include "platform/canvas/graphics/Painter.h"
#include "platform/json/Fields.h"

namespace tarvello {

void Graphic::Describe(Fields& fields) {
    fields("Color", _color)("Material", _material)("RaycastTarget", _raycastTarget);
}

void Graphic::SetGrey(bool grey) {
    _material = grey ? Material::Get("grey") : nullptr;
}

void Graphic::Paint(Painter& painter) {
    if (_color.A > 0 && !painter.IsOutOfSight()) Draw(painter);
}

DrawList& Graphic::Begin(Painter& painter) const {
    return painter.Begin(_material.get());
}

}  // namespace tarvello
