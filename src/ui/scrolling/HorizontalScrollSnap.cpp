/*
 * Slides a row of pages so that it comes to rest on one of them. `InitScreen` has to run first: it
 * stores the start position and page width from which `OnUpdate` works out where to glide, and
 * until then the page count of zero keeps the glide idle. A drag moves the row freely and clears
 * `_lerp`; the end of the drag or a button goes through `Turn`, which picks the page and sets
 * `_lerp` again.
 */
#include "ui/scrolling/HorizontalScrollSnap.h"

#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/Toggle.h"
#include "platform/json/Fields.h"
#include "platform/reactive/Time.h"
#include "platform/values/Numbers.h"
#include "ui/widgets/ItemContainer.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(HorizontalScrollSnap);

constexpr float SwipeShare = 0.3f;  // Of the pointer's last move, how much must go sideways to turn a page.
constexpr float GlideRate = 13;

}  // namespace

void HorizontalScrollSnap::Describe(Fields& fields) {
    fields("Pagination", _pagination)("NextButton", _nextButton)("PrevButton", _prevButton);
}

void HorizontalScrollSnap::OnEnable() {
    if (_nextButton) _nextButton->OnClick.AddListener(WhileEnabled(), this, &HorizontalScrollSnap::NextScreen);
    if (_prevButton) _prevButton->OnClick.AddListener(WhileEnabled(), this, &HorizontalScrollSnap::PrevScreen);
}

Node& HorizontalScrollSnap::Pages() const {
    return GetNode().Child(0);
}

void HorizontalScrollSnap::InitScreen(int screens) {
    // Read only the first time, because on a later call the row may stand at another page, and
    // that place would become the new origin.
    if (!_containerStartPosition) _containerStartPosition = Pages().LocalPosition();
    Pages().SetLocalPosition(*_containerStartPosition);
    _screens = screens;
    _currentScreen = 0;
    _lerp = false;

    const auto& rect = GetNode().Require<RectTransform>();
    _pageWidth = rect.Parent()->Width();
    // Pages take this node's size but are set apart by the parent's width: with a parent 800 wide
    // they start at 0, 800 and 1600.
    for (float x = 0; RectTransform * page : Pages().Require<RectTransform>().Children()) {
        page->SetSize(rect.Size());
        page->SetAnchoredPosition({x, 0});
        x += _pageWidth;
    }

    while (_pagination->Count() < screens) _pagination->AddItem();
    while (_pagination->Count() > screens) _pagination->RemoveItem(_pagination->Count() - 1);
    SignalOnPaginatorInited.Dispatch(screens);
    UpdateIndicators();
}

void HorizontalScrollSnap::UpdateIndicators() {
    for (int page = 0; const Component* indicator : _pagination->CurrentItems<Component>()) {
        indicator->GetNode().Require<Toggle>().SetOn(page++ == _currentScreen);
    }
    SignalOnPaginatorSwitched.Dispatch(_currentScreen > 0, _currentScreen < _screens - 1);
}

void HorizontalScrollSnap::Turn(int pages, const Signal<int>& turned) {
    // Set before the range check, so that a swipe beyond the first or last page still glides the
    // row back into place.
    _lerp = true;
    const int screen = _currentScreen + pages;
    if (screen < 0 || screen >= _screens) return;
    _currentScreen = screen;
    UpdateIndicators();
    turned.Dispatch(screen);
}

void HorizontalScrollSnap::OnDrag(const Pointer& pointer) {
    _lerp = false;
    if (_screens == 1 || pointer.Delta.x == 0) return;
    // The row moves by the whole length of the pointer's move, with the sign of its sideways part:
    // (-3, 4) shifts it 5 to the left. A purely vertical move has no such sign and was dropped
    // above.
    Pages().SetPosition(Pages().Position() + Vec3{std::copysign(glm::length(pointer.Delta), pointer.Delta.x), 0, 0});
}

void HorizontalScrollSnap::OnEndDrag(const Pointer& pointer) {
    _lerp = true;
    // A zero vector cannot be normalized. For (-3, 4) the result is -0.6, which passes the limit
    // and turns to the next page.
    const float sideways = pointer.Delta == Vec2{0} ? 0 : glm::normalize(pointer.Delta).x;
    if (sideways <= -SwipeShare) NextScreen();
    if (sideways >= SwipeShare) PrevScreen();
}

void HorizontalScrollSnap::OnUpdate() {
    if (!_lerp || _screens <= 1) return;
    const Vec3 target = *_containerStartPosition - Vec3{_pageWidth * static_cast<float>(_currentScreen), 0, 0};
    // At 60 frames a second each frame covers 13 / 60, about 0.22, of the way left. The clamp
    // keeps a frame longer than 1/13 second from overshooting.
    const Vec3 position = glm::mix(Pages().LocalPosition(), target, Clamp01(GlideRate * Time::Delta()));
    const float distance = glm::distance(position, target);
    _lerp = distance >= 0.1f;
    Pages().SetLocalPosition(_lerp ? position : target);
    // Over the last 10 units this repeats every frame, so listeners of `SignalOnPaginatorSwitched`
    // must bear the same values again.
    if (distance < 10) UpdateIndicators();
}

}  // namespace tarvello
