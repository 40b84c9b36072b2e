/*
 * Fills the card that floats over a building and keeps it there as the map moves. `Initialize`
 * sets the texts and the upgrade button, `OnLateUpdate` places the card, and a click leaves
 * through `UpgradeButtonClick` for the mediator to handle. The dwelling's view adds its population
 * and rewrites the title.
 */
#include "panels/building/OverBuildingPanelView.h"

#include "client/localization/LocalizationUtils.h"
#include "core/utilities/UiUtilities.h"
#include "model/services/IDwellingHouseMapObject.h"
#include "panels/common/OverBuilding.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "platform/values/Text.h"
#include "ui/widgets/BuildingUpgradeButtonView.h"

namespace tarvello {

REGISTER_COMPONENTS(DwellingPanelView, EntertaimentPanelView, EnergyPanelView);

void OverBuildingPanelView::Describe(Fields& fields) {
    BuildingPanelView::Describe(fields);
    fields("Card", _card)("TitleText", _titleText)("UpgradeButton", _upgradeButton);
}

void OverBuildingPanelView::Initialize(const WindowParameter& parameter) {
    BuildingPanelView::Initialize(parameter);
    // Without a building the texts and the button keep their former content.
    if (!TargetBuilding) return;
    _titleText->SetText(ToUpper(TargetBuilding->Name()));
    // The lambda reads `TargetBuilding` when clicked, so it sends the building shown at that
    // moment.
    _upgradeButton->Set(*TargetBuilding, {this, [this] { UpgradeButtonClick.Dispatch(TargetBuilding); }});
}

Button& OverBuildingPanelView::UpgradeButton() const {
    return _upgradeButton->GetNode().Require<Button>();
}

void OverBuildingPanelView::OnLateUpdate() {
    // Placed anew each time because the camera can move under the card. Without a view the card
    // stays where it was.
    if (const MapObjectView* building = GetTargetView()) PlaceOverMap(*_card, *jGameCamera, TopOf(*building));
}

void DwellingPanelView::Describe(Fields& fields) {
    OverBuildingPanelView::Describe(fields);
    fields("PopulationText", _populationText);
}

void DwellingPanelView::Initialize(const WindowParameter& parameter) {
    // Must run first: it sets the plain name as the title, which is replaced below.
    OverBuildingPanelView::Initialize(parameter);
    const auto dwelling = parameter.As<IDwellingHouseMapObject>();
    if (!dwelling) return;
    _populationText->SetText(UiUtilities::GroupThousands(dwelling->CurrentPopulation()));
    // The line break belongs to the name argument: a "Villa" of level 3 passes "VILLA\r\n" and 3.
    _titleText->SetText(LocalizationUtils::Localize("UPGRADE_PANEL_BUILDING_NAME_WITH_LEVEL",
                                                    ToUpper(dwelling->Name()) + "\r\n", dwelling->Level));
}

}  // namespace tarvello
