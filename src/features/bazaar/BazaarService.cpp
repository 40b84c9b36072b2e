/*
 * Runs the bazaar's trades against the server and keeps the latest offers in SoukData. A trade
 * charges the player first, then sends a request wrapped by Awaiting, and its reply ends in Adopt,
 * which replaces the offers or fetches them anew. Top slot purchases, top slot unlocks and chests
 * share the _buyingProduct lock, so one of them runs at a time; shuffles and bottom slot trades do
 * not take it. BazaarCreated tells listeners that the offers were replaced by a fetch, a shuffle
 * or a bottom slot trade.
 */
#include "features/bazaar/BazaarService.h"

#include "core/game/IKivoAnalytics.h"
#include "features/IGameConfigData.h"
#include "features/bazaar/BazaarSignals.h"
#include "model/player/IPlayerResources.h"
#include "net/IServerCommunicator.h"
#include "platform/values/Find.h"
#include "ui/levelup/RewardBoxPopupSettings.h"
#include "ui/popups/IPopupManager.h"

namespace tarvello {

namespace {

int UnlockPriceOf(const std::vector<TradeLineUnlockSlotPrice>& line, int slotId) {
    const auto* slot = FindBy(line, &TradeLineUnlockSlotPrice::SlotId, slotId);
    if (!slot) throw std::out_of_range(fmt::format("The bazaar's slot {} has no unlock price", slotId));
    return slot->UnlockSlotPrice;
}

// The trailing space separates the ids when several products are joined: 157 and 158 give "157 158
// ".
std::string RewardText(Id_Product product) {
    return product.ToString() + " ";
}

/// An answer about the top line counts only if it is whole.
const SoukData* IfWhole(const SoukData* reply) {
    // Adopting a reply without bottom items would empty BottomTradeline, so it is treated as no
    // reply and leads to a fetch.
    return reply && reply->BottomTradeItems ? reply : nullptr;
}

}  // namespace

void BazaarService::Init() {
    // Clearing first keeps a repeated Init from listing the products twice.
    Dispose();
    for (const SoukTopSlot& product : SoukConfig().BazaarProducts)
        (product.IsRare ? RareProducts : CommonProducts).push_back(product);
}

void BazaarService::Dispose() {
    IBazaarService::Dispose();
    RareProducts.clear();
    CommonProducts.clear();
}

const SoukConfig& BazaarService::SoukConfig() const {
    return jGameConfigData->SoukConfig;
}

// Empty until offers with bottom items have arrived. The reference can point into SoukData, so do
// not hold it across a reply that replaces the offers.
const std::vector<SoukBottomOffer>& BazaarService::BottomTradeline() const {
    static const std::vector<SoukBottomOffer> none;
    return SoukData.BottomTradeItems ? *SoukData.BottomTradeItems : none;
}

void BazaarService::FetchBazaar() {
    const auto onReply = [this](Reply reply) {
        // Failure is only announced, and the old offers stay. Going through Adopt here would start
        // another fetch on each failure.
        if (!reply) return FetchFailed.Dispatch();
        SoukData = *reply;
        BazaarCreated.Dispatch();
    };
    jServerCommunicator->LoadSouk(Awaiting(onReply));
}

void BazaarService::ShuffleSouk(Callback<> resultCallback) {
    jPlayerResources->BuyHardCurrency(SoukData.ShufflePrice);
    const auto onReply = [this, resultCallback](Reply reply) {
        if (!Adopt(reply)) return;
        resultCallback();
        BazaarCreated.Dispatch();
    };
    jServerCommunicator->ShuffleSouk(Awaiting(onReply));
}

bool BazaarService::BuyTopSlotProduct(SoukTopSlot slot, Callback<> resultCallback) {
    // The exchange takes the lock and tells whether it was already held; a refused call has
    // charged nothing.
    if (std::exchange(_buyingProduct, true)) return false;

    jPlayerResources->RemoveGoldCurrency(slot.Price);
    jKivoAnalytics->OnPlayerCurrenciesDecrease(CurencyType::Gold, slot.Price,
                                               CurrenciesSpendingPlace::BuyBazaarProducts, slot.ProductId.ToString());
    // The product is granted before the server answers, so the reply handler below must not grant
    // it again.
    jPlayerResources->AddProduct(slot.ProductId, slot.Count);

    const auto onReply = [this, slot, resultCallback](Reply reply) {
        jKivoAnalytics->BuySoukSlot("TopSlot", slot.SlotId, RewardText(slot.ProductId));
        jBazaarBuyProductSignal->Dispatch(slot);
        FinishLockedTrade(IfWhole(reply), resultCallback);
    };
    jServerCommunicator->BuyTopSoukSlot(slot.SlotId, Awaiting(onReply));
    return true;
}

bool BazaarService::UnlockTopSlot(int slotId, Callback<> resultCallback) {
    // Looked up before the lock is taken: a missing price throws, and the lock would otherwise
    // stay held with no reply to release it.
    const int price = UnlockPriceOf(SoukConfig().TopTradeline, slotId);
    if (std::exchange(_buyingProduct, true)) return false;

    jPlayerResources->RemoveHardCurrency(price);
    const auto onReply = [this, slotId, resultCallback](Reply reply) {
        jKivoAnalytics->UnlockSlotEvent("Souk", slotId, "TopSlot");
        FinishLockedTrade(IfWhole(reply), resultCallback);
    };
    jServerCommunicator->UnlockTopSoukSlot(slotId, Awaiting(onReply));
    return true;
}

bool BazaarService::BuyChests(BazaarLootBox lootBox, Callback<> resultCallback) {
    if (std::exchange(_buyingProduct, true)) return false;

    jPlayerResources->RemoveGoldCurrency(lootBox.BoxPrice);
    jKivoAnalytics->OnPlayerCurrenciesDecrease(CurencyType::Gold, lootBox.BoxPrice, CurrenciesSpendingPlace::BuyChests,
                                               std::to_string(lootBox.Id));
    OpenChest(lootBox);
    jBazaarBuyLootBoxSignal->Dispatch(lootBox);

    const auto onReply = [this, lootBox, resultCallback](Reply reply) {
        std::string rewards;
        for (const SoukTopSlot& product : lootBox.BoxReward.Products) rewards += RewardText(product.ProductId);
        jKivoAnalytics->BuySoukSlot("Lootbox", lootBox.Id, rewards);
        // Chests pass the reply on without IfWhole, so one that lacks bottom items is adopted too.
        FinishLockedTrade(reply, resultCallback);
    };
    jServerCommunicator->BuySoukLootbox(lootBox.Id, Awaiting(onReply));
    return true;
}

void BazaarService::OpenChest(const BazaarLootBox& lootBox) {
    const BazaarLootBoxReward& reward = lootBox.BoxReward;
    jPopupManager->Show(RewardBoxPopupSettings{reward.ToAwardActions(*jBinder), lootBox.Id});
    for (const SoukTopSlot& product : reward.Products) jPlayerResources->AddProduct(product.ProductId, product.Count);

    const std::string source = std::to_string(lootBox.Id);
    jPlayerResources->AddSoftCurrency(reward.KivoCoins);
    jKivoAnalytics->OnPlayerCurrenciesIncrease(CurencyType::Coins, reward.KivoCoins, AwardSourcePlace::ChestsReward,
                                               source);
    jPlayerResources->AddHardCurrency(reward.KivoBucks);
    jKivoAnalytics->OnPlayerCurrenciesIncrease(CurencyType::Bucks, reward.KivoBucks, AwardSourcePlace::TradeMarketLot,
                                               source);
}

void BazaarService::UnlockBottomSlot(int slotId, Callback<> callback) {
    jPlayerResources->BuyHardCurrency(UnlockPriceOf(SoukConfig().BottomTradeline, slotId));
    const auto onReply = [this, slotId, callback](Reply reply) {
        jKivoAnalytics->UnlockSlotEvent("Souk", slotId, "BottomSlot");
        FinishBottomTrade(reply, callback);
    };
    jServerCommunicator->UnlockBottomSoukSlot(slotId, Awaiting(onReply));
}

void BazaarService::BuyBottomProduct(int slotId, Callback<> callback) {
    SoukBottomOffer* offer = FindBy(SoukData.BottomTradeItems.value(), &SoukBottomOffer::Id, slotId);
    if (!offer) throw std::out_of_range(fmt::format("The bazaar's slot {} has no bundle", slotId));

    // A missing price throws here, before the offer is marked or anything is charged.
    const Price price = offer->GetPrice().value();
    offer->SoldOut = true;
    // The products are copied because another reply may replace SoukData meanwhile and leave the
    // offer pointer dangling. They are granted when the answer comes, not up front as in
    // BuyTopSlotProduct.
    const auto onReply = [this, slotId, products = offer->Products, callback](Reply reply) {
        std::string rewards;
        for (const auto& [product, count] : products) {
            jPlayerResources->AddProduct(product, count);
            rewards += RewardText(product);
        }
        jKivoAnalytics->BuySoukSlot("BottomSlot", slotId, rewards);
        FinishBottomTrade(reply, callback);
    };
    jPlayerResources->BuyItem(price);
    jServerCommunicator->BuyBottomSoukSlot(slotId, Awaiting(onReply));
}

Callback<BazaarService::Reply> BazaarService::Awaiting(std::function<void(Reply)> onReply) {
    ++_unansweredRequests;
    const auto countAndHandle = [this, onReply](Reply reply) {
        // Counted down before the handler runs, so the handler sees its own request as answered.
        // With one request open, a missing reply to a trade takes the count from 1 to 0, and the
        // fetch in Adopt raises it to 1 again.
        --_unansweredRequests;
        onReply(reply);
    };
    return {this, countAndHandle};
}

bool BazaarService::Adopt(Reply reply) {
    if (!reply) {
        FetchBazaar();
        return false;
    }
    SoukData = *reply;
    return true;
}

void BazaarService::FinishLockedTrade(Reply reply, const Callback<>& callback) {
    // Released before the callback, so that it can start the next trade, and released without a
    // reply too.
    _buyingProduct = false;
    if (Adopt(reply)) callback();
}

void BazaarService::FinishBottomTrade(Reply reply, const Callback<>& callback) {
    if (!Adopt(reply)) return;
    // Listeners hear of the new offers before the caller does; ShuffleSouk does it the other way
    // round.
    BazaarCreated.Dispatch();
    callback();
}

}  // namespace tarvello
