#pragma once

#include "model/objects/BuildingsCategories.h"
#include "tutorial/TutorialAction.h"

namespace tarvello {

class BuildingItem;
class DraggableItem;
struct SignalOnMapObjectChangedSelect;
struct SignalOnMapObjectViewTap;
struct SignalOnShownPanel;

/// Until the player has opened a panel, through the highlighted button or building.
class TutorialActionShowPanel final : public TutorialAction {
public:
    TypeId TargetPanelType;

private:
    bool IsAlreadyDone() override;
    void Begin() override;

    Inject<SignalOnMapObjectViewTap> jSignalOnMapObjectViewTap{this};
    Inject<SignalOnShownPanel> jSignalOnShownPanel{this};
};

/// The same for a popup.
class TutorialActionWaitForPopupShow final : public TutorialAction {
public:
    TypeId TargetPopupType;

private:
    bool IsAlreadyDone() override;
    void Begin() override;
};

/// Until the player has used the highlighted control, which its finder may bring only later.
class HighlightControlTutorialAction : public TutorialAction {
protected:
    /// Listens to the control on that object, if it has one.
    virtual void ListenTo(Node& target) = 0;

private:
    bool IsAlreadyDone() override;
    void Begin() override;
    void OnFoundObjectToHighlight(Node& target) override;

    bool _isListening = false;
};

class HighlightPressButtonTutorialAction final : public HighlightControlTutorialAction {
public:
    std::string ToString() const override;

private:
    void ListenTo(Node& target) override;
};

/// Only turning it on counts.
class HighlightToggleTutorialAction final : public HighlightControlTutorialAction {
    void ListenTo(Node& target) override;
};

/// Opens the shop at a building's card, until the player has dragged that out.
class HighlightBuildingInShopTutorialAction final : public TutorialAction {
public:
    void SetBuildingTypeId(Id_IMapObjectType type) { TargetBuildingTypeId = type; }
    void SetBuildingCategory(BuildingsCategories category, BuildingSubCategories subCategory);

    Id_IMapObjectType TargetBuildingTypeId;
    BuildingsCategories TargetBuildingCategory = BuildingsCategories::None;
    BuildingSubCategories TargetBuildingSubCategory = BuildingSubCategories::None;
    Ref<Node> DragDestination;  ///< Null for anywhere outside the shop.

private:
    void Begin() override;

    Inject<SignalOnMapObjectChangedSelect> jSignalOnMapObjectChangedSelect{this};
};

/// Until the player has pressed an item, which cannot be dragged meanwhile.
class HoldDragItemTutorialAction final : public TutorialAction {
public:
    using TutorialAction::Init;
    void Init(DraggableItem& item);

private:
    void Begin() override;

    Ref<DraggableItem> _targetItem;
};

}  // namespace tarvello
