/*
 * Remembers the building that a panel was opened with and looks its map view up afresh on every
 * call, keeping no pointer.
 */
#include "panels/building/BuildingPanelView.h"

#include "model/city/IGameManager.h"

namespace tarvello {

void BuildingPanelView::Initialize(const WindowParameter& parameter) {
    UIPanelView::Initialize(parameter);
    TargetBuilding = parameter.As<IMapBuilding>();
}

MapObjectView* BuildingPanelView::GetTargetView() const {
    return TargetBuilding ? jGameManager->GetMapObjectView(TargetBuilding) : nullptr;
}

}  // namespace tarvello
