/*
 * Declares the panel for a broken building, with its logic kept in the view and not in a mediator.
 * Services and signals reach the view through its `Inject` members, while the labels, picture and
 * button are `Ref` members. Most of these types are merely declared ahead here, so a source file
 * that calls into them has to include their headers.
 */
#pragma once

#include "panels/building/BuildingPanelView.h"
#include "ui/framework/UIMediator.h"

namespace tarvello {

class Button;
class IBuildingsUnlockService;
class IIconProvider;
class IPlayerProfile;
class IServerCommunicator;
class Image;
class Label;
class RequirementCards;
struct SignalOnBuildingRepaired;
struct SignalOnGroundTap;
struct SignalOnProductsStateChanged;
struct SignalOnRepairBuildingAction;

/// What it takes to mend a broken building, or the level from which that can be done.
class RepairBuildingPanel final : public BuildingPanelView {
public:
    void Describe(Fields& fields) override;
    void Initialize(const WindowParameter& parameter) override;

    Ref<Button> RepairButton;

private:
    void PostConstruct() override;
    // This and the two queries below are const, so asking for the level or the products cannot
    // change the panel's own members.
    int UnlockLevel() const;
    bool IsLevelReached() const;
    ProductCounts NeededProducts() const;
    void FillItems();
    void OnRepairBuildingButtonClick();
    void DoRepair();

    Inject<IBuildingsUnlockService> jBuildingsUnlockService{this};
    Inject<IIconProvider> jIconProvider{this};
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<SignalOnBuildingRepaired> jSignalOnBuildingRepaired{this};
    Inject<SignalOnGroundTap> jSignalOnGroundTap{this};
    Inject<SignalOnProductsStateChanged> jSignalOnProductsStateChanged{this};
    Inject<SignalOnRepairBuildingAction> jSignalOnRepairBuildingAction{this};
    Ref<Label> _buildingTitle;
    Ref<Label> _description;
    Ref<Image> _picture;
    Ref<RequirementCards> _requirementsContainer;
    Ref<Node> _willBeAvailableText;
    Ref<Label> _availableText;
};

// Adds nothing to `UIMediator`, so a change to this panel's behaviour belongs in the view.
// `UnlockAreaPanelMediator` does the reverse and handles the clicks itself.
class RepairBuildingPanelMediator final : public UIMediator<RepairBuildingPanel> {};

}  // namespace tarvello
