#pragma once

#include "core/framework/IGameService.h"
#include "features/bazaar/SoukData.h"
#include "platform/object/Signal.h"

namespace tarvello {

/// Holds the bazaar's offers, and trades them. Each trade is paid at once and then told to the server, whose answer
/// replaces all offers. The caller has made sure that the player can pay.
///
/// When an answer is of no use, the callback does not run: the offers are fetched again instead.
class IBazaarService : public IGameService {
public:
    virtual const tarvello::SoukConfig& SoukConfig() const = 0;

    const std::vector<BazaarLootBox>& LootBoxes() const { return SoukData.LootBoxes; }
    const SoukTopTradeline& TopTradeline() const { return SoukData.TopTradeItems; }
    virtual const std::vector<SoukBottomOffer>& BottomTradeline() const = 0;
    int64_t OffersEndTime() const { return SoukData.ExpireTime; }

    /// Until the last answer has come, the offers may not show a trade that is paid already.
    virtual bool IsAwaitingServer() const = 0;

    virtual void FetchBazaar() = 0;
    virtual void ShuffleSouk(Callback<> resultCallback) = 0;

    // While one of these three waits for its answer, they all refuse. They leave redrawing to the callback.
    virtual bool BuyTopSlotProduct(SoukTopSlot soukTopSlot, Callback<> resultCallback) = 0;
    virtual bool UnlockTopSlot(int slotId, Callback<> resultCallback) = 0;
    virtual bool BuyChests(BazaarLootBox lootBox, Callback<> resultCallback) = 0;

    virtual void UnlockBottomSlot(int slotId, Callback<> callback) = 0;
    /// The products arrive with the answer.
    virtual void BuyBottomProduct(int slotId, Callback<> callback) = 0;

    Signal<> BazaarCreated;
    Signal<> FetchFailed;  ///< The offers are still those from before.

    // What chests may hold.
    std::vector<SoukTopSlot> RareProducts;
    std::vector<SoukTopSlot> CommonProducts;

    tarvello::SoukData SoukData;  ///< Empty until the first fetch.
};

}  // namespace tarvello
