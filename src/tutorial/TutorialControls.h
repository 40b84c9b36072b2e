#pragma once

#include "client/input/InputState.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class IGameCameraModel;
class IGameManager;
class IUIManager;
class TutorialPanelsProvider;
struct InteractBuildingAttentionsSignal;
struct PlayerOpenedPanelSignal;

/// The switches with which a lesson narrows what the player can do.
class TutorialControls final : public Injectable {
public:
    void SetMapInput(InputState state);
    void SetBuildingsInteractable(bool interactable);
    void SetAttentionsInteractable(bool interactable);
    void SetCameraLocked(bool locked);

    /// The buttons of the HUD and of the balance panel.
    void SetHudEnabled(bool enabled);

    /// While it is blocked, neither the screen's canvas nor the map takes a touch.
    void SetScreenBlocked(bool blocked);

    /// Each start of a lesson finds the tools put away, nothing held, the camera locked and the HUD switched off.
    void TakeOver();

    /// When the last lesson is over: the map's input, the camera, the HUD and the bubbles.
    void GiveBack();

private:
    Inject<IGameManager> jGameManager{this};
    Inject<IGameCameraModel> jGameCameraModel{this};
    Inject<IUIManager> jUIManager{this};
    Inject<TutorialPanelsProvider> jTutorialPanelProvider{this};
    Inject<InteractBuildingAttentionsSignal> jInteractBuildingAttentionsSignal{this};
    Inject<PlayerOpenedPanelSignal> jPlayerOpenedPanelSignal{this};
};

}  // namespace tarvello
