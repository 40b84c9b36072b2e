/*
 * Fills one message row from a notification. UpdateItem picks the localization keys by the
 * notification's type and SetTerms writes the texts to the labels. A click on the button
 * dispatches the item itself, so a listener can read the notification and the user name from it.
 */
#include "social/notifications/MessageItem.h"

#include "client/localization/LocalizationMLS.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/values/Format.h"

namespace tarvello {

REGISTER_COMPONENTS(MessageItem);

void MessageItem::Describe(Fields& fields) {
    fields("Title", _title)("Description", _description)("ButtonText", _buttonText);
    fields("ItemIcon", _itemIcon)("ClaimButton", _claimButton);
}

void MessageItem::OnCreate() {
    _claimButton->OnClick.AddListener(this, [this] { SignalOnUseNotificationClick.Dispatch(*this); });
}

void MessageItem::UpdateItem(InGameNotificationPtr notification, std::string userName, SpriteRef icon) {
    Notification = std::move(notification);
    // Must be stored before the switch, since SetTerms formats the description with it.
    UserName = std::move(userName);
    if (icon) _itemIcon->SetSprite(std::move(icon));

    switch (Notification->NotificationType) {
        case NotificationTypes::System:
            return SetTerms("MESSAGES_ITEM_SYSTEM_TITLE_SYSTEM_MESSAGE", {}, "SHARED_BTN_OK");
        // Leaves the labels as they are; the case keeps this type from reaching the throw below.
        case NotificationTypes::Pvp: return;
        case NotificationTypes::Gift:
            return SetTerms("MESSAGES_ITEM_GIFT_TITLE_NEW_GIFT", "MESSAGES_ITEM_GIFT_DESC", "MESSAGES_ITEM_BTN_GET");
        case NotificationTypes::Help:
            return SetTerms("MESSAGES_ITEM_HELP_TITLE_NEW_MESSAGE", "MESSAGES_ITEM_HELP_DESC", "SHARED_BTN_SEND");
    }
    // Reached by a value that the enum leaves out, such as 3. Notification and UserName have
    // already been replaced by then.
    throw std::out_of_range(Format("MessageItem cannot show a message of type {0}", Notification->NotificationType));
}

void MessageItem::SetTerms(std::string_view title, std::string_view description, std::string_view button) {
    _title->SetText(LocalizationMLS::GetText(title));
    // An empty key stands for no description, and the label is left untouched.
    if (!description.empty()) _description->SetText(Format(LocalizationMLS::GetText(description), UserName));
    _buttonText->SetText(LocalizationMLS::GetText(button));
}

}  // namespace tarvello
