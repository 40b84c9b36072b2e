#pragma once

#include "tutorial/actions/PlacingActions.h"

namespace tarvello {

struct SignalBuildFinishVerificated;
struct SignalOnBuildStartedVerified;
struct SignalOnBuildingRepaired;
struct SignalOnFastFinishButtonActivated;
struct SignalOnHidePanel;
struct SignalOnMapBuildingUpgradeVerificated;
struct SignalOnMapBuildingsUpgradeStarted;
struct SignalOnMapObjectBuildFinished;
struct SignalOnMapObjectViewTap;
struct SignalOnShownPanel;

/// Until the server has accepted a new building of any of these types.
class TutorialActionStartBuildBuilding final : public TutorialAction {
public:
    std::vector<Id_IMapObjectType> MapObjectTypesNeedToBuild;

private:
    bool IsAlreadyDone() override;
    void Begin() override;

    Inject<SignalOnBuildStartedVerified> jSignalOnBuildStartedVerified{this};
};

/// Until the server has confirmed the end of a construction.
class WaitFinishConstructionTutorialAction final : public TutorialAction {
public:
    void InitConstructionData(const BuildingPlace& place) { _place = place; }

private:
    void Begin() override;
    void Check(const MapObjectPtr& object);

    Inject<SignalBuildFinishVerificated> jSignalBuildFinishVerificated{this};

    BuildingPlace _place;
};

/// Leads to a building site and to its skip button, and confirms the payment for the player.
class TutorialActionSkipConstructionTime final : public TutorialAction {
public:
    TutorialAction& Init(Id_IMapObjectType buildingType, bool needArrow);

private:
    bool IsAlreadyDone() override;
    void Begin() override;
    void OnSiteTapped();
    void HighlightSkipButton();

    Inject<SignalOnMapObjectViewTap> jSignalOnMapObjectViewTap{this};
    Inject<SignalOnFastFinishButtonActivated> jSignalOnFastFinishButtonActivated{this};
    Inject<SignalOnMapObjectBuildFinished> jSignalOnMapObjectBuildFinished{this};

    Id_IMapObjectType _buildingTypeId;
    MapBuildingPtr _model;
};

/// Leads through the upgrade panel, until the server has accepted the upgrade.
class TutorialActionUpgradeBuilding final : public TutorialAction {
public:
    void SetBuilding(MapBuildingPtr building, int level);

private:
    bool IsAlreadyDone() override;
    void Begin() override;

    Inject<SignalOnMapBuildingsUpgradeStarted> jSignalOnMapBuildingsUpgradeStarted{this};
    Inject<SignalOnMapBuildingUpgradeVerificated> jSignalOnMapBuildingUpgradeVerificated{this};
    Inject<SignalOnShownPanel> jSignalOnShownPanel{this};
    Inject<SignalOnHidePanel> jSignalOnHidePanel{this};

    MapBuildingPtr _building;
    int _level = 0;
};

class RepairBuildingTutorialAction final : public TutorialAction {
public:
    Id_IMapObjectType MapObjectTypeToRepair;

private:
    bool IsAlreadyDone() override;
    void Begin() override;

    Inject<SignalOnBuildingRepaired> jSignalOnBuildingRepaired{this};
};

/// Until the player has pressed the bubble over a building, or has opened the panel that it leads to.
class TutorialActionBuildingAttention final : public TutorialAction {
public:
    void CompleteAction();

    bool OnlyButton = false;  ///< The veil's hole is on the bubble. Should none appear, the action gives up.
    TypeId TargetPanelType;
    Ref<tarvello::MapObjectView> TargetBuilding;

private:
    static constexpr double PatienceSeconds = 5;

    bool IsAlreadyDone() override;
    void Begin() override;
    void LookForBubble();

    Inject<SignalOnMapObjectViewTap> jSignalOnMapObjectViewTap{this};
    Inject<SignalOnShownPanel> jSignalOnShownPanel{this};

    Ref<Button> _attentionButton;
    Subscription _clicking;
};

}  // namespace tarvello
