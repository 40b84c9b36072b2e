/*
 * Loads two tables of prices for skipping a wait and picks the entry that covers the remaining
 * time.
 */
#include "model/prices/SkipTables.h"

#include "net/IServerCommunicator.h"

namespace tarvello {

void MSkipIntervalsData::LoadData(IServerCommunicator& server, ILocalDataManager&, Loaded callback) {
    const auto loaded = [this, callback](const SkipIntervalsResponse& response) {
        SkipIntervals = response.SkipIntervals;
        // The binary search in GetCurrencyForTime needs rising times, and the server's order is
        // not relied on. Equal times keep their order.
        std::ranges::stable_sort(SkipIntervals, {}, &SkipIntervalPrice::TimeSkip);
        callback(*this);
    };
    server.LoadSkipIntervalsBalanceData({this, loaded});
}

int MSkipIntervalsData::GetCurrencyForTime(int seconds) const {
    if (SkipIntervals.empty()) return 0;
    // Finds the first limit above the time. With limits 60 and 300, 59 seconds uses the first and
    // 60 the second; 400 falls back to the last price.
    const auto covering = std::ranges::upper_bound(SkipIntervals, seconds, {}, &SkipIntervalPrice::TimeSkip);
    return covering == SkipIntervals.end() ? SkipIntervals.back().Currency : covering->Currency;
}

void MapBuildingsSkipData::LoadData(IServerCommunicator& server, ILocalDataManager&, Loaded callback) {
    const auto loaded = [this, callback](const IMapBuildingsSkipData& data) {
        SkipData = data.SkipData;
        DataHash = data.DataHash;
        callback(*this);
    };
    server.LoadMapBuildingsPremiumSkipData(*this, {this, loaded});
}

int MapBuildingsSkipData::GetNearesSkipPrice(float seconds) const {
    int nearest = 0;
    for (const auto& [limit, price] : SkipData) {
        nearest = price;
        // Here the limit itself is covered, so 60 seconds still fits a limit of 60.
        if (static_cast<float>(limit) >= seconds) break;
    }
    return nearest;
}

}  // namespace tarvello
