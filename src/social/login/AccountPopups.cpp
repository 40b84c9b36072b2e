/*
 * Looks up the title and the message of a notice by their terms and puts the network into the
 * message.
 */
#include "social/login/AccountPopups.h"

#include "client/localization/LocalizationMLS.h"
#include "platform/values/Format.h"

namespace tarvello {

SocialPopupSettings::SocialPopupSettings(std::string_view title, std::string_view message, SocialNetworkName network) {
    Title = LocalizationMLS::GetText(title);
    Message = Format(LocalizationMLS::GetText(message), network);
}

}  // namespace tarvello
