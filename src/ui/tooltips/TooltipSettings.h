#pragma once

#include <string_view>

#include "platform/object/Signal.h"
#include "platform/scene/Component.h"

namespace tarvello {

class Label;

/// A text bubble that plays its animator's "Show" once, and then destroys itself.
class TooltipSettings final : public Component {
public:
    void Describe(Fields& fields) override;

    /// With the template's own text.
    void Init();
    void Init(std::string_view text);

    Signal<> OnAnimationEndSignal;

private:
    void OnAnimationEnd();

    Ref<Label> _message;
};

/// Where something over the map shows such bubbles, one at a time.
class HintHolder {
public:
    void Describe(Fields& fields);

    /// A new bubble in place of the last, for the caller to `Init`.
    TooltipSettings& NewBubble();
    void RemoveBubble();

private:
    Ref<TooltipSettings> _hintPrefub;
    Ref<Node> _hintHolder;
    Ref<TooltipSettings> _textTooltip;
};

}  // namespace tarvello
