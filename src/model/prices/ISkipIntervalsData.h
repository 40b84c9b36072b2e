#pragma once

#include <vector>

#include "net/IGameBalanceData.h"
#include "platform/values/Numbers.h"
#include "platform/values/OrderedMap.h"

namespace tarvello {

struct SkipIntervalPrice {
    void Describe(auto& fields) { fields("time_skip", TimeSkip)("price", Currency); }

    int TimeSkip = 0;  ///< It covers the remaining seconds below this.
    int Currency = 0;
};

struct SkipIntervalsResponse {
    void Describe(auto& fields) { fields("skip_intervals", SkipIntervals); }

    std::vector<SkipIntervalPrice> SkipIntervals;
};

/// What it costs, in hard currency, to finish a timer early.
class ISkipIntervalsData : public IGameBalanceData {
public:
    virtual int GetCurrencyForTime(int seconds) const = 0;
    int GetCurrencyForTime(float seconds) const { return GetCurrencyForTime(RoundToInt(seconds)); }

    std::vector<SkipIntervalPrice> SkipIntervals;  ///< By rising `TimeSkip`.
};

/// Prices by the most seconds that each covers. The game neither loads them nor asks for one.
class IMapBuildingsSkipData : public IGameBalanceData {
public:
    virtual int GetNearesSkipPrice(float seconds) const = 0;

    OrderedMap<int, int> SkipData;
};

}  // namespace tarvello
