/*
 * Reads the player's saved state, hands the balances to the resources, and runs two clocks: one
 * for the daily bonus and one for the restaurant's energy. Describe must have filled the fields
 * before Init uses them. The energy is derived from the time left until it is full, so spending or
 * winning a point mainly moves that time and restarts the timer. A pause stops the energy timer,
 * and the stored finish moment lets it resume correctly.
 */
#include "model/player/PlayerProfile.h"

#include "core/game/ApplicationSignals.h"
#include "core/game/IKivoAnalytics.h"
#include "core/time/ITimerManager.h"
#include "features/IGameConfigData.h"
#include "features/restaurant/IRestaurant.h"
#include "model/city/IUserCity.h"
#include "model/player/IPlayerResources.h"
#include "platform/json/Fields.h"
#include "platform/reactive/Time.h"
#include "platform/values/Numbers.h"

namespace tarvello {

namespace {

constexpr int DailyBonusDays = 30;
constexpr auto DailyBonusInterval = static_cast<float>(IGameConfigData::DailyBonusInterval);

}  // namespace

void PlayerProfile::Describe(Fields& fields) {
    fields("id", Id)("level", CurrentLevel)("experience", CurrentExp)("city", UserCity)("tutorial_step", TutorialStep);
    fields("kivo_coins", KivoCoins)("premium_coins", _premiumCoins)("gold", _gold)("kivo_gems", _kivoGems);
    fields("user_products", _warehouseProducts)("max_trade_slots", _availableTradeSlots);
    fields("social_networks", SocialAccounts)("watch_video", AdData)("seconds_since_registration",
                                                                     SecondsSinceRegistration);
    // Goes through the setter so that a loaded day is wrapped like one set by the game.
    fields.Setter<int>("daily_bonus_day", [this](int day) { SetDailyBonusDay(day); });
    fields("daily_bonus_collected_at", _dailyBonusCollectedAt);
    fields("burger_energy", _burgersEnergy)("finish_cooldown_energy", _burgersFullCooldown);
}

void PlayerProfile::PostConstruct() {
    jSignalOnApplicationPause->AddListener(this, &PlayerProfile::OnApplicationPause);
}

void PlayerProfile::Init() {
    jPlayerResources->InitPlayerResources(KivoCoins, _premiumCoins, _kivoGems, _gold, _warehouseProducts);
    // Day 0 means no bonus is running, so an old collection time must not count as collected.
    if (_dailyBonusDay == 0) _dailyBonusCollectedAt = 0;
    StartDailyBonusTimer();
    if (_burgersFullCooldown > 0) StartBurgersCooldown(_burgersFullCooldown);
}

void PlayerProfile::SetDailyBonusDay(int day) {
    // Day 29 stays as it is, while 30 starts the cycle again at 0.
    _dailyBonusDay = day < DailyBonusDays ? day : 0;
}

bool PlayerProfile::IsDailyBonusColletedToday() const {
    return _dailyBonusTime <= DailyBonusInterval && _dailyBonusCollectedAt != 0;
}

void PlayerProfile::ResetDailyBonusTimer() {
    // One second rather than none, because 0 stands for a bonus that was not collected.
    _dailyBonusCollectedAt = 1;
    StartDailyBonusTimer();
}

void PlayerProfile::StartDailyBonusTimer() {
    const auto before = static_cast<float>(_dailyBonusCollectedAt);
    // The timer counts from its own start, so the seconds that had passed earlier are added. With
    // 100 before and 20 elapsed, the bonus is 120 seconds old.
    const auto tick = [this, before](float elapsed) { _dailyBonusTime = before + elapsed; };
    const auto ended = [this] {
        _dailyBonusDay = 0;
        ResetDailyBonusTimer();
    };
    CancelAndReset(_dailyBonusTimer);
    _dailyBonusTimer = jTimerManager->StartServerTimer(DailyBonusInterval - before, {this, ended}, {this, tick});
}

void PlayerProfile::DecrementBurgerEnergy() {
    // Must be read before the point is taken. With full energy any leftover time is ignored;
    // otherwise the new point queues behind the others, so 100 seconds waiting and 60 per point
    // make 160.
    const float waiting = MissingEnergy() == 0 ? 0 : _burgersFullCooldown;
    --_burgersEnergy;
    StartBurgersCooldown(waiting + jRestaurant->CooldownTime());
}

int PlayerProfile::BurgersRefillPrice() const {
    const int missing = MissingEnergy();
    return missing > 0 ? SaturatingCast<int>(jRestaurant->GetCooldownSkipPrice(missing)) : 0;
}

void PlayerProfile::SkipBurgerCooldownByHardCurrency(int price) {
    // PlayerResources throws when the balance is too small, so the payment comes first and neither
    // the report nor the refill happens without it.
    jPlayerResources->BuyHardCurrency(price);
    jKivoAnalytics->OnPlayerCurrenciesDecrease(
        CurencyType::Bucks, price, CurrenciesSpendingPlace::SkipRestaurantCooldown, "SkipBurgerCooldownByHardCurrency");
    FinishBurgersCooldown();
}

void PlayerProfile::AddBurgerEnergyByVideo() {
    if (MissingEnergy() <= 0) return;
    // The last missing point ends the cooldown outright, whatever time was left on it.
    if (MissingEnergy() == 1) return FinishBurgersCooldown();

    ++_burgersEnergy;
    // One point's share comes off the wait: with two missing, 90 seconds left and 60 per point, 30
    // remain.
    StartBurgersCooldown(_burgersFullCooldown - jRestaurant->CooldownTime());
}

void PlayerProfile::OnApplicationPause(bool paused) {
    if (paused) return CancelAndReset(_burgersTimer);
    if (jRestaurant->RestaurantConfigInited() && MissingEnergy() > 0) {
        // The time left is worked out afresh from the finish moment, so the seconds spent in the
        // pause count towards the refill.
        RestartBurgersTimer(static_cast<float>(_burgersCooldownFinishSeconds - Time::Unix()));
    }
}

int PlayerProfile::MissingEnergy() const {
    return jRestaurant->MaxEnergy() - _burgersEnergy;
}

void PlayerProfile::StartBurgersCooldown(float seconds) {
    _burgersFullCooldown = seconds;
    _burgersCooldownFinishSeconds = Time::Unix() + seconds;
    RestartBurgersTimer(seconds);
}

void PlayerProfile::RestartBurgersTimer(float seconds) {
    // The starting length is captured by value, since the fields change with every tick.
    const auto tick = [this, seconds](float elapsed) { OnBurgersTick(seconds - elapsed); };
    CancelAndReset(_burgersTimer);
    _burgersTimer =
        jTimerManager->StartServerTimer(seconds, {this, &PlayerProfile::FinishBurgersCooldown}, {this, tick});
}

void PlayerProfile::OnBurgersTick(float remaining) {
    const float perPoint = jRestaurant->CooldownTime();
    // Without a time per point the divisions below have no meaning, so the stored values stay.
    if (perPoint <= 0) return;

    _burgersFullCooldown = remaining;
    // A point begun still counts as missing. With a maximum of 5, 60 seconds per point and 130
    // left, 3 are missing, the energy is 2 and the next point comes in 10 seconds.
    _burgersEnergy = jRestaurant->MaxEnergy() - CeilToInt(remaining / perPoint);
    _burgersCooldown = std::fmod(remaining, perPoint);
}

// The restaurant's rules say how much energy is full, and may still be on their way.
void PlayerProfile::FinishBurgersCooldown() {
    // Tries again in a second. Only the timer is restarted, so the stored finish moment is kept.
    if (!jRestaurant->RestaurantConfigInited()) return RestartBurgersTimer(1);
    _burgersEnergy = jRestaurant->MaxEnergy();
    _burgersFullCooldown = 0;
    _burgersCooldown = 0;
    // Skipping and the video reward come here while the timer still runs; a later tick would
    // overwrite the full energy.
    CancelAndReset(_burgersTimer);
}

}  // namespace tarvello
