#pragma once

#include "features/metro/states/MetroTrainState.h"

namespace tarvello {

/// A state in which the train is away until a time that the player may pay to skip.
class CountdownMetroTrainState : public MetroTrainState {
public:
    using MetroTrainState::MetroTrainState;
    void OnStateExit() override;

protected:
    int SecondsLeft() const;
    int CalculateSkipWaitingPrice() const;

    /// Shows the countdown, and keeps it running.
    void StartCountdown();

    /// Hides it, with the question about paying for it if that is open.
    void EndCountdown();

    /// Asks for the price, if there is one.
    void OnSkipWaitingClicked();

    /// The owner of what makes sense only until `EndCountdown`.
    const Scope& WhileCounting() const { return _whileCounting; }

private:
    virtual int64_t EndTime() const = 0;
    virtual void SetPanelActive(bool isActive) = 0;
    virtual void ShowCountdown(int secondsLeft, int price) = 0;
    virtual void ConfirmSkip() = 0;
    virtual void OnTimeOver() {}

    void OnServerTick();

    Scope _whileCounting;
    std::shared_ptr<Signal<>> _countdownEnded = std::make_shared<Signal<>>();
};

/// The next train is on its way. It arrives with the first desk that says so.
class WaitingMetroTrainState final : public CountdownMetroTrainState {
public:
    using CountdownMetroTrainState::CountdownMetroTrainState;
    void OnStateEnter() override;
    void OnStateExit() override;

private:
    int64_t EndTime() const override;
    void SetPanelActive(bool isActive) override;
    void ShowCountdown(int secondsLeft, int price) override;
    void ConfirmSkip() override;
    void ArriveIfDue();

    Subscription _followingDesk;
};

/// The train is away fetching other orders. Any video that is watched meanwhile brings it back.
class ShuffleMetroTrainState final : public CountdownMetroTrainState {
public:
    using CountdownMetroTrainState::CountdownMetroTrainState;
    void OnStateEnter() override;
    void OnStateExit() override;

private:
    int64_t EndTime() const override;
    void SetPanelActive(bool isActive) override;
    void ShowCountdown(int secondsLeft, int price) override;
    void ConfirmSkip() override { Skip(CalculateSkipWaitingPrice()); }
    void OnTimeOver() override { FinalizeShuffleWaiting(); }

    Routine Depart();
    void AwaitDeskUpdate();
    void ShowWaitingPanel();
    void Skip(int price);
    void FinalizeShuffleWaiting() { Run(Arrive(_deskUpdated)); }

    Async<> _deskUpdated;
};

}  // namespace tarvello
