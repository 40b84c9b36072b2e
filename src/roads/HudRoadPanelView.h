/*
 * Holds the state and the controls of the HUD's road tools. Two values describe it: whether the
 * panel is unfolded, and which tool is in hand. Button clicks and injected signals change them
 * through the private methods, while the public accessors give outside code the controls and the
 * panel state. The view keeps no road data of its own and passes construction requests to the
 * controller.
 */
#pragma once

#include "core/framework/Views.h"
#include "platform/animation/Tween.h"
#include "platform/object/Ref.h"

namespace tarvello {

class Button;
class IConstructionController;
class Image;
struct PlayerOpenedPanelSignal;
struct RoadConstructSetActiveSignal;
struct SignalOnCancelConstractWithoutExit;
struct SignalOnCancelConstruct;
struct SignalOnConfirmConstructSucceed;
struct SignalOnRoadControlsSetVisible;

/// The HUD's road tools: a button that unfolds one for drawing and one for removing, of which at most one is on.
class HudRoadPanelView final : public AViewMediator {
public:
    void Describe(Fields& fields) override;

    // For the tutorial.
    Button& OpenConstructRoadPanelButton() const { return *_openConstructRoadPanelButton; }
    Button& CloseConstructRoadPanelButton() const { return *_closeConstructRoadPanelButton; }
    Button& ConstuctRoadButton() const { return *_constuctRoad.Toggle; }
    Button& DestoryRoadButton() const { return *_destoryRoad.Toggle; }
    Node& Particles() const { return *_particles; }
    bool IsRoadContainerEnabled() const { return _isRoadContainerEnabled; }
    void PlayOpenRoadConstructButtonAnimation(bool play);

private:
    // A single value for both tools, so that they cannot be on together.
    enum class Tool { None, Build, Remove };

    struct ToolButton {
        void Describe(Fields& fields);
        // Greys and fades the face and shows the frame while the tool is on. It only draws, and
        // the state stays in _tool.
        void Show(bool isOn) const;

        Ref<Button> Toggle;
        Ref<Image> Face;
        Ref<Node> Frame;
    };

    void OnRegister() override;
    void FollowButtons();
    void FollowConstruction();
    void SetRoadContainerEnabled(bool enabled);
    void OnCloseConstrcutPanelClicked();
    void CloseBottomPanel();
    void ToggleTool(Tool tool);
    // Announces the tool to the rest of the game before showing it; ShowTool alone announces
    // nothing.
    void StartTool(Tool tool);
    void ShowTool(Tool tool);

    Inject<IConstructionController> jConstructionController{this};
    Inject<PlayerOpenedPanelSignal> jSignalPlayerOpenedPanel{this};
    Inject<SignalOnCancelConstruct> jSignalOnCancelConstruct{this};
    Inject<SignalOnConfirmConstructSucceed> jSignalOnConfirmConstructSucceed{this};
    Inject<SignalOnCancelConstractWithoutExit> jSignalOnCancelConstractWithoutExit{this};
    Inject<SignalOnRoadControlsSetVisible> jSignalOnRoadControlsSetVisible{this};
    Inject<RoadConstructSetActiveSignal> jRoadConstructSetActiveSignal{this};

    Ref<Button> _openConstructRoadPanelButton;
    Ref<Button> _closeConstructRoadPanelButton;
    Ref<Button> _overlayHideButton;
    ToolButton _constuctRoad;
    ToolButton _destoryRoad;
    Ref<Node> _roadContainer;
    // Active only while the panel is unfolded and no tool is in hand, so a change of either has to
    // refresh it.
    Ref<Node> _hiddingButtonForRoad;
    Ref<Node> _particles;

    // Written only by ShowTool, which keeps it in step with the buttons.
    Tool _tool = Tool::None;
    // Changed only in SetRoadContainerEnabled, which also switches the nodes that depend on it.
    bool _isRoadContainerEnabled = false;
    // Kept so that a new punch can finish the one before it.
    Tween _openConstructRoadAnimation;
};

}  // namespace tarvello
