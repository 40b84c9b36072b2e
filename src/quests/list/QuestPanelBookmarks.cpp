/*
 * Keeps one toggle for each sector and tells the quest list when the choice changes. A player's
 * tap and a choice made in code both end in SignalOnBookmarkChanged, which carries no sector; the
 * listener asks CurrentSelectedBookmark instead.
 */
#include "quests/list/QuestPanelBookmarks.h"

#include "platform/canvas/controls/Toggle.h"
#include "platform/json/Fields.h"
#include "ui/hud/HudNotificationButton.h"

namespace tarvello {

REGISTER_COMPONENTS(QuestPanelBookmarks);

void QuestPanelFilter::Describe(Fields& fields) {
    fields("Sector", BusinessSectorsType)("Bookmark", QuestBookmarkItem);
    fields("Notifications", Notifications)("Title", QuestPanelTitle);
}

void QuestPanelBookmarks::Describe(Fields& fields) {
    fields("Filters", Filters);
}

void QuestPanelBookmarks::OnCreate() {
    for (const QuestPanelFilter& filter : Filters) {
        filter.QuestBookmarkItem->OnValueChanged.AddListener(this, [this](bool isOn) {
            // The toggle that goes off is ignored, so a switch between two bookmarks is announced
            // once, not twice.
            if (isOn) SignalOnBookmarkChanged.Dispatch();
        });
    }
}

const QuestPanelFilter& QuestPanelBookmarks::CurrentSelectedBookmark() const {
    for (const QuestPanelFilter& filter : Filters) {
        if (filter.QuestBookmarkItem->IsOn()) return filter;
    }
    // With no filters at all, `at` throws instead of returning a dangling reference.
    return Filters.at(0);
}

void QuestPanelBookmarks::ActivateTab(BusinessSectorsTypes sector) {
    for (const QuestPanelFilter& filter : Filters)
        filter.QuestBookmarkItem->SetOnSilently(filter.BusinessSectorsType == sector);
    // Sent once, after the silent changes, so that listeners never see two bookmarks on or none
    // halfway through the loop.
    SignalOnBookmarkChanged.Dispatch();
}

void QuestPanelBookmarks::SelectSectorType(BusinessSectorsTypes sector) {
    for (const QuestPanelFilter& filter : Filters) {
        Node& bookmark = filter.QuestBookmarkItem->GetNode();
        // The others keep the order of Filters: with Town, Farm, HeavyIndustry and Farm chosen,
        // the result is Farm, Town, HeavyIndustry.
        filter.BusinessSectorsType == sector ? bookmark.SetAsFirstSibling() : bookmark.SetAsLastSibling();
    }
    ActivateTab(sector);
}

void QuestPanelBookmarks::CheckBookmarkStatusBySectorId(BusinessSectorsTypes sector) {
    for (const QuestPanelFilter& filter : Filters) {
        if (filter.BusinessSectorsType == sector) filter.QuestBookmarkItem->GetNode().SetActive(true);
    }
}

}  // namespace tarvello
