/*
 * Runs the two states in which a train is away and a card counts down: waiting after a shipment,
 * and shuffling. The base class follows the server's ticks, works out time and price, and handles
 * the skip button; each derived state supplies the end time, the card and what a skip does. What
 * belongs to the countdown lives in a scope that EndCountdown resets, while answers still awaited
 * after it are tied to the longer scope of the active state.
 */
#include "features/metro/states/CountdownStates.h"

#include "core/game/IAdsService.h"
#include "core/time/ITimer.h"
#include "features/metro/IMetroOrderDeskService.h"
#include "features/metro/MetroPanelContext.h"
#include "features/metro/MetroSignals.h"
#include "features/metro/MetroTrainView.h"
#include "features/metro/NetworkMetroOrderDesk.h"
#include "model/player/IPlayerResources.h"
#include "model/prices/ISkipIntervalsData.h"
#include "ui/popups/IPopupManager.h"
#include "ui/popups/PlayerPrompts.h"
#include "ui/popups/StandardPopupSettings.h"

namespace tarvello {

void CountdownMetroTrainState::OnStateExit() {
    MetroTrainState::OnStateExit();
    // The countdown may have ended already, by time or by a skip. Ending it again covers a state
    // that is left midway.
    EndCountdown();
}

int CountdownMetroTrainState::SecondsLeft() const {
    // The clamp is done in 64 bits before the cast. With an end time of 1000, the result is 0 at
    // 1000 and -1 at 1001 or any later time.
    return static_cast<int>(std::clamp<int64_t>(EndTime() - Now(), -1, std::numeric_limits<int>::max()));
}

int CountdownMetroTrainState::CalculateSkipWaitingPrice() const {
    // Time already past is priced as 0 seconds.
    return Context().SkipIntervalsData->GetCurrencyForTime(std::max(SecondsLeft(), 0));
}

void CountdownMetroTrainState::StartCountdown() {
    // The figures are set before the card is switched on, so it does not appear with old ones.
    ShowCountdown(SecondsLeft(), CalculateSkipWaitingPrice());
    SetPanelActive(true);
    Context().jServerTimeTickSignal->AddListener(_whileCounting, this, &CountdownMetroTrainState::OnServerTick);
}

void CountdownMetroTrainState::EndCountdown() {
    // Cuts off the tick, the skip click and a confirmation still open, so none of them can act on
    // a countdown that is over.
    _whileCounting.Reset();
    _countdownEnded->Dispatch();
    SetPanelActive(false);
}

void CountdownMetroTrainState::OnServerTick() {
    ShowCountdown(SecondsLeft(), CalculateSkipWaitingPrice());
    // Zero seconds still counts as running; the end comes at -1. EndCountdown removes this
    // listener first, so OnTimeOver runs once for each countdown.
    if (SecondsLeft() >= 0) return;
    EndCountdown();
    OnTimeOver();
}

void CountdownMetroTrainState::OnSkipWaitingClicked() {
    const int price = CalculateSkipWaitingPrice();
    if (Context().PlayerResources->HardCurrency() < price) {
        return Context().PopupManager->Show(NotEnoughMoneyPopupSettings{PriceType::Hard, price});
    }
    // The prompt gets a function and not the price above, because the price changes as the time
    // runs down.
    Context().jPrompts->ConfirmSkip([this] { return CalculateSkipWaitingPrice(); },
                                    {_whileCounting, this, &CountdownMetroTrainState::ConfirmSkip}, _countdownEnded);
}

void WaitingMetroTrainState::OnStateEnter() {
    TrainView().SetHidden();
    StartCountdown();
    TrainModel().SkipWaitingClicked.Executed.AddListener(WhileCounting(), [this] { OnSkipWaitingClicked(); });
    _followingDesk = Context().jMetroOrderDeskUpdatedSignal->AddListener(WhileActive(), [this] { ArriveIfDue(); });
    // The desk may already hold the finished train, in which case no further update need come. The
    // listener is stored before this call because ArriveIfDue cancels it.
    ArriveIfDue();
}

void WaitingMetroTrainState::OnStateExit() {
    CountdownMetroTrainState::OnStateExit();
    TrainModel().WaitingStartTime = TrainModel().WaitingEndTime = 0;
}

int64_t WaitingMetroTrainState::EndTime() const {
    return TrainModel().WaitingEndTime;
}

void WaitingMetroTrainState::SetPanelActive(bool isActive) {
    TrainModel().SkipWaitingInteractable.Set(isActive);
    TrainModel().WaitingActive.Set(isActive);
}

void WaitingMetroTrainState::ShowCountdown(int secondsLeft, int price) {
    TrainModel().WaitingSkipPrice.Set(price);
    TrainModel().WaitingLeftTime.SetAndNotify(secondsLeft);
}

void WaitingMetroTrainState::ConfirmSkip() {
    // Only the request is made here. The train comes in through ArriveIfDue, once the desk shows
    // that its waiting is over.
    MetroService().SkipWaitingTime(TrainModel());
    EndCountdown();
}

// What is done with the other trains updates the desk too.
void WaitingMetroTrainState::ArriveIfDue() {
    const NetworkMetroOrderTrain* train = MetroService().MetroOrderDesk->FindTrain(TrainModel().Id);
    // The desk's end time decides, not the model's, which still holds the old one after a skip. An
    // end time of 0 counts as due.
    if (!train || train->WaitingEndTime > Now()) return;
    // Cancelled first, so the next desk update cannot start a second arrival.
    _followingDesk.Cancel();
    EndCountdown();
    Run(Arrive(Async<>::Completed()));
}

void ShuffleMetroTrainState::OnStateEnter() {
    // A fresh Async for each shuffle; the one from the last shuffle may already be complete.
    _deskUpdated = {};
    TrainModel().SkipShuffleByCurrencyClicked.Executed.AddListener(WhileCounting(), [this] { OnSkipWaitingClicked(); });
    Context().jAdsService->VideoWatched.AddListener(WhileCounting(), [this] { Skip(0); });

    // No end time means a new shuffle: the train departs while the server is asked. Otherwise the
    // shuffle was already running when the panel opened, so the card is shown without a journey or
    // a request.
    if (TrainModel().ShuffleEndTime == 0) {
        StartRoutine(WhileCounting(), Depart());
        // Listening starts when the shuffle has succeeded, so desk updates that come before do not
        // complete _deskUpdated.
        return MetroService().ShuffleOrder(TrainModel().Id, {WhileActive(), [this] { AwaitDeskUpdate(); }});
    }
    AwaitDeskUpdate();
    TrainView().SetHidden();
    ShowWaitingPanel();
}

// The desk may still name the time that has passed, and the next shuffle must not be taken for this one.
void ShuffleMetroTrainState::OnStateExit() {
    CountdownMetroTrainState::OnStateExit();
    TrainModel().ShuffleStartTime = TrainModel().ShuffleEndTime = 0;
    TrainModel().ShuffleLeftTime.Set(0);
}

int64_t ShuffleMetroTrainState::EndTime() const {
    return TrainModel().ShuffleEndTime;
}

void ShuffleMetroTrainState::SetPanelActive(bool isActive) {
    TrainModel().SkipShuffleInteractable.Set(isActive);
    TrainModel().ShuffleWaitPanelActive.Set(isActive);
}

void ShuffleMetroTrainState::ShowCountdown(int secondsLeft, int price) {
    TrainModel().ShuffleSkipPrice.Set(price);
    TrainModel().ShuffleLeftTime.SetAndNotify(secondsLeft);
}

// Each step waits for the one before: doors, departure, card. The routine belongs to the
// countdown's scope, so a skip during the departure stops it before the card is shown.
Routine ShuffleMetroTrainState::Depart() {
    co_await PlayTrainDoorsAnimation(false);
    co_await TrainView().PlayHideAnimation();
    ShowWaitingPanel();
}

void ShuffleMetroTrainState::AwaitDeskUpdate() {
    Context().jMetroOrderDeskUpdatedSignal->AddOnce(WhileActive(), [this] { _deskUpdated.Complete(); });
}

void ShuffleMetroTrainState::ShowWaitingPanel() {
    // The countdown reads its end time from the model, so the train is updated first; with the end
    // time still at 0 it would start at -1 and end on the next tick.
    UpdateTrainState();
    StartCountdown();
}

void ShuffleMetroTrainState::Skip(int price) {
    // Ended before the request goes out, so neither a tick nor another video can trigger a second
    // skip meanwhile. The callback uses WhileActive because the countdown's own scope has just
    // been reset.
    EndCountdown();
    MetroService().SkipShuffleOrder(TrainModel().Id, price, {WhileActive(), [this] { FinalizeShuffleWaiting(); }});
}

}  // namespace tarvello
