/*
 * Runs the bazaar panel: it fetches the offers, draws them and turns clicks into trades. `OnShown`
 * connects the listeners and calls `Fetch`, which raises the overlay; `OnBazaarCreated` draws
 * everything and lowers it once no answer is awaited. A click passes a price check or a
 * confirmation before the service is called, and the answer leads back to `OnBazaarCreated`,
 * through the callback or the `BazaarCreated` signal. When the offers run out, the timer calls
 * `Fetch` and the cycle starts again.
 */
#include "features/bazaar/SoukPanelMediator.h"

#include "client/input/InputSignals.h"
#include "client/localization/LocalizationUtils.h"
#include "core/time/ITimerManager.h"
#include "core/utilities/UiUtilities.h"
#include "features/bazaar/BazaarChestView.h"
#include "features/bazaar/IBazaarService.h"
#include "features/bazaar/SoukTradeItemViews.h"
#include "model/icons/IIconProvider.h"
#include "model/player/IPlayerResources.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/reactive/Timers.h"
#include "ui/balance/BalancePanelView.h"
#include "ui/hud/HudSignals.h"
#include "ui/popups/IPopupManager.h"
#include "ui/popups/PlayerPrompts.h"
#include "ui/popups/StandardPopupSettings.h"
#include "ui/rewards/RewardFlights.h"
#include "ui/tooltips/TooltipViews.h"

namespace tarvello {

namespace {

// How long the buy buttons stay locked after the offers on screen have been replaced by others.
constexpr double SecondsToSeeOffers = 0.8;

/// The slots after the last offer are locked. One that has no price either does not exist.
void DrawTradeline(const auto& items, const auto& offers, const std::vector<TradeLineUnlockSlotPrice>& prices) {
    // With 5 items, 2 offers and 4 prices, slots 0 and 1 show offers, 2 and 3 are locked with
    // their price, and 4 is hidden. Prices are taken by position, not by their `SlotId`.
    for (int slot = 0; slot < std::ssize(items); ++slot) {
        items[slot]->GetNode().SetActive(slot < std::ssize(offers) || slot < std::ssize(prices));
        if (slot < std::ssize(offers)) {
            items[slot]->Initialize(slot, 0, offers[slot]);
        } else if (slot < std::ssize(prices)) {
            items[slot]->Initialize(slot, prices[slot].UnlockSlotPrice, std::nullopt);
        }
    }
}

}  // namespace

void SoukPanelMediator::OnShown() {
    View().ShuffleButton->OnClick.AddListener(WhileShown(), this, &SoukPanelMediator::Shuffle);
    jBazaarService->BazaarCreated.AddListener(WhileShown(), this, &SoukPanelMediator::OnBazaarCreated);
    jBazaarService->FetchFailed.AddListener(WhileShown(), [this] { View().SetOverlayActive(false); });
    jSignalOnBeginTouch->AddListener(WhileShown(), this, &SoukPanelMediator::HideTooltip);
    // 0 stands for nothing drawn since the panel opened, so the first draw does not hold
    // purchases. The listeners above come before `Fetch`, or an answer that came at once would be
    // missed.
    _offersShownUntil = 0;
    Fetch();

    View().BalancePanelView->BringToFront(*jBalancePanelModel);
    jOnHudBottomPanelIsVisibleSignal->HideWhile(WhileShown());
    ConnectItems();
}

void SoukPanelMediator::OnHidden() {
    HideTooltip();
    // The counterpart of `BringToFront` in `OnShown`, with the same model. Listeners bound to
    // `WhileShown()` need no removal here.
    View().BalancePanelView->Withdraw(*jBalancePanelModel);
}

void SoukPanelMediator::ConnectItems() {
    for (const auto& item : View().TopTradeItems) {
        // The signal is dispatched with the common base type, but the handlers need the
        // `SlotOffer` of the top or bottom type. The lambdas therefore capture the item itself.
        item->UnlockClicked.AddListener(WhileShown(), [this, item] { UnlockTopSlot(*item); });
        item->BuyProductClicked.AddListener(WhileShown(), [this, item] { BuyTopProduct(*item); });
    }
    for (const auto& item : View().BottomTradeItems) {
        item->UnlockClicked.AddListener(WhileShown(), [this, item] { UnlockBottomSlot(*item); });
        item->BuyProductClicked.AddListener(WhileShown(), [this, item] { BuyBottomProduct(*item); });
    }
    for (const auto& chest : View().ChestViews)
        chest->BuyClicked.AddListener(WhileShown(), this, &SoukPanelMediator::BuyChest);
}

void SoukPanelMediator::Fetch() {
    View().SetOverlayActive(true);
    jBazaarService->FetchBazaar();
}

void SoukPanelMediator::OnBazaarCreated() {
    const IBazaarService& bazaar = *jBazaarService;
    if (bazaar.IsAwaitingServer()) return;  // The last answer draws.

    DrawTradeline(View().TopTradeItems, bazaar.TopTradeline().SlotOffers, bazaar.SoukConfig().TopTradeline);
    DrawTradeline(View().BottomTradeItems, bazaar.BottomTradeline(), bazaar.SoukConfig().BottomTradeline);
    DrawChests();
    // The end time tells one set of offers from the next. From 0 to 1000 is the first draw, and
    // 1000 to 1000 is a redraw after a trade: neither holds purchases. From 1000 to 4600 the
    // offers are new, and the buttons are locked for a moment.
    const int64_t replaced = std::exchange(_offersShownUntil, bazaar.OffersEndTime());
    if (replaced != 0 && replaced != _offersShownUntil) HoldPurchases();
    RestartOffersTimer();
    View().ShufflePriceText->SetText(std::to_string(bazaar.SoukData.ShufflePrice));
    View().SetOverlayActive(false);
}

void SoukPanelMediator::DrawChests() {
    // A copy, because the service's list is read-only and sorting must not touch it. Types 3, 1, 2
    // fill the views as 1, 2, 3, whatever order the server sent.
    std::vector<BazaarLootBox> chests = jBazaarService->LootBoxes();
    std::ranges::stable_sort(chests, {}, &BazaarLootBox::Id);
    for (size_t index = 0; index < std::min(chests.size(), View().ChestViews.size()); ++index)
        View().ChestViews[index]->Initialize(chests[index]);
}

// A click that was meant for an old offer must not buy the new one.
void SoukPanelMediator::HoldPurchases() {
    // Ends an earlier hold first. The timer below is bound to the same scope, so the old one
    // cannot cut the new hold short, and each replacement gets the full time.
    _whileUnseen.Reset();
    for (const auto& item : View().TopTradeItems) item->BuyProductButton->LockWhile(_whileUnseen);
    for (const auto& item : View().BottomTradeItems) item->BuyProductButton->LockWhile(_whileUnseen);
    for (const auto& chest : View().ChestViews) chest->PurchaseButton->LockWhile(_whileUnseen);
    After(SecondsToSeeOffers, {_whileUnseen, [this] { _whileUnseen.Reset(); }});
}

void SoukPanelMediator::RestartOffersTimer() {
    const auto onEnded = [this] {
        View().TimerText->SetText("00:00");
        Fetch();
    };
    // The end time may have moved. An old timer left running would call `Fetch` at the wrong
    // moment.
    CancelAndReset(_offerTickTimer);
    _offerTickTimer = jTimerManager->StartServerTimer(jBazaarService->OffersEndTime(), {this, onEnded},
                                                      {this, [this](float) { ShowTimeLeft(); }});
    // Fills in the label now instead of at the first tick.
    ShowTimeLeft();
}

void SoukPanelMediator::ShowTimeLeft() {
    // Never below zero: an end time of 1000 read at 1003 gives 0, not -3.
    const int64_t seconds = std::max<int64_t>(jBazaarService->OffersEndTime() - jTimerManager->CurrentUTC(), 0);
    View().TimerText->SetText(UiUtilities::GetFormattedTimeFromSeconds_M_S(static_cast<double>(seconds)));
}

void SoukPanelMediator::UnlockTopSlot(SoukTopTradeItemView& item) {
    const auto unlock = [this, &item] {
        // The service returns false while another such trade awaits its answer. The item then
        // stays as it is.
        if (jBazaarService->UnlockTopSlot(item.SlotId, {WhileShown(), this, &SoukPanelMediator::OnBazaarCreated}))
            item.Done();
    };
    ConfirmUnlock(item, jBazaarService->TopTradeline().SlotOffers.size(), {WhileShown(), unlock});
}

void SoukPanelMediator::UnlockBottomSlot(SoukBottomTradeItemView& item) {
    // The redraw that follows the answer frees both the panel and the button.
    const auto unlock = [this, &item] {
        View().SetOverlayActive(true);
        item.UnlockSlotButton->SetInteractable(false);
        // This call cannot report a refusal, so the panel is blocked before it. The callback is
        // empty because the `BazaarCreated` signal does the redraw.
        jBazaarService->UnlockBottomSlot(item.SlotId, {});
    };
    ConfirmUnlock(item, jBazaarService->BottomTradeline().size(), {WhileShown(), unlock});
}

void SoukPanelMediator::ConfirmUnlock(const SoukTradeItemView& item, size_t unlockedSlots, Callback<> onConfirmed) {
    // Slots count from 0 and the unlocked ones come first, so the first locked slot has the number
    // of unlocked slots as its id. With 2 unlocked, slot 2 gets the payment prompt and slot 3 the
    // tooltip.
    if (std::cmp_equal(item.SlotId, unlockedSlots))
        return jPrompts->ConfirmPayment("PAYMENT_FOR_SLOT", item.UnlockPrice, std::move(onConfirmed));

    RectTransform& button = item.UnlockSlotButton->GetNode().Require<RectTransform>();
    View().PanelTooltip->Show(
        TooltipData::Text(button, LocalizationUtils::LocalizeL2("UICommon/UNLOCK_PREVIOUS_SLOT")));
}

void SoukPanelMediator::BuyTopProduct(SoukTopTradeItemView& item) {
    // A copy, so that the flight below uses the offer that was bought even if the item is redrawn
    // meanwhile. Overlay and flight come after both checks, so a refused purchase leaves no trace
    // on screen.
    const SoukTopSlot offer = item.SlotOffer.value();
    if (!CheckGold(offer.Price)) return;
    if (!jBazaarService->BuyTopSlotProduct(offer, {WhileShown(), this, &SoukPanelMediator::OnBazaarCreated})) return;

    View().SetOverlayActive(true);
    FlyToWarehouse(item, offer.ProductId, offer.Count);
    item.Done();
}

void SoukPanelMediator::BuyBottomProduct(SoukBottomTradeItemView& item) {
    // The price has a value here because `SoukBottomTradeItemView::ShowPrice` hides the buy button
    // of an offer in an unknown currency.
    const Price price = item.SlotOffer.value().GetPrice().value();
    if (!jPlayerResources->IsEnoughtForBuy(price)) return jPopupManager->Show(NotEnoughMoneyPopupSettings{price});

    View().SetOverlayActive(true);
    item.BuyProductButton->SetInteractable(false);
    // The products are copied into the callback, since by the time the answer comes the item may
    // hold another offer. They fly only then, unlike in `BuyTopProduct`, where they fly at once.
    const auto onBought = [this, &item, products = item.SlotOffer->Products] {
        for (const auto& [product, count] : products) FlyToWarehouse(item, product, count);
    };
    jBazaarService->BuyBottomProduct(item.SlotId, {WhileShown(), onBought});
}

void SoukPanelMediator::BuyChest(BazaarChestView& chest) {
    if (!CheckGold(chest.LootBoxOffer.BoxPrice)) return;
    if (jBazaarService->BuyChests(chest.LootBoxOffer, {WhileShown(), this, &SoukPanelMediator::OnBazaarCreated}))
        chest.Done();
}

void SoukPanelMediator::Shuffle() {
    const auto shuffle = [this] {
        View().SetOverlayActive(true);
        // No callback is needed: the new offers arrive through `BazaarCreated`, which also lowers
        // the overlay.
        jBazaarService->ShuffleSouk({});
    };
    // Without offers there is no price yet, which does not make it free.
    if (jBazaarService->OffersEndTime() == 0) return Fetch();
    jPrompts->ConfirmPayment("PAYMENT_FOR_OFFERS", jBazaarService->SoukData.ShufflePrice, {WhileShown(), shuffle});
}

bool SoukPanelMediator::CheckGold(int price) {
    // A price of 120 with 100 gold leaves 20 missing and fails. With exactly 120 gold nothing is
    // missing, and the purchase goes on.
    const int missing = price - jPlayerResources->GoldCurrency();
    if (missing > 0) jPopupManager->Show(NotEnoughMoneyPopupSettings{PriceType::Gold, missing});
    return missing <= 0;
}

void SoukPanelMediator::FlyToWarehouse(const Component& from, Id_Product product, int count) {
    // This is only the animation; the player's stock is not changed here.
    jRewardFlights->Fly(FlyDestinationType::Warehouse, from.GetNode().Position(), count,
                        jIconProvider->GetProductSprite(product));
}

void SoukPanelMediator::HideTooltip() {
    if (View().PanelTooltip->IsVisible()) View().PanelTooltip->Hide();
}

}  // namespace tarvello
