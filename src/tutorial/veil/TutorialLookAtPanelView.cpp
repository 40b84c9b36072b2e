/*
 * Lays the veil's hole over a target and keeps it there. Initialize unpacks the request and passes
 * its target to LookAtObject, which places the hole at once and then shows the pointer, or leaves
 * that to the target's own animator if it has one. After that Follow runs at each late update:
 * HoleFor measures the hole in screen pixels, in a way that the map object panel replaces, and
 * Cover converts the size to canvas units. Disabling the panel stops the animator and hides the
 * pointers.
 */
#include "tutorial/veil/TutorialLookAtPanelView.h"

#include "core/game/IBuildSettings.h"
#include "mapview/MapObjectView.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/pointer/PointerSystem.h"
#include "platform/json/Fields.h"
#include "platform/render/Camera.h"
#include "tutorial/veil/Pointers.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(TutorialLookAtControllerOverlay, TutorialLookAtControllerWorldSpace, TutorialLookAtMapObject);

Rect Around(Vec2 center, Vec2 size) {
    return Rect::Between(center - size / 2.0f, center + size / 2.0f);
}

Vec2 OnScreen(Scene& scene, Vec3 point) {
    const Camera* camera = Camera::Main(scene);
    // Without a main camera the point falls on the screen's origin.
    return camera ? Vec2{camera->WorldToScreen(point)} : Vec2{};
}

/// A rectangle without a size only carries its picture, as those of the bubbles do.
const RectTransform* VisibleRect(const Node& node) {
    // The result is null only if the node has no RectTransform. A sizeless one with no picture
    // below it is returned as it is.
    const auto* own = node.Get<RectTransform>();
    if (!own || own->Size() != Vec2{}) return own;
    const auto* picture = node.GetInChildren<Graphic>();
    return picture ? &picture->GetRect() : own;
}

/// A point, for what is on no canvas.
Rect ScreenArea(const Node& node) {
    const RectTransform* rect = VisibleRect(node);
    if (!rect) return Around(OnScreen(node.GetScene(), node.Position()), {});

    const Vec2 first = LocalToScreen(*rect, rect->LocalRect().Min());
    const Vec2 second = LocalToScreen(*rect, rect->LocalRect().Max());
    // A turned or mirrored rectangle can put its first corner beyond the second, so the corners
    // are sorted here.
    return Rect::Between(glm::min(first, second), glm::max(first, second));
}

}  // namespace

void TutorialLookAtPanelView::Describe(Fields& fields) {
    UIPanelView::Describe(fields);
    fields("ColorImages", _colorImages)("CenterLookerImage", _centerLookerImage);
    fields("AnimatedHand", _animatedHand)("AnimatedArrow", _animatedArrow)("DragDestination", _rectTransformTarget);
}

void TutorialLookAtPanelView::Initialize(const WindowParameter& parameter) {
    UIPanelView::Initialize(parameter);
    const auto* request = parameter.Get<LookAtRequest>();
    if (!request) return;

    SetLookerColliders(request->CatchesTouches);
    if (request->Target) return LookAtObject(*request->Target, request->Veil);

    // The panel looks at itself only to stop the last animator, hide the pointers and reset the
    // tint. The target must be dropped after this call, which sets it, or Follow would keep sizing
    // the hole. The zero size then closes it.
    LookAtObject(GetNode(), VeilParams{PointerMode::Invisible});
    _target = nullptr;
    GetRectTransform().SetSize({0, 0});
}

void TutorialLookAtPanelView::SetLookerColliders(bool on) {
    for (const Ref<Image>& image : _colorImages) image->SetRaycastTarget(on);
}

void TutorialLookAtPanelView::LookAtObject(Node& target, const VeilParams& veil) {
    // Has to run while `_targetAnimator` still holds the previous target's animator, which would
    // otherwise be overwritten without being stopped.
    StopTargetAnimation();
    _target = target;
    _veilParams = veil;
    // The hole is sized before a pointer is shown, because the arrow reads its size just once,
    // when it chooses its place.
    Follow();

    const Color tint = jBuildSettings->ShowLookerTouchZone ? _colorBlack : veil.TintColor;
    _centerLookerImage->SetColor(tint);
    for (const Ref<Image>& image : _colorImages) image->SetColor(tint);

    _targetAnimator = target.Get<IPointerTargetAnimator>();
    if (!_targetAnimator) return ShowPointer(veil.PointerMode);
    _targetAnimator->PlayItemAnimation({this, &TutorialLookAtPanelView::ShowPointer}, veil.PointerMode);
}

void TutorialLookAtPanelView::ShowPointer(PointerMode mode, Callback<> arrived) {
    _animatedHand->ShowPointer(mode, std::move(arrived));
    _animatedArrow->ShowPointer(mode);
}

void TutorialLookAtPanelView::UpdateArrow(PointerMode mode) {
    _veilParams.PointerMode = mode;
    ShowPointer(mode);
}

bool TutorialLookAtPanelView::IsHoleOutOfReach() const {
    if (!_target) return false;
    const Vec2 hole = GetRectTransform().WorldCenter();
    // Only the centre is tested, so a hole that is partly off the screen still counts as within
    // reach.
    if (!ScreenArea(Canvas::RootOf(GetNode())->GetNode()).Contains(hole)) return true;

    const std::vector<Node*> hits = GetScene().System<PointerSystem>().HitsAt(hole);
    const auto* window = hits.empty() ? nullptr : hits.front()->GetInParent<UIView>();
    // A front hit that belongs to no window, or to one not opened as Solo, does not block the
    // hole. Neither does a Solo window that contains the target.
    return window && HasFlag(window->OpenMode(), PanelOpenMode::Solo) && !_target->IsWithin(window->GetNode());
}

void TutorialLookAtPanelView::OnDisable() {
    StopTargetAnimation();
    // This overwrites the stored mode as well, so Gesture answers Invisible until a new mode is
    // set.
    UpdateArrow(PointerMode::Invisible);
}

void TutorialLookAtPanelView::StopTargetAnimation() {
    // The field is cleared before the call, so a repeated or nested stop does nothing.
    if (const auto animator = std::exchange(_targetAnimator, nullptr)) animator->StopItemAnimation();
}

void TutorialLookAtPanelView::Follow() {
    if (!_target) return;
    const float scale = Canvas::RootOf(GetNode())->ScaleFactor();
    Cover(GetRectTransform(), HoleFor(*_target, _veilParams, scale), scale);

    const Ref<Node>& destination = _veilParams.DragTargetObject;
    // The mode is tested at each pass because UpdateArrow can change it while the target stays the
    // same.
    if (Gesture() == PointerMode::Drag && destination) Cover(*_rectTransformTarget, ScreenArea(*destination), scale);
}

// Nothing is laid out again while the target stands still.
void TutorialLookAtPanelView::Cover(RectTransform& rect, const Rect& onScreen, float scale) {
    constexpr float Unseen = 0.01f;
    // The size is set in canvas units but the position in pixels: at a scale of 1.5, an area 300
    // pixels wide becomes 200 units.
    const Vec2 size = onScreen.Size() / scale;
    if (glm::distance(rect.Size(), size) > Unseen) rect.SetSize(size);
    if (glm::distance(Vec2{rect.GetNode().Position()}, onScreen.Center()) > Unseen)
        rect.GetNode().SetPosition({onScreen.Center(), 0});
}

Rect TutorialLookAtPanelView::HoleFor(const Node& target, const VeilParams& veil, float scale) const {
    const Rect area = ScreenArea(target);
    // Offsets are in canvas units. At a scale of 2, an OffsetMin of (-10, -10) moves the lower
    // left corner out by 20 pixels each way.
    return Rect::Between(area.Min() + veil.OffsetMin * scale, area.Max() + veil.OffsetMax * scale);
}

void TutorialLookAtMapObject::Describe(Fields& fields) {
    TutorialLookAtPanelView::Describe(fields);
    fields("HoleSize", _holeSize);
}

Rect TutorialLookAtMapObject::HoleFor(const Node& target, const VeilParams&, float scale) const {
    const auto* view = target.Get<MapObjectView>();
    // A target without a MapObjectView is measured like any other node, but without the veil's
    // offsets.
    if (!view) return ScreenArea(target);
    // Cover divides by the same scale again, so the hole keeps `_holeSize` in canvas units however
    // large the building looks.
    return Around(OnScreen(GetScene(), target.ToWorld(view->OutlineBounds().Center())), _holeSize * scale);
}

}  // namespace tarvello
