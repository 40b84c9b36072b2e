#pragma once

#include "platform/canvas/controls/Control.h"
#include "platform/reactive/ReactiveCommand.h"

namespace tarvello {

/// Is clicked by a press and a release on any graphic at or below its node.
class Button : public Control, public IPointerClickHandler {
public:
    Button() { _pressDepth = 2; }

    /// Clicks it as the player would: nothing happens unless it `CanBeUsed`. `OnClick.Dispatch()` asks no questions.
    void Click();

    /// While `owner` lasts, a click executes the command, and the button is interactable exactly while that is allowed.
    /// The command must last as long as `owner`.
    void Bind(const OwnedBy& owner, ReactiveCommand<>& command);

    void OnPointerClick(const Pointer&) override { Click(); }

    Signal<> OnClick;
};

}  // namespace tarvello
