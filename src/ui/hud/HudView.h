/*
 * Gives the mediator access to the HUD's parts and keeps the handling of clicks and of the
 * visibility signal to itself. There are two separate ways to hide things: the mediator switches
 * single parts through the accessors, while the visibility signal switches the holder node. The
 * accessors return references, so the described fields must be set before they are used.
 */
#pragma once

#include "platform/scene/Node.h"
#include "ui/framework/UIPanelView.h"

namespace tarvello {

class HudBuildingsPanelView;
class HudQuestButtonsView;
class HudRoadPanelView;
class Image;
struct OnHudBottomPanelIsVisibleSignal;
struct PlayerOpenedPanelSignal;
struct RoadConstructSetActiveSignal;
struct ShowWindowSignal;
struct SignalPopulationUpdate;

/// The buttons around the city: quests, shops, road tools and settings. It is opened once, and stays.
class HudView final : public UIPanelView {
public:
    void Describe(Fields& fields) override;
    void Initialize(const WindowParameter& parameter) override;

    HudQuestButtonsView& HudQuestsPanel() const { return *_hudQuestsPanel; }
    HudBuildingsPanelView& HudBuildingsPanel() const { return *_hudBuildingsPanelView; }
    Button& SettingsButton() const { return *_settingsButton; }
    Node& RoadTools() const { return *_roadTools; }
    // Looks the component up on the road tools node at each call, so that node must carry it.
    HudRoadPanelView& HudRoadPanel() const;

    // For buttons that its template leaves out.
    void OnFriendsButtonClick() { AnnouncePanel(); }
    void OnAuctionButtonClick() { AnnouncePanel(); }

private:
    void OnEnable() override;
    void OnSettingButtonClick();
    // Shared by the button handlers, so that each of them sends the same two signals.
    void AnnouncePanel();
    void OnHudBottomPanelIsVisible(bool visible);
    // Needs no state of its own: it writes fixed values, colour 1 and scale 1, and may be called
    // at any time.
    void FixButtonsAnimation();

    Inject<PlayerOpenedPanelSignal> jSignalPlayerOpenedPanel{this};
    Inject<RoadConstructSetActiveSignal> jRoadConstructSetActiveSignal{this};
    Inject<OnHudBottomPanelIsVisibleSignal> jOnHudBottomPanelIsVisibleSignal{this};
    Inject<SignalPopulationUpdate> jSignalPopulationUpdate{this};
    Inject<ShowWindowSignal> jShowWindowSignal{this};

    Ref<HudQuestButtonsView> _hudQuestsPanel;
    Ref<HudBuildingsPanelView> _hudBuildingsPanelView;
    Ref<Node> _roadTools;
    std::vector<Ref<Image>> _hidingButtons;  // Their pictures, which are white at rest.
    Ref<Button> _settingsButton;
    // Switched as a whole, which leaves the active flags of the nodes set by the mediator alone.
    Ref<Node> _hidingUIHolder;
};

}  // namespace tarvello
