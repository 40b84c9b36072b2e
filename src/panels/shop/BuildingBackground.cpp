/*
 * Fits the plate's width to the drawn picture and shifts it vertically in proportion, but only
 * when the drawn width has changed.
 */
#include "panels/shop/BuildingBackground.h"

#include "platform/canvas/RectTransform.h"
#include "platform/json/Fields.h"
#include "ui/widgets/ImageWidgets.h"

namespace tarvello {

REGISTER_COMPONENTS(BuildingBackground);

void BuildingBackground::Describe(Fields& fields) {
    fields("TightPackedImage", _picture)("WidthOffset", _widthOffset)("verticalOfset", _verticalOfset);
}

void BuildingBackground::Refresh() {
    const float drawn = _picture ? _picture->RealWidth() : 0;
    // A width below one is not remembered, so the next usable one still counts as a change.
    if (drawn < 1 || std::exchange(_lastWidth, drawn) == drawn) return;

    RectTransform& rect = GetNode().Require<RectTransform>();
    // Measured before the width is set: from 100 to 130, with a divisor of 3, the plate rises by
    // 10.
    const float growth = drawn + _widthOffset - rect.Width();
    rect.SetWidth(drawn + _widthOffset);
    rect.SetAnchoredPosition(rect.AnchoredPosition() + Vec2{0, growth / _verticalOfset});
}

}  // namespace tarvello
