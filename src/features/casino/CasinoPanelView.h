/*
 * Declares the casino panel, whose spin runs through callbacks from the wheel, the server and the
 * popup. Three fields carry its state from one to the next: the lock on the buttons, the time left
 * until the free spin, and whether the current spin is free. The mediator adds nothing to its
 * base.
 */
#pragma once

#include "features/casino/IUserCasino.h"
#include "panels/building/BuildingPanelView.h"
#include "ui/framework/UIMediator.h"

namespace tarvello {

class CasinoWheel;
class IAdsService;
class IProductTextureContainer;
class IServerCommunicator;
class ISoundManager;
class Label;
class PlayerPrompts;
struct SignalOnCasinoPremiumSpin;
struct SignalOnFreeSpinCompleted;

/// The prize wheel, from the press of a button to the claimed prize. It does not close while the wheel turns.
class CasinoPanelView final : public BuildingPanelView {
public:
    void Describe(Fields& fields) override;
    void Initialize(const WindowParameter& parameter) override;
    void Hide() override;

    // Goes by the time that `UpdateTimer` last read, not by the profile itself: 1 second left
    // gives false, 0 gives true.
    bool HasFreeSpin() const { return _freeSpinTimeLeft <= 0; }

private:
    void OnCreate() override;
    void OnUpdate() override;

    void UpdateCasino();
    void UpdateTimer();
    void UpdateArrow();
    void UpdateItems();
    void UpdateButtons();
    /// Until the next spin can begin.
    void LockButtons();

    void OnPremiumSpinClick();
    void OnWatchedVideoAdSuccess();
    void SpinRoulette(bool isFreeSpin);
    // Takes the server's number for the prize, a value of `CasinoAwardType`.
    void StopSpinning(int prizeType);
    void ShowPrize(CasinoAwardType type);
    void AwaitNextSpin();

    Inject<IUserCasino> jUserCasino{this};
    Inject<IProductTextureContainer> jProductTextureContainer{this};
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<IAdsService> jAdsService{this};
    Inject<ISoundManager> jSoundManager{this};
    Inject<PlayerPrompts> jPlayerPrompts{this};
    Inject<SignalOnFreeSpinCompleted> jSignalOnFreeSpinCompleted{this};
    Inject<SignalOnCasinoPremiumSpin> jSignalOnCasinoPremiumSpin{this};

    Ref<CasinoWheel> _wheel;
    Ref<Label> _arrowTitle;
    Ref<Node> _timer;
    Ref<Label> _timerText;
    Ref<Button> _freeSpinButton;
    Ref<Button> _premiumSpinButton;
    Ref<Button> _watchVideoAdButton;
    Ref<Button> _infoButton;
    Ref<Label> _premiumSpinCostText;
    Ref<Label> _jackpotAmountText;

    // Holds the locks on the three spin buttons, which a reset releases.
    Scope _whileLocked;
    // In seconds. The starting value counts as a free spin until the profile is first read.
    int64_t _freeSpinTimeLeft = -1;
    // Set when a spin starts, read when its prize popup calls back.
    bool _isFreeSpin = false;
};

class CasinoPanelMediator final : public UIMediator<CasinoPanelView> {};

}  // namespace tarvello
