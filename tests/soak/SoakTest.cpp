/*
 * Supplies the soak tests with prepared players, a switch for long runs, and ways to end and check
 * a game. A test starts from a setup, plays, and may then compare the game with the server through
 * ExpectAgreementAtRest. KillGame works on the data folder, undoing whatever the closing engine
 * wrote.
 */
#include "soak/SoakTest.h"

#include "core/game/GameLoadingModel.h"
#include "harness/Agreement.h"
#include "net/transport/IServerRequest.h"
#include "platform/storage/DataFolder.h"

namespace tarvello {

bool SoakTest::IsLong() {
    // Only its presence counts: set to 0, the variable still asks for the long run.
    return std::getenv("TARVELLO_LONG_TESTS") != nullptr;
}

server::PlayerSetup SoakTest::RichPlayer() {
    constexpr int BottomLeft = 3;
    server::PlayerSetup player{.Level = 14, .Coins = 500'000, .Premium = 5000, .Gold = 5000, .LessonsDone = true};
    for (const int product : {IronOre, Stone, Logs, Wheat, Flour, RoofTiles, IronBar, Planks, Bricks, LandDeed, Paint})
        player.Products[product] = 12;
    player.AllRepaired = true;
    player.Roads = {{1, 1, 7, 15, 7}};
    player.Buildings = {
        {Warehouse, 0, 0, 4}, {CityHall, 0, 0, 3}, {Apartments, 6, 5, 1}, {Cottage, 2, 8, 1},
        {School, 2, 5},       {FoodSupply, 9, 8},  {Hospital, 10, 5},     {PowerPlant, 6, 19, 0, BottomLeft},
        {Smelter, 2, 22},     {Field, 20, 2},      {Field, 20, 0}};
    return player;
}

server::PlayerSetup SoakTest::Learner() {
    return {.Level = 1, .TutorialStep = 1000, .Roads = {{1, 1, 7, 16, 7}}, .Buildings = {{Apartments, 6, 5, 1}}};
}

bool SoakTest::IsCityReady() {
    // The context is looked for first, so the model is not asked for while a reload has left the
    // scene without one.
    return GetScene().FindSystem<Context>() &&
           Get<GameLoadingModel>().LoadingState.Value() == GameLoadingState::GameReady;
}

void SoakTest::KillGame() {
    Get<IServerRequest>().Restart();
    namespace fs = std::filesystem;
    const fs::path folder = Service<DataFolder>().Path;
    const TempFolder asItWas;
    // Copied while the engine still runs, so whatever closing it saves is missing here.
    fs::copy(folder, asItWas.Path(), fs::copy_options::recursive);
    Restart();
    // Copying back without an overwrite option would fail on files that exist.
    fs::remove_all(folder);
    fs::copy(asItWas.Path(), folder, fs::copy_options::recursive);
    Restart();  // The engine before has read what its predecessor saved.
}

void SoakTest::ExpectAgreementAtRest() {
    RunFor(6, 0.1);
    WaitForServer();
    ExpectAgreement(GetContext().Binder(), Server().Snapshot());
}

}  // namespace tarvello
