/*
 * Updates marked rectangles from the top down, first along x for the whole subtree, then along y.
 * `InvalidateLayout` sets the marks, `UpdateLayout` starts from the topmost rectangle, and
 * `Arrange` sizes a rectangle, runs its widgets and then descends.
 */
#include "platform/canvas/Widget.h"

// The half of `RectTransform` that runs the layout.
namespace tarvello {

void RectTransform::RebuildLayout() {
    MarkTreeForLayout();
    InvalidateLayout();
    UpdateLayout();
}

// Those above go first, since they decide its size. They pass over it only if it is inactive.
void RectTransform::UpdateLayout() {
    if (RectTransform* parent = Parent()) parent->UpdateLayout();
    if (!_needsLayout) return;
    const bool isPlacedByParent = !_floats && Parent() && Parent()->PlacesChildren();
    Arrange(AxisX, isPlacedByParent);
    Arrange(AxisY, isPlacedByParent);
}

void RectTransform::InvalidateLayout() {
    // Ancestors are marked too, since their size may follow from this one and `Arrange` enters
    // only marked children.
    for (RectTransform* rect = this; rect; rect = rect->Parent()) rect->_needsLayout = true;
}

void RectTransform::SetFloats(bool floats) {
    if (std::exchange(_floats, floats) != floats) InvalidateLayout();
}

LayoutSize RectTransform::Measure(Axis axis) const {
    LayoutSize size;
    if (HasOwnSize(axis)) {
        size.Min = size.Preferred = _ownSize[axis];
    } else {
        for (Widget* widget : Widgets()) {
            if (widget->IsEnabled()) widget->Measure(axis, size);
        }
    }
    for (const Widget* widget : Widgets()) {
        if (widget->IsEnabled()) widget->Constrain(axis, size);
    }
    size.Preferred = std::max(size.Preferred, size.Min);
    return size;
}

void RectTransform::PlaceInLayout(Axis axis, float start, float size) {
    // Takes in any move of the node first, so that `Apply` does not add it to the new position
    // again.
    _anchored = AnchoredPosition();
    _placedAt = GetNode().LocalPosition();
    _anchorMin[axis] = _anchorMax[axis] = axis == AxisX ? 0 : 1;
    // With start 10, size 40 and pivot 0.5, x becomes 30 and y becomes -30, since y points up from
    // an anchor at the top.
    _anchored[axis] = axis == AxisX ? start + size * _pivot.x : -start - size * (1 - _pivot.y);
    _sizeDelta[axis] = size;
    Apply();
}

void RectTransform::MarkTreeForLayout() {
    _needsLayout = true;
    for (RectTransform* child : Children()) child->MarkTreeForLayout();
}

bool RectTransform::PlacesChildren() const {
    return std::ranges::any_of(Widgets(),
                               [](Widget* widget) { return widget->IsEnabled() && widget->PlacesChildren(); });
}

void RectTransform::Arrange(Axis axis, bool isPlacedByParent) {
    const bool fitsContent = !isPlacedByParent && !HasOwnSize(axis) && _anchorMin[axis] == _anchorMax[axis];
    if (fitsContent) Resize(axis, Measure(axis).Preferred);
    // Widgets go before the children, because placing a child may mark it, and only marked ones
    // are visited.
    for (Widget* widget : Widgets()) {
        if (widget->IsEnabled()) widget->Arrange(axis);
    }

    const bool placesChildren = PlacesChildren();
    for (RectTransform* child : Children()) {
        if (child->_needsLayout && child->GetNode().IsActive()) child->Arrange(axis, placesChildren && !child->_floats);
    }
    // The mark must outlast the pass along x, or the pass along y would skip this rectangle.
    if (axis == AxisY) _needsLayout = false;
}

}  // namespace tarvello
