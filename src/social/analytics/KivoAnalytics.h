#pragma once

#include "core/game/IKivoAnalytics.h"
#include "platform/inject/Inject.h"
#include "social/analytics/AnalyticsSdks.h"

namespace tarvello {

class AnalyticsManager;
struct RequestData;

/// Names the events that the game reports by a call. Those that come as signals are the reporters'. Every name is the
/// analytics services' own, however it is spelled.
class KivoAnalytics final : public IKivoAnalytics, public Injectable {
public:
    void OnPlayerCurrenciesDecrease(CurencyType currency, int amount, CurrenciesSpendingPlace place,
                                    const std::string& target) override;
    void OnPlayerCurrenciesDecrease(const Price& price, CurrenciesSpendingPlace place,
                                    const std::string& target) override;
    void OnPlayerCurrenciesIncrease(CurencyType currency, int amount, AwardSourcePlace place,
                                    const std::string& source) override;
    void OnExperienceUpdate(AwardSourcePlace place, const std::string& source, int experience) override;

    void SendEvent(const CustomEventData& event) override;
    void SendRequestError(const ErrorData& error) override;
    void SkipIntroVideo() override;
    void OnAdsWatched(const std::string& source) override;
    void OnUiClick(const std::string& target) override;

    void OnOrderSent(const std::string& sector, int orderId, const std::string& reward) override;
    void OnShuffle(const std::string& target, const std::string& price, const std::string& slotId) override;
    void BuySoukSlot(const std::string& target, int slotId, const std::string& rewards) override;
    void UnlockSlotEvent(const std::string& target, int slotId, const std::string& position) override;
    void FoodSupplyCook(const std::string& recipeId, const std::string& mealId) override;
    void FoodSupplyFeed(int resourcesAmount, int resourcesUsed, float totalFoodSupply) override;
    void FoodSupplyGift(int giftId) override;

    /// Three minutes after the first request that it is told of, reports the median duration. The game tells it of
    /// none.
    void TrackResponseTime(const RequestData& request);

private:
    void Report(std::string name, EventParameters parameters);
    void ReportResponseTime();

    Inject<AnalyticsManager> jAnalyticsManager{this};
    std::vector<float> _responseTimes;
};

}  // namespace tarvello
