/*
 * Checks what buildings do for the city: roads and power, a school's area, taxes, the population
 * limit and the geometry of an area of effect. The tests build or settle a small city, change one
 * thing and read the effect from the building or from a city-wide service. Changes of an area take
 * effect after a delay, so the tests let time run before they look.
 */
#include "model/ModelTest.h"
#include "model/production/IProductionBuilding.h"
#include "model/services/AoeUtilities.h"
#include "model/services/ICityHall.h"
#include "model/services/ICityPopulation.h"
#include "model/services/IDwellingHouseMapObject.h"

namespace tarvello {
namespace {

struct Services : ModelTest {
    int RequestsTo(std::string_view path) {
        // Counts by the beginning of the path, so requests for different buildings are added up.
        return static_cast<int>(std::ranges::count_if(
            Server().Requests(), [&](const auto& request) { return request.Path.starts_with(path); }));
    }
};

TEST_F(Services, ANewFactoryAsksForARoadAndThenForPower) {
    StartGame(Settled({.Level = 3, .Buildings = {{PowerPlant, 8, 22}}}));
    const auto mill = Build(Sawmill, Industry, {10, 18})->As<IProductionBuilding>();
    WaitUntilBuilt(mill);
    // Attention returns just the highest need, so the lack of power shows only once the road is
    // there.
    EXPECT_EQ(Attention(mill), AttentionsTypes::Road);

    Map(Industry).MountRoads({Sketch(Road, Industry, {10, 21})});
    WaitForServer();
    EXPECT_EQ(Attention(mill), AttentionsTypes::Electricity);

    const auto plant = First<IAoeBuilding>(PowerPlant);
    plant->SwitchAoeLayout(AoeLayout::TopLeft);
    plant->VerifyBuilding();
    RunFor(0.7);
    EXPECT_EQ(plant->AoeLayoutType, AoeLayout::TopLeft);
    // A second switch starts the delay afresh. At 0.7 + 0.7 = 1.4 s after the first switch there
    // is still no power, but 0.7 + 0.4 = 1.1 s after the second there is.
    plant->SwitchAoeLayout(AoeLayout::BottomRight);
    RunFor(0.7);
    EXPECT_EQ(Attention(mill), AttentionsTypes::Electricity);
    RunFor(0.4);
    WaitForServer();
    EXPECT_EQ(Attention(mill), AttentionsTypes::None);
    EXPECT_TRUE(mill->IsFunctional());
    EXPECT_TRUE(plant->IsVerificated);
    // The two switches have to reach the server as one request under this path.
    EXPECT_EQ(RequestsTo("/v1/user/player-building/"), 1);
}

TEST_F(Services, ASchoolServesTheDwellingsInItsArea) {
    StartGame(Settled({.Level = 1, .Roads = {{1, 1, 7, 7, 7}}, .Buildings = {{Cottage, 6, 5, 1}}}));
    const auto cottage = First<IDwellingHouseMapObject>(Cottage);
    // Taken before the school exists, as the base for the comparison at the end.
    const int happiness = Get<IHappinessData>().TotalHappinessPercent();
    const auto school = Build(School, Town, {2, 5})->As<IAoeBuilding>();
    WaitUntilBuilt(school);
    // A finished school is not enough: in its first layout the area does not reach the cottage.
    EXPECT_FALSE(cottage->IsHappinessConnected());

    school->SwitchAoeLayout(AoeLayout::TopRight);
    WaitUntil("the school's service", [&] { return cottage->IsHappinessConnected(); });
    EXPECT_FALSE(cottage->HasService(ServiceBuildingType::Hospital));
    EXPECT_GT(Get<IHappinessData>().TotalHappinessPercent(), happiness);
}

TEST_F(Services, TaxesCountUpUntilTheHallIsFullAndAgainAfterTheyAreCollected) {
    StartGame();
    auto& taxes = Get<ICityTaxesService>();
    const auto answerWith = [&](std::string path, std::string body) {
        Server().Inject({.Path = path, .Kind = server::FaultKind::GarbledBody, .Body = body});
    };
    Scope listening;
    std::vector<int> shown;
    taxes.TaxesChanged.AddListener(listening, [&] { shown.push_back(taxes.GetCityTaxes().CurrentCoins); });

    answerWith("/v1/user/taxes", R"({"current": 10, "perSec": 0.5, "left_cityhall_time": 7, "max_taxes": 28})");
    taxes.LoadNewTaxes();
    RunFor(12, 0.25);
    // Twelve seconds at 0.5 coins would lead from 10 to 16, but the hall has 7 s left, so the
    // count must end at 14.
    EXPECT_EQ(std::exchange(shown, {}), (std::vector{10, 11, 12, 13, 14}));
    EXPECT_EQ(Attention(First(CityHall)), AttentionsTypes::Coin);

    answerWith("/v1/user/taxes/1", R"({"coins": 50, "city_taxes": {"perSec": 0.5, "left_cityhall_time": 28}})");
    taxes.Collect();
    // Checked before the server answers: the coin goes away as soon as the taxes are collected.
    EXPECT_EQ(Attention(First(CityHall)), AttentionsTypes::None);
    WaitForServer();
    RunFor(4.5, 0.25);
    // The count starts again from nothing: 4.5 s at 0.5 give 2.25, shown as 2.
    EXPECT_EQ(taxes.GetCityTaxes().CurrentCoins, 2);
}

TEST_F(Services, ADwellingCannotGrowPastTheHallsLimit) {
    // 30 + 110 + 35 of the 200 that the hall allows.
    StartGame(Settled({.Level = 13, .Buildings = {{Apartments, 10, 1, 5}, {Apartments, 12, 1, 2}, {Cottage, 14, 1}}}));
    EXPECT_EQ(First<ICityHall>(CityHall)->PopulationCapacity(), 175);
    // Found by its cell, because there are two Apartments and First takes only a type.
    const auto apartments = Map(Town).GetMapObject(Vector2F{12, 1})->As<IDwellingHouseMapObject>();
    EXPECT_TRUE(apartments->CanBeUpgraded());

    const auto cottage = First(Cottage);
    Map(Town).UpgradeObject(cottage->MapID);
    // The cottage's upgrade reserves 10 places at once, 175 + 10 = 185, though the population
    // stays at 175 until the work is done.
    EXPECT_EQ(Get<ICityPopulation>().GetPopulationCapacity(), 185);
    EXPECT_EQ(Get<ICityPopulation>().GetTotalCityPopulation(), 175) << "Nobody moves in before the work is done";
    // The free room has shrunk from 25 to 15, which is too little for the next level of the
    // apartments but enough for the duplex.
    EXPECT_FALSE(apartments->CanBeUpgraded());
    EXPECT_TRUE(First(Duplex)->CanBeUpgraded());
    RestartGame();
}

TEST(AreaOfEffect, IsDrawnWhereItServesForEveryCornerOfAnOblongBuilding) {
    // Unequal sides reveal swapped axes, which squares would hide. TopLeft gives x = 10 + 3 - 4 =
    // 9 and BottomRight y = 10 + 2 - 6 = 6. BottomLeft fits the area turned to 6 by 4: 10 + 3 - 6
    // = 7 and 10 + 2 - 4 = 8.
    const Vector2F building{3, 2}, area{4, 6}, cell{10, 10};
    const std::pair<AoeLayout, Vector2F> pivots[] = {{AoeLayout::BottomRight, {10, 6}},
                                                     {AoeLayout::TopRight, {10, 10}},
                                                     {AoeLayout::BottomLeft, {7, 8}},
                                                     {AoeLayout::TopLeft, {9, 10}}};
    for (const auto& [layout, pivot] : pivots) {
        EXPECT_EQ(AoeUtilities::CalculateAoeAreaPivot(cell, building, layout, area), pivot) << EnumName(layout);
        // The offset is relative to the building's cell, so adding the cell must give the same
        // pivot.
        EXPECT_EQ(cell + AoeUtilities::GetAoeOffsetPosition(layout, building, area), pivot) << EnumName(layout);
    }
    EXPECT_THROW(AoeUtilities::CalculateAoeAreaPivot(cell, building, AoeLayout::None, area), std::out_of_range);
}

}  // namespace

}  // namespace tarvello
