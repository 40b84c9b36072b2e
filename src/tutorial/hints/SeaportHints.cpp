/*
 * Writes the scripts of four hints that take the player from the apartments' missing materials to
 * the seaport and back to the upgrade. The shared AddTutorialActions finds both buildings and
 * checks the level before it calls the hint's AddScript. Much of each script is appended by
 * completion listeners, because it depends on which panel is open and on the state of one order
 * slot. Sending the order is a loop: AddNextPress looks at the panel, adds one step, and is called
 * again after it until the order can be sent.
 */
#include "tutorial/hints/SeaportHints.h"

#include "core/logging/IDebug.h"
#include "core/logging/Logging.h"
#include "core/values/KnownIds.h"
#include "features/seaport/ISeaportOrderDeskService.h"
#include "features/seaport/SeaportOrderItemView.h"
#include "features/seaport/SeaportOrderStatusPanelView.h"
#include "features/seaport/SeaportPanelView.h"
#include "mapview/MapObjectView.h"
#include "model/buildings/IMapBuilding.h"
#include "model/city/IGameManager.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "panels/upgrade/UpgradeWithProductsPanelView.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/pointer/EventTrigger.h"
#include "platform/object/ClassName.h"
#include "tutorial/actions/InterfaceActions.h"
#include "tutorial/actions/OrderActions.h"
#include "ui/drag/DraggableUpgradeItem.h"
#include "ui/tooltips/TooltipViews.h"

namespace tarvello {

namespace {

using enum BusinessSectorsTypes;
using enum CharacterExpression;
using enum DialogCharacter;

constexpr int UpgradedLevel = 2;
// Counted from one, as the service's slots are asked for by this number. The list of cards counts
// from zero, so LessonCard takes index 1, the second card.
constexpr int LessonPosition = 2;

SeaportOrderItemView& LessonCard(const SeaportPanelView& panel) {
    return *panel.OrderItemsList.at(LessonPosition - 1);
}

const std::vector<ProductForUpgrade>& NeedsOf(const MapObjectView& building) {
    return building.ModelAs<IMapBuilding>()->ProductsForUpgrade;
}

// Compares product ids and not amounts: an order that pays a single piece of a needed product
// counts. With no needs it is false.
bool PaysForAny(const SeaportOrderSlot& order, const std::vector<ProductForUpgrade>& needs) {
    return std::ranges::any_of(needs, [&](const ProductForUpgrade& need) {
        return std::ranges::count(order.Awards.Products, need.ProductID, &AwardProduct::ProductId) > 0;
    });
}

}  // namespace

void SeaportHintStep::AddTutorialActions() {
    MapObjectView* apartments = FindApartments();
    MapObjectView* seaport = jGameManager->FindMapObjectViewOnMapByType(HeavyIndustry, MapObjectintTypes::OrderDesk,
                                                                        Id_IMapObjectType{Known::Seaport});
    if (!apartments || !seaport) return SkipHint("Building for upgrade not found");
    // Apartments at level 1 still go on to the script; at level 2 or above the hint has nothing
    // left to lead to.
    if (apartments->MapObjectModel()->Level >= UpgradedLevel) return SkipHint("Building already upgraded");
    AddScript(*apartments, *seaport);
}

void StartSeaportHintStep::AddScript(MapObjectView& apartments, MapObjectView&) {
    jSeaportService->LoadSeaportOrders();  // While the apartments were a building site, it wasn't the lesson's desk.
    jUIManager->HideAll();
    AddWaitForSecondsAction(2);
    Say("HINT_SEAPORT_START", Girl, Idle).SetCamera(*apartments.MapObjectModel());
    // Without a road the script ends after the two lines of explanation, and the tray is not
    // opened.
    if (!apartments.MapObjectModel()->IsConnectedToGeneralRoad()) return AddExplanation("HINT_SEAPORT_WAY");
    AddOpenTray(apartments, true).AddCompleteListener([this] { AddGoToSeaport(); });
}

void StartSeaportHintStep::AddExplanation(std::string_view way) {
    SayAbove("HINT_SEAPORT_NO_MATERIALS", Girl, Attention);
    SayAbove(way, Engineer, Attention, DialogPosition::Right);
}

// Runs when the tray has opened, since the item and the tooltip that it uses belong to that panel.
void StartSeaportHintStep::AddGoToSeaport() {
    const auto* tray = OpenPanel<UpgradeWithProductsPanelView>();
    if (!tray) return Logging::LogError(LoggingChannel::Debug, "Something wrong.");
    DraggableUpgradeItem& material = *tray->UpgradeItems.front();
    SpecialItemsTooltip& source = *tray->ProductGoToTooltip;

    const auto setFree = [&material, &source](bool isFree) {
        material.AllowDrag = isFree;
        source.OverlayHideTrigger().SetEnabled(isFree);
    };
    LockControls(*tray);
    material.AllowDrag = false;
    // LockControls restores only the controls that it switched off itself. Dragging and the
    // tooltip's trigger are changed separately, so they need their own way back when the hint
    // ends, however it ends.
    OnDeactivate.AddListener(tray, [setFree] { setFree(true); });

    AddWaitForSecondsAction(1);
    AddExplanation("HINT_SEAPORT_OPEN");
    auto& press = CreateActionAndAdd<HoldDragItemTutorialAction>();
    press.Init(material);
    // From here on the trigger that hides the tooltip is off. Otherwise a touch in the next half
    // second could take away the button that the last press points at.
    press.OnComplete.AddListener(tray, [setFree] { setFree(false); });
    AddWaitForSecondsAction(0.5f);
    AddPressButtonAction(source.GoToButton());
}

// The player may have swapped that order already.
void ShuffleSeaportHintStep::AddScript(MapObjectView& apartments, MapObjectView& seaport) {
    Introduce(seaport, "HINT_SEAPORT_SHIPS", Engineer);
    if (OpenPanel<SeaportPanelView>()) AddWaitForSecondsAction(3);
    AddVisit<SeaportPanelView>(seaport, [this, &apartments](SeaportPanelView& panel) {
        Button& send = *panel.OrderStatusPanel->ActionButton;
        // AddVisit has just switched off the panel's controls, this one included. It is switched
        // on again and held by a lock of its own until the hint ends.
        send.SetEnabled(true);
        send.LockWhile(WhileRunning());
        Say("HINT_SEAPORT_ORDER", Engineer, LookAt, DialogPosition::LeftBubbleUp);
        const SeaportSlotPtr order = jSeaportService->GetSlot(LessonPosition);
        // The line about the order is said in any case. The swap is taught only if there is an
        // order, it is not already being swapped, and none of its awards is a product that the
        // apartments need.
        if (!order || order->IsShuffling() || PaysForAny(*order, NeedsOf(apartments))) return;

        const SeaportOrderItemView& card = LessonCard(panel);
        // Selects the card as the line appears, so that the panel shows the order that is being
        // talked about.
        Say("HINT_SEAPORT_CRATE", Engineer, LookAt, DialogPosition::LeftBubbleUp).OnActivate.AddListener(card, [&card] {
            card.ItemSelected.Dispatch();
        });
        Button& shuffle = *card.ShuffleOrderButton;
        // Time left on the slot shows that the swap has begun, so the press is tied to that and
        // not to the touch alone. The button is then switched off, so that the new order is not
        // swapped away during the last line.
        AddPressButtonAction(shuffle)
            .SetDependencyWithAction([this] { return jSeaportService->GetTimeLeft(LessonPosition) > 0; })
            .OnComplete.AddListener(shuffle, [&shuffle] { shuffle.SetEnabled(false); });
        Say("HINT_SEAPORT_SHUFFLE_LIMIT", Engineer, Attention, DialogPosition::LeftBubbleUp);
    });
}

// Whoever has left the seaport since the lesson's swap, or let it pass, is given the order that it brings.
void SendSeaportOrderHintTutorialStep::AddScript(MapObjectView&, MapObjectView& seaport) {
    if (!OpenPanel<SeaportPanelView>()) jSeaportService->LoadSeaportOrders();
    Introduce(seaport, "HINT_SEAPORT_CAPTAIN", Engineer);
    AddVisit<SeaportPanelView>(seaport, [this](SeaportPanelView&) { AddWaitForOrder(); });
}

void SendSeaportOrderHintTutorialStep::AddWaitForOrder() {
    // With 12 seconds left it waits 12; with none left it waits 0.5. The lower bound keeps the
    // loop through AddNextPress from turning without a pause while the panel catches up.
    const float seconds = std::max(jSeaportService->GetTimeLeft(LessonPosition), 0.5f);
    AddWaitForSecondsAction(seconds).AddCompleteListener([this] { AddNextPress(); });
}

// Each press changes what the panel shows, so it is looked at anew after each.
void SendSeaportOrderHintTutorialStep::AddNextPress() {
    const auto* panel = OpenPanel<SeaportPanelView>();
    // The player may have lost the panel during a wait, and the cards cannot be reached without
    // it.
    if (!panel) return StartOver();
    const SeaportSlotPtr order = jSeaportService->GetSlot(LessonPosition);
    if (!order) return SkipHint("Order not found");

    const SeaportOrderItemView& card = LessonCard(*panel);
    // The slot and its card can change at different moments, so both have to be ready before a
    // press is added.
    if (order->IsShuffling() || !card.IsSelectable()) return AddWaitForOrder();
    // The ship's panel is read only once the lesson's card is selected, since until then it may
    // show another order.
    if (!card.Selected()) {
        AddPressButtonAction(*card.SelectButton).AddCompleteListener([this] { AddNextPress(); });
        return;
    }

    const SeaportOrderStatusPanelView& ship = *panel->OrderStatusPanel;
    if (!ship.ActionButton->IsInteractable()) return AddWaitForOrder();
    if (!ship.IsEnoughToSend()) return AddPurchase(*ship.ActionButton);
    AddPressButtonAction(*ship.ActionButton);
    // Tied to the id of the order just pressed, so that an order which later takes the slot is not
    // mistaken for it.
    CreateActionAndAdd<CompleteSeaportOrderTutorialAction>()
        .SetTargetOrderId(order->OrderId.Value)
        .SetHighlight(nullptr, true);
}

void SendSeaportOrderHintTutorialStep::AddPurchase(Button& load) {
    jDebug->LogError("Seaport Hint: Don't have required materials for order. Attempting premium currency route.");
    // The panel's lock has switched this button off, and the purchase starts from it.
    load.SetEnabled(true);
    // A purchase does not send the order. The loop is entered again, and AddNextPress finds out
    // whether there is now enough.
    CreateActionAndAdd<BuyMissingProductsTutorialAction>().Init(&load.GetNode(), true).AddCompleteListener([this] {
        AddWaitForOrder();
    });
}

// Whoever has declined to send the order has nothing to load, and wants no other offer.
void FinalSeaportHintStep::AddScript(MapObjectView& apartments, MapObjectView&) {
    if (!jPlayerProfile->PlayerResources().HasEnoughProductsForUpgrade(NeedsOf(apartments))) return;

    const auto* panel = OpenPanel<SeaportPanelView>();
    if (panel) {
        LockControls(*panel);
        AddWaitForSecondsAction(1);
        // The panel is closed by the listener, after the line and before the tray's actions, so
        // that it does not cover the apartments.
        Say("HINT_SEAPORT_THANKS", Girl, Cool).SetCamera(*apartments.MapObjectModel()).AddCompleteListener([this] {
            ClosePanel<SeaportPanelView>();
        });
    }

    // Handed on by copy, because the listeners below run after this function has returned.
    const auto finish = [this] { Say("HINT_SEAPORT_FINISH", Girl, Cool); };
    if (!apartments.MapObjectModel()->IsConnectedToGeneralRoad()) {
        jDebug->LogError(
            fmt::format("Building not connected to road. HintStep: {} partially skipped.", ClassNameOf(*this)));
        return finish();
    }
    // With the seaport's panel open, the thanks have already been said and no other opening line
    // is needed.
    if (!panel) Introduce(apartments, "HINT_SEAPORT_MATERIAL", Girl);
    AddOpenTray(apartments, true).AddCompleteListener([this, finish] {
        // If the tray is gone by now, neither the upgrade nor the closing line is added.
        if (OpenPanel<UpgradeWithProductsPanelView>()) AddUpgradeBuildingActions().AddCompleteListener(finish);
    });
}

}  // namespace tarvello
