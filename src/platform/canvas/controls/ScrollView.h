#pragma once

#include "platform/canvas/Widget.h"
#include "platform/canvas/pointer/Pointer.h"
#include "platform/object/Signal.h"

namespace tarvello {

/// Moves its content within the content's parent, by drags and the wheel. The content coasts after a drag, and springs
/// back when pulled past an end. The drag handlers may be called to forward a drag that began elsewhere.
///
/// Under a right-to-left language a horizontal view starts at the right, and its x is counted from there.
class ScrollView : public Widget,
                   public IGrabHandler,
                   public IBeginDragHandler,
                   public IDragHandler,
                   public IEndDragHandler,
                   public IScrollHandler {
public:
    void Describe(Fields& fields) override;

    RectTransform& Content() const { return *_content; }
    RectTransform& Viewport() const;

    /// (0, 1) shows the start of the content, its top left, and (1, 0) its end.
    Vec2 NormalizedPosition() const;
    void SetNormalizedPosition(Vec2 position);
    void SetHorizontalPosition(float position) { SetNormalizedPosition(AxisX, position); }
    void SetVerticalPosition(float position) { SetNormalizedPosition(AxisY, position); }
    void SetNormalizedPosition(Axis axis, float position);

    /// Scrolls just far enough to show a rectangle that lies in the content.
    void Reveal(const RectTransform& item);

    /// How much of the content is in sight, up to 1.
    float VisibleShare(Axis axis) const;
    bool StartsAtRight() const;

    /// Of the content, in units a second.
    Vec2 Velocity() const { return _velocity; }
    void SetVelocity(Vec2 velocity) { _velocity = velocity; }
    void StopMovement();
    bool IsDragging() const { return _dragger.has_value(); }

    void Measure(Axis axis, LayoutSize& size) override;
    void Arrange(Axis axis) override;
    void OnLanguageChanged() override { InvalidateLayout(); }

    void OnGrab(const Pointer&) override { StopMovement(); }
    void OnBeginDrag(const Pointer& pointer) override;
    void OnDrag(const Pointer& pointer) override;
    void OnEndDrag(const Pointer& pointer) override;
    void OnScroll(const Pointer& pointer) override;

    bool Horizontal = false;
    bool Vertical = true;
    bool Elastic = true;
    bool Inertia = true;

    /// With the normalised position, once in each frame in which the content has moved.
    Signal<Vec2> OnValueChanged;

protected:
    void OnDisable() override;

private:
    void OnLateUpdate() override;

    bool Scrolls(Axis axis) const { return axis == AxisX ? Horizontal : Vertical; }

    /// The way in which the content moves as the view goes from its start to its end: 1 or -1.
    float Forward(Axis axis) const;
    Rect ContentBounds() const;
    float Travel(Axis axis) const;

    /// How far the view is from the start; within [0, `Travel`] unless pulled past an end.
    float Distance(Axis axis) const;
    void SetDistance(Axis axis, float distance);
    float Overshoot(Axis axis, float distance) const;
    void Coast(Axis axis, float seconds);

    Ref<RectTransform> _content;
    bool _mirrors = true;
    bool _isMirrored = false;

    std::optional<int> _dragger;  // Of several fingers, the last to begin a drag.
    Vec2 _grabbedAt{};
    Vec2 _distanceAtGrab{};
    Vec2 _velocity{};
    Vec2 _wheelDebt{};  // What the wheel has asked for and the view has yet to glide.
    Vec2 _lastPosition{};
};

}  // namespace tarvello
