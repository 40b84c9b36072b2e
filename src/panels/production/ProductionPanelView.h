#pragma once

#include <vector>

#include "panels/building/BuildingPanelView.h"
#include "panels/production/ProduceSlotView.h"
#include "panels/production/RecipeRow.h"

namespace tarvello {

class BuildingNameInfoPanelView;
class BuildingUpgradeButtonView;
class RequirementPanelOptimized;
struct SignalOnNeedToHideTooltip;

/// The recipes and the slots of a factory or mine, around the building itself.
class ProductionPanelView : public BuildingPanelView {
public:
    void Describe(Fields& fields) override;
    /// Also ends a drag, and closes what the panel has opened beside itself.
    void Hide() override;

    /// The drop area over the building.
    tarvello::DragReceiver& DragReceiver() const { return *_dragReceiver; }
    RecipeRow& Recipes() const { return *_recipes; }
    const std::vector<Ref<DraggableProductItem>>& DraggableProductItems() const { return _recipes->Items(); }
    Button& BuyNewSlotButton() const { return *_buyNewSlotButton; }
    Button& AddNewSlotButton() const { return *_addNewSlotButton; }
    Label& SkipSlotPrice() const { return *_skipSlotPrice; }  ///< Of the next slot.
    BuildingUpgradeButtonView& UpgradeButton() const { return *_upgradeButton; }
    BuildingNameInfoPanelView& HeaderPanel() const { return *_headerPanel; }

    void ShowProductionQueueFullMessage(bool shown) { _productionQueueFullMessage->SetActive(shown); }

    InstanceProvider<ProduceSlotView> SlotProvider() const;
    void AddProductionSlot(ProduceSlotView& slot);
    /// Of the running job that ends first; null when none runs.
    ProduceSlotView* FirstSlotView() const;

    std::vector<Ref<ProduceSlotView>> ProduceSlotViews;  ///< As they are shown.

private:
    void PostConstruct() override;

    Inject<SignalOnNeedToHideTooltip> jSignalOnNeedToHideTooltip{this};

    Ref<tarvello::DragReceiver> _dragReceiver;
    Ref<Image> _draggableFieldImage;
    Ref<RecipeRow> _recipes;
    Ref<RequirementPanelOptimized> _requirementPanelOptimized;
    Ref<Node> _productionQueueFullMessage;
    Ref<ProduceSlotView> _slotTemplate;
    Ref<Node> _slotViewsParent;
    Ref<Button> _buyNewSlotButton;
    Ref<Button> _addNewSlotButton;
    Ref<BuildingUpgradeButtonView> _upgradeButton;
    Ref<BuildingNameInfoPanelView> _headerPanel;
    Ref<Label> _skipSlotPrice;
};

class FactoryPanelView final : public ProductionPanelView {};
class MinePanelView final : public ProductionPanelView {};

}  // namespace tarvello
