#include "ui/widgets/BuildingUpgradeButtonView.h"

#include "model/buildings/IMapBuilding.h"
#include "platform/canvas/controls/Button.h"
#include "platform/scene/Node.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(BuildingUpgradeButtonView);

}  // namespace

void BuildingUpgradeButtonView::Set(const IMapBuilding& building, Callback<> onClick) {
    _onClick = std::move(onClick);
    GetNode().Require<Button>().SetInteractable(building.CanBeUpgraded());
}

void BuildingUpgradeButtonView::OnEnable() {
    GetNode().Require<Button>().OnClick.AddListener(WhileEnabled(), [this] { Callback<>{_onClick}(); });
}

}  // namespace tarvello
