/*
 * Declares the link between the construction controller's state and the panel with the accept and
 * cancel buttons. The controller's signal opens and closes the panel, a drawn road tile can open
 * it too, and the view's two signals bring back the player's answer. Listeners set in `OnRegister`
 * work even while the panel is closed, which is how it gets opened; those set in `OnShown` last
 * for one showing.
 */
#pragma once

#include "panels/shop/ConstractConfirmPanelView.h"
#include "platform/reactive/Routine.h"
#include "ui/framework/UIMediator.h"

namespace tarvello {

class IBuildingsUnlockService;
class IConstructionController;
class IGameManager;
class IPlayerResources;
class IPopupManager;
class IRoadConstructor;
class Input;
struct BuildingDragBegin;
struct OnHudBottomPanelIsVisibleSignal;
struct SignalOnConstructControllerChangeState;
struct SignalOnReleaseTouch;
struct TileOfRoadEditedSignal;

/// Opens the accept and cancel buttons with the build mode, and keeps them out of the way while the finger is down.
class ConstractConfirmPanelMediator final : public UIMediator<ConstractConfirmPanelView> {
private:
    void OnRegister() override;
    void OnShown() override;
    void OnHidden() override;

    // Asks the UI manager each time instead of keeping a flag that could fall out of step.
    bool IsOpen() const;
    void OnConstructionControllerStateChangedSignal(bool isBuilding);
    void SetPosition();
    void OnTileDrawn();
    // Ends without showing anything if no road is selected at the release.
    Routine ShowOverRoadAtRelease();
    void OnConfirmBuild();
    void OnCancelBuild();

    // Carries to the view whether the accept button is enabled; `SetPosition` writes it.
    Inject<ConstructConfirmPanelModel> jModel{this};
    Inject<IBuildingsUnlockService> jBuildingsUnlockService{this};
    Inject<IConstructionController> jConstructionController{this};
    Inject<IGameManager> jGameManager{this};
    Inject<IPlayerResources> jPlayerResources{this};
    Inject<IPopupManager> jPopupManager{this};
    Inject<IRoadConstructor> jRoadConstructor{this};
    Inject<Input> jInput{this};
    Inject<SignalOnConstructControllerChangeState> jSignalOnConstructControllerChangeState{this};
    Inject<SignalOnConfirmConstractInView> jSignalOnConfirmConstractInView{this};
    Inject<SignalOnCancelConstractInView> jSignalOnCancelConstractInView{this};
    Inject<SignalOnConfirmConstructSucceed> jSignalOnConfirmConstructSucceed{this};
    Inject<SignalOnCancelConstruct> jSignalOnCancelConstruct{this};
    Inject<SignalOnCancelConstractWithoutExit> jSignalOnCancelConstractWithoutExit{this};
    Inject<BuildingDragBegin> jBuildingDragBegin{this};
    Inject<SignalOnReleaseTouch> jSignalOnReleaseTouch{this};
    Inject<TileOfRoadEditedSignal> jTileOfRoadEditedSignal{this};
    Inject<PlayerOpenedPanelSignal> jPlayerOpenedPanelSignal{this};
    Inject<OnHudBottomPanelIsVisibleSignal> jOnHudBottomPanelIsVisibleSignal{this};
    // The wait started by the latest road tile. It is kept so that the next tile can cancel it.
    Subscription _awaitingRelease;
};

}  // namespace tarvello
