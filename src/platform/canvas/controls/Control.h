#pragma once

#include "platform/canvas/Widget.h"
#include "platform/canvas/pointer/Pointer.h"
#include "platform/object/Holders.h"
#include "platform/object/Signal.h"

namespace tarvello {

/// Something that the player operates. With all below it, it lights up under the pointer, darkens while pressed and
/// goes grey while it is not interactable; none of that touches a colour or a transform. A control that is disabled
/// looks as usual and leaves the pointer's events to whatever is above it.
class Control : public Widget,
                public IPointerEnterHandler,
                public IPointerExitHandler,
                public IPointerDownHandler,
                public IPointerUpHandler,
                public ISelectionHandler {
public:
    void Describe(Fields& fields) override;

    /// Switched on, and locked by nobody.
    bool IsInteractable() const { return _interactable && !_locks.Any(); }
    void SetInteractable(bool interactable) { _interactable = interactable; }

    /// Whoever switches it on meanwhile, it answers only after the holder has gone.
    void LockWhile(const OwnedBy& holder) { _locks.Add(holder); }

    /// Whether it would answer now: running, interactable, and not barred by a `CanvasGroup`.
    bool CanBeUsed() const;

    void Influence(PaintState& state) const override;
    void OnPointerEnter(const Pointer&) override { _hovered = true; }
    void OnPointerExit(const Pointer&) override { _hovered = false; }
    void OnPointerDown(const Pointer&) override { _pressed = true; }
    void OnPointerUp(const Pointer&) override { _pressed = false; }
    void OnSelectionChanged(bool) override {}

protected:
    void OnDisable() override;

    float _pressDepth = 0;  ///< How far it seems to sink.

private:
    Holders _locks;
    bool _interactable = true;
    bool _showsState = true;
    bool _hovered = false;
    bool _pressed = false;
};

}  // namespace tarvello
