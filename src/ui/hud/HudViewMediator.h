#pragma once

#include "core/utilities/Observable.h"
#include "ui/framework/UIMediator.h"
#include "ui/hud/HudView.h"

namespace tarvello {

struct FarmState;
struct HudPanelModel;

/// Keeps the HUD's parts in step with its model, and the farm button with the farm's lock.
class HudViewMediator final : public UIMediator<HudView>, public IObserver {
private:
    void OnRegister() override;
    void OnRemove() override;
    void OnShown() override;
    void OnChanged() override;
    void SetSubPanelsActive();

    Inject<HudPanelModel> jPanelModel{this};
    Inject<FarmState> jFarmState{this};
};

}  // namespace tarvello
