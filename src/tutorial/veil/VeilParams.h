#pragma once

#include "platform/math/Color.h"
#include "platform/math/Vectors.h"
#include "platform/object/Ref.h"
#include "platform/scene/Node.h"
#include "tutorial/IPointerTargetAnimator.h"

namespace tarvello {

/// How the veil looks around its hole, and which gesture it shows there.
struct VeilParams {
    VeilParams() = default;
    explicit VeilParams(tarvello::PointerMode mode, Node* dragTarget = nullptr)
        : PointerMode(mode), DragTargetObject(dragTarget) {}
    VeilParams(float left, float bottom, float right, float top, tarvello::PointerMode mode, Node* dragTarget = nullptr)
        : PointerMode(mode), OffsetMin(left, bottom), OffsetMax(right, top), DragTargetObject(dragTarget) {}

    static VeilParams DragTo(Node& destination) { return VeilParams{tarvello::PointerMode::Drag, &destination}; }

    tarvello::PointerMode PointerMode = tarvello::PointerMode::Tap;
    Vec2 OffsetMin{};  ///< Added to the hole's lower left corner,
    Vec2 OffsetMax{};  ///< and this to its upper right one.
    Color TintColor = Colors::Clear;
    Ref<Node> DragTargetObject;
};

/// What a veil panel is opened with. Without a target it has no hole.
struct LookAtRequest {
    Ref<Node> Target;
    VeilParams Veil;
    bool CatchesTouches = true;
};

}  // namespace tarvello
