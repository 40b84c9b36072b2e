#pragma once

#include "core/framework/IGameService.h"
#include "platform/object/Signal.h"

namespace tarvello {

struct CityTaxes {
    void Describe(auto& fields) {
        fields("max_taxes", MaxTaxes)("current", CurrentCoins)("peh", PerHour)("max_cityhall", MaxCityHall);
        fields("perSec", CoinsPerSecond)("left_cityhall_time", LeftCityHallTime);
    }

    int MaxTaxes = 0;  ///< For how many seconds taxes accrue before the hall is full.
    int CurrentCoins = 0;
    int PerHour = 0;
    int MaxCityHall = 0;
    float CoinsPerSecond = 0;
    float LeftCityHallTime = 0;  ///< Seconds until it is full.
};

struct CollectTaxesNetworkResponse {
    void Describe(auto& fields) { fields("coins", CollectedCoins)("city_taxes", CityTaxes); }

    int CollectedCoins = 0;
    tarvello::CityTaxes CityTaxes;
};

/// Counts the taxes up between two readings from the server, and collects them.
class ICityTaxesService : public IGameService {
public:
    virtual const CityTaxes& GetCityTaxes() const = 0;
    bool AnyTaxesAccrued() const { return GetCityTaxes().CurrentCoins > 0; }

    /// Does nothing while there are none. `collected` gets the coins that the server has paid out.
    virtual void Collect(Callback<int> collected = {}) = 0;

    /// Starts counting from the present record.
    virtual void Update() = 0;
    virtual void LoadNewTaxes(Callback<> loaded = {}) = 0;

    Signal<> TaxesChanged;
    Signal<int> TaxesCollected;
};

}  // namespace tarvello
