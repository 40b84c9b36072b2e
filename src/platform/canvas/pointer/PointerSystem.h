#pragma once

#include <deque>

#include "platform/canvas/pointer/Pointer.h"
#include "platform/scene/Scene.h"

namespace tarvello {

class Input;

/// Turns the mouse and the fingers into the events of `Pointer.h`, at the start of each frame. They go to what is on a
/// canvas, or else to the nearest collider that the main camera sees.
class PointerSystem final : public SceneSystem {
public:
    explicit PointerSystem(Scene& scene);

    /// The nodes on canvases that catch a pointer there, the foremost first; each knows its layer.
    std::vector<Node*> HitsAt(Vec2 screenPoint) const;

    bool IsOverUI(Vec2 screenPoint) const;

    /// What a pointer's way of so many pixels comes to on this screen, whose pixels may be finer.
    float ScaledWay(float pixels) const;

    /// At the position of the mouse, or of the first finger.
    bool IsPointerOverUI() const;

    /// The same, but what floats in the world does not count.
    bool IsPointerOverOverlay() const;

    /// The control that was last pressed, until a press lands elsewhere.
    Node* Selected() const { return _selected.Get(); }
    void Select(Node* node);

private:
    struct Tracked : Pointer {
        Ref<Node> Clickable;             // What the press would click.
        std::vector<Ref<Node>> Entered;  // From the top of the tree down.
    };

    void ReadInput();
    Tracked& Track(const PointerEvent& event);
    Node* NodeUnder(Tracked& pointer) const;

    void Move(Tracked& pointer, Vec2 position);
    void Hover(Tracked& pointer, Node* node);
    void Enter(Tracked& pointer, Node* node);
    void Press(Tracked& pointer);
    void BeginDrag(Tracked& pointer);
    void Release(Tracked& pointer);

    Scene& _scene;
    Input* _input = nullptr;
    std::deque<Tracked> _pointers;
    Ref<Node> _selected;
};

}  // namespace tarvello
