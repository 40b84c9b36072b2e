/*
 * Shows a long list through a sliding window of pooled items. Every late update turns the scroll
 * position into a range of indices, and Hold releases and takes items until exactly that range is
 * held. Pad then replaces the absent items with padding. The held items are always consecutive,
 * starting at _first, and OnFill gives each its content.
 */
#include "ui/widgets/InfiniteScroll.h"

#include "platform/canvas/controls/ScrollView.h"
#include "platform/json/Fields.h"
#include "platform/values/Numbers.h"
#include "ui/widgets/ItemContainer.h"

namespace tarvello {

REGISTER_COMPONENTS(InfiniteScroll);

void InfiniteScroll::Describe(Fields& fields) {
    fields("Scroll", _scroll)("Layout", _layout)("Items", _items)("ItemLength", _itemLength);
}

void InfiniteScroll::InitData(int count) {
    _count = count;
    // Drops the items past the new count before the refill, so OnFill never gets an index out of
    // range. Holding 4 to 8 with a new count of 6 leaves 4 and 5.
    Hold(std::min(_first, count), std::min(End(), count));
    for (int index = _first; index < End(); ++index) OnFill.Dispatch(index, *_held[index - _first]);
    OnLateUpdate();
}

void InfiniteScroll::Clear() {
    InitData(0);
    _scroll->StopMovement();
    _scroll->SetNormalizedPosition({0, 1});
}

float InfiniteScroll::Travel() const {
    return std::max((_scroll->Content().Size() - _scroll->Viewport().Size())[Direction()], 0.0f);
}

float InfiniteScroll::Scrolled() const {
    const Vec2 position = _scroll->NormalizedPosition();
    // The vertical position is 1 at the top, hence the reversal: at 0.75 with a travel of 400, the
    // content has moved 100.
    return (Direction() == AxisX ? position.x : 1 - position.y) * Travel();
}

void InfiniteScroll::OnLateUpdate() {
    _scroll->GetRect().UpdateLayout();
    const Axis axis = Direction();
    const float beforeList = _scroll->Content().Size()[axis] - _layout->GetRect().Size()[axis];
    const float start = Scrolled() - beforeList;
    // With a pitch of 100, a start of 250 and a viewport of 300, first is 2 - 1 = 1 and end is 6 +
    // 1 = 7, so items 1 to 6 are held.
    const int first = FloorToInt(start / Pitch()) - 1;
    const int end = CeilToInt((start + _scroll->Viewport().Size()[axis]) / Pitch()) + 1;
    Hold(Clamp(first, 0, _count), Clamp(std::max(end, 1), 0, _count));
}

// Releases come before takes, so the pool can hand the same nodes out again. After a jump past
// everything held, the deque runs empty and _first is simply set to the new start.
void InfiniteScroll::Hold(int first, int end) {
    for (; !_held.empty() && End() > end; _held.pop_back()) Release(*_held.back());
    for (; !_held.empty() && _first < first; _held.pop_front(), ++_first) Release(*_held.front());
    if (_held.empty()) _first = first;

    while (_first > first) _held.emplace_front(Take(--_first))->SetAsFirstSibling();
    while (End() < end) _held.emplace_back(Take(End()));
    Pad();
}

void InfiniteScroll::Pad() {
    // The pitch includes the spacing. Holding items 1 to 6 of 100 at a pitch of 100 puts 100
    // before them and 9300 after.
    const float before = static_cast<float>(_first) * Pitch();
    const float after = static_cast<float>(_count - End()) * Pitch();
    _layout->SetPadding(Direction() == AxisX ? Insets{.Left = before, .Right = after}
                                             : Insets{.Bottom = after, .Top = before});
}

Node& InfiniteScroll::Take(int index) {
    Node& item = _items->AddItem<Component>().GetNode();
    OnFill.Dispatch(index, item);
    return item;
}

void InfiniteScroll::Release(Node& item) {
    _items->RemoveItem(item.Require<IPullableObject>());
}

Axis InfiniteScroll::Direction() const {
    return _scroll->Horizontal ? AxisX : AxisY;
}

}  // namespace tarvello
