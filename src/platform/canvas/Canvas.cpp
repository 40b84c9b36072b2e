/*
 * Draws a tree of rectangles and finds which of them lie under a screen point. Both go the same
 * way: BeginTurn decides whether this canvas has a turn and gathers what it inherits from above,
 * then Walk descends from parent to child, passing on a paint state that widgets alter. An
 * outermost overlay canvas also fits itself to the screen, when it is enabled, moved to another
 * parent or the screen is resized.
 */
#include "platform/canvas/Canvas.h"

#include "platform/canvas/CanvasSystem.h"
#include "platform/canvas/graphics/Painter.h"
#include "platform/canvas/pointer/PointerSystem.h"
#include "platform/engine/Screen.h"
#include "platform/json/Fields.h"
#include "platform/render/Camera.h"
#include "platform/render/RenderWorld.h"

namespace tarvello {
namespace {

REGISTER_COMPONENTS(Canvas);

Canvas* CanvasAbove(const Node& node) {
    // The search starts at the parent, so that a canvas does not find itself.
    return node.Parent() ? node.Parent()->GetInParent<Canvas>() : nullptr;
}

Vec2 SizeOfScreen(const Scene& scene) {
    return scene.Services().IsBound<Screen>() ? scene.Service<Screen>().Size() : Screen::DefaultSize;
}

void InfluenceOf(const RectTransform& rect, PaintState& state) {
    for (const Widget* widget : rect.Widgets()) {
        if (widget->IsEnabled()) widget->Influence(state);
    }
}

Mat4 WorldToScreenFor(const RectTransform& rect) {
    const Canvas* canvas = Canvas::RootOf(rect.GetNode());
    const Camera* camera = canvas ? canvas->ViewCamera() : nullptr;
    // Without a camera, world units are screen pixels.
    return camera ? camera->WorldToScreenMatrix() : Mat4{1};
}

}  // namespace

float Canvas::OverlayScale(const Scene& scene) {
    const Vec2 screen = SizeOfScreen(scene);
    // The smaller ratio wins, so the whole design fits. If DesignSize were 1000 by 500, a screen
    // of 2000 by 800 would give 1.6, not 2.
    return std::min(screen.x / DesignSize.x, screen.y / DesignSize.y);
}

Canvas* Canvas::RootOf(const Node& node) {
    // Asks upwards first, so the outermost canvas wins over any nearer one. Null when there is
    // none at all.
    Canvas* outer = node.Parent() ? RootOf(*node.Parent()) : nullptr;
    return outer ? outer : node.Get<Canvas>();
}

void Canvas::Describe(Fields& fields) {
    fields("Mode", _mode)("SortOrder", _sortOrder)("Raycasts", _raycasts);
}

float Canvas::ScaleFactor() const {
    const Camera* camera = ViewCamera();
    // A mirrored root has a negative scale, but the factor must stay positive.
    return std::abs(Root().GetNode().Scale().x) * (camera ? camera->PixelsPerUnit() : 1);
}

const Camera* Canvas::ViewCamera() const {
    return Mode() == CanvasMode::World ? Camera::Main(GetScene()) : nullptr;
}

void Canvas::Draw(DrawList& list) {
    const std::optional<PaintState> inherited = BeginTurn();
    if (!inherited) return;

    Painter painter{list};
    Walk(GetRect(), *inherited, [&](const RectTransform& rect, const PaintState& state) {
        // Fully transparent: everything below is skipped too.
        if (state.Tint.A <= 0) return false;
        painter.MoveTo(rect, state);
        // Painted before the children, which therefore lie on top.
        for (Widget* widget : rect.Widgets()) {
            if (widget->IsEnabled()) widget->Paint(painter);
        }
        return true;
    });
}

void Canvas::AppendHits(Vec2 screenPoint, std::vector<Node*>& hits) {
    const std::optional<PaintState> inherited = BeginTurn();
    if (!inherited) return;

    const auto catches = [](const Widget* widget) { return widget->IsEnabled() && widget->CatchesPointer(); };
    Walk(GetRect(), *inherited, [&](const RectTransform& rect, const PaintState& state) {
        // Blocked or clipped here means that the children are out of reach as well.
        if (!state.CatchesPointer || (state.Clip && !state.Clip->Contains(screenPoint))) return false;
        // A rectangle that catches nothing itself may still have children that do.
        if (std::ranges::none_of(rect.Widgets(), catches)) return true;
        const std::optional<Vec2> point = state.ToLocal(rect, screenPoint);
        // Parents come before their children, so later hits lie over earlier ones. The walk goes
        // on even when the point is outside, since a child may reach beyond its parent.
        if (point && rect.LocalRect().Contains(*point)) hits.push_back(&rect.GetNode());
        return true;
    });
}

void Canvas::OnEnable() {
    Widget::OnEnable();
    Scene& scene = GetScene();
    scene.System<RenderWorld>().AddOverlay(*this);
    scene.System<CanvasSystem>().Add(*this);
    scene.System<PointerSystem>();
    if (scene.Services().IsBound<Screen>()) {
        scene.Service<Screen>().OnResized.AddListener(WhileEnabled(), this, &Canvas::FitScreen);
    }
    // Finds the outer canvas and then fits the screen, which depends on it.
    OnParentChanged();
}

void Canvas::OnDisable() {
    GetScene().System<RenderWorld>().RemoveOverlay(*this);
    GetScene().System<CanvasSystem>().Remove(*this);
}

void Canvas::OnParentChanged() {
    _outer = CanvasAbove(GetNode());
    FitScreen();
}

void Canvas::OnLateUpdate() {
    GetRect().UpdateLayout();
}

void Canvas::FitScreen() {
    // An inner canvas is laid out by its parents, and one in the world keeps its own size.
    if (_outer || _mode != CanvasMode::Overlay) return;
    const Vec2 screen = SizeOfScreen(GetScene());
    const float scale = OverlayScale(GetScene());

    RectTransform& rect = GetRect();
    rect.SetAnchor(Anchor::Center);
    // The scale below undoes this division: at 1.6, a screen of 2000 by 800 gives a rectangle of
    // 1250 by 500 units that covers it exactly.
    rect.SetSize(screen / scale);
    GetNode().SetLocalScale(scale);
    GetNode().SetPosition({screen / 2.0f, 0});
}

std::optional<PaintState> Canvas::BeginTurn() {
    const Camera* camera = ViewCamera();
    if (!TakesTurn() || (Mode() == CanvasMode::World && !camera)) return std::nullopt;
    GetRect().UpdateLayout();

    PaintState state;
    // Starts above the canvas's own rectangle, whose influence Walk applies; it would count twice
    // otherwise. A disabled canvas anywhere above hides this one.
    for (const RectTransform* above = GetRect().Parent(); above; above = above->Parent()) {
        if (above->OwnCanvas() && !above->OwnCanvas()->IsEnabled()) return std::nullopt;
        InfluenceOf(*above, state);
    }
    // Kept in a member because the paint state only points to it, and is used after this method
    // has returned.
    if (camera) _worldToScreen = camera->WorldToScreenMatrix();
    // Only the alpha and the pointer setting are inherited. The tint's colour and the clip start
    // afresh.
    return PaintState{.WorldToScreen = camera ? &_worldToScreen : nullptr,
                      .CanvasScale = ScaleFactor(),
                      .Tint = Colors::White.WithAlpha(state.Tint.A),
                      .CatchesPointer = state.CatchesPointer};
}

// `visit` says whether to go on below a rectangle.
template <class Visitor>
void Canvas::Walk(const RectTransform& rect, PaintState state, const Visitor& visit) const {
    // The state is a copy, so this reaches the children but not the siblings.
    InfluenceOf(rect, state);
    if (!visit(rect, state)) return;
    for (const RectTransform* child : rect.Children()) {
        if (!child->GetNode().IsActive()) continue;
        const Canvas* inner = child->OwnCanvas();
        // An inner canvas with a turn of its own is left to that turn, and a disabled one hides
        // all below it. The others are walked as part of this canvas.
        if (!inner || (inner->IsEnabled() && !inner->TakesTurn())) Walk(*child, state, visit);
    }
}

Vec2 LocalToScreen(const RectTransform& rect, Vec2 localPoint) {
    return WorldToScreenFor(rect) * Vec4{rect.GetNode().ToWorld({localPoint, 0}), 1};
}

std::optional<Vec2> ScreenToLocal(const RectTransform& rect, Vec2 screenPoint) {
    const Mat4 worldToScreen = WorldToScreenFor(rect);
    // The paint state points to the local matrix, so it must not outlive this call.
    return PaintState{&worldToScreen}.ToLocal(rect, screenPoint);
}

}  // namespace tarvello
