/*
 * Turns a click, whether from the pointer or from code, into signals, and ties a button to a
 * command whose permission then decides whether it is interactable.
 */
#include "platform/canvas/controls/Button.h"

#include "platform/canvas/CanvasSystem.h"

namespace tarvello {

REGISTER_COMPONENTS(Button);

void Button::Click() {
    if (!CanBeUsed()) return;
    GetScene().System<CanvasSystem>().OnButtonClicked.Dispatch();
    OnClick.Dispatch();
}

void Button::Bind(const OwnedBy& owner, ReactiveCommand<>& command) {
    OnClick.AddListener(owner, [&command] { command.Execute(); });
    command.CanExecute.Subscribe(owner, [self = Ref{this}](bool allowed) {
        if (self) self->SetInteractable(allowed);
    });
}

}  // namespace tarvello
