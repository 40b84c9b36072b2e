/*
 * Plays the city's special buildings, its repairs, gifts and renaming through clicks and drags on
 * the real panels. A visit first asks the model whether it can succeed and returns false before
 * the first click if it can't; otherwise it opens the panel, taps its way through and returns
 * true. The table pairs each visit with the beginning of the request that shows it reached the
 * server. Tap, Enter and WaitFor do the waiting between steps, because a widget is looked up by
 * path and has to exist by then.
 */
#include "journey/VisitorTest.h"

#include "features/bazaar/BazaarChestView.h"
#include "features/bazaar/SoukPanelView.h"
#include "features/bazaar/SoukTradeItemViews.h"
#include "features/foodsupply/IFoodSupplyService.h"
#include "features/metro/IMetroOrderDeskService.h"
#include "features/metro/MetroOrderDeskPanelView.h"
#include "features/metro/MetroSlotItemView.h"
#include "features/metro/MetroTrainView.h"
#include "features/metro/NetworkMetroOrderDesk.h"
#include "features/restaurant/kitchen/BurgerItem.h"
#include "features/restaurant/kitchen/IngredientsSubview.h"
#include "features/seaport/ISeaportOrderDeskService.h"
#include "features/seaport/SeaportOrderItemView.h"
#include "features/seaport/SeaportOrderStatusPanelView.h"
#include "features/seaport/SeaportPanelView.h"
#include "model/city/IGameManager.h"
#include "panels/warehouse/WarehouseSelectionPopup.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/pointer/PointerSystem.h"
#include "social/gifts/CitizenGiftAttentionView.h"
#include "social/gifts/ICityGiftsService.h"

namespace tarvello {
namespace {

// RunFor(0.5, Hasty) gets by with about five frames.
constexpr double Hasty = 0.1;  // Seconds a frame, while the player only watches.

}  // namespace

// The visits are member pointers, so a caller needs a test instance to run one. A proof is only a
// prefix: the bazaar's stops at "buy-" and so matches whatever kind of purchase follows.
const std::array<VisitorTest::Attraction, 6> VisitorTest::Attractions{{
    {"seaport", &VisitorTest::VisitSeaport, "PUT /v1/user/seaport/", true},
    {"metro", &VisitorTest::VisitMetro, "PUT /v1/user/metro/send/", false},
    {"food supply", &VisitorTest::VisitFoodSupply, "POST /v1/user/food-supply/feeding", false},
    {"bazaar", &VisitorTest::VisitBazaar, "PUT /v1/user/souk/buy-", true},
    {"casino", &VisitorTest::VisitCasino, "POST /v1/user/casino", true},
    {"restaurant", &VisitorTest::VisitRestaurant, "POST /v1/challenge/restaurant", true},
}};

// VisitFoodSupply refuses to start unless all of this can be spared, so the amounts have to change
// together with the recipe or the number of soups cooked there.
ProductCounts VisitorTest::Groceries() {
    return {{Carrot, 4}, {Corn, 2}};
}

// The server is awaited first and the half second comes after it, so that the panel has time to
// show the answer before the next widget is looked up.
void VisitorTest::Tap(Node& widget) {
    ClickOn(widget);
    WaitForServer();
    RunFor(0.5, Hasty);
}

// Polls with TryFind because the widget may not exist yet. The half second afterwards lets it
// settle before it is clicked.
void VisitorTest::WaitFor(std::string_view widget, double seconds) {
    WaitUntil(
        widget, [&] { return TryFind(widget) != nullptr; }, seconds, Hasty);
    RunFor(0.5, Hasty);
}

// A building that isn't on the map counts as closed, just like one that is locked or not
// functional.
bool VisitorTest::IsOpenForBusiness(int buildingType) {
    const auto building = Get<IGameManager>().FindMapObjectByTypeId<IMapBuilding>(Id_IMapObjectType{buildingType});
    return building && building->IsFunctional() && !building->IsLocked;
}

void VisitorTest::Enter(int buildingType) {
    ClickBuilding(ViewOf(buildingType));
    WaitForServer();
    RunFor(1.5, Hasty);
}

bool VisitorTest::RepairOne() {
    for (const MapBuildingPtr& building : Owned().Buildings()) {
        // Only a locked building is asked for a price. One without a price, or with a price beyond
        // the wallet, is passed over, and the first that can be paid ends the search.
        const std::optional<Price> price = building->IsLocked ? Owned().NextPrice(*building) : std::nullopt;
        if (!price || !Owned().Wallet().IsEnoughtForBuy(*price)) continue;
        Enter(building->ObjectTypeID.Value);
        Tap("Repair/repair");
        RunFor(3, Hasty);
        return true;
    }
    return false;
}

bool VisitorTest::ClaimOneGift() {
    const std::vector<CitizenGift>& gifts = Get<ICityGiftsService>().AvailableGifts;
    if (gifts.empty()) return false;
    const IGameManager& game = Get<IGameManager>();
    // Brings the first gift's building into view. The loop below still tries every bubble, since
    // that one may be covered while another is free.
    LookAt(*game.GetMapObjectView(game.FindMapObjectById(gifts.front().BuildingId)));

    for (const auto* gift : Root().GetAllInChildren<CitizenGiftAttentionView>()) {
        Node& bubble = *gift->GetNode().Find("bubble");
        const auto& rect = bubble.Require<RectTransform>();
        const Vec2 point = LocalToScreen(rect, rect.LocalRect().Center());
        const std::vector<Node*> hits = GetScene().System<PointerSystem>().HitsAt(point);
        // The click goes to the bubble's centre, so that point must be on the 1280 by 720 screen
        // and the first thing hit there must belong to the bubble. Otherwise something else would
        // take the click.
        if (!Rect{0, 0, 1280, 720}.Contains(point) || hits.empty() || !hits.front()->IsWithin(bubble)) continue;
        Tap(bubble);
        return true;
    }
    return false;
}

void VisitorTest::RenameCity() {
    Tap("Hud/settings");
    Tap("Settings/rename");
    Type(" Bay");
    Tap("RenameCity/ok");
}

SeaportSlotPtr VisitorTest::StockedOrder() {
    for (const SeaportSlotPtr& order : Get<ISeaportOrderDeskService>().SeaportCollection) {
        ProductCounts goods;
        for (const ProductRequirementItem& item : order->ProductOrderItems) goods[item.ProductID] = item.Count;
        // An order that is shuffling is skipped even when its goods are in stock.
        if (!order->IsShuffling() && Owned().CanSpare(goods)) return order;
    }
    return nullptr;
}

bool VisitorTest::VisitSeaport() {
    const SeaportSlotPtr order = StockedOrder();
    if (!order) return false;
    Enter(Seaport);
    const auto& panel = Find<SeaportPanelView>();
    // Server positions count from one and the list from zero: the order at position 1 is item 0.
    Tap(panel.OrderItemsList.at(order->ServerPosition - 1)->GetNode());
    RunFor(2, Hasty);
    Tap(panel.OrderStatusPanel->ActionButton->GetNode());
    RunFor(2, Hasty);
    return true;
}

bool VisitorTest::VisitMetro() {
    const NetworkMetroOrderTrain* train = Owned().WaitingTrain();
    if (!train) return false;
    const auto desk = Get<IMetroOrderDeskService>().MetroOrderDesk;  // Every answer replaces the service's.
    ProductCounts needed = Estate::CargoOf(*train);
    // Adds one to each crop, as true counts as 1: a train that takes 3 corn needs 4 in stock, and
    // one is left over.
    for (auto& [product, count] : needed) count += Owned().IsCrop(product);
    if (!Owned().Wallet().CheckProductsEnought(needed)) return false;

    Enter(Metro);
    MetroTrainView& view = *Find<MetroOrderDeskPanelView>().OrderTrainViews.at(desk->PlaceOf(train->Id));
    // The model decides when a wagon can be tapped. Without the wait, a tap could come while the
    // wagon doesn't react yet.
    const auto tapWagon = [&](size_t wagon) {
        WaitUntil(
            "a wagon opens", [&] { return view.Model.Slots.at(wagon)->Interactable.Value(); }, 15, Hasty);
        Tap(view.OrderSlotViews().at(wagon)->SlotButton().GetNode());
    };
    // The stock was checked for the whole train above, so the loading doesn't have to stop
    // halfway.
    for (size_t wagon = 0; wagon < train->OrderSlots.size(); ++wagon) tapWagon(wagon);
    tapWagon(0);  // It comes back with the gold.
    return true;
}

bool VisitorTest::VisitFoodSupply() {
    const auto& food = Get<IFoodSupplyService>();
    // With a maximum of 90, the visit is made only when less than 30 is left.
    const bool isPeckish = food.TotalFoodSupplyLeftTime() < food.TotalFoodSupplyMaxTime() / 3;
    if (!IsOpenForBusiness(FoodSupply) || !isPeckish) return false;
    if (!Owned().CanSpare(Groceries()) || Owned().Wallet().IsWarehouseFull()) return false;

    Tap("Balance/food");  // In a crowded town, a neighbour's bubble may hide the building.
    Tap("FoodSupply/cookTab");
    Tap("FoodSupply/recipe2");
    // Two soups, one for each slot that is filled below.
    for (int soup = 0; soup < 2; ++soup) {
        Tap("FoodSupply/cook");
        RunFor(1.5, Hasty);
    }
    Tap("FoodSupply/feedTab");
    // Each slot opens the warehouse selection, where the product that Find yields is picked and
    // confirmed. The pick itself is a plain click, as the confirmation does the waiting.
    for (const char* slot : {"FoodSupply/slot1", "FoodSupply/slot2"}) {
        Tap(slot);
        ClickOn(Find<WarehouseSelectionProductView>());
        Tap("WarehouseSelection/confirm");
    }
    Tap("FoodSupply/feed");
    return true;
}

bool VisitorTest::VisitBazaar() {
    constexpr int Purse = 60, Room = 15;  // Enough for any stall and the smallest chest.
    const IPlayerResources& wallet = Owned().Wallet();
    if (!IsOpenForBusiness(Bazaar) || wallet.GoldCurrency() < Purse || !wallet.IsCanPlaceToWarehouse(Room))
        return false;

    Enter(Bazaar);
    const auto& panel = Find<SoukPanelView>();
    // A stall may cost at most half the purse, 30 of 60, so that at least 30 is left for the
    // chest. Since the chest is bought in either case, a sold-out or dear stall doesn't leave the
    // visit without a purchase.
    if (const auto& stall = *panel.TopTradeItems.front();
        !stall.SlotOffer->SoldOut && stall.SlotOffer->Price <= Purse / 2)
        Tap(stall.BuyProductButton->GetNode());
    Tap(panel.ChestViews.front()->PurchaseButton->GetNode());
    return true;
}

bool VisitorTest::VisitCasino() {
    if (!IsOpenForBusiness(Casino)) return false;
    Enter(Casino);
    Tap("Casino/free");
    // The prize appears some time after the tap, so it can't be claimed straight away.
    WaitFor("Prize");
    Tap("Prize/claim");
    return true;
}

bool VisitorTest::StackOneIngredient() {
    for (const char* plate : {"plate0", "plate1", "plate2"}) {
        // Ingredients are numbered from 1, and the first undefined number ends the search. A gap
        // in the numbering would hide all that follow it.
        for (int number = 1; IsDefined(IngredientType{number}); ++number) {
            const std::string shelf = fmt::format("shelf/{}", IngredientType{number});
            if (!Find<BurgerItem>(plate).CanAdd(IngredientType{number})) continue;
            if (!Find<IngredientContainerView>(shelf).IsNotEmpty()) continue;

            // From below, so that the way crosses no other plate.
            const Vec2 from = At(shelf);
            const Vec2 to = At(plate);
            Press(from);
            // From (100, 600) to a plate at (300, 400), the pointer goes by (100, 625) and (300,
            // 625), then straight up.
            for (const Vec2 point : {from + Vec2{0, 25}, Vec2{to.x, from.y + 25}, to}) MoveTo(point);
            Release();
            return true;
        }
    }
    return false;
}

bool VisitorTest::VisitRestaurant() {
    constexpr int Stake = 100, IngredientsToWin = 30;
    if (!IsOpenForBusiness(Restaurant) || Owned().Wallet().SoftCurrency() < Stake) return false;

    Enter(Restaurant);
    Tap("mode1/play");
    WaitFor("kitchen");
    const double start = Clock().Monotonic();
    // Counts down 55 seconds from the moment the kitchen is on screen.
    const auto secondsLeft = [&] { return 55 - (Clock().Monotonic() - start); };
    // A failed attempt adds 0 to the count, but 0.4 seconds still pass before the next, so the
    // loop goes on until 30 are stacked or a second is left.
    for (int stacked = 0; stacked < IngredientsToWin && secondsLeft() > 1; RunFor(0.4, 0.2))
        stacked += StackOneIngredient();
    // If all were stacked early, the rest of the round is waited out here. Only then do the 20
    // seconds allowed for the result begin.
    Pause(secondsLeft());
    WaitFor("playerWon", 20);
    Tap("replay");
    Tap("Restaurant/close");
    return true;
}

}  // namespace tarvello
