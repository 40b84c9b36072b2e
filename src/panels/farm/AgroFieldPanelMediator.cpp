/*
 * Keeps the ring of fields in the open field's sector and moves the panel around it. A fresh
 * opening builds the ring, while a step turns it and shows the new front through HandleShow, with
 * a flag that tells OnShown to keep it.
 */
#include "panels/farm/AgroFieldPanelMediator.h"

#include <algorithm>

#include "model/city/ICityMap.h"
#include "model/city/IGameManager.h"
#include "model/production/ProductionSignals.h"
#include "ui/hud/HudSignals.h"

namespace tarvello {

void AgroFieldPanelMediator::OnShown() {
    BuildingPanelMediator::OnShown();
    if (!std::exchange(_isSwitched, false)) SetFieldsList();
    MarkBuilding();
    HideHudButtons();
    HideReadyProducts();
    HideWhenTheMapIsDragged();
    View().OnSwitchField.AddListener(WhileShown(), this, &AgroFieldPanelMediator::Switch);
    jOnPlayerTooltipClickSignal->AddListener(WhileShown(), [this] { Hide(); });
    jOnChangeGrowingState->AddListener(WhileShown(), this, &AgroFieldPanelMediator::OnGrowingStateChanged);
}

void AgroFieldPanelMediator::SetFieldsList() {
    _fieldList = {CurrentModel};
    const ICityMap* map = jGameManager->GetMap(CurrentModel->SectorId);
    if (!map) return;
    for (const MapObjectPtr& object : map->MapObjects()) {
        const auto field = object->As<IAgroFieldBuilding>();
        if (field && field != CurrentModel) _fieldList.push_back(field);
    }
}

void AgroFieldPanelMediator::Switch(bool forward) {
    // The ring holds weak pointers, so fields that are gone must be dropped before counting and
    // turning.
    std::erase_if(_fieldList, [](const auto& field) { return field.expired(); });
    if (_fieldList.size() < 2) return FocusOnBuilding();

    // From A, B, C a step forward gives B, C, A, and a step back gives C, A, B.
    std::rotate(_fieldList.begin(), forward ? _fieldList.begin() + 1 : _fieldList.end() - 1, _fieldList.end());
    // Must be set before HandleShow, as OnShown reads and clears it.
    _isSwitched = true;
    HandleShow(_fieldList.front().lock());
}

void AgroFieldPanelMediator::OnGrowingStateChanged() {
    if (!CurrentModel->IsHarvesting() && CurrentModel->CurrentState() == AgriculturalFieldState::Completed)
        View().UpdatePanel();
}

}  // namespace tarvello
