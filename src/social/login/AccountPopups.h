/*
 * Names the notices about linked accounts and sent gifts, each a type that does no more than
 * choose its two terms. The base looks the terms up and formats the message, so a new notice needs
 * only a constructor.
 */
#pragma once

#include "net/login/ISocialNetworkCommunicator.h"
#include "ui/popups/PopupSettings.h"

namespace tarvello {

/// A notice with an OK button, from two terms. The message may name the network as "{0}".
struct SocialPopupSettings : BasePopupSettings {
    // Without a network a value-initialised one goes into the formatting, so the message of such a
    // notice should not contain "{0}".
    SocialPopupSettings(std::string_view title, std::string_view message, SocialNetworkName network = {});
};

// Shown by CommandOnAutorizeInSocialNetwork while the player's profile holds no id for this
// network; once an id is stored, a further login does not bring it up.
struct AccountBindingSuccessPopupSetting : SocialPopupSettings {
    explicit AccountBindingSuccessPopupSetting(SocialNetworkName network)
        : SocialPopupSettings("ACCOUNTBINDING_SUCCESS_LABEL", "ACCOUNTBINDING_SUCCESS_TEXT", network) {}
};

// The game shows none of the rest.

struct AccountBindingErrorPopupSettings : SocialPopupSettings {
    explicit AccountBindingErrorPopupSettings(SocialNetworkName network)
        : SocialPopupSettings("LOGOUTPOPUP_LABEL_SORRY_MAYOR", "LOGOUTPOPUP_MSG_CHANGE_ACCOUNT", network) {}
};

struct AccountBindingKeepCurrentLogoutPopupSettings : SocialPopupSettings {
    explicit AccountBindingKeepCurrentLogoutPopupSettings(SocialNetworkName network)
        : SocialPopupSettings("ACCOUNTBINDING_KEEP_CURRENT_LOGOUT_TITLE", "ACCOUNTBINDING_KEEP_CURRENT_LOGOUT_TEXT",
                              network) {}
};

// Takes no network, so its message is the same for all of them.
struct AccountBindingLostAnotherPopupSettings : SocialPopupSettings {
    AccountBindingLostAnotherPopupSettings()
        : SocialPopupSettings("ACCOUNTBINDING_LOST_ANOTHER_TITLE", "ACCOUNTBINDING_LOST_ANOTHER_TEXT") {}
};

struct AccountBindingLostCurrentProgressSettings : SocialPopupSettings {
    AccountBindingLostCurrentProgressSettings()
        : SocialPopupSettings("ACCOUNTBINDING_LOST_CURRENT_TITLE", "ACCOUNTBINDING_LOST_CURRENT_TEXT") {}
};

struct GiftSendErrorPopupSettings : SocialPopupSettings {
    GiftSendErrorPopupSettings() : SocialPopupSettings("FRIEND_LABEL_GIFT_SEND_ERROR", "FRIEND_MSG_GIFT_SEND_ERROR") {}
};

struct GiftSendedDonePopupSettings : SocialPopupSettings {
    GiftSendedDonePopupSettings()
        : SocialPopupSettings("FRIEND_LABEL_GIFT_SENDED_DONE", "FRIEND_MSG_GIFT_SENDED_DONE") {}
};

}  // namespace tarvello
