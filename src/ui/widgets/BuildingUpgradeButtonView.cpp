/*
 * Fits a button to a building: Set stores the callback, lets the button take clicks only if the
 * building can be upgraded, and writes the usual label or the reason from WhyNot.
 */
#include "ui/widgets/BuildingUpgradeButtonView.h"

#include "client/localization/LocalizationUtils.h"
#include "model/buildings/IMapBuilding.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/scene/Node.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(BuildingUpgradeButtonView);

std::string WhyNot(const IMapBuilding& building) {
    using LocalizationUtils::Localize;
    if (!building.IsUpgradable()) return Localize("BUILDING_PANEL_TOP_LEVEL");
    // The text gets one more than the returned level, so 4 is shown as 5.
    if (!building.IsUpgradeAvailableToPlayerLevel())
        return Localize("BUILDING_PANEL_UPGRADE_FROM_LEVEL", building.UpgradeUnlockPlayerLevel() + 1);
    return Localize("BUILDING_PANEL_HALL_TOO_SMALL");  // Only that of dwellings has a further condition.
}

}  // namespace

void BuildingUpgradeButtonView::Set(const IMapBuilding& building, Callback<> onClick) {
    _onClick = std::move(onClick);
    GetNode().Require<Button>().SetInteractable(building.CanBeUpgraded());

    auto& label = GetNode().Find("label")->Require<Label>();
    // The template's term is kept from the first call and set again on later ones, or an old
    // reason would stay on the label.
    if (_term.empty()) _term = label.Term();
    label.SetTerm(_term);
    if (!building.CanBeUpgraded()) label.SetText(WhyNot(building));
}

void BuildingUpgradeButtonView::OnEnable() {
    // Called through a copy, as the action may call Set and replace _onClick while it runs.
    GetNode().Require<Button>().OnClick.AddListener(WhileEnabled(), [this] { Callback<>{_onClick}(); });
}

}  // namespace tarvello
