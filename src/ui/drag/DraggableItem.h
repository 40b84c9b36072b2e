#pragma once

#include "platform/animation/Tween.h"
#include "platform/assets/Sprite.h"
#include "platform/canvas/pointer/Pointer.h"
#include "platform/context/View.h"
#include "platform/object/Signal.h"
#include "platform/scene/Node.h"

namespace tarvello {

class IUIManager;
class Image;

class IDraggableItem {
public:
    virtual ~IDraggableItem() = default;
};

/// Makes its node a drop target. The node itself must catch the pointer.
class DragReceiver final : public Component {
public:
    void PutObject(IDraggableItem& item) { jSignalOnDragObjectPutted.Dispatch(item, *this); }
    void OnDragObjectEnter(IDraggableItem& item) { jSignalOnDragObjectEnter.Dispatch(item, *this); }
    void OnDragObjectExit(IDraggableItem& item) { jSignalOnDragObjectExit.Dispatch(item, *this); }

    Signal<IDraggableItem&, DragReceiver&> jSignalOnDragObjectPutted;
    Signal<IDraggableItem&, DragReceiver&> jSignalOnDragObjectEnter;
    Signal<IDraggableItem&, DragReceiver&> jSignalOnDragObjectExit;
};

/// The `Image` beside it can be dragged above every panel. Let go, it returns to the middle of its parent, and hands
/// itself to the drop target under the pointer.
class DraggableItem : public View,
                      public IDraggableItem,
                      public IPointerDownHandler,
                      public IPointerUpHandler,
                      public IBeginDragHandler,
                      public IDragHandler,
                      public IEndDragHandler {
public:
    void SetItem(SpriteRef sprite, bool halfTransparent);
    virtual void SetEmpty();
    Image& ItemImage() const;
    /// Its slot, also while it is away.
    Node& ParentTransform() const { return _home ? *_home : *GetNode().Parent(); }

    /// From the press until the release.
    bool IsDragNow() const { return _isDragNow; }
    /// Puts it back without a drop. The rest of the pointer's drag is ignored.
    void CancelDrag() { EndDrag(false); }
    DragReceiver* GetDragReceiver() const;

    void OnPointerDown(const Pointer& pointer) override;
    void OnPointerUp(const Pointer& pointer) override;
    void OnBeginDrag(const Pointer& pointer) override;
    void OnDrag(const Pointer& pointer) override;
    void OnEndDrag(const Pointer& pointer) override;

    Signal<DraggableItem&> OnItemClickSignal;  ///< At the press.
    Signal<> OnItemUpSignal;
    Signal<DraggableItem&> DragStarted;
    Signal<> OnDragEndedSignal;
    Signal<DraggableItem&> DragEnded;
    Signal<DraggableItem&> OnHoldedSignal;
    Signal<DraggableItem&> OnHoldedCancelSignal;

protected:
    virtual bool CanBeDragged() const { return true; }
    /// It has followed the pointer.
    virtual void OnMoved() {}
    /// It is about to go back.
    virtual void OnReturning() {}

    /// `OnHoldedSignal` follows after a moment, unless the hold is stopped.
    void StartHold();
    void StopHold() { _hold.Cancel(); }

private:
    void EndDrag(bool drops);

    Inject<IUIManager> jUiManager{this};

    Ref<Node> _home;  // Only while it is being dragged.
    int _placeAtHome = 0;
    Vec2 _pointerPosition{};
    bool _isDragNow = false;
    Subscription _hold;
};

/// Also tells the drop targets when it comes over them and when it leaves.
class HoverDraggableItem : public DraggableItem {
protected:
    void OnMoved() override { HoverOver(GetDragReceiver()); }
    void OnReturning() override { HoverOver(nullptr); }
    void OnFocus(bool focused) override;

private:
    void HoverOver(DragReceiver* target);

    Ref<DragReceiver> _lastHoverTarget;
};

class DraggableBooster final : public DraggableItem {};

/// Swells the `DraggableItem` beside it at a press, and lets it bounce when it is let go.
class DraggableProductItemAnimator final : public Component {
public:
    void Describe(Fields& fields) override;

private:
    void OnEnable() override;
    void Swell();
    void Bounce();

    float _scaleTweenDuration = 0.3f;
    Vec3 _scaleWhenDrag{1.25f, 1.25f, 1};

    Tween _tween;
    bool _isDragPerformed = false;
};

/// Passes a drag on its node to other nodes too, such as the scroll views around it.
class DragEventRepeater final : public Component,
                                public IBeginDragHandler,
                                public IDragHandler,
                                public IEndDragHandler {
public:
    void Describe(Fields& fields) override;

    void OnBeginDrag(const Pointer& pointer) override;
    void OnDrag(const Pointer& pointer) override;
    void OnEndDrag(const Pointer& pointer) override;

private:
    std::vector<Ref<Node>> _linkedScrollRects;
};

}  // namespace tarvello
