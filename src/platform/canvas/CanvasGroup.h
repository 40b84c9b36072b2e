#pragma once

#include "platform/canvas/Widget.h"

namespace tarvello {

/// Fades its node and all below it as one, and can take them out of the pointer's way.
class CanvasGroup final : public Widget {
public:
    /// Whether no group at or above the node bars its controls.
    static bool AllowsInteraction(const Node& node);

    void Describe(Fields& fields) override;
    void Influence(PaintState& state) const override;

    float Alpha = 1;
    bool Interactable = true;    ///< Without it, controls still catch the pointer but do not answer.
    bool BlocksRaycasts = true;  ///< Without it, the pointer passes through.
};

/// Cuts its node and all below it to its rectangle, for the eye and for the pointer.
class RectMask final : public Widget {
public:
    void Influence(PaintState& state) const override;
};

}  // namespace tarvello
