/*
 * Declares the two tables of skip prices, each replacing its contents when the server answers.
 */
#pragma once

#include "model/prices/ISkipIntervalsData.h"
#include "platform/inject/Inject.h"

namespace tarvello {

/// With an empty table, skipping is free.
class MSkipIntervalsData final : public ISkipIntervalsData, public Injectable {
public:
    using ISkipIntervalsData::GetCurrencyForTime;

    // The callback runs only after the answer is stored and sorted.
    void LoadData(IServerCommunicator& server, ILocalDataManager&, Loaded callback) override;
    int GetCurrencyForTime(int seconds) const override;
};

class MapBuildingsSkipData final : public IMapBuildingsSkipData, public Injectable {
public:
    void LoadData(IServerCommunicator& server, ILocalDataManager&, Loaded callback) override;
    // Beyond the last limit the last price holds; an empty table gives 0.
    int GetNearesSkipPrice(float seconds) const override;
};

}  // namespace tarvello
