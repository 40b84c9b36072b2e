#pragma once

#include "platform/math/Rect.h"
#include "tutorial/veil/VeilParams.h"
#include "ui/framework/UIMediator.h"
#include "ui/framework/UIPanelView.h"

namespace tarvello {

class AnimatedArrow;
class AnimatedHand;
class Image;
struct IBuildSettings;

/// A veil over the whole screen, with a hole that follows one object and a pointer that shows what to do there. Its
/// own rectangle is the hole. It is opened with a `LookAtRequest`.
class TutorialLookAtPanelView : public UIPanelView {
public:
    void Describe(Fields& fields) override;
    void Initialize(const WindowParameter& parameter) override;

    // It is no window of the player's, so it comes and goes unannounced.
    void Show() override { GetNode().SetActive(true); }
    void Hide() override { GetNode().SetActive(false); }

    /// Whether the veil around the hole catches touches.
    void SetLookerColliders(bool on);
    void LookAtObject(Node& target, const VeilParams& veil);
    void ShowPointer(PointerMode mode, Callback<> arrived = {});
    void UpdateArrow(PointerMode mode);

    /// Whether the hole has left the screen, or a window that has nothing to do with the target lies in it.
    bool IsHoleOutOfReach() const;

    PointerMode Gesture() const { return _veilParams.PointerMode; }
    RectTransform& DragDestination() const { return *_rectTransformTarget; }

protected:
    /// The hole for that object, in screen pixels. `scale` is the pixels of one unit of the canvas.
    virtual Rect HoleFor(const Node& target, const VeilParams& veil, float scale) const;

private:
    void OnDisable() override;
    void OnLateUpdate() override { Follow(); }
    void Follow();
    void Cover(RectTransform& rect, const Rect& onScreen, float scale);
    void StopTargetAnimation();

    Inject<IBuildSettings> jBuildSettings{this};

    std::vector<Ref<Image>> _colorImages;
    Ref<Image> _centerLookerImage;
    Ref<AnimatedHand> _animatedHand;
    Ref<AnimatedArrow> _animatedArrow;
    Ref<RectTransform> _rectTransformTarget;
    Color _colorBlack{0, 0, 0, 0.75f};

    Ref<Node> _target;
    VeilParams _veilParams;
    Ref<IPointerTargetAnimator> _targetAnimator;
};

/// For the controls of the screen's canvas.
class TutorialLookAtControllerOverlay final : public TutorialLookAtPanelView {};

/// For bubbles, markers and whatever else the camera sees.
class TutorialLookAtControllerWorldSpace final : public TutorialLookAtPanelView {};

/// For buildings. The hole has one size, whatever the offsets.
class TutorialLookAtMapObject final : public TutorialLookAtPanelView {
public:
    void Describe(Fields& fields) override;

private:
    Rect HoleFor(const Node& target, const VeilParams& veil, float scale) const override;

    Vec2 _holeSize{};
};

class TutorialLookAtOverlayMediator final : public UIMediator<TutorialLookAtControllerOverlay> {};
class TutorialLookAtWorldSpaceMediator final : public UIMediator<TutorialLookAtControllerWorldSpace> {};
class TutorialLookAtMapObjectMediator final : public UIMediator<TutorialLookAtMapObject> {};

}  // namespace tarvello
