/*
 * Turns the game's direct calls into named events with parameter lists. Most methods build a list
 * and pass it to Report, which wraps it in a CustomEventData for SendEvent, the one place that
 * hands events to the analytics manager. Response times take a longer way: they collect in
 * _responseTimes until a timer reports their median and empties the list.
 */
#include "social/analytics/KivoAnalytics.h"

#include "model/prices/Price.h"
#include "net/transport/RequestData.h"
#include "platform/reactive/Timers.h"
#include "social/analytics/AnalyticsManager.h"

namespace tarvello {

namespace {

constexpr double ResponseTimeSeconds = 180;

}  // namespace

// The currency goes in as the enum value and the place as its name, while
// OnPlayerCurrenciesIncrease sends names for both.
void KivoAnalytics::OnPlayerCurrenciesDecrease(CurencyType currency, int amount, CurrenciesSpendingPlace place,
                                               const std::string& target) {
    Report("spend_currency", {{"virtualCurrencyType", currency},
                              {"virtualCurrencyAmount", amount},
                              {"currencies_spending_place", EnumName(place)},
                              {"currencies_target", target}});
}

// Splits a mixed price into one spend_currency event per currency, coins first. If both checks
// hold for SoftPrice 200 and HardPrice 3, it reports 200 Coins, then 3 Bucks; if neither holds, it
// reports nothing.
void KivoAnalytics::OnPlayerCurrenciesDecrease(const Price& price, CurrenciesSpendingPlace place,
                                               const std::string& target) {
    if (price.IsNeedSoft()) OnPlayerCurrenciesDecrease(CurencyType::Coins, price.SoftPrice, place, target);
    if (price.IsNeedHard()) OnPlayerCurrenciesDecrease(CurencyType::Bucks, price.HardPrice, place, target);
}

void KivoAnalytics::OnPlayerCurrenciesIncrease(CurencyType currency, int amount, AwardSourcePlace place,
                                               const std::string& source) {
    Report("get_currencies", {{"virtualCurrencyType", EnumName(currency)},
                              {"virtualCurrencyAmount", amount},
                              {"currencies_source", source},
                              {"award_source", EnumName(place)}});
}

void KivoAnalytics::OnExperienceUpdate(AwardSourcePlace place, const std::string& source, int experience) {
    Report("experience_gain", {{"userXP", experience}, {"award_source", place}, {"currencies_source", source}});
}

void KivoAnalytics::SendEvent(const CustomEventData& event) {
    jAnalyticsManager->LogEvent(event);
}

void KivoAnalytics::SendRequestError(const ErrorData& error) {
    // The HTTP code is sent as text, so 404 becomes the string "404".
    Report("request_error", {{"error_type", std::to_string(error.HttpErrorCode)},
                             {"error_message", error.ErrorMessage},
                             {"request_data", error.URL}});
}

void KivoAnalytics::SkipIntroVideo() {
    // Passes a name alone, so Params stays unset and the event gets no common parameters. Going
    // through Report, even with an empty list, would change that.
    SendEvent({"skip_intro_video"});
}

void KivoAnalytics::OnAdsWatched(const std::string& source) {
    Report("ads_wached", {{"ads_source_of_use", source}});
}

void KivoAnalytics::OnUiClick(const std::string& target) {
    Report("ui_click", {{"ui_target", target}});
}

void KivoAnalytics::OnOrderSent(const std::string& sector, int orderId, const std::string& reward) {
    Report("order_completed", {{"business_sectors_type", sector}, {"order_id", orderId}, {"order_reward", reward}});
}

void KivoAnalytics::OnShuffle(const std::string& target, const std::string& price, const std::string& slotId) {
    Report("shuffle_order", {{"shuffle_target", target}, {"shuffle_price", price}, {"shuffle_slotId", slotId}});
}

void KivoAnalytics::BuySoukSlot(const std::string& target, int slotId, const std::string& rewards) {
    // The slot's id travels under "order_id" and the rewards under "order_reward", the keys that
    // order_completed also uses.
    Report("buy_souk_slot", {{"souk_target", target}, {"order_id", slotId}, {"order_reward", rewards}});
}

void KivoAnalytics::UnlockSlotEvent(const std::string& target, int slotId, const std::string& position) {
    Report("unlock_slot", {{"slot_target", target}, {"slot_position", position}, {"slot_id", slotId}});
}

void KivoAnalytics::FoodSupplyCook(const std::string& recipeId, const std::string& mealId) {
    Report("food_supply_cook", {{"food_supply_recipe", recipeId}, {"food_supply_meal", mealId}});
}

void KivoAnalytics::FoodSupplyFeed(int resourcesAmount, int resourcesUsed, float totalFoodSupply) {
    Report("food_supply_feed", {{"food_supply_resources_amount", resourcesAmount},
                                {"food_supply_resources_used", resourcesUsed},
                                {"food_supply_amount", totalFoodSupply}});
}

void KivoAnalytics::FoodSupplyGift(int giftId) {
    Report("food_supply_gift", {{"gift_id", giftId}});
}

void KivoAnalytics::TrackResponseTime(const RequestData& request) {
    // An empty list also means that no report is pending, so this test must come before the push.
    // Later requests join the same window without starting another timer.
    if (_responseTimes.empty()) AfterReal(ResponseTimeSeconds, {this, &KivoAnalytics::ReportResponseTime});
    _responseTimes.push_back(request.Duration);
}

void KivoAnalytics::ReportResponseTime() {
    // Taking the whole list leaves the member empty, which lets the next request open a new
    // window. It holds at least one time here, because TrackResponseTime adds one right after it
    // starts the timer; the index arithmetic below depends on that.
    std::vector<float> times = std::exchange(_responseTimes, {});
    std::ranges::sort(times);
    // The two indices meet for an odd count and straddle the middle for an even one. Three times
    // use index 1 twice; the four times 0.25, 0.5, 1 and 2 use indices 1 and 2, giving 0.75.
    const float median = (times[(times.size() - 1) / 2] + times[times.size() / 2]) / 2;
    Report("response_time", {{"server_response_time", median}});
}

void KivoAnalytics::Report(std::string name, EventParameters parameters) {
    SendEvent({std::move(name), std::move(parameters)});
}

}  // namespace tarvello
