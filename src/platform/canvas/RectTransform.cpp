/*
 * Turns anchors, pivot, size delta and anchored position into the node's local position. Position
 * and size setters lead to `Apply`, which moves the node and, if the rectangle differs from the
 * last one announced, tells the widgets and applies the children. `ApplyAndInvalidate` also marks
 * the ancestors for layout; `Resize` and `PlaceInLayout` do not, so a layout under way leaves them
 * alone. Enabling links the rectangle to its parent, and disabling drops the link.
 */
#include "platform/canvas/RectTransform.h"

#include "platform/canvas/Canvas.h"
#include "platform/json/Fields.h"

namespace tarvello {
namespace {

REGISTER_COMPONENTS(RectTransform);

Rect AnchorsOf(Anchor anchor) {
    const int index = static_cast<int>(anchor);
    switch (anchor) {
        case Anchor::BottomEdge: return {0, 0, 1, 0};
        case Anchor::TopEdge: return {0, 1, 1, 0};
        case Anchor::LeftEdge: return {0, 0, 0, 1};
        case Anchor::RightEdge: return {1, 0, 0, 1};
        case Anchor::Wide: return {0, 0.5f, 1, 0};
        case Anchor::Tall: return {0.5f, 0, 0, 1};
        case Anchor::Fill: return {0, 0, 1, 1};
        // The first nine anchors are a grid of three by three from the bottom left, so their order
        // in the enum matters: `TopRight` is 8, where 8 % 3 and 8 / 3 both give 2, hence (1, 1).
        default: return {index % 3 * 0.5f, index / 3 * 0.5f, 0, 0};
    }
}

}  // namespace

void RectTransform::Describe(Fields& fields) {
    fields.Setter<Anchor>("Anchor", [this](Anchor anchor) { SetAnchor(anchor); });
    fields.Setter<Vec2>("Size", [this](Vec2 size) { SetSizeDelta(size); });
    fields.Setter<float>("Width", [this](float width) { _ownSize.x = _sizeDelta.x = width; });
    fields.Setter<float>("Height", [this](float height) { _ownSize.y = _sizeDelta.y = height; });
    fields.Setter<Vec4>("Inset", [this](Vec4 inset) { Inset(inset); });
    fields("AnchorMin", _anchorMin)("AnchorMax", _anchorMax)("Pivot", _pivot)("Offset", _anchored);
    fields("SizeDelta", _sizeDelta)("OwnSize", _ownSize)("PlacedAt", _placedAt);
    fields("Grow", _grow)("FillsWidth", _fillsWidth)("Floats", _floats);
}

void RectTransform::SetAnchors(Vec2 min, Vec2 max) {
    if (min == _anchorMin && max == _anchorMax) return;
    _anchorMin = min;
    _anchorMax = max;
    ApplyAndInvalidate();
}

void RectTransform::SetPivot(Vec2 pivot) {
    if (std::exchange(_pivot, pivot) != pivot) ApplyAndInvalidate();
}

void RectTransform::SetAnchor(Anchor anchor) {
    const Rect anchors = AnchorsOf(anchor);
    SetFloats(true);
    // The pivot goes to the middle of the anchored span, so `TopEdge` gives (0.5, 1).
    SetPivot(anchors.Center());
    SetAnchors(anchors.Min(), anchors.Max());
}

void RectTransform::SetAnchoredPosition(Vec2 position) {
    _anchored = position;
    // With no movement left to add, `Apply` keeps exactly this position.
    _placedAt = GetNode().LocalPosition();
    Apply();
}

void RectTransform::SetSizeDelta(Vec2 delta) {
    _sizeDelta = delta;
    // Both axes now have a size of their own and stop fitting their content, even where the delta
    // is zero or negative.
    _ownSize = glm::max(delta, 0.0f);
    ApplyAndInvalidate();
}

Vec2 RectTransform::Size() const {
    // Anchors from 0 to 1 in a parent 200 wide, with a delta of -20, give a width of 180.
    return _anchorMin == _anchorMax ? _sizeDelta : SpanIn(Parent()) + _sizeDelta;
}

void RectTransform::SetSize(Vec2 size) {
    SetSize(AxisX, size.x);
    SetSize(AxisY, size.y);
}

void RectTransform::SetSize(Axis axis, float size) {
    // Comparing the own size is not enough, as `Resize` may have changed the actual size since.
    // The exchange stands first so that it always runs.
    if (std::exchange(_ownSize[axis], std::max(size, 0.0f)) != size || Size()[axis] != size) InvalidateLayout();
    Resize(axis, size);
}

void RectTransform::Resize(Axis axis, float size) {
    _sizeDelta[axis] = size - SpanIn(Parent())[axis];
    Apply();
}

void RectTransform::SetOffsets(Vec2 min, Vec2 max) {
    SetSizeDelta(max - min);
    SetAnchoredPosition(min + _sizeDelta * _pivot);
}

// Left, bottom, right, top; only along the axes on which it is stretched.
void RectTransform::Inset(Vec4 sides) {
    for (const Axis axis : {AxisX, AxisY}) {
        if (_anchorMin[axis] == _anchorMax[axis]) continue;
        // Left 10 and right 30 with pivot 0.5 give a delta of -40 and a position of -10.
        _sizeDelta[axis] = -sides[axis] - sides[axis + 2];
        _anchored[axis] = sides[axis] + _sizeDelta[axis] * _pivot[axis];
    }
}

Rect RectTransform::LocalRect() const {
    const Vec2 size = Size();
    return {-_pivot.x * size.x, -_pivot.y * size.y, size.x, size.y};
}

std::array<Vec3, 4> RectTransform::WorldCorners() const {
    const Vec2 min = LocalRect().Min();
    const Vec2 max = LocalRect().Max();
    const Node& node = GetNode();
    return {node.ToWorld({min, 0}), node.ToWorld({min.x, max.y, 0}), node.ToWorld({max, 0}),
            node.ToWorld({max.x, min.y, 0})};
}

RectTransform* RectTransform::Parent() const {
    if (_parent) return _parent.Get();
    return GetNode().Parent() ? GetNode().Parent()->Get<RectTransform>() : nullptr;
}

const std::vector<RectTransform*>& RectTransform::Children() const {
    if (!_childrenAreStale) return _children;

    // While the component does not run, the list stays stale and is rebuilt on each call.
    _childrenAreStale = !IsActiveAndEnabled();
    _children.clear();
    for (const auto& child : GetNode().Children()) {
        if (auto* rect = child->Get<RectTransform>()) _children.push_back(rect);
    }
    return _children;
}

const std::vector<Widget*>& RectTransform::Widgets() const {
    const auto& components = GetNode().Components();
    // The count catches components added or removed without the flag being set.
    if (!_widgetsAreStale && _componentCount == components.size()) return _widgets;

    _widgetsAreStale = false;
    _componentCount = components.size();
    _widgets = GetNode().GetAll<Widget>();
    _canvas = GetNode().Get<Canvas>();
    return _widgets;
}

Canvas* RectTransform::OwnCanvas() const {
    // Called to refresh `_canvas`, which is cached along with the widgets.
    Widgets();
    return _canvas;
}

void RectTransform::OnEnable() {
    _widgetsAreStale = true;
    JoinParent();
}

void RectTransform::OnDisable() {
    _childrenAreStale = true;
    LeaveParent();
}

void RectTransform::OnReparenting(Node& newParent, Keep keep) {
    // The size under the old parent is taken first; unless `keep` is `Local`, the fields are then
    // worked out anew to preserve it under the new one.
    const Vec2 size = Size();
    LeaveParent();
    if (keep == Keep::Local) return;

    const auto* parent = newParent.Get<RectTransform>();
    _placedAt = GetNode().LocalPosition();
    _anchored = _placedAt - ReferenceIn(parent);
    _sizeDelta = size - SpanIn(parent);
}

void RectTransform::OnParentChanged() {
    if (IsActiveAndEnabled() && !_parent) JoinParent();
}

void RectTransform::OnChildrenChanged() {
    _childrenAreStale = true;
    InvalidateLayout();
}

// A plain node between a canvas and a rectangle gets one that fills its own parent, so that the chain is unbroken.
void RectTransform::JoinParent() {
    Node* above = GetNode().Parent();
    if (above && !above->Get<RectTransform>() && above->GetInParent<Canvas>()) {
        above->Add<RectTransform>([](RectTransform& filler) { filler.SetAnchors(Vec2{0}, Vec2{1}); });
    }
    _parent = Parent();
    if (_parent) _parent->_childrenAreStale = true;
    ApplyAndInvalidate();
}

void RectTransform::LeaveParent() {
    if (_parent) _parent->OnChildrenChanged();
    _parent = nullptr;
}

Vec2 RectTransform::SpanIn(const RectTransform* parent) const {
    return parent ? parent->Size() * (_anchorMax - _anchorMin) : Vec2{};
}

Vec2 RectTransform::ReferenceIn(const RectTransform* parent) const {
    // Anchors of 1 in a parent 200 wide with pivot 0.5 give 100, the way from the parent's pivot
    // to its right edge.
    return parent ? parent->Size() * (glm::mix(_anchorMin, _anchorMax, _pivot) - parent->_pivot) : Vec2{};
}

// Puts the node where the fields say, and passes a change of the rectangle on.
void RectTransform::Apply() {
    Node& node = GetNode();
    // Folds in how far the node has moved since it was last put, which must happen before
    // `_placedAt` is overwritten.
    _anchored = AnchoredPosition();
    _placedAt = ReferenceIn(Parent()) + _anchored;
    node.SetLocalPosition({_placedAt, node.LocalPosition().z});

    const Rect rect = LocalRect();
    // A mere move ends here: children move with their node, and their placing depends only on this
    // size and pivot. The first call always goes on, as nothing has been announced yet.
    if (std::exchange(_announced, rect) == rect) return;
    _needsLayout = true;
    for (Widget* widget : Widgets()) widget->OnRectChanged();
    for (RectTransform* child : Children()) child->Apply();
}

void RectTransform::ApplyAndInvalidate() {
    Apply();
    InvalidateLayout();
}

}  // namespace tarvello
