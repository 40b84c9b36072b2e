#pragma once

#include <array>
#include <optional>

#include "platform/math/Rect.h"
#include "platform/scene/Node.h"
#include "platform/values/Enum.h"

namespace tarvello {

class Canvas;
class Widget;

/// Indexes a `Vec2`.
enum Axis : int { AxisX, AxisY };

/// What something asks of a layout along one axis.
struct LayoutSize {
    float Min = 0;
    float Preferred = 0;
    float Flexible = 0;  ///< Its share of the room that is left over in a row or column.
};

/// Where a rectangle holds on to its parent's: by a point, along a whole side, across the middle, or everywhere.
NAMED_ENUM(Anchor, BottomLeft, Bottom, BottomRight, Left, Center, Right, TopLeft, Top, TopRight, BottomEdge, TopEdge,
           LeftEdge, RightEdge, Wide, Tall, Fill);

/// A node's rectangle on a canvas, y up. The anchors span a part of the parent's rectangle, the size delta is added to
/// that span, and the node stands at the pivot. Moving the node moves the anchored position, and the other way round.
///
/// Along an axis on which it is neither stretched nor given a size, it fits its content.
class RectTransform final : public Component {
public:
    void Describe(Fields& fields) override;

    Vec2 AnchorMin() const { return _anchorMin; }
    Vec2 AnchorMax() const { return _anchorMax; }
    Vec2 Pivot() const { return _pivot; }
    void SetAnchors(Vec2 min, Vec2 max);
    void SetAnchorMax(Vec2 max) { SetAnchors(_anchorMin, max); }
    void SetPivot(Vec2 pivot);

    /// Sets both anchors and the pivot, and takes the rectangle out of its parent's layout group.
    void SetAnchor(Anchor anchor);

    Vec2 AnchoredPosition() const { return _anchored + (Vec2{GetNode().LocalPosition()} - _placedAt); }
    void SetAnchoredPosition(Vec2 position);

    Vec2 SizeDelta() const { return _sizeDelta; }
    void SetSizeDelta(Vec2 delta);

    Vec2 Size() const;
    float Width() const { return Size().x; }
    float Height() const { return Size().y; }
    void SetSize(Vec2 size);
    void SetSize(Axis axis, float size);
    void SetWidth(float width) { SetSize(AxisX, width); }
    void SetHeight(float height) { SetSize(AxisY, height); }

    /// From the lower anchor to the lower left corner, and from the upper anchor to the upper right one.
    Vec2 OffsetMin() const { return AnchoredPosition() - _sizeDelta * _pivot; }
    Vec2 OffsetMax() const { return AnchoredPosition() + _sizeDelta * (1.0f - _pivot); }
    void SetOffsets(Vec2 min, Vec2 max);

    /// In the node's own space, where the pivot is the origin.
    Rect LocalRect() const;

    /// Bottom left, top left, top right, bottom right. On an overlay canvas these are screen pixels.
    std::array<Vec3, 4> WorldCorners() const;
    Vec3 WorldCenter() const { return GetNode().ToWorld({LocalRect().Center(), 0}); }

    RectTransform* Parent() const;

    /// The rectangles of the node's children and the node's widgets, switched off or not.
    const std::vector<RectTransform*>& Children() const;
    const std::vector<Widget*>& Widgets() const;

    /// The canvas on this very node, or null.
    Canvas* OwnCanvas() const;

    // Layout. It is brought up to date before each frame is drawn, widths first.

    /// Lays out this rectangle and all below it now, for code that needs the result at once.
    void RebuildLayout();

    /// The same, but only where something has changed.
    void UpdateLayout();
    void InvalidateLayout();

    LayoutSize Measure(Axis axis) const;

    /// Whether it has an enabled layout group.
    bool PlacesChildren() const;

    /// A floating rectangle places itself even when its parent has a layout group.
    bool Floats() const { return _floats; }
    void SetFloats(bool floats);

    /// Its share of the room that a row or column has left over.
    float Grow() const { return _grow; }

    /// Whether it takes the whole width of a column.
    bool FillsWidth() const { return _fillsWidth; }
    bool HasOwnSize(Axis axis) const { return _ownSize[axis] >= 0; }

    /// For layout groups: `start` is measured from the parent's left or top edge.
    void PlaceInLayout(Axis axis, float start, float size);

    /// For widgets that size a rectangle: unlike `SetSize`, this does not count as a size of its own.
    void Resize(Axis axis, float size);

private:
    friend class Widget;

    void OnEnable() override;
    void OnDisable() override;
    void OnReparenting(Node& newParent, Keep keep) override;
    void OnParentChanged() override;
    void OnChildrenChanged() override;

    void Inset(Vec4 sides);
    void JoinParent();
    void LeaveParent();
    Vec2 SpanIn(const RectTransform* parent) const;
    Vec2 ReferenceIn(const RectTransform* parent) const;
    void Apply();
    void ApplyAndInvalidate();

    void MarkTreeForLayout();
    void Arrange(Axis axis, bool isPlacedByParent);

    Vec2 _anchorMin{0.5f};
    Vec2 _anchorMax{0.5f};
    Vec2 _pivot{0.5f};
    Vec2 _anchored{};
    Vec2 _sizeDelta{};
    Vec2 _placedAt{};  // Where the node was last put; the way it has gone since is still to be added to `_anchored`.
    Vec2 _ownSize{-1.0f};  // Negative where it fits its content.
    float _grow = 0;
    bool _fillsWidth = false;
    bool _floats = false;

    std::optional<Rect> _announced;
    bool _needsLayout = true;

    // Kept only while the component runs, since only then is it told of changes.
    Ref<RectTransform> _parent;
    mutable std::vector<RectTransform*> _children;
    mutable std::vector<Widget*> _widgets;
    mutable Canvas* _canvas = nullptr;
    mutable size_t _componentCount = 0;
    mutable bool _childrenAreStale = true;
    mutable bool _widgetsAreStale = true;
};

}  // namespace tarvello
