/*
 * Drives the tutorial actions that wait on production buildings, from starting a job to collecting
 * its product. An action asks the building's slots whether its goal is already met, and otherwise
 * listens to production signals and asks again, or compares what the signal brings. The slots in
 * CurrentProduceSlots hold the state that counts. The panel serves only to point at buttons, and
 * is looked up afresh through OpenPanelOf, since the player may close it at any moment. Several
 * Begin methods dereference a building that only IsAlreadyDone has tested, so that check has to
 * come first.
 */
#include "tutorial/actions/ProductionActions.h"

#include <algorithm>

#include "core/logging/Logging.h"
#include "mapview/MapObjectView.h"
#include "mapview/bubbles/ReadyProductView.h"
#include "mapview/bubbles/ReadyProductsComponent.h"
#include "model/city/IGameManager.h"
#include "model/production/ProductionSignals.h"
#include "panels/production/ProduceSlotView.h"
#include "panels/production/ProductionPanelView.h"
#include "panels/upgrade/UpgradeWithProductsPanelView.h"
#include "platform/canvas/controls/Button.h"
#include "ui/drag/DraggableProductItem.h"
#include "ui/framework/IUIManager.h"
#include "ui/framework/WindowSignals.h"

namespace tarvello {

namespace {

// Whatever is not an IMineObject is taken for a factory. Looking up, opening and hiding the panel
// all go through this choice, so they name the same window.
TypeId PanelTypeOf(const IProductionBuilding& building) {
    return building.Is<IMineObject>() ? TypeId::Of<MinePanelView>() : TypeId::Of<FactoryPanelView>();
}

// A job still running counts as well as a finished one, because the slot only has to be occupied.
// The test for an empty slot comes first, since ItemDataIsProducing is dereferenced right after
// it.
bool Produces(const IProductionBuilding& building, Id_Product product) {
    return std::ranges::any_of(building.CurrentProduceSlots, [product](const ProduceSlotPtr& slot) {
        return !slot->IsEmpty() && slot->ItemDataIsProducing->OutcomingProducts == product;
    });
}

}  // namespace

ProductionPanelView* OpenPanelOf(const IUIManager& ui, const IProductionBuilding& building) {
    // The cast is unchecked, so both types that PanelTypeOf returns must derive from
    // ProductionPanelView. A null view stays null through it.
    return static_cast<ProductionPanelView*>(ui.GetActiveView(PanelTypeOf(building)));
}

DraggableProductItem* FindRecipeItem(const std::vector<Ref<DraggableProductItem>>& items, Id_Product product) {
    for (const Ref<DraggableProductItem>& item : items) {
        // Items that carry no recipe data are passed over, and the first match wins.
        if (item->ProducingItemData() && item->ProducingItemData()->OutcomingProducts == product) return item.Get();
    }
    return nullptr;
}

void StartIndustryProductionTutorialAction::SetMembers(Id_Product product, int slotIndex,
                                                       ProductionBuildingPtr building) {
    _product = product;
    _targetSlot = slotIndex;
    _productionBuilding = std::move(building);
}

ProduceSlotPtr StartIndustryProductionTutorialAction::Slot() const {
    const auto missing = [](std::string_view what) {
        Logging::LogError(LoggingChannel::Tutorial, fmt::format("{} not set for this action", what));
        return nullptr;
    };
    if (_targetSlot < 0) return missing("Slot");
    if (!_product) return missing("Product");
    if (!_productionBuilding) return missing("Production building");

    const auto& slots = _productionBuilding->CurrentProduceSlots;
    // The index is held against the present number of slots: with three slots, 2 is the last that
    // passes, while 3 logs the same error as the unset -1.
    return _targetSlot < std::ssize(slots) ? slots[_targetSlot] : missing("Slot");
}

bool StartIndustryProductionTutorialAction::IsAlreadyDone() {
    const ProduceSlotPtr slot = Slot();
    if (!slot || slot->IsEmpty()) return false;
    // A finished slot counts whatever it has made; only a job still running is compared with the
    // wanted product.
    return slot->IsFinishedProduce() || slot->ItemDataIsProducing->OutcomingProducts == _product;
}

void StartIndustryProductionTutorialAction::Begin() {
    if (!_productionBuilding) return;
    LeadThroughPurchases();
    // The handler is not told which slot has started, so it asks the target slot again. A job
    // begun elsewhere leaves the action waiting while that slot is empty.
    Listen(_productionBuilding->StartedProduction, [this] {
        if (IsAlreadyDone()) DoCompleteAction();
    });
}

bool TutorialActionFinishFactoryOrMineProduction::IsAlreadyDone() {
    // A missing building counts as done, because Begin and the handlers dereference it without a
    // test of their own.
    return !ProductionBuilding || ProductionBuilding->HasProductsToCollect();
}

void TutorialActionFinishFactoryOrMineProduction::Begin() {
    const auto onFinished = [this](Id_IMapObject building) { OnSlotFinished(building); };
    Listen(*jSignalFactoryProduceSlotFinished, onFinished);
    Listen(*jSignalOnMineProduceSlotFinished, onFinished);
    // This is heard for other panels too; HighlightSkipButton then finds no panel of this
    // building's type and changes nothing. It has to be in place before the dispatch below, as it
    // sets the highlight once the requested panel is shown.
    Listen(*jSignalOnShownPanel, [this] { HighlightSkipButton(); });

    if (OpenPanelOf(*jUIManager, *ProductionBuilding)) return HighlightSkipButton();
    jShowWindowSignal->Dispatch(PanelTypeOf(*ProductionBuilding), MapBuildingPtr{ProductionBuilding});
}

void TutorialActionFinishFactoryOrMineProduction::HighlightSkipButton() {
    const ProductionPanelView* panel = OpenPanelOf(*jUIManager, *ProductionBuilding);
    const ProduceSlotView* slot = panel ? panel->FirstSlotView() : nullptr;
    if (slot) SwitchHighlight(&slot->SkipButton().GetNode(), true, tarvello::VeilParams{HighlightPointerMode});
}

void TutorialActionFinishFactoryOrMineProduction::OnSlotFinished(Id_IMapObject building) {
    // Both slot signals are heard whatever the kind of building, so the map id picks out the right
    // one. Any of its slots will do, not just the one whose button was highlighted.
    if (building != ProductionBuilding->MapID) return;
    if (OpenPanelOf(*jUIManager, *ProductionBuilding)) jHideWindowSignal->Dispatch(PanelTypeOf(*ProductionBuilding));
    DoCompleteAction();
}

bool TutorialActionShipProductFromFactory::IsAlreadyDone() {
    if (!BuildingWithReadyProducts) return false;
    const auto building = jGameManager->FindMapObjectById<IProductionBuilding>(*BuildingWithReadyProducts);
    // With a product set, even a job still running keeps the action going; without one, only
    // products ready to be collected do. An id that finds no building gives false, so the action
    // is not passed over.
    return building && !(Product ? Produces(*building, *Product) : building->HasProductsToCollect());
}

void TutorialActionShipProductFromFactory::Begin() {
    Listen(*jOnProductProduceAndCollectSignal, [this] {
        // Without a building the first collection anywhere is enough. With one, the slots are
        // asked again: if two of them hold the product, collecting the first does not end the
        // action.
        if (!BuildingWithReadyProducts || IsAlreadyDone()) DoCompleteAction();
    });
}

bool TutorialActionHarvestItemFromMine::IsAlreadyDone() {
    // This check also fetches the mine that Begin's listener compares with, so it must run before
    // Begin. Without a mine there is nothing to wait for.
    _mine = GetMineFunc ? GetMineFunc() : nullptr;
    return !_mine || !Produces(*_mine, ProductId);
}

void TutorialActionHarvestItemFromMine::Begin() {
    Listen(*jOnProductProduceAndCollectSignal, [this](const MapObjectPtr& source, Id_Product product, int) {
        // One collection of the product from this mine is enough, even if other slots still hold
        // more of it.
        if (source == _mine && product == ProductId) DoCompleteAction();
    });
}

bool CollectingTutorialAction::IsAlreadyDone() {
    // Jobs still running keep the action alive though nothing is ready yet, so both conditions
    // must hold.
    return !_building || (!_building->HasProductsToCollect() && _building->IsProductionEmpty());
}

void CollectingTutorialAction::Begin() {
    // After each collection the action either ends or moves the highlight on to the next product.
    // The other signals can only change what is ready, so they just refresh the highlight.
    Listen(*jOnProductProduceAndCollectSignal, [this] { IsAlreadyDone() ? DoCompleteAction() : Highlight(); });
    Listen(*jSignalOnMineProduceSlotFinished, [this] { Highlight(); });
    Listen(*jSignalFactoryProduceSlotFinished, [this] { Highlight(); });
    Listen(*jSignalMineShipSlot, [this] { Highlight(); });
    Highlight();
}

void CollectingTutorialAction::Highlight() {
    Node* next = NextToCollect();
    SwitchHighlight(next, next != nullptr, VeilParams);
}

Node* TutorialActionCollectProducedProducts::NextToCollect() const {
    const tarvello::MapObjectView* view = jGameManager->GetMapObjectView(_building);
    const auto* ready = view ? view->GetCachedComponent<ReadyProductsComponent>() : nullptr;
    // The building may have no view or no bubbles at the moment; null then makes Highlight() pass
    // false to SwitchHighlight.
    if (!ready || ready->ReadyViews().empty()) return nullptr;
    return &ready->ReadyViews().begin()->second->GetNode();
}

bool CollectProductionPanelProductTutorialAction::HasLostItsTarget() const {
    // Once the action is completed, a closed panel no longer counts as a loss.
    return !IsCompleted && _building && !OpenPanelOf(*jUIManager, *_building);
}

Node* CollectProductionPanelProductTutorialAction::NextToCollect() const {
    const auto& slots = _building->CurrentProduceSlots;
    const auto ready = std::ranges::find_if(
        slots, [](const ProduceSlotPtr& slot) { return slot->IsFinishedProduce() && !slot->IsWaitingResponse; });
    const bool isAnyReady = ready != slots.end();
    Logging::Log(LoggingChannel::Tutorial,
                 "First not collected slot. ID: " + (isAnyReady ? (*ready)->GetSlotId() : ""));

    const ProductionPanelView* panel = OpenPanelOf(*jUIManager, *_building);
    // This must precede the search below, which dereferences the iterator: without a ready slot it
    // is the end of the list.
    if (!isAnyReady || !panel) return nullptr;
    // The view is found by the slot it shows, not by index, so the panel may order its views
    // differently from the building.
    const auto view = std::ranges::find(panel->ProduceSlotViews, *ready, &ProduceSlotView::ProduceSlot);
    return view == panel->ProduceSlotViews.end() ? nullptr : &(*view)->CollectButton().GetNode();
}

void TutorialActionFillUpgradeProduct::Begin() {
    CompleteOn(*jSignalOnUpgradeProductPushed);
}

}  // namespace tarvello
