#pragma once

#include "platform/canvas/PaintState.h"
#include "platform/canvas/Widget.h"
#include "platform/render/IOverlay.h"

namespace tarvello {

NAMED_ENUM(CanvasMode, Overlay, World);

/// Lays out, paints and hit-tests the rectangles below it, parents before children and in sibling order.
///
/// An overlay canvas covers the screen, so that world positions on it are screen pixels; it is scaled to hold at least
/// `DesignSize` units. A world canvas stays where its node is and is seen through the main camera. A canvas within
/// another takes that one's mode: switching it off hides its part, and a sort order lifts the part out of its turn and
/// out of any mask.
class Canvas final : public Widget, public IOverlay {
public:
    static constexpr Vec2 DesignSize{1280, 720};

    /// Screen pixels per unit of every overlay canvas.
    static float OverlayScale(const Scene& scene);

    /// The outermost canvas at or above the node, or null.
    static Canvas* RootOf(const Node& node);

    void Describe(Fields& fields) override;

    CanvasMode Mode() const { return Root()._mode; }

    int SortOrder() const override { return _sortOrder.value_or(0); }
    void SetSortOrder(std::optional<int> order) { _sortOrder = order; }

    /// With its raycaster off, the pointer passes through all that is on it.
    void SetRaycasterEnabled(bool enabled) { _raycasts = enabled; }

    /// Screen pixels per unit.
    float ScaleFactor() const;

    const Camera* ViewCamera() const override;
    void Draw(DrawList& list) override;
    void Influence(PaintState& state) const override { state.CatchesPointer &= _raycasts; }

    /// Appends the nodes that catch a pointer at that point, the hindmost first. Only for a canvas that `TakesTurn`.
    void AppendHits(Vec2 screenPoint, std::vector<Node*>& hits);

    /// Whether it is drawn on its own, not as a part of the canvas above it.
    bool TakesTurn() const { return !_outer || _sortOrder; }

private:
    void OnEnable() override;
    void OnDisable() override;
    void OnParentChanged() override;
    void OnLateUpdate() override;

    const Canvas& Root() const { return _outer ? _outer->Root() : *this; }
    void FitScreen();

    /// Nothing when the canvas cannot be seen.
    std::optional<PaintState> BeginTurn();

    template <class Visitor>
    void Walk(const RectTransform& rect, PaintState state, const Visitor& visit) const;

    CanvasMode _mode = CanvasMode::Overlay;
    std::optional<int> _sortOrder;
    bool _raycasts = true;
    Ref<Canvas> _outer;
    Mat4 _worldToScreen{1};
};

/// Where a point of the rectangle's own space is on the screen, and the reverse, on either kind of canvas.
Vec2 LocalToScreen(const RectTransform& rect, Vec2 localPoint);
std::optional<Vec2> ScreenToLocal(const RectTransform& rect, Vec2 screenPoint);

}  // namespace tarvello
