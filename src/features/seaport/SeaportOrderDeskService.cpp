/*
 * Keeps the player's seaport desk in step with the server. Loading, sending and shuffling go out
 * as signals whose callbacks bring a whole desk back, while skipping a wait is confirmed without
 * one and applied locally. Answers are merged into SeaportCollection, with slots reused where
 * possible because cards and pending callbacks hold on to them. One repeating timer counts the
 * waits down and announces those that end. Init must run first, since the availability check reads
 * the building found there.
 */
#include "features/seaport/SeaportOrderDeskService.h"

#include "core/game/IKivoAnalytics.h"
#include "core/time/ITimerManager.h"
#include "features/seaport/SeaportSignals.h"
#include "model/buildings/IMapBuilding.h"
#include "model/city/IGameManager.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerResources.h"
#include "model/player/PlayerSignals.h"
#include "net/IServerCommunicator.h"
#include "platform/log/Log.h"

namespace tarvello {

void SeaportOrderDeskService::Init() {
    _seaport = std::dynamic_pointer_cast<IMapBuilding>(
        jGameManager->FindMapObjectOnMapByType(BusinessSectorsTypes::HeavyIndustry, MapObjectintTypes::OrderDesk));
    // IsSeaportAvailable dereferences _seaport, so without the building neither the listener nor
    // the first load may be set up.
    if (!_seaport) return;

    jUserLevelUpSignal->AddUniqueListener(_untilDisposed, this, &SeaportOrderDeskService::OnUserLevelUp);
    if (IsSeaportAvailable()) LoadSeaportOrders();
}

SeaportSlotPtr SeaportOrderDeskService::RequireSlot(int position) const {
    if (SeaportSlotPtr slot = GetSlot(position)) return slot;
    throw std::out_of_range(fmt::format("The seaport has no slot at position {}", position));
}

bool SeaportOrderDeskService::IsSeaportAvailable() const {
    return jPlayerExperience->CurrentLevel >= _seaport->BuildingUnlockLevel();
}

// Runs at each level-up, so the desk is loaded again at every level from the unlock level on, not
// just at the one that opens it.
void SeaportOrderDeskService::OnUserLevelUp() {
    if (IsSeaportAvailable()) LoadSeaportOrders();
}

void SeaportOrderDeskService::LoadSeaportOrders(Callback<const NetworkSeaportOrderDesk&> resultCallback) {
    const auto onAnswer = [this, resultCallback](const NetworkSeaportOrderDesk* desk) {
        // Without a desk the present slots stay as they are and the caller's callback isn't run.
        if (!desk) return;
        Adopt(*desk);
        resultCallback(*desk);
    };
    jLoadSignal->Dispatch({.CompleteCallback = {this, onAnswer}});
}

void SeaportOrderDeskService::Adopt(const NetworkSeaportOrderDesk& desk) {
    std::vector<SeaportSlotPtr> slots;
    // KeptSlotFor looks slots up in the present collection, so all of them must be chosen before
    // Clear empties it.
    for (const SeaportSlotPtr& answered : desk.OrderSlots) slots.push_back(KeptSlotFor(answered));

    SeaportCollection.Clear();
    for (const SeaportSlotPtr& slot : slots) {
        UpdateTimeLeft(*slot);
        // Add doesn't report to the send or shuffle stream, so observers of those hear nothing of
        // a whole desk being adopted.
        SeaportCollection.Add(slot);
    }
    ShuffleTime = desk.ShuffleTime;
    if (std::ranges::any_of(slots, &SeaportOrderSlot::IsShuffling)) StartServerTickTimer();
}

// An order that is still on the desk keeps its slot: a card may follow its wait, and a request about it may be pending.
SeaportSlotPtr SeaportOrderDeskService::KeptSlotFor(const SeaportSlotPtr& answered) const {
    const SeaportSlotPtr kept = GetSlot(answered->ServerPosition);
    // The same position with another order id means a new order, which comes in with its own slot.
    if (!kept || kept->OrderId != answered->OrderId) return answered;

    kept->FreeSkip = answered->FreeSkip;
    kept->FreeSkipTotal = answered->FreeSkipTotal;
    kept->Awards = answered->Awards;
    kept->ProductOrderItems = answered->ProductOrderItems;
    // ShuffleTimeLeft isn't copied, because Adopt works it out from this end time right
    // afterwards. IsPending is left to the request that set it.
    kept->ShuffleEndTime = answered->ShuffleEndTime;
    return kept;
}

void SeaportOrderDeskService::SendOrder(int position) {
    const SeaportSlotPtr sent = RequireSlot(position);
    sent->IsPending = true;
    // The callback holds the slot itself rather than the position, as the position belongs to the
    // next order once the answer is applied.
    const auto onAnswer = [this, sent](const NetworkSeaportOrderDesk* desk) { OnOrderSent(sent, desk); };
    jSendSignal->Dispatch({.OrderId = sent->OrderId, .CompleteCallback = {this, onAnswer}});
}

void SeaportOrderDeskService::OnOrderSent(const SeaportSlotPtr& sent, const NetworkSeaportOrderDesk* desk) {
    const int position = sent->ServerPosition;
    // The products are gone, so this must not pass in silence: the request fails, and a reload brings the reward.
    if (!desk || std::ranges::count(desk->OrderSlots, position, &SeaportOrderSlot::ServerPosition) == 0)
        throw std::runtime_error("The seaport's answer lacks the order that follows the one sent");

    SeaportSlotPtr refill;
    for (const SeaportSlotPtr& answered : desk->OrderSlots) {
        if (answered->ServerPosition == position) {
            refill = answered;
        } else if (const SeaportSlotPtr slot = GetSlot(answered->ServerPosition)) {
            // In place, so that its card stays bound to it.
            UpdateTimeLeft(*answered);
            slot->ShuffleTimeLeft.SetAndNotify(answered->ShuffleTimeLeft.Value());
            slot->OrderId = answered->OrderId;
            slot->ProductOrderItems = answered->ProductOrderItems;
            slot->Awards = answered->Awards;
        }
    }
    if (std::ranges::any_of(desk->OrderSlots, &SeaportOrderSlot::IsShuffling)) StartServerTickTimer();
    ShuffleTime = desk->ShuffleTime;

    // The next order takes its place before the reward and the signal, so listeners of the signal
    // already find it on the desk, while the slot they are handed is the one that left.
    UpdateAsSent(refill);
    AddOrderRewardForUser(*sent);
    jSignalSeaportOrderSent->Dispatch(sent);
}

void SeaportOrderDeskService::UpdateAsSent(const SeaportSlotPtr& next) {
    // Searched by position, because the refill has an order id that the collection doesn't know
    // yet.
    const int index =
        SeaportCollection.FindIndex([&](const auto& slot) { return slot.ServerPosition == next->ServerPosition; });
    if (index >= 0) SeaportCollection.UpdateAsSend(index, next);
}

// Credits the reward locally from the slot that was sent, as the desk's answer describes only the
// orders that remain or follow. Its order id serves as the source in the analytics.
void SeaportOrderDeskService::AddOrderRewardForUser(const SeaportOrderSlot& sent) {
    constexpr AwardSourcePlace Place = AwardSourcePlace::SeaportReward;
    const SeaportAward& awards = sent.Awards;
    const std::string source = sent.OrderId.ToString();

    for (const AwardProduct& product : awards.Products) jPlayerResources->AddProduct(product.ProductId, product.Count);
    jPlayerExperience->AddExperience(awards.Experience);
    jKivoAnalytics->OnExperienceUpdate(Place, source, awards.Experience);
    jPlayerResources->AddSoftCurrency(awards.Coins);
    jKivoAnalytics->OnPlayerCurrenciesIncrease(CurencyType::Coins, awards.Coins, Place, source);
}

// SendOrder doesn't take the products itself. This has to be called before the answer to it
// arrives, or the position would already hold the next order and that one's products would be
// taken.
void SeaportOrderDeskService::RemoveProducts(int position) {
    const SeaportSlotPtr slot = RequireSlot(position);
    for (const ProductRequirementItem& item : slot->ProductOrderItems)
        jPlayerResources->RemoveProduct(item.ProductID, item.Count);
}

void SeaportOrderDeskService::StartShuffleOrder(int position, Callback<> resultCallback) {
    const SeaportSlotPtr shuffled = RequireSlot(position);
    shuffled->IsPending = true;
    const auto onAnswer = [this, shuffled, resultCallback](const NetworkSeaportOrderDesk* desk) {
        Log::Info("StartTimer {}", ShuffleTime);
        // Cleared before the null check, so that the slot doesn't stay pending when the answer
        // holds no desk.
        shuffled->IsPending = false;
        if (!desk) return;
        Adopt(*desk);
        resultCallback();
        // Listeners get the slot that the request was about. If the answer put a new order id at
        // this position, the desk now holds a different slot there.
        OnSeaportSlotShuffleUpdated.Dispatch(shuffled);
    };
    jShuffleSignal->Dispatch({.OrderId = shuffled->OrderId, .CompleteCallback = {this, onAnswer}});
}

void SeaportOrderDeskService::SkipShuffleOrderWaiting(int position, bool skipByAds, Callback<> resultCallback) {
    const SeaportSlotPtr slot = RequireSlot(position);
    slot->IsPending = true;
    const auto onAccepted = [this, slot, resultCallback] {
        slot->IsPending = false;
        // The end time moves along with the time left; otherwise a later UpdateTimeLeft would
        // bring the old wait back.
        slot->ShuffleEndTime = jTimerManager->CurrentUTC();
        slot->ShuffleTimeLeft.SetAndNotify(0);
        UpdateAsShuffled(slot);
        resultCallback();
    };
    jServerCommunicator->ConfirmSkipShuffleOrder(slot->OrderId.Value, skipByAds, {this, onAccepted});
}

// An answer that came meanwhile may have taken the order off the desk.
void SeaportOrderDeskService::UpdateAsShuffled(const SeaportSlotPtr& slot) {
    // Searched by order id, since the position may belong to another order by now. Listeners are
    // told even when the order is gone.
    const int index = SeaportCollection.FindIndex([&](const auto& other) { return other.OrderId == slot->OrderId; });
    if (index >= 0) SeaportCollection.UpdateAsShuffle(index, slot);
    OnSeaportSlotShuffleUpdated.Dispatch(slot);
}

void SeaportOrderDeskService::UpdateTimeLeft(SeaportOrderSlot& slot) const {
    const int64_t now = jTimerManager->CurrentUTC();
    // With an end time of 1000, a clock at 940 gives 60, and a clock at 1030 gives 0 rather than
    // -30.
    const int64_t left = std::max(slot.ShuffleEndTime, now) - now;
    // Capped to the range of int, because the card casts the seconds to int when it asks for a
    // price.
    slot.ShuffleTimeLeft.SetAndNotify(std::min<int64_t>(left, std::numeric_limits<int>::max()));
}

void SeaportOrderDeskService::StartServerTickTimer() {
    // Several answers may each start the timer; cancelling the earlier one keeps it to a single
    // tick handler.
    CancelAndReset(_tickTimer);
    _tickTimer = jTimerManager->StartServerTimer(ITimer::Forever, {},
                                                 {_untilDisposed, this, &SeaportOrderDeskService::OnServerTimerTick});
}

void SeaportOrderDeskService::OnServerTimerTick() {
    // The ended slots are gathered first, because UpdateAsShuffled replaces entries and calls
    // listeners, which must not happen while the collection is being walked.
    std::vector<SeaportSlotPtr> ended;
    for (const SeaportSlotPtr& slot : SeaportCollection) {
        if (!slot->IsShuffling()) continue;
        UpdateTimeLeft(*slot);
        // Asking again after the update picks out the slots whose wait ran out on this very tick,
        // so each end is announced once.
        if (!slot->IsShuffling()) ended.push_back(slot);
    }
    for (const SeaportSlotPtr& slot : ended) {
        UpdateAsShuffled(slot);
        jKivoAnalytics->OnShuffle("Seaport", "By waiting", std::to_string(slot->ServerPosition));
    }
}

}  // namespace tarvello
