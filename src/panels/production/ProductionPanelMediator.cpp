/*
 * Runs the panel of a production building: it lists the recipes, shows the slots, and turns drags
 * and clicks into calls on CurrentModel. OnShown connects the controls and the building's signals,
 * and UpdatePanel then redraws recipes, slots and the button for a new slot in that order. A drag
 * stores its recipe in _selectedProducingData, and a drop leads to TryProduceGood, which starts
 * the job or first offers the missing inputs. Paid steps go through a prompt whose callback makes
 * the change and refreshes the panel. Derived panels decide how slots are ordered and what a drag
 * over one does.
 */
#include "panels/production/ProductionPanelMediator.h"

#include <algorithm>

#include "client/camera/IGameCamera.h"
#include "client/sound/ISoundManager.h"
#include "mapview/MapObjectView.h"
#include "model/city/IGameManager.h"
#include "model/icons/IIconProvider.h"
#include "model/player/IPlayerResources.h"
#include "panels/production/BuildingNameInfoPanelView.h"
#include "panels/production/ProductionOffers.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/values/Find.h"
#include "ui/framework/IUIManager.h"
#include "ui/popups/IPopupManager.h"
#include "ui/popups/NotEnoughResourcesPopupView.h"
#include "ui/popups/PlayerPrompts.h"
#include "ui/popups/StandardPopupSettings.h"
#include "ui/rewards/GainSignals.h"
#include "ui/rewards/RewardFlights.h"
#include "ui/widgets/BuildingUpgradeButtonView.h"

namespace tarvello {

class UpgradeWithProductsPanelView;

namespace {

// Accepts null, because a slot view may have no slot. An empty slot that still waits for a
// response is not free, so no second job can be put into it.
bool IsFree(const ProduceSlotPtr& slot) {
    return slot && slot->IsUnlocked && slot->IsEmpty() && !slot->IsWaitingResponse;
}

}  // namespace

void ProductionPanelMediatorBase::OnShown() {
    BuildingPanelMediator::OnShown();
    jSoundManager->Play(SfxSoundTypes::ClickMine);
    HideHudButtons();
    HideReadyProducts();
    HideWhenTheMapIsDragged();
    SetGrayscaleMode(true);

    // Views kept from an earlier showing go back first, so UpdatePanel starts with an empty list
    // and takes its views after the provider has been set.
    RemoveProductionSlots();
    jProduceSlotsPool->SetInstanceProvider(View().SlotProvider());
    ListenToControls();
    // Both the end of production and its confirmation redraw the panel, since a slot can pass
    // through WaitingResponse between the two.
    CurrentModel->OnFinishProduction.AddListener(WhileShown(), [this] { UpdatePanel(); });
    CurrentModel->OnConfirmFinishProduction.AddListener(WhileShown(), [this] { UpdatePanel(); });
    UpdatePanel();
}

void ProductionPanelMediatorBase::OnHidden() {
    // Done before the base class hides the panel, because the removal still works on View().
    RemoveProductionSlots();
    BuildingPanelMediator::OnHidden();
}

void ProductionPanelMediatorBase::ListenToControls() {
    ProductionPanelView& view = View();
    // The first callback goes to the previous building, the second to the next one.
    view.HeaderPanel().Initialize(CurrentModel.get(), {}, {this, [this] { SwitchAmongModels(false); }},
                                  {this, [this] { SwitchAmongModels(true); }});
    view.UpgradeButton().Set(*CurrentModel, {this, &ProductionPanelMediatorBase::OnUpgradeBuildingClick});
    view.AddNewSlotButton().OnClick.AddListener(WhileShown(), [this] { OnUnlockNewSlotClick(); });
    view.BuyNewSlotButton().OnClick.AddListener(WhileShown(), [this] { OnUnlockNewSlotClick(); });

    // These catch a product held over the panel's own receiver instead of a single slot; a drop
    // there takes the first free slot.
    view.DragReceiver().jSignalOnDragObjectEnter.AddListener(WhileShown(), [this] { ShowSlotPreview(); });
    view.DragReceiver().jSignalOnDragObjectExit.AddListener(WhileShown(), [this] { HideSlotPreview(); });
    view.DragReceiver().jSignalOnDragObjectPutted.AddListener(WhileShown(), [this] { ProduceInFirstFreeSlot(); });

    for (const Ref<DraggableProductItem>& icon : view.DraggableProductItems()) {
        icon->OnItemClickSignal.AddListener(WhileShown(), [this] { jSoundManager->Play(SfxSoundTypes::ClickProduce); });
        // The icon is captured by value, so the handler outlives the loop. Neither field is
        // cleared when the drag ends: the next drag replaces both, and until then TryProduceGood
        // keeps using this recipe.
        icon->DragStarted.AddListener(WhileShown(), [this, icon] {
            CurrentDraggableProductItem = icon;
            _selectedProducingData = icon->ProducingItemData();
        });
    }
}

void ProductionPanelMediatorBase::UpdatePanel() {
    if (!jUIManager->IsViewVisible(GetViewType())) return;  // The level-up that a product brings closes the panel.
    SetAvailableProducts();
    SetProductionSlots();
    SetNewButtonSlot();
}

void ProductionPanelMediatorBase::SetAvailableProducts() {
    const RecipeList unlocked = jProductionOffers->UnlockAvailableProducts(CurrentModel->AvailableProducingGoods());
    RecipeList locked = jProductionOffers->LockAvailableProducts(CurrentModel->AvailableProducingGoods());
    // Only the first locked recipe is shown, as a hint of what comes next. The size test matters,
    // as resizing an empty list to 1 would add a null recipe.
    if (locked.size() > 1) locked.resize(1);
    View().Recipes().Fill(unlocked, locked);
    View().Recipes().SetAvailableProductsBg(unlocked.size());
}

void ProductionPanelMediatorBase::SetNewButtonSlot() {
    Node& newSlot = View().AddNewSlotButton().GetNode();
    newSlot.SetActive(CurrentModel->AvailableSlotsCount < CurrentModel->MaximalSlotsCount);
    // SetProductionSlots may just have added views, so the button is moved behind them again; this
    // is why it runs last in UpdatePanel.
    newSlot.SetAsLastSibling();
    if (const ProduceSlotPtr slot = NextSlot()) View().SkipSlotPrice().SetText(PriceText(slot->UnlockPremiumPrice));
}

ProduceSlotPtr ProductionPanelMediatorBase::NextSlot() const {
    return FindPointerBy(CurrentModel->CurrentProduceSlots, &IProduceSlot::IsUnlocked, false);
}

std::vector<ProduceSlotPtr> ProductionPanelMediatorBase::UnlockedSlots() const {
    // Works on a copy of the list, so the building keeps its locked slots, and a caller may change
    // the building while it loops. The slots themselves are shared.
    std::vector<ProduceSlotPtr> slots = CurrentModel->CurrentProduceSlots;
    std::erase_if(slots, [](const ProduceSlotPtr& slot) { return !slot->IsUnlocked; });
    return slots;
}

// Views are created on demand and reused by later refreshes: place 2 with one view present adds
// two more.
void ProductionPanelMediatorBase::ShowSlot(size_t place, ProduceSlotPtr slot, bool isFirstInQueue) {
    while (View().ProduceSlotViews.size() <= place) AddProductionSlot();
    ProduceSlotView& view = *View().ProduceSlotViews[place];
    // Must be set before SetSlot, which draws the timer and the skip button from it straight away.
    view.IsFirstInSlotQueue = isFirstInQueue;
    view.SetSlot(std::move(slot), false);
}

void ProductionPanelMediatorBase::AddProductionSlot() {
    ProduceSlotView& view = *jProduceSlotsPool->Pop();
    // This call has to lengthen ProduceSlotViews, or the loop in ShowSlot would not end.
    View().AddProductionSlot(view);
    // Listeners are added at every Pop, so they are tied to this lease of the view. If they
    // outlived it, a reused view would report each act twice.
    view.DragObjectEnter.AddListener(view.Lease(), this, &ProductionPanelMediatorBase::OnProduceSlotDragEnter);
    view.DragObjectExit.AddListener(view.Lease(), this, &ProductionPanelMediatorBase::HideSlotPreview);
    view.DragObjectPutted.AddListener(view.Lease(), this, &ProductionPanelMediatorBase::OnProduceSlotObjectDropped);
    view.SignalOnSkip.AddListener(view.Lease(), this, &ProductionPanelMediatorBase::OnSkipSlotClicked);
    view.SignalOnCollect.AddListener(view.Lease(), this, &ProductionPanelMediatorBase::OnSlotCollected);
}

void ProductionPanelMediatorBase::RemoveProductionSlots() {
    // The previewed slot is one of the views about to be pooled, so the preview ends while the
    // view is still in use.
    HideSlotPreview();
    // The list is emptied before the first Push, so nobody can reach a pooled view through it.
    for (const Ref<ProduceSlotView>& view : std::exchange(View().ProduceSlotViews, {})) jProduceSlotsPool->Push(view);
}

void ProductionPanelMediatorBase::ShowSlotPreview() {
    // Takes away the former preview or the queue-full message, so moving from slot to slot leaves
    // one preview at most.
    HideSlotPreview();
    const auto& views = View().ProduceSlotViews;
    const auto free = std::ranges::find_if(views, IsFree, [](const auto& view) { return view->ProduceSlot(); });
    // The message comes before the check for a dragged item, so a full queue is reported either
    // way.
    if (free == views.end()) return View().ShowProductionQueueFullMessage(true);
    if (!CurrentDraggableProductItem) return;

    _currentPreviewSlot = *free;
    _currentPreviewSlot->ShowProductPreview(CurrentDraggableProductItem->ItemImage().GetSprite());
}

void ProductionPanelMediatorBase::HideSlotPreview() {
    // The field is cleared as it is read, so a second call does not touch the view again.
    if (const auto view = std::exchange(_currentPreviewSlot, nullptr)) view->HideProductPreview();
    View().ShowProductionQueueFullMessage(false);
}

void ProductionPanelMediatorBase::ProduceInFirstFreeSlot() {
    // Looks through the building's slots, not the views, whose order a factory changes. If none is
    // free, the drop does nothing.
    const auto free = std::ranges::find_if(CurrentModel->CurrentProduceSlots, IsFree);
    if (free != CurrentModel->CurrentProduceSlots.end()) TryProduceGood(*free);
}

void ProductionPanelMediatorBase::TryProduceGood(ProduceSlotPtr slot) {
    // A copy of the pointer, since another drag may replace the selected recipe while the popup
    // below is open.
    const RecipePtr recipe = _selectedProducingData;
    if (!recipe || !IsFree(slot)) return;
    if (HasPlayerAllIncomingResources(*recipe)) return StartProduction(recipe, slot);

    // The job starts only from the callback, which holds the recipe and slot of this drop and is
    // tied to the panel being shown.
    jPopupManager->Show(NotEnoughResourcesPopupSettings{Price::Goods(recipe->IncomingProducts)},
                        {WhileShown(), [=, this] { StartProduction(recipe, slot); }}, {});
}

void ProductionPanelMediatorBase::StartProduction(const RecipePtr& recipe, const ProduceSlotPtr& slot) {
    // With the server's answer the job can be skipped.
    CurrentModel->StartProduceGood(recipe, slot, {WhileShown(), [this] { SetProductionSlots(); }});
    AnimateConsumingResources(*recipe);
    // Shows the job without waiting for the answer. Until the slot has an Id, its view keeps the
    // skip button disabled, which is why the callback above draws the slots a second time.
    SetProductionSlots();
}

// Only dispatches the animation from the building's place on the screen; with no building view
// there is nowhere to start, and the job goes on without it.
void ProductionPanelMediatorBase::AnimateConsumingResources(const ProducingItemData& recipe) {
    const MapObjectView* building = View().GetTargetView();
    if (!building) return;
    jStartSpentProductsAnimationSignal->Dispatch(jGameCamera->WorldToScreenPoint(building->WorldPosition()),
                                                 recipe.IncomingProducts);
}

void ProductionPanelMediatorBase::OnUnlockNewSlotClick() {
    const ProduceSlotPtr slot = NextSlot();
    // Both the count and an actual locked slot are needed, since the price and the unlocking below
    // use that slot.
    if (CurrentModel->AvailableSlotsCount >= CurrentModel->MaximalSlotsCount || !slot) return;

    // Holds the slot whose price was shown, so a change in the list meanwhile cannot unlock a
    // different one.
    const auto unlock = [this, slot] {
        CurrentModel->UnlockSlot(slot);
        UpdatePanel();
    };
    jPlayerPrompts->ConfirmPayment("PAYMENT_FOR_SLOT", slot->UnlockPremiumPrice, {WhileShown(), unlock},
                                   {slot, &slot->OnPayedOperationNotActual});
}

void ProductionPanelMediatorBase::OnSkipSlotClicked(ProduceSlotView& view) {
    const ProduceSlotPtr slot = view.ProduceSlot();
    // Room for the product is checked before payment is asked, as a skipped job delivers at once.
    if (!slot || slot->IsEmpty() || !jPlayerPrompts->CheckRoomFor(slot->ItemDataIsProducing->Amount)) return;
    jPlayerPrompts->ConfirmSkip(
        [this, slot] { return jProductionOffers->SkipPrice(*slot); },
        {WhileShown(), [this, slot, place = view.GetNode().Position()] { SkipSlot(slot, place); }});
}

void ProductionPanelMediatorBase::SkipSlot(const ProduceSlotPtr& slot, Vec3 screenPoint) {
    // Time runs on while the prompt is open: a job with 5 seconds left that is confirmed after 8
    // is over, and must not be skipped or paid for.
    if (slot->IsEmpty() || slot->CurrentProducingTime() <= 0 || slot->IsWaitingResponse) return;
    // Flies first, while the slot surely still holds its recipe; the skip may empty it.
    FlyToWarehouse(*slot->ItemDataIsProducing, screenPoint);
    CurrentModel->SkipSlot(slot);
    UpdatePanel();
}

void ProductionPanelMediatorBase::OnSlotCollected(ProduceSlotView& view) {
    const ProduceSlotPtr slot = view.ProduceSlot();
    const RecipePtr recipe = slot->ItemDataIsProducing;
    // The product is already gone, so the view is out of date and a redraw is all that is left to
    // do.
    if (!recipe) return UpdatePanel();
    // OnCollectClick switched the button off and no redraw follows here, so it is switched on
    // again for a later try.
    if (!jPlayerPrompts->CheckRoomFor(recipe->Amount)) return view.CollectButton().SetInteractable(true);

    FlyToWarehouse(*recipe, view.GetNode().Position());
    // The recipe was copied above and the flight has begun, so it no longer matters if shipping
    // empties the slot.
    CurrentModel->ShipProduct(slot);
    UpdatePanel();
}

// Shared by collecting and skipping. It only shows the flight; the stock changes through the calls
// on the building.
void ProductionPanelMediatorBase::FlyToWarehouse(const ProducingItemData& recipe, Vec3 screenPoint) {
    jRewardFlights->Fly(FlyDestinationType::Warehouse, screenPoint, recipe.Amount,
                        jIconProvider->GetProductSprite(recipe.OutcomingProducts));
}

void ProductionPanelMediatorBase::OnUpgradeBuildingClick() {
    // The upgrade window opens only if IsProduced is false. Otherwise a popup leads to
    // OfferToSkipAll, and after the skipping the player has to click upgrade again.
    if (!CurrentModel->IsProduced()) return jShowWindowSignal->Show<UpgradeWithProductsPanelView>(CurrentModel);
    jPopupManager->Show(UpgradeErrorPopupSettings{}, {WhileShown(), this, &ProductionPanelMediatorBase::OfferToSkipAll},
                        {});
}

void ProductionPanelMediatorBase::OfferToSkipAll() {
    // The total is also passed as a function, as it falls while the jobs go on.
    jPlayerPrompts->ConfirmSkip([this] { return CalculateTotalSkipPrice(); },
                                {WhileShown(), this, &ProductionPanelMediatorBase::SkipAllProduction});
}

int ProductionPanelMediatorBase::CalculateTotalSkipPrice() const {
    int total = 0;
    for (const ProduceSlotPtr& slot : CurrentModel->CurrentProduceSlots) {
        // Each job is priced by itself, just as SkipAllProduction checks them one at a time,
        // instead of pricing the summed time.
        if (slot->CurrentProducingTime() > 0) total += jProductionOffers->TimePrice(*slot);
    }
    return total;
}

void ProductionPanelMediatorBase::SkipAllProduction() {
    for (const ProduceSlotPtr& slot : UnlockedSlots()) {
        if (slot->IsFinishedProduce()) continue;
        // The balance is read anew for each slot. The first job that costs more than is left ends
        // the loop, and those skipped before it stay skipped.
        if (jPlayerResources->HardCurrency() < jProductionOffers->TimePrice(*slot)) break;
        CurrentModel->SkipSlot(slot);
    }
    UpdatePanel();
}

void ProductionPanelMediatorBase::SwitchAmongModels(bool isNextBuilding) {
    const auto sector = ToBusinessSectorType(CurrentModel->SectorId);
    auto buildings = jGameManager->FindAllMapObjectsOnMapByType(sector, CurrentModel->MapObjectType());
    if (!buildings) return;

    // The server refuses a job to a building that lacks its road or its power, or is still being built.
    std::erase_if(*buildings, [this](const MapObjectPtr& other) {
        // The current building stays in the list even if it is not functional, so that the search
        // below finds it and gives a valid index.
        return other != CurrentModel && !other->As<IMapBuilding>()->IsFunctional();
    });
    // With only the current building left there is nothing to switch to.
    if (buildings->size() < 2) return;

    const auto count = std::ssize(*buildings);
    const auto index = std::ranges::find(*buildings, MapObjectPtr{CurrentModel}) - buildings->begin();
    // Wraps around at both ends. Adding count keeps the sum from going below zero, where % would
    // give a negative index: of 3 buildings, back from 0 is (0 + 3 - 1) % 3 = 2, and on from 2 is
    // (2 + 3 + 1) % 3 = 0.
    HandleShow((*buildings)[(index + count + (isNextBuilding ? 1 : -1)) % count]);
}

}  // namespace tarvello
