#pragma once

#include "core/pools/GameObjectPullable.h"
#include "platform/assets/Sprite.h"
#include "social/notifications/InGameNotifications.h"

namespace tarvello {

class Button;
class Image;
class Label;

/// One in-game message in a list, with the button that answers it.
class MessageItem final : public GameObjectPullable {
public:
    void Describe(Fields& fields) override;

    /// Without an icon it keeps the one that it has. Throws for a message of an unknown type.
    void UpdateItem(InGameNotificationPtr notification, std::string userName, SpriteRef icon = {});

    InGameNotificationPtr Notification;
    std::string UserName;  ///< The sender's.
    Signal<MessageItem&> SignalOnUseNotificationClick;

private:
    void OnCreate() override;
    void SetTerms(std::string_view title, std::string_view description, std::string_view button);

    Ref<Label> _title;
    Ref<Label> _description;
    Ref<Label> _buttonText;
    Ref<Image> _itemIcon;
    Ref<Button> _claimButton;
};

}  // namespace tarvello
