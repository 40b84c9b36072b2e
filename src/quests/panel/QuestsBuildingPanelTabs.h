#pragma once

#include "platform/object/Signal.h"
#include "ui/hud/QuestBadges.h"

namespace tarvello {

class Button;
struct FarmState;

/// A tab for each sector's quests. The farm's is there once the farm is open.
class QuestsBuildingPanelTabs final : public QuestButtonNotificationView {
public:
    void Describe(Fields& fields) override;
    void SetSectorType(BusinessSectorsTypes sector);

    Signal<BusinessSectorsTypes> ChangeTabSignal;

private:
    void OnRegister() override;

    Inject<FarmState> jFarmState{this};

    OrderedMap<BusinessSectorsTypes, Ref<Button>> _tabs;
    float _selectedTabScale = 1;
    BusinessSectorsTypes _sectorType = BusinessSectorsTypes::Town;
};

}  // namespace tarvello
