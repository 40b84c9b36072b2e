#pragma once

#include "platform/object/Signal.h"

namespace tarvello {

/// The people of the Town's dwellings, finished or not.
class ICityPopulation {
public:
    virtual ~ICityPopulation() = default;

    /// A dwelling that is being upgraded counts here at its new level, and in the total still at its old one.
    virtual int GetPopulationCapacity() const = 0;
    virtual int GetTotalCityPopulation() const = 0;
};

/// The city's happiness, which the server works out.
class IHappinessData {
public:
    virtual ~IHappinessData() = default;

    virtual int TotalHappinessPercent() const = 0;

    /// Notifies even when the value is the same.
    virtual void UpdateData(int percent) = 0;
};

struct SignalOnCityPopulationUpdated : Signal<> {};
struct UpdatePopulationSatisfactionSignal : Signal<IHappinessData&> {};
struct SignalUpdateHappiness : Signal<> {};
struct SignalOnPopulationSatisfactionStateChanged : Signal<> {};

}  // namespace tarvello
