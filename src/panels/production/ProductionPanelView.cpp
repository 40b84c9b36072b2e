/*
 * Wires the panel of a production building: its recipe icons drive the requirements bubble and the
 * drop area, and its slot views are gathered in one list. PostConstruct connects the signals of
 * the icons, and Hide ends whatever a drag or a press has left open. A new slot view comes from
 * SlotProvider and is then handed to AddProductionSlot, which names, places and lists it;
 * FirstSlotView searches that list.
 */
#include "panels/production/ProductionPanelView.h"

#include "panels/production/BuildingNameInfoPanelView.h"
#include "panels/production/RequirmentPanel.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "ui/tooltips/TooltipData.h"
#include "ui/widgets/BuildingUpgradeButtonView.h"

namespace tarvello {

REGISTER_COMPONENTS(FactoryPanelView, MinePanelView);

void ProductionPanelView::Describe(Fields& fields) {
    BuildingPanelView::Describe(fields);
    fields("HeaderPanel", _headerPanel)("UpgradeButton", _upgradeButton);
    fields("DragReceiver", _dragReceiver)("DraggableFieldImage", _draggableFieldImage);
    fields("Recipes", _recipes)("RequirementPanelOptimized", _requirementPanelOptimized);
    fields("SlotTemplate", _slotTemplate)("SlotViewsParent", _slotViewsParent);
    fields("BuyNewSlotButton", _buyNewSlotButton)("AddNewSlotButton", _addNewSlotButton)("SkipSlotPrice",
                                                                                         _skipSlotPrice);
    fields("ProductionQueueFullMessage", _productionQueueFullMessage);
}

void ProductionPanelView::PostConstruct() {
    for (const Ref<DraggableProductItem>& icon : DraggableProductItems()) {
        // At other times a click there belongs to the map.
        icon->DragStarted.AddListener(this, [this] { _draggableFieldImage->SetRaycastTarget(true); });
        icon->DragEnded.AddListener(this, [this] { _draggableFieldImage->SetRaycastTarget(false); });
        icon->ShowRequirementsPanel.AddListener(_requirementPanelOptimized.Get(), &RequirementPanelOptimized::Show);
        icon->HideRequirementsPanel.AddListener(_requirementPanelOptimized.Get(), &RequirementPanelOptimized::Hide);
    }
}

void ProductionPanelView::Hide() {
    // Drags are cancelled while the panel is still up, so that no icon stays in mid-drag on a
    // hidden panel.
    _recipes->CancelDrags();
    _requirementPanelOptimized->Hide();
    BuildingPanelView::Hide();
    jSignalOnNeedToHideTooltip->Dispatch();
}

InstanceProvider<ProduceSlotView> ProductionPanelView::SlotProvider() const {
    return PrefabInstanceProvider(_slotTemplate, _slotViewsParent);
}

void ProductionPanelView::AddProductionSlot(ProduceSlotView& slot) {
    // The size is read before the view is appended, so with two views listed the new one becomes
    // slot2, which is also its index.
    slot.GetNode().SetName(fmt::format("slot{}", ProduceSlotViews.size()));
    slot.GetNode().SetParent(*_slotViewsParent);
    slot.GetNode().SetAsLastSibling();
    ProduceSlotViews.emplace_back(&slot);
}

ProduceSlotView* ProductionPanelView::FirstSlotView() const {
    ProduceSlotView* first = nullptr;
    for (const Ref<ProduceSlotView>& view : ProduceSlotViews) {
        const ProduceSlotPtr& slot = view->ProduceSlot();
        // An empty or finished slot has no running time to compare; if all are skipped, the result
        // stays null.
        if (!slot || slot->IsEmpty() || slot->IsFinishedProduce()) continue;
        // The comparison is strict, so the earlier view wins a tie: of the times 40, 15 and 15 the
        // second view is returned.
        if (!first || slot->CurrentProducingTime() < first->ProduceSlot()->CurrentProducingTime()) first = view.Get();
    }
    return first;
}

}  // namespace tarvello
