#pragma once

#include <memory>
#include <optional>
#include <string>

#include "platform/object/TypeId.h"

namespace tarvello {

class PopupView;

/// `Hide` is the answer of a popup that was closed by other means than its two buttons.
enum class PopupResult { Cancel, Ok, Hide };

/// Which popup to open, and what it says. The texts are in the player's language already. A popup that needs more
/// derives its own settings from `BasePopupSettings`.
struct IPopupSettings {
    virtual ~IPopupSettings() = default;

    TypeId PopupType;  ///< The class of the popup's view.
    std::string Title;
    std::string Message;
    bool LeadsToReload = false;  ///< The game cannot go on without it.

    // Without a text, the button is hidden.
    std::optional<std::string> ConfirmButtonText;
    std::optional<std::string> CancelButtonText;
};

/// By default, the plain message popup with an OK button.
struct BasePopupSettings : IPopupSettings {
    explicit BasePopupSettings(TypeId popupType = TypeId::Of<PopupView>());
};

using PopupSettingsPtr = std::shared_ptr<IPopupSettings>;

}  // namespace tarvello
