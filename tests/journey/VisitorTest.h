#pragma once

#include "harness/RoadTest.h"
#include "journey/Estate.h"

namespace tarvello {

struct SeaportOrderSlot;

/// A play test whose player uses the special buildings through their panels, by real input.
class VisitorTest : public RoadTest {
protected:
    struct Attraction {
        std::string_view Name;

        /// Does nothing, and says so, unless the player can use it now. It leaves the panel open.
        bool (VisitorTest::*Visit)();

        /// The beginning of the request by which the server learns of its use.
        std::string_view Proof;
        bool IsOncePerLevel;
    };

    static const std::array<Attraction, 6> Attractions;

    /// What a serving at the food supply takes.
    static ProductCounts Groceries();

    Estate Owned() { return Estate(GetContext().Binder()); }

    /// The first order at the seaport whose goods can be spared, or null.
    std::shared_ptr<SeaportOrderSlot> StockedOrder();

    bool RepairOne();
    bool ClaimOneGift();
    void RenameCity();

    /// Clicks, and lets the panel and the server answer.
    void Tap(Node& widget);
    void Tap(std::string_view path) { Tap(Find(path)); }

private:
    bool IsOpenForBusiness(int buildingType);
    void Enter(int buildingType);
    void WaitFor(std::string_view widget, double seconds = 15);

    bool VisitSeaport();
    bool VisitMetro();
    bool VisitFoodSupply();
    bool VisitBazaar();
    bool VisitCasino();
    bool VisitRestaurant();

    /// False when no plate can take what the shelf holds.
    bool StackOneIngredient();
};

}  // namespace tarvello
