#pragma once

#include "platform/canvas/pointer/Pointer.h"
#include "platform/object/Signal.h"
#include "platform/scene/Component.h"

namespace tarvello {

/// Tells once when its node has been pressed for long enough, and when the pointer leaves it.
class LongPressEventTrigger : public Component,
                              public IPointerDownHandler,
                              public IPointerUpHandler,
                              public IPointerExitHandler {
public:
    void Describe(Fields& fields) override;

    float DurationThreshold = 1;  ///< Seconds.
    Signal<> OnLongPress;
    Signal<> OnLongPressEnd;

protected:
    /// Whether the press had become a long one.
    bool EndPress();

private:
    void OnPointerDown(const Pointer&) final;
    void OnPointerExit(const Pointer&) final;

    Subscription _waiting;
    bool _longPressTriggered = false;
};

/// For a collider: every release is an end.
class LongPressEventTriggerForGameObjects final : public LongPressEventTrigger {
    void OnPointerUp(const Pointer&) override;
};

/// For a widget: an early release is a short tap.
class LongPressEventTriggerForGui final : public LongPressEventTrigger {
public:
    Signal<> OnShortTap;

private:
    void OnPointerUp(const Pointer&) override;
};

}  // namespace tarvello
