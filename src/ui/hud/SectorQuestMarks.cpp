/*
 * Draws one sector's quest state on a badge and a gift box. The two are independent: the badge
 * takes the active count, the box depends on finished quests alone.
 */
#include "ui/hud/SectorQuestMarks.h"

#include "model/icons/IIconProvider.h"
#include "model/quests/IUserQuestData.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "ui/hud/HudNotificationButton.h"

namespace tarvello {

void SectorQuestMarks::Describe(Fields& fields) {
    fields("Notification", Notification)("GiftBox", GiftBox)("GiftBoxImage", GiftBoxImage);
}

void SectorQuestMarks::UpdateNotification(BusinessSectorsTypes sector, const IUserQuestData& quests,
                                          const IIconProvider& icons) const {
    Notification->SetValue(quests.GetActiveQuestsCount(sector));

    const bool hasFinished = quests.GetAchievedQuestsCount(sector) > 0;
    // The box type is asked for only when there is a finished quest to take it from.
    if (hasFinished) GiftBoxImage->SetSprite(icons.GetRewardBoxSprite(quests.FirstAchievedQuestGiftBoxType(sector)));
    GiftBox->SetActive(hasFinished);
}

}  // namespace tarvello
