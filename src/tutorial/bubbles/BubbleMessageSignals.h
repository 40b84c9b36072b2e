/*
 * Carries the requests to show or hide a text bubble, with the anchor node as the key that links
 * the two.
 */
#pragma once

#include <string>

#include "platform/math/Vectors.h"
#include "platform/object/Callback.h"
#include "platform/object/Signal.h"
#include "platform/scene/Node.h"

namespace tarvello {

enum class BubbleMessageType { OneLineText, TextWithImage };

struct ShowBubbleMessageParametrs {
    BubbleMessageType MessageType = BubbleMessageType::OneLineText;
    std::string Message;  ///< A key of the "Localization" terms.
    // A request without an anchor is ignored.
    Ref<Node> Anchor;
    Vec2 AnchorShift{};
    float Time = 0;  ///< Seconds of real time.
    Callback<> ClickCallback;
    Callback<> HideCallback;
};

struct HideBubbleMessageParameters {
    // The running bubble is found by this node alone, whatever its text or type.
    Ref<Node> Anchor;
};

// Nothing dispatches these.
struct ShowBubbleMessageSignal : Signal<const ShowBubbleMessageParametrs&> {};
struct HideBubbleMessageSignal : Signal<const HideBubbleMessageParameters&> {};

}  // namespace tarvello
