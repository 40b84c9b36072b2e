#pragma once

#include "platform/canvas/pointer/Pointer.h"
#include "platform/object/Signal.h"
#include "platform/scene/Component.h"

namespace tarvello {

class Button;
class ItemContainer;

/// Turns the pages of its first child, one at a time, by swipes and buttons. A page is as wide as this node's parent.
class HorizontalScrollSnap final : public Component, public IDragHandler, public IEndDragHandler {
public:
    void Describe(Fields& fields) override;

    /// Lays the pages out, and goes back to the first.
    void InitScreen(int screens);
    void NextScreen() { Turn(1, SignalOnNextPageShow); }
    void PrevScreen() { Turn(-1, SignalOnPrevPageShow); }

    void OnDrag(const Pointer& pointer) override;
    void OnEndDrag(const Pointer& pointer) override;

    Signal<int> SignalOnPaginatorInited;           ///< With the number of pages.
    Signal<bool, bool> SignalOnPaginatorSwitched;  ///< Whether there is a page before, and one after.
    Signal<int> SignalOnNextPageShow;
    Signal<int> SignalOnPrevPageShow;

private:
    void OnEnable() override;
    void OnUpdate() override;
    void Turn(int pages, const Signal<int>& turned);
    void UpdateIndicators();
    Node& Pages() const;

    Ref<ItemContainer> _pagination;  // Of pooled toggles.
    Ref<Button> _nextButton;
    Ref<Button> _prevButton;

    std::optional<Vec3> _containerStartPosition;
    float _pageWidth = 0;
    int _screens = 0;
    int _currentScreen = 0;
    bool _lerp = false;
};

}  // namespace tarvello
