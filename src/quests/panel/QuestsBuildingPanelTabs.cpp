/*
 * Shows which sector is selected and reports taps on the other tabs. A tap changes nothing here:
 * it goes out through ChangeTabSignal, and the selection moves when the owner answers with
 * SetSectorType. The farm's tab follows FarmLocked.
 */
#include "quests/panel/QuestsBuildingPanelTabs.h"

#include "platform/canvas/controls/Button.h"
#include "platform/json/Fields.h"
#include "roads/FarmState.h"

namespace tarvello {

REGISTER_COMPONENTS(QuestsBuildingPanelTabs);

void QuestsBuildingPanelTabs::Describe(Fields& fields) {
    QuestButtonNotificationView::Describe(fields);
    fields("SectorTabs", _tabs)("SelectedTabScale", _selectedTabScale);
}

void QuestsBuildingPanelTabs::OnRegister() {
    for (const auto& [sector, tab] : _tabs) {
        // Each listener keeps its own copy of the sector, as the loop is long over when a tap
        // comes.
        tab->OnClick.AddListener(this, [this, clicked = sector] {
            if (clicked != _sectorType) ChangeTabSignal.Dispatch(clicked);
        });
    }
    jFarmState->FarmLocked.Subscribe(
        this, [this](bool locked) { _tabs[BusinessSectorsTypes::Farm]->GetNode().SetActive(!locked); });
}

void QuestsBuildingPanelTabs::SetSectorType(BusinessSectorsTypes sector) {
    _sectorType = sector;
    for (const auto& [tabSector, tab] : _tabs)
        tab->GetNode().SetLocalScale(tabSector == sector ? _selectedTabScale : 1);
    UpdateNotifications();
}

}  // namespace tarvello
