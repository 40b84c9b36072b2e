#pragma once

#include "model/production/IAgroFieldBuilding.h"
#include "tutorial/TutorialAction.h"

namespace tarvello {

class AgroFieldPanelView;
struct OnChangeGrowingState;
struct SignalOnShownPanel;

using AgroFieldPtr = std::shared_ptr<IAgroFieldBuilding>;

/// An action about one field.
class FieldTutorialAction : public TutorialAction {
public:
    TutorialAction& SetBuildingModel(AgroFieldPtr field);

protected:
    AgroFieldPtr _building;
};

/// Marks the field, until the server has accepted its sowing.
class TutorialActionPlantCrops final : public FieldTutorialAction {
    bool IsAlreadyDone() override;
    void Begin() override;
};

/// Leads to the skip button of the field's panel, until the server has confirmed that the crop is ripe.
class TutorialActionCropsReadyToHarvest final : public FieldTutorialAction {
    bool IsAlreadyDone() override;
    void Begin() override;

    Inject<OnChangeGrowingState> jOnChangeGrowingState{this};
    Inject<SignalOnShownPanel> jSignalOnShownPanel{this};
};

/// Until the server has accepted the field's harvest.
class TutorialActionCropsHarvested final : public FieldTutorialAction {
    bool IsAlreadyDone() override;
    void Begin() override;
};

/// Until every field has been worked. It points at the next field, and in that field's panel at the tool to drag over
/// it; one drag may work several.
class FieldSweepTutorialAction : public TutorialAction {
protected:
    virtual bool IsWorked(const IAgroFieldBuilding& field) const = 0;

    /// What the player has to touch in the panel of a field that is not worked yet; null when it has no such thing.
    virtual Node* ToolIn(const AgroFieldPanelView& panel) const = 0;

    std::vector<AgroFieldPtr> _targetAgrofields;

private:
    bool IsAlreadyDone() override { return !NextField(); }
    void Begin() override;
    AgroFieldPtr NextField() const;
    void Guide();
    void PointAt(Node* target, const tarvello::VeilParams& veil = {});
};

class StartFarmProductionTutorialAction final : public FieldSweepTutorialAction {
public:
    TutorialAction& SetBuildingModel(std::vector<AgroFieldPtr> fields, Id_Product crop);

private:
    bool IsWorked(const IAgroFieldBuilding& field) const override;
    Node* ToolIn(const AgroFieldPanelView& panel) const override;

    Id_Product _targetProductId;
};

/// A crop that still grows is left to the player.
class TutorialActionStartHarvestCrops final : public FieldSweepTutorialAction {
public:
    TutorialAction& SetBuildingModel(std::vector<AgroFieldPtr> fields);

private:
    bool IsWorked(const IAgroFieldBuilding& field) const override;
    Node* ToolIn(const AgroFieldPanelView& panel) const override;
};

}  // namespace tarvello
