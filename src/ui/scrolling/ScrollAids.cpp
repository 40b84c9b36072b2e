/*
 * Arranges children into pages of cells, fits a scroll view to its content and resets scroll
 * positions. The three components do not call one another. The first two work afresh in each late
 * update, so they pick up changed children, sizes and settings without being told. The third acts
 * only when it is enabled or disabled.
 */
#include "ui/scrolling/ScrollAids.h"

#include "platform/canvas/controls/ScrollView.h"
#include "platform/canvas/layout/GridLayout.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "ui/framework/WindowSignals.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(HorizontalLayoutSnap, ScrollMovementTrigger, ScrollBarStartAligment);

}  // namespace

void HorizontalLayoutSnap::Describe(Fields& fields) {
    fields("CellSize", CellSize)("Spacing", _spacing)("Padding", _padding)("DefaultItemsPerPage", _defaultItemsPerPage);
}

Vec2 HorizontalLayoutSnap::FrameSize() const {
    return GetNode().Parent()->Require<RectTransform>().Size();
}

Vec2i HorizontalLayoutSnap::PageCells() const {
    // A row of n cells has only n - 1 gaps, so one spacing is added to the frame before dividing.
    // A frame of 320 with cells of 100 and gaps of 10 gives 330 / 110 = 3, where 320 / 110 would
    // round down to 2.
    return Vec2i{glm::floor((FrameSize() + _spacing) / (CellSize + _spacing))};
}

int HorizontalLayoutSnap::ItemsPerPage() const {
    const Vec2i cells = PageCells();
    return cells.x * cells.y > 0 ? cells.x * cells.y : _defaultItemsPerPage;
}

void HorizontalLayoutSnap::OnLateUpdate() {
    // At least one cell each way, since the product divides the index below, and a frame smaller
    // than a cell would make it zero.
    const Vec2i cells = glm::max(PageCells(), 1);
    const Vec2 step = CellSize + _spacing;
    const Vec2 margin = _padding + (FrameSize() - step * Vec2{cells}) / 2.0f;
    const float pageStep = step.x * static_cast<float>(cells.x) + 2 * margin.x - _spacing.x;

    // Counts on through both passes, so the inactive children follow the active ones without a
    // gap, each group in its own order.
    int index = 0;
    for (const bool active : {true, false}) {
        for (RectTransform* item : GetNode().Require<RectTransform>().Children()) {
            if (item->GetNode().IsActive() != active) continue;
            // With 3 columns and 2 rows, index 7 is page 1, place 1, and so column 1 of row 0.
            const auto [page, place] = std::div(index++, cells.x * cells.y);
            const Vec2 corner = margin + step * Vec2{place % cells.x, place / cells.x};
            // With the pivot at the upper left, the position is the cell's corner. Its y is
            // negated because rows run downwards while y grows upwards.
            item->SetPivot({0, 1});
            item->SetSize(CellSize);
            item->GetNode().SetLocalPosition({corner.x + pageStep * static_cast<float>(page), -corner.y, 0});
        }
    }
}

void ScrollMovementTrigger::Describe(Fields& fields) {
    fields("LockWidth", LockWidth)("ExpandScrollView", ExpandScrollView);
}

void ScrollMovementTrigger::SizeGrid(GridLayout& grid, Vec2 frame) const {
    const Axis growth = LockWidth ? AxisY : AxisX;
    LayoutSize needed;
    grid.Measure(growth, needed);

    Vec2 size = frame;
    // Across the growth the grid keeps the frame's size. Along it, a need of 250 in a frame of 400
    // gives 250, or 400 with `ExpandScrollView`.
    size[growth] = std::max({needed.Min, needed.Preferred, ExpandScrollView ? frame[growth] : 0});
    grid.GetRect().SetSize(size);
}

void ScrollMovementTrigger::OnLateUpdate() {
    auto& view = GetNode().Require<ScrollView>();
    // The grid is sized first, because the visible shares read next depend on the content's size.
    if (auto* grid = view.Content().GetNode().Get<GridLayout>()) SizeGrid(*grid, view.Viewport().Size());
    _isScrollOverContainer = view.VisibleShare(AxisX) < 1 || view.VisibleShare(AxisY) < 1;
    // Without slack, a content that fits cannot move.
    view.Elastic = _isScrollOverContainer;
}

void ScrollBarStartAligment::Describe(Fields& fields) {
    fields("HorizontalNormalizedPosition", _horizontalNormalizedPosition)("VerticalNormalizedPosition",
                                                                          _verticalNormalizedPosition);
    fields("IsNeedToWaitPanelShowAnimation", _isNeedToWaitPanelShowAnimation);
}

void ScrollBarStartAligment::OnEnable() {
    const auto start = [this] { StartRoutine(SetPositionsNextFrame()); };
    if (!_isNeedToWaitPanelShowAnimation) return start();
    jSignalOnShownPanel->AddOnce(WhileEnabled(), start);
}

Routine ScrollBarStartAligment::SetPositionsNextFrame() {
    // A normalized position is relative to the content's size, so layout work such as the late
    // update of `ScrollMovementTrigger` gets a frame to settle it first.
    co_await NextFrame();
    SetPositions();
}

void ScrollBarStartAligment::SetPositions() {
    auto* view = GetNode().Get<ScrollView>();
    if (view && view->Horizontal) view->SetHorizontalPosition(_horizontalNormalizedPosition);
    if (view && view->Vertical) view->SetVerticalPosition(_verticalNormalizedPosition);
}

}  // namespace tarvello
