#pragma once

#include "platform/object/Signal.h"
#include "platform/scene/Scene.h"

namespace tarvello {

class Canvas;
class TermStore;

/// A scene's canvases, and the language that they show.
class CanvasSystem final : public SceneSystem {
public:
    explicit CanvasSystem(Scene& scene);

    /// Every node that catches a pointer at that point, the foremost first. Valid until the next call.
    std::span<Node* const> HitsAt(Vec2 screenPoint);

    /// Empty for a term that does not exist.
    std::string Translate(std::string_view term) const;
    bool IsRightToLeft() const;

    // Of any control in the scene, before its own listeners hear of it.
    Signal<> OnButtonClicked;
    Signal<> OnToggleClicked;

private:
    friend class Canvas;

    void Add(Canvas& canvas) { _canvases.push_back(&canvas); }
    void Remove(Canvas& canvas) { std::erase(_canvases, &canvas); }
    void AnnounceLanguage();

    Scene& _scene;
    TermStore* _terms = nullptr;
    std::vector<Canvas*> _canvases;

    // Kept between calls for their capacity.
    std::vector<std::tuple<bool, int, size_t>> _order;
    std::vector<Node*> _hits;
};

/// Whether the language that the node is shown in reads from the right.
bool IsRightToLeft(const Node& node);

}  // namespace tarvello
