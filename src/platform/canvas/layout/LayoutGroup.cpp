/*
 * Holds what the layouts share: collecting the children's sizes, reporting a total and setting a
 * child in place. The layouts reckon from the leading edge inside the padding; Report and Place
 * add the padding, and Place alone deals with mirroring.
 */
#include "platform/canvas/layout/LayoutGroup.h"

#include "platform/canvas/CanvasSystem.h"
#include "platform/json/Fields.h"
#include "platform/values/Text.h"

namespace tarvello {

void Codec<Insets>::Read(const Json& json, Insets& insets, const ReadContext& context) {
    const bool isPair = json.IsString() && SplitWords(json.AsText()).size() == 2;
    // A pair is used twice: "8 4" gives 8 on the left and right, 4 at the bottom and top.
    const Vec4 sides =
        isPair ? Vec4{FromJson<Vec2>(json, context), FromJson<Vec2>(json, context)} : FromJson<Vec4>(json, context);
    insets = {sides.x, sides.y, sides.z, sides.w};
}

Json Codec<Insets>::Write(const Insets& insets) {
    return ToJson(Vec4{insets.Left, insets.Bottom, insets.Right, insets.Top});
}

void LayoutGroup::Describe(Fields& fields) {
    fields("Padding", _padding)("Spacing", _spacing)("Justify", _justify)("Align", _align)("Mirrors", _mirrors);
}

std::span<LayoutGroup::Item> LayoutGroup::MeasureItems(Axis axis) {
    _items.clear();
    for (RectTransform* child : GetRect().Children()) {
        if (child->GetNode().IsActive() && !child->Floats()) _items.push_back({child, child->Measure(axis)});
    }
    return _items;
}

void LayoutGroup::Place(RectTransform& child, Axis axis, float start, float size) const {
    start += _padding.Leading(axis);
    const bool mirrored = axis == AxisX && _mirrors && IsRightToLeft(GetNode());
    // In a width of 200, a child of 50 starting at 10 moves to 140. The start includes the left
    // padding, which thus ends up on the right.
    child.PlaceInLayout(axis, mirrored ? GetRect().Width() - start - size : start, size);
}

void LayoutGroup::Report(Axis axis, float min, float preferred, LayoutSize& size) const {
    size.Min = std::max(size.Min, min + _padding.Total(axis));
    size.Preferred = std::max(size.Preferred, preferred + _padding.Total(axis));
}

float LayoutGroup::Offset(Align align, float spare) {
    // Start and Stretch both give 0. Negative spare is let through, so centred content that is too
    // large overhangs both ends equally.
    return align == Align::Center ? spare / 2 : align == Align::End ? spare : 0;
}

}  // namespace tarvello
