/*
 * Declares the bazaar's trading service, whose dependencies are injected and whose results arrive
 * by callback and signal. The three trades that return bool are refused while an earlier one of
 * them is unanswered, and charge nothing then. The callback given to a trade runs once a usable
 * reply has been adopted, and not at all when the offers have to be fetched instead.
 */
#pragma once

#include "features/bazaar/IBazaarService.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class IGameConfigData;
class IKivoAnalytics;
class IPlayerResources;
class IPopupManager;
class IServerCommunicator;
class Injector;
struct BazaarBuyLootBoxSignal;
struct BazaarBuyProductSignal;

class BazaarService final : public IBazaarService, public Injectable {
public:
    void Init() override;
    void Dispose() override;

    const tarvello::SoukConfig& SoukConfig() const override;
    const std::vector<SoukBottomOffer>& BottomTradeline() const override;

    // Covers fetches as well as trades, including the fetch that follows a failed trade.
    bool IsAwaitingServer() const override { return _unansweredRequests > 0; }
    void FetchBazaar() override;
    void ShuffleSouk(Callback<> resultCallback) override;
    bool BuyTopSlotProduct(SoukTopSlot soukTopSlot, Callback<> resultCallback) override;
    bool UnlockTopSlot(int slotId, Callback<> resultCallback) override;
    bool BuyChests(BazaarLootBox lootBox, Callback<> resultCallback) override;
    void UnlockBottomSlot(int slotId, Callback<> callback) override;
    void BuyBottomProduct(int slotId, Callback<> callback) override;

private:
    using Reply = const tarvello::SoukData*;

    /// Counts a request as unanswered until the callback has its reply.
    Callback<Reply> Awaiting(std::function<void(Reply)> onReply);

    /// Without a reply, fetches the offers instead.
    bool Adopt(Reply reply);
    void FinishLockedTrade(Reply reply, const Callback<>& callback);
    void FinishBottomTrade(Reply reply, const Callback<>& callback);
    void OpenChest(const BazaarLootBox& lootBox);

    Inject<Injector> jBinder{this};
    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<IPlayerResources> jPlayerResources{this};
    Inject<IGameConfigData> jGameConfigData{this};
    Inject<IPopupManager> jPopupManager{this};
    Inject<IKivoAnalytics> jKivoAnalytics{this};
    Inject<BazaarBuyProductSignal> jBazaarBuyProductSignal{this};
    Inject<BazaarBuyLootBoxSignal> jBazaarBuyLootBoxSignal{this};

    // Held from the start of a top slot or chest trade until its reply.
    bool _buyingProduct = false;
    // A count, not a flag, as bottom slot trades and fetches can overlap.
    int _unansweredRequests = 0;
};

}  // namespace tarvello
