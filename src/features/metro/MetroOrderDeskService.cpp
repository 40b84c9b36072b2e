/*
 * Holds the metro's desk and replaces it with each answer from the server. A request that changes
 * a train first records what is under way, such as a shuffle, a wagon being loaded or a debt, and
 * its answer takes the record back. Answers pass through Adopt, which marks the new desk with what
 * other requests still have pending before signals and callbacks go out. One timer per train asks
 * for the desk again when a shuffle or a wait ends. ShuffleOrder, ShippingOrder and
 * LoadSlotProducts use the desk at once, so it must be loaded before them.
 */
#include "features/metro/MetroOrderDeskService.h"

#include "core/game/ApplicationSignals.h"
#include "core/game/IHintTutorial.h"
#include "core/time/ITimerManager.h"
#include "core/values/KnownIds.h"
#include "features/IGameConfigData.h"
#include "features/metro/MetroModels.h"
#include "features/metro/NetworkMetroOrderDesk.h"
#include "model/buildings/IBuildingsUnlockService.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "model/player/PlayerSignals.h"
#include "net/IServerCommunicator.h"

namespace tarvello {
namespace {

constexpr HintType TutorialSendStep = HintType::SendMetroHint;
// Until this hint is completed the service counts as in its lesson, and loading the desk, shipping
// and filling wagons go to the tutorial's requests.
constexpr HintType TutorialRewardStep = HintType::GetMetroRewardHint;
constexpr char AnalyticsName[] = "Metro";

}  // namespace

void MetroOrderDeskService::Init() {
    jFinishApplicationInitSignal->AddOnce(_untilDisposed, [this] {
        UpdateOrderDesk({this, &MetroOrderDeskService::StartTimers});
    });
    // The new level may be the one that unlocks the metro; below it, UpdateOrderDesk returns
    // without asking.
    jUserLevelUpSignal->AddListener(_untilDisposed, [this] { UpdateOrderDesk(); });
}

void MetroOrderDeskService::UpdateOrderDesk(Callback<> onSuccess) {
    const int level = jPlayerProfile->CurrentLevelData().CurrentLevel;
    if (level < jBuildingsUnlockService->GetBuildingUnlockLevel(Known::Metro)) return;

    const auto onAnswer = [this, onSuccess](const NetworkMetroOrderDesk& answer) {
        jDeskUpdatedSignal->Dispatch(*Adopt(answer));
        onSuccess();
    };
    if (!IsLesson()) return jServerCommunicator->LoadMetroOrderDesk({this, onAnswer});
    jServerCommunicator->LoadMetroTutorialOrderDesk(jHintTutorial->IsHintCompleted(TutorialSendStep), {this, onAnswer});
}

void MetroOrderDeskService::ShuffleOrder(int orderId, Callback<> onSuccess) {
    // Marks the shuffle on the present desk without waiting for the server, so that the train
    // stops calling for attention at once.
    _shuffleStartsByTrain[orderId] = jTimerManager->CurrentUTC();
    MarkWhatIsPending();

    const auto onAnswer = [this, orderId, onSuccess](const NetworkMetroOrderDesk& answer) {
        // Erased before Adopt, or the local guess would overwrite the times the server has just
        // sent.
        _shuffleStartsByTrain.erase(orderId);
        // This pointer keeps the desk alive for the lines below, even if a listener brings in
        // another one.
        const DeskPtr desk = Adopt(answer);
        onSuccess();
        jShuffledSignal->Dispatch(orderId);
        jDeskUpdatedSignal->Dispatch(*desk);
        if (const NetworkMetroOrderTrain* train = desk->FindTrain(orderId)) {
            StartTrainTimer(orderId, train->ShuffleEndTime,
                            {this, [this, orderId] { ReportShuffleEnd("By waiting", orderId); }});
        }
    };
    jServerCommunicator->ShuffleMetroOrder(orderId, {this, onAnswer});
}

void MetroOrderDeskService::SkipShuffleOrder(int orderId, int price, Callback<> onSuccess) {
    const auto onAnswer = [this, orderId, price, onSuccess](const NetworkMetroOrderDesk& answer) {
        // Comes before Adopt, because the train's place is looked up in the desk that is about to
        // be replaced.
        ReportShuffleEnd(std::to_string(price), orderId);
        const DeskPtr desk = Adopt(answer);
        if (price > 0) PayForSkip(price, CurrenciesSpendingPlace::SkipShuffleMetro, orderId);
        jDeskUpdatedSignal->Dispatch(*desk);
        onSuccess();
        Settle(orderId);
    };
    // Stopped so that the same shuffle is not also reported as ended by waiting.
    StopTrainTimer(orderId);
    _unsettled.try_emplace(orderId);
    // The price is only owed until the answer: a skip for 5 raises the debt by 5, and PayForSkip
    // lowers it by 5 and spends 5. A free skip adds nothing, so it needs no payment.
    jPlayerProfile->PlayerResources().OwedHardCurrency += price;
    jServerCommunicator->SkipShuffleMetroOrder(orderId, price > 0, {this, onAnswer});
}

void MetroOrderDeskService::ShippingOrder(int trainId, TrainReceived onSuccess) {
    // Noted before sending, since the train that takes over has another id and can be found only
    // by its place.
    const int place = MetroOrderDesk->PlaceOf(trainId);
    const auto onAnswer = [this, trainId, place, onSuccess](const NetworkMetroOrderDesk& answer) {
        jAnalytics->OnOrderSent(AnalyticsName, trainId, "gold");
        const DeskPtr desk = Adopt(answer);
        jDeskUpdatedSignal->Dispatch(*desk);
        // With no train at that place there is no signal and no callback, but the shipping is
        // settled all the same.
        if (const NetworkMetroOrderTrain* next = desk->TrainAt(place)) {
            jShippingSignal->Dispatch(trainId, *next);
            onSuccess(*next);
            StartTrainTimer(next->Id, next->WaitingEndTime);
        }
        Settle(trainId);
    };
    _unsettled.try_emplace(trainId);
    if (IsLesson()) return jServerCommunicator->ShippingMetroTutorialOrder(trainId, {this, onAnswer});
    jServerCommunicator->ShippingMetroOrder(trainId, {this, onAnswer});
}

void MetroOrderDeskService::SkipWaitingTime(const MetroOrderTrainModel& order, Callback<int> onComplete) {
    // Id and price are copied, as the model may show another train or price by the time the answer
    // comes.
    const int trainId = order.Id;
    const int price = order.WaitingSkipPrice.Value();
    const auto onAnswer = [this, trainId, price, onComplete](const NetworkMetroOrderDesk& answer) {
        const DeskPtr desk = Adopt(answer);
        jWaitingFinishedSignal->Dispatch(trainId);
        onComplete(trainId);
        jDeskUpdatedSignal->Dispatch(*desk);
        Settle(trainId);
        PayForSkip(price, CurrenciesSpendingPlace::SkipWaitingMetro, trainId);
    };
    StopTrainTimer(trainId);
    _unsettled.try_emplace(trainId);
    jPlayerProfile->PlayerResources().OwedHardCurrency += price;
    jServerCommunicator->SkipMetroOrderWaitingTime(trainId, {this, onAnswer});
}

void MetroOrderDeskService::LoadSlotProducts(int orderSlotId, TrainReceived callback) {
    // A wagon found in no train costs no products, yet the request is still sent.
    if (NetworkMetroOrderTrain* train = MetroOrderDesk->FindParentTrain(orderSlotId)) {
        // Marked first, so that whoever hears of the warehouse's change does not count the wagon as still to load.
        _loadingWagons.insert(orderSlotId);
        MarkWhatIsPending();
        const NetworkOrderSlot& wagon = *train->FindSlot(orderSlotId);
        jPlayerProfile->PlayerResources().RemoveProduct(wagon.ProductId, wagon.Count);
    }
    const auto onAnswer = [this, orderSlotId, callback](const NetworkMetroOrderDesk& answer) {
        _loadingWagons.erase(orderSlotId);
        const DeskPtr desk = Adopt(answer);
        // Looked up again, because the answer made a new desk and the train found earlier belongs
        // to the old one.
        NetworkMetroOrderTrain* train = desk->FindParentTrain(orderSlotId);
        if (train) callback(*train);
        jDeskUpdatedSignal->Dispatch(*desk);
        if (train) jSlotLoadedSignal->Dispatch(*train->FindSlot(orderSlotId));
    };
    if (IsLesson()) return jServerCommunicator->LoadMetroTutorialProductsToSlot(orderSlotId, {this, onAnswer});
    jServerCommunicator->LoadMetroProductsToSlot(orderSlotId, {this, onAnswer});
}

Async<> MetroOrderDeskService::WhenSettled(int trainId) const {
    const auto pending = _unsettled.find(trainId);
    return pending == _unsettled.end() ? Async<>::Completed() : pending->second;
}

bool MetroOrderDeskService::IsLesson() const {
    return !jHintTutorial->IsHintCompleted(TutorialRewardStep);
}

MetroOrderDeskService::DeskPtr MetroOrderDeskService::Adopt(const NetworkMetroOrderDesk& answer) {
    // A new desk is made and the old one left unedited, so whoever still holds that one sees it
    // unchanged.
    MetroOrderDesk = std::make_shared<NetworkMetroOrderDesk>(answer);
    MarkWhatIsPending();
    return MetroOrderDesk;
}

// The answer to an earlier request knows nothing of these, and would offer the wagon or the old orders again.
void MetroOrderDeskService::MarkWhatIsPending() {
    for (NetworkMetroOrderTrain& train : MetroOrderDesk->OrderTrains) {
        if (const auto shuffle = _shuffleStartsByTrain.find(train.Id); shuffle != _shuffleStartsByTrain.end()) {
            train.ShuffleStartTime = shuffle->second;
            // A shuffle begun at 1000 with a ShuffleTime of 300 ends at 1300. This stands in until
            // the server's own times arrive.
            train.ShuffleEndTime = shuffle->second + RoundToInt(jGameConfigData->MetroConfig.ShuffleTime);
        }
        // This can add a filled mark but not remove one, so wagons the server reports as filled
        // stay so.
        for (NetworkOrderSlot& wagon : train.OrderSlots) wagon.IsFilled |= _loadingWagons.contains(wagon.Id);
    }
}

void MetroOrderDeskService::Settle(int trainId) {
    // The entry is taken out before it completes, so that whoever wakes up and asks again finds
    // the train settled.
    if (const auto pending = _unsettled.extract(trainId)) pending.mapped().Complete();
}

void MetroOrderDeskService::PayForSkip(int price, CurrenciesSpendingPlace place, int trainId) {
    // The price must be the one added to the debt when the request was sent, or the debt will not
    // return to what it was.
    jPlayerProfile->PlayerResources().OwedHardCurrency -= price;
    jPlayerProfile->PlayerResources().BuyHardCurrency(price);
    jAnalytics->OnPlayerCurrenciesDecrease(CurencyType::Bucks, price, place, std::to_string(trainId));
}

void MetroOrderDeskService::ReportShuffleEnd(const std::string& price, int trainId) {
    jAnalytics->OnShuffle(AnalyticsName, price, std::to_string(MetroOrderDesk->PlaceOf(trainId)));
}

void MetroOrderDeskService::StartTimers() {
    for (const NetworkMetroOrderTrain& train : MetroOrderDesk->OrderTrains) {
        // A shuffle's end goes before a wait's; a train with neither gets no timer.
        const int64_t end = train.ShuffleEndTime != 0 ? train.ShuffleEndTime : train.WaitingEndTime;
        if (end != 0) StartTrainTimer(train.Id, end);
    }
}

// It runs a second over, so that the server too finds the time to have passed.
void MetroOrderDeskService::StartTrainTimer(int trainId, int64_t endTime, Callback<> onFinished) {
    const auto finish = [this, trainId, onFinished] {
        // Runs before the desk is asked for again, so that a report still finds the train in its
        // old place.
        onFinished();
        _trainTimers.erase(trainId);
        UpdateOrderDesk();
    };
    // Keeps to one timer per train: the old one is cancelled before its entry is overwritten.
    StopTrainTimer(trainId);
    // With the clock at 620, an end of 700 fires at 701, while one of 500, already past, fires at
    // 621.
    _trainTimers[trainId] =
        jTimerManager->StartServerTimer(std::max(endTime, jTimerManager->CurrentUTC()) + 1, {this, finish});
}

void MetroOrderDeskService::StopTrainTimer(int trainId) {
    // Does nothing for a train without a timer, so callers need not check first.
    if (const auto timer = _trainTimers.extract(trainId)) timer.mapped()->CancelTimer();
}

}  // namespace tarvello
