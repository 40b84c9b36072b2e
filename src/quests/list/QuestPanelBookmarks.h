#pragma once

#include "core/values/ModelIds.h"
#include "platform/object/Signal.h"
#include "platform/scene/Component.h"

namespace tarvello {

class HudNotificationButton;
class Toggle;

/// The bookmark of one sector.
struct QuestPanelFilter {
    void Describe(Fields& fields);

    BusinessSectorsTypes BusinessSectorsType = BusinessSectorsTypes::Town;
    Ref<Toggle> QuestBookmarkItem;
    Ref<HudNotificationButton> Notifications;
    std::string QuestPanelTitle;  ///< A key of the localization.
};

/// The bookmarks of the quest list, of which one is on.
class QuestPanelBookmarks final : public Component {
public:
    void Describe(Fields& fields) override;

    /// The first, if none is on.
    const QuestPanelFilter& CurrentSelectedBookmark() const;
    void ActivateTab(BusinessSectorsTypes sector);
    /// Also moves it before the others.
    void SelectSectorType(BusinessSectorsTypes sector);
    /// Shows its bookmark, for good.
    void CheckBookmarkStatusBySectorId(BusinessSectorsTypes sector);

    std::vector<QuestPanelFilter> Filters;
    Signal<> SignalOnBookmarkChanged;

private:
    void OnCreate() override;
};

}  // namespace tarvello
