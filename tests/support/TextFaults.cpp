/*
 * Walks the labels at or below a node and reports those that overflow, or whose box or an
 * enclosing group is pushed past the layout group around it.
 */
#include "support/TextFaults.h"

#include "platform/canvas/graphics/Label.h"

namespace tarvello {
namespace {

constexpr float Tolerance = 1;

bool SticksOutOfGroup(const RectTransform& rect) {
    const RectTransform* parent = rect.Parent();
    if (!parent || rect.Floats() || !parent->PlacesChildren()) return false;

    const Vec2 position = rect.GetNode().LocalPosition();
    // A positive component is the distance past the parent's edge: a right edge at 110 in a parent
    // that ends at 100 gives 10, above the tolerance.
    const Vec2 beyond = glm::max(parent->LocalRect().Min() - (position + rect.LocalRect().Min()),
                                 position + rect.LocalRect().Max() - parent->LocalRect().Max());
    // A rect that fits may sit in a group that itself sticks out, so the check climbs until a
    // parent places no children.
    return std::max(beyond.x, beyond.y) > Tolerance || SticksOutOfGroup(*parent);
}

}  // namespace

std::vector<std::string> OverflowingTexts(const Node& node) {
    std::vector<std::string> faults;
    for (Label* label : node.GetAllInChildren<Label>()) {
        if (label->Text().empty() || (!label->Overflows() && !SticksOutOfGroup(label->GetRect()))) continue;
        faults.push_back(fmt::format("{}: \"{}\" does not fit", label->GetNode().Path(), label->Text()));
    }
    return faults;
}

}  // namespace tarvello
