/*
 * Cuts the travel of a scroll view into evenly spaced stops and glides to one of them after a drag
 * or a turn of the wheel. `_page` is the stop last aimed for, not the one in sight, and each new
 * movement kills the glide before it.
 */
#include "platform/canvas/controls/PagedList.h"

#include "platform/canvas/CanvasTweens.h"
#include "platform/canvas/pointer/PointerSystem.h"
#include "platform/values/Numbers.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(PagedList);

constexpr float GlideSeconds = 0.3f;
/// A drag this long turns the page however little of the next one it has shown.
constexpr float TurningDrag = 60;

}  // namespace

int PagedList::PageCount() const {
    GetRect().UpdateLayout();
    // A visible share of 0.3 gives 1 / 0.3 = 3.33, hence 4 pages.
    return std::max(CeilToInt(1 / VisibleShare(AxisX)), 1);
}

void PagedList::GoToPage(int page) {
    const int last = PageCount() - 1;
    _page = Clamp(page, 0, last);
    _glide.Kill();
    // With 4 pages, page 2 rests at 2 / 3 of the way. A single page has nowhere to glide, and
    // would divide by zero.
    if (last > 0) _glide = Tweens::Scroll(*this, {static_cast<float>(_page) / last, 1}, GlideSeconds);
}

void PagedList::JumpToStart() {
    _page = 0;
    _glide.Kill();
    SetHorizontalPosition(0);
}

void PagedList::OnBeginDrag(const Pointer& pointer) {
    if (IsLocked) return;
    _glide.Kill();
    ScrollView::OnBeginDrag(pointer);
}

void PagedList::OnEndDrag(const Pointer& pointer) {
    if (!IsDragging()) return;
    ScrollView::OnEndDrag(pointer);
    // The glide decides where the list comes to rest, so the speed left over from the drag must
    // not carry it on.
    StopMovement();

    const int nearest = RoundToInt(NormalizedPosition().x * (PageCount() - 1));
    const float forward = (pointer.Position.x - pointer.PressPosition.x) * (StartsAtRight() ? 1 : -1);
    // A drag that has already brought another page nearest goes to that page; its length counts
    // only when it would otherwise fall back to the old one.
    const bool turns =
        nearest == _page && std::abs(forward) > GetScene().System<PointerSystem>().ScaledWay(TurningDrag);
    GoToPage(turns ? _page + (forward > 0 ? 1 : -1) : nearest);
}

void PagedList::OnScroll(const Pointer& pointer) {
    if (!IsLocked && !IsDragging() && !_glide.IsPlaying()) GoToPage(_page + (pointer.Wheel < 0 ? 1 : -1));
}

}  // namespace tarvello
