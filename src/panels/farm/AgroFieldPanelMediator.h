#pragma once

#include "panels/building/BuildingPanelMediator.h"
#include "panels/farm/AgroFieldPanelView.h"

namespace tarvello {

struct OnChangeGrowingState;
struct OnPlayerTooltipClickSignal;

/// Steps from field to field, and hands the player the sickle when the open field ripens.
class AgroFieldPanelMediator final : public BuildingPanelMediator<IAgroFieldBuilding, AgroFieldPanelView> {
    void OnShown() override;
    void SetFieldsList();
    void Switch(bool forward);
    void OnGrowingStateChanged();

    Inject<OnChangeGrowingState> jOnChangeGrowingState{this};
    Inject<OnPlayerTooltipClickSignal> jOnPlayerTooltipClickSignal{this};

    std::vector<std::weak_ptr<IAgroFieldBuilding>> _fieldList;  // A ring, turned so that the shown field is first.
    bool _isSwitched = false;
};

}  // namespace tarvello
