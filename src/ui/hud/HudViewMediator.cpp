/*
 * Copies the active flags of the HUD's model to the view's parts and passes the farm's lock and
 * unlock level to the buildings panel. The model is observed from OnRegister to OnRemove, but the
 * farm only while the view is shown.
 */
#include "ui/hud/HudViewMediator.h"

#include "platform/canvas/controls/Button.h"
#include "roads/FarmState.h"
#include "ui/hud/HudBuildingsPanelView.h"
#include "ui/hud/HudPanelModel.h"
#include "ui/hud/HudQuestButtonsView.h"

namespace tarvello {

void HudViewMediator::OnRegister() {
    UIMediator::OnRegister();
    jPanelModel->AddListener(*this);
}

void HudViewMediator::OnRemove() {
    // Pairs with OnRegister, as this listener is not bound to a scope.
    jPanelModel->RemoveListener(*this);
}

void HudViewMediator::OnShown() {
    jFarmState->FarmLocked.Subscribe(WhileShown(),
                                     [this](bool locked) { View().HudBuildingsPanel().SetFarmLocked(locked); });
    jFarmState->UnlockLevel.Subscribe(
        WhileShown(), [this](int level) { View().HudBuildingsPanel().SetUnlockGetter(std::to_string(level)); });
    SetSubPanelsActive();
}

void HudViewMediator::OnChanged() {
    // A change that comes while the view is hidden can be skipped, because OnShown applies the
    // whole model anyway.
    if (ViewVisible()) SetSubPanelsActive();
}

void HudViewMediator::SetSubPanelsActive() {
    View().RoadTools().SetActive(jPanelModel->RoadPanelModel.IsActive);
    View().HudBuildingsPanel().GetNode().SetActive(jPanelModel->BuildingsPanelModel.IsActive);
    View().HudQuestsPanel().GetNode().SetActive(jPanelModel->QuestsPanelModel.IsActive);
    View().SettingsButton().GetNode().SetActive(jPanelModel->SettingsModel.IsActive);
}

}  // namespace tarvello
