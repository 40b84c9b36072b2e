#pragma once

#include "core/values/ModelIds.h"
#include "platform/object/Ref.h"

namespace tarvello {

class Fields;
class HudNotificationButton;
class IIconProvider;
class IUserQuestData;
class Image;
class Node;

/// What a button shows of a sector's quests: how many are running, and the box of the first finished one.
struct SectorQuestMarks {
    void Describe(Fields& fields);
    void UpdateNotification(BusinessSectorsTypes sector, const IUserQuestData& quests,
                            const IIconProvider& icons) const;

    Ref<HudNotificationButton> Notification;
    Ref<Node> GiftBox;
    Ref<Image> GiftBoxImage;
};

}  // namespace tarvello
