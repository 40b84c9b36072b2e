/*
 * Finds widgets by path or by label and works out where a player could click them. Lookups search
 * the scene from its root, and the variants returning references end the test when nothing is
 * found. At takes the node from there: it lays out the canvas, scrolls the widget into view and
 * asks the pointer system what a click would hit.
 */
#include "platform/canvas/Canvas.h"
#include "platform/canvas/controls/Control.h"
#include "platform/canvas/controls/ScrollView.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/canvas/pointer/PointerSystem.h"
#include "support/Driver.h"

namespace tarvello {
namespace {

Node* FindActive(const Node& node, std::string_view path) {
    const size_t slash = path.find('/');
    for (const auto& child : node.Children()) {
        if (!child->IsActive()) continue;
        Node* match = nullptr;
        if (child->Name() == path.substr(0, slash)) {
            match = slash == path.npos ? child.get() : FindActive(*child, path.substr(slash + 1));
        }
        // Searches depth first and backtracks. For "Taxes/collect", a "Taxes" without an active
        // "collect" below it does not end the search, which goes on inside that node and then
        // among its siblings. Inactive children hide all that is below them.
        if (match || (match = FindActive(*child, path))) return match;
    }
    return nullptr;
}

}  // namespace

Node* Driver::TryFind(std::string_view path) {
    return FindActive(Root(), path);
}

Node& Driver::Find(std::string_view path) {
    Node* found = TryFind(path);
    if (!found) Fail(fmt::format("Nothing active is named '{}'", path));
    return *found;
}

Node* Driver::TryFindText(std::string_view text) {
    Node* found = nullptr;
    for (const Label* label : Root().GetAllInChildren<Label>()) {
        if (label->IsEnabled() && (label->Text() == text || label->Term() == text)) found = &label->GetNode();
    }
    return found;
}

Node& Driver::FindText(std::string_view text) {
    Node* found = TryFindText(text);
    if (!found) Fail(fmt::format("No label says \"{}\"", text));
    return *found;
}

std::string Driver::TextOf(const Node& node) {
    std::vector<std::string_view> texts;
    for (const Label* label : node.GetAllInChildren<Label>()) {
        if (label->IsEnabled() && !label->Text().empty()) texts.push_back(label->Text());
    }
    return fmt::format("{}", fmt::join(texts, " "));
}

Vec2 Driver::At(Node& widget) {
    const RectTransform& rect = widget.Require<RectTransform>();
    const Canvas* canvas = Canvas::RootOf(widget);
    if (!canvas || !widget.IsActiveInHierarchy()) Fail(fmt::format("'{}' is not shown", widget.Path()));

    // Changes since the last frame may not be laid out yet, and both the scrolling and the centre
    // below depend on the layout.
    canvas->GetRect().UpdateLayout();
    for (const Node* above = widget.Parent(); above; above = above->Parent()) {
        auto* view = above->Get<ScrollView>();
        // Climbs from the innermost view outwards, so nested views each reveal the widget. Parts
        // outside the content, such as a view's own scroll bar, need no scrolling.
        if (view && view->IsEnabled() && widget.IsWithin(view->Content().GetNode())) view->Reveal(rect);
        if (const auto* inner = above->Get<Canvas>(); inner && inner->TakesTurn()) break;
    }

    // A caption stands for the control that it is part of.
    const auto* control = widget.GetInParent<Control>();
    const Node& target = control ? control->GetNode() : widget;
    const auto isCoveredBy = [&](const Node& hit) {
        // Something inside the target never covers it. A plain label also accepts a hit on the
        // panel around it, but for a control that hit means the click would miss.
        return !hit.IsWithin(target) && (control || !target.IsWithin(hit));
    };
    // Runs at most twice. The point is worked out anew after the wait, since the widget may have
    // moved meanwhile.
    for (bool hasWaited = false;; hasWaited = true) {
        const Vec2 point = LocalToScreen(rect, rect.LocalRect().Center());
        const std::vector<Node*> hits = GetScene().System<PointerSystem>().HitsAt(point);
        if (hits.empty()) Fail(fmt::format("The pointer passes through '{}'", widget.Path()));
        if (!isCoveredBy(*hits.front())) return point;
        if (hasWaited) Fail(fmt::format("'{}' is covered by '{}'", widget.Path(), hits.front()->Path()));
        RunFor(0.3);  // A window that has only just opened takes no click.
    }
}

}  // namespace tarvello
