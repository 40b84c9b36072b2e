/*
 * Gathers pointer hits over a scene's canvases and passes language changes on to its widgets.
 * Canvases are asked from the hindmost forwards, and one final reversal puts the foremost node
 * first. Without a bound `TermStore`, translations are empty and text reads from the left.
 */
#include "platform/canvas/CanvasSystem.h"

#include "platform/canvas/Canvas.h"
#include "platform/terms/TermStore.h"

namespace tarvello {

CanvasSystem::CanvasSystem(Scene& scene) : _scene(scene) {
    if (!scene.Services().IsBound<TermStore>()) return;
    _terms = &scene.Service<TermStore>();
    _terms->LanguageChanged.AddListener(this, &CanvasSystem::AnnounceLanguage);
}

std::span<Node* const> CanvasSystem::HitsAt(Vec2 screenPoint) {
    _order.clear();
    for (const Canvas* canvas : _canvases) {
        // False sorts before true, so overlay canvases end up in front of world ones; the index
        // settles ties by order of joining.
        _order.emplace_back(canvas->Mode() == CanvasMode::Overlay, canvas->SortOrder(), _order.size());
    }
    std::ranges::sort(_order);

    _hits.clear();
    for (const auto& [isOverlay, sortOrder, index] : _order) _canvases[index]->AppendHits(screenPoint, _hits);
    std::ranges::reverse(_hits);
    return _hits;
}

std::string CanvasSystem::Translate(std::string_view term) const {
    return _terms ? _terms->Get(term) : std::string{};
}

bool CanvasSystem::IsRightToLeft() const {
    return _terms && _terms->IsRightToLeft();
}

void CanvasSystem::AnnounceLanguage() {
    for (Widget* widget : _scene.Root().GetAllInChildren<Widget>(Search::All)) widget->OnLanguageChanged();
}

bool IsRightToLeft(const Node& node) {
    return !node.IsDormant() && node.GetScene().System<CanvasSystem>().IsRightToLeft();
}

}  // namespace tarvello
