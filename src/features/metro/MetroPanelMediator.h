#pragma once

#include "core/states/IStateMachine.h"
#include "features/metro/MetroOrderDeskPanelView.h"
#include "ui/framework/UIMediator.h"

namespace tarvello {

class MetroPanelContext;

/// Runs one state machine for each train while the panel is open. Every opening starts them afresh from the desk.
class MetroPanelMediator final : public UIMediator<MetroOrderDeskPanelView> {
private:
    void OnShown() override;
    void OnHidden() override;
    void InitializeStateMachine();
    void FillTrains();
    void SetVisibleHudButtons(bool isVisible);

    Inject<MetroPanelContext> jContext{this};
    std::vector<std::unique_ptr<IStateMachine>> _trainStateMachines;
};

}  // namespace tarvello
