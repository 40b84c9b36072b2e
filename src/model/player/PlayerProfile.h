/*
 * Declares the profile that joins the player's experience and resources with the daily bonus and
 * the restaurant's energy. The balances here serve only to pass loaded values on in Init; the live
 * ones are kept by the resources object. Each clock has one timer, cancelled before a new one
 * takes its place.
 */
#pragma once

#include "core/time/ITimer.h"
#include "model/player/IPlayerProfile.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class IKivoAnalytics;
class IRestaurant;
class ITimerManager;
struct SignalOnApplicationPause;

class PlayerProfile final : public IPlayerProfile, public Injectable {
public:
    void Describe(Fields& fields) override;
    void Init() override;

    IPlayerExperience& CurrentLevelData() const override { return *jPlayerExperience; }
    IPlayerResources& PlayerResources() const override { return *jPlayerResources; }

    int DailyBonusDay() const override { return _dailyBonusDay; }
    void SetDailyBonusDay(int day) override;
    bool IsDailyBonusColletedToday() const override;
    void ResetDailyBonusTimer() override;

    int BurgersEnergy() const override { return _burgersEnergy; }
    float BurgersFullCooldown() const override { return _burgersFullCooldown; }
    float BurgersCooldown() const override { return _burgersCooldown; }
    int BurgersRefillPrice() const override;
    void DecrementBurgerEnergy() override;
    void SkipBurgerCooldownByHardCurrency(int price) override;
    void AddBurgerEnergyByVideo() override;

private:
    void PostConstruct() override;
    void OnApplicationPause(bool paused);
    void StartDailyBonusTimer();

    // Worked out from the restaurant's maximum on each call, so it follows a change in the rules.
    int MissingEnergy() const;
    // Sets a new wait and its finish moment, then starts the timer.
    void StartBurgersCooldown(float seconds);
    // Replaces the timer only, for a wait whose finish moment is already known.
    void RestartBurgersTimer(float seconds);
    void OnBurgersTick(float remaining);
    void FinishBurgersCooldown();

    Inject<IPlayerExperience> jPlayerExperience{this};
    Inject<IPlayerResources> jPlayerResources{this};
    Inject<SignalOnApplicationPause> jSignalOnApplicationPause{this};
    Inject<ITimerManager> jTimerManager{this};
    Inject<IRestaurant> jRestaurant{this};
    Inject<IKivoAnalytics> jKivoAnalytics{this};

    // As they were at the load.
    int _premiumCoins = 0;
    int _gold = 0;
    int _kivoGems = 0;
    int _availableTradeSlots = 0;
    ProductCounts _warehouseProducts;

    // SetDailyBonusDay turns anything from 30 up into 0.
    int _dailyBonusDay = 0;
    int _dailyBonusCollectedAt = 0;  ///< Seconds before its clock started; 0 when it was not collected.
    float _dailyBonusTime = 0;       ///< Seconds since it was collected.
    TimerRef _dailyBonusTimer;

    int _burgersEnergy = 0;
    // Seconds until the energy is full. It is loaded with the profile, falls with each tick and is
    // 0 when nothing is missing.
    float _burgersFullCooldown = 0;
    // Seconds until the next single point, the remainder of the full wait divided by the time per
    // point.
    float _burgersCooldown = 0;
    double _burgersCooldownFinishSeconds = 0;  ///< On the device's clock, which runs on during a pause.
    TimerRef _burgersTimer;
};

}  // namespace tarvello
