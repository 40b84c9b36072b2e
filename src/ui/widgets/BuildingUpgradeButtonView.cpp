#include "ui/widgets/BuildingUpgradeButtonView.h"

#include "client/localization/LocalizationUtils.h"
#include "model/buildings/IMapBuilding.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/scene/Node.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(BuildingUpgradeButtonView);

}  // namespace

void BuildingUpgradeButtonView::Set(const IMapBuilding& building, Callback<> onClick) {
    _onClick = std::move(onClick);
    GetNode().Require<Button>().SetInteractable(building.CanBeUpgraded());

    auto& label = GetNode().Find("label")->Require<Label>();
    if (_term.empty()) _term = label.Term();
    label.SetTerm(_term);
    if (building.IsUpgradable() && !building.IsUpgradeAvailableToPlayerLevel()) {
        label.SetText(
            LocalizationUtils::Localize("BUILDING_PANEL_UPGRADE_FROM_LEVEL", building.UpgradeUnlockPlayerLevel() + 1));
    }
}

void BuildingUpgradeButtonView::OnEnable() {
    GetNode().Require<Button>().OnClick.AddListener(WhileEnabled(), [this] { Callback<>{_onClick}(); });
}

}  // namespace tarvello
