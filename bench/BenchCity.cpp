/*
 * Generates a player whose town fills square blocks, starts a local server that gives this city to
 * new players, and runs the headless game against it. The constructor goes from the setup to the
 * balance files, the server, the engine and the launch, and then steps frames until the game is
 * ready. Server and game share `_clock`, which moves only in `RunFrame`, so game time depends on
 * the number of frames and not on the machine's speed. `Settle` waits for answers before each
 * frame; code that times a frame calls `RunFrame` itself.
 */
#include "BenchCity.h"

#include <fstream>
#include <set>

#include "app/Launch.h"
#include "client/camera/IGameCamera.h"
#include "core/game/GameLoadingModel.h"
#include "core/values/KnownIds.h"
#include "mapview/MapObjectView.h"
#include "mapview/maps/CityMapView.h"
#include "mapview/maps/GlobalCityMapView.h"
#include "mapview/weather/CloudsController.h"
#include "model/city/ICityMap.h"
#include "model/city/IGameManager.h"
#include "model/construction/IConstructionController.h"
#include "panels/shop/BuildingShopData.h"
#include "platform/context/Context.h"
#include "platform/http/HttpClient.h"
#include "platform/json/JsonWorker.h"
#include "platform/reactive/Time.h"
#include "platform/render/gl/Rasterizer.h"
#include "platform/scene/Scene.h"
#include "platform/storage/Preferences.h"
#include "ui/framework/IUIManager.h"
#include "ui/framework/WindowSignals.h"

namespace tarvello {

// Incomplete types are enough here, since they serve only as template arguments.
class AchievementPanelView;
class BankView;
class BuildingsShopPanelView;
class CreditsPanelView;
class SettingsPanelView;

namespace {

constexpr int Town = 1, Industry = 3, Farm = 5;
// One row and one column of road, which leave four by four cells for houses.
constexpr int BlockSide = 5;
constexpr Vec2i FirstBlock{1, 7};  // Beside the entrance.
// The first lot of block (3, 3): its corner is (1, 7) + 15 = (16, 22), and the lot lies one cell
// further in, at (17, 23). `Build` skips it by comparing cells, so both must count from
// `FirstBlock`.
constexpr Vec2i FreeLot = FirstBlock + 3 * BlockSide + 1;
constexpr Vector2F TownView{8, 31};
constexpr Vector2F IndustryView{-16, -16};
constexpr float ViewZoom = 8;
constexpr double FrameSeconds = 1.0 / 60;

double SecondsSince(std::chrono::steady_clock::time_point start) {
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

// A file that cannot be opened reads as empty text, which then goes to the parser.
Json ReadJson(const std::filesystem::path& path) {
    std::ifstream file(path);
    return Json::Parse(std::string{std::istreambuf_iterator<char>{file}, {}});
}

/// In growing squares.
std::vector<Vec2i> Blocks(int count) {
    std::vector<Vec2i> blocks;
    // Ring r adds 2r + 1 blocks, so the rings up to it make a full square of (r + 1)². Rings are
    // not cut short: a count of 5 returns 9 blocks, and the caller has to stop by itself.
    for (int ring = 0; std::ssize(blocks) < count; ++ring) {
        for (int along = 0; along < ring; ++along) blocks.insert(blocks.end(), {{ring, along}, {along, ring}});
        blocks.emplace_back(ring, ring);
    }
    return blocks;
}

struct House {
    int Type = 0;
    int Level = 0;
    bool IsLarge = false;  ///< Takes a block of its own.
};

std::vector<House> FewKinds() {
    std::vector<House> houses;
    // Twelve looks pair each kind with each of the levels 1 to 3: looks 0, 4 and 8 are cottages of
    // levels 1, 2 and 3, and the other nine are apartments.
    for (int look = 0; look < 12; ++look)
        houses.push_back({look % 4 ? Known::Apartments : Known::Cottage, 1 + look % 3});
    return houses;
}

/// Whatever can be built in that sector, at every level. Of schools, none is left to build when one stands.
std::vector<House> EveryKind(std::string_view sector) {
    std::vector<House> houses;
    const Json types = ReadJson(server::ServerOptions{}.BalanceFolder / "buildings.json");
    for (const Json& type : types.Items()) {
        if (type["sector"].AsText() != sector || type["kind"].AsText() == "field" ||
            type["id"].AsInt() == Known::School)
            continue;
        const int levels = static_cast<int>(type["levels"].Items().size());
        const bool isLarge = type["size"].Items().front().AsInt() > 2;
        // Entry 0 is left out where there are others: four entries give levels 1, 2 and 3, while a
        // single one gives level 0.
        for (int level = std::min(1, levels - 1); level < levels; ++level)
            houses.push_back({type["id"].AsInt(), level, isLarge});
    }
    // With the large ones in front, the change to small houses falls on the start of a block.
    // Behind them, a large one could cut a half-filled block short.
    std::stable_partition(houses.begin(), houses.end(), [](const House& house) { return house.IsLarge; });
    return houses;
}

/// Blocks between roads, with four houses or a large one each, until there are that many objects and each house.
void Build(server::PlayerSetup& player, int sector, Vec2i firstBlock, const std::vector<House>& houses, int objects) {
    int built = 0;
    size_t next = 0;
    for (const Vec2i block : Blocks(objects + std::ssize(houses))) {
        if (built >= objects && next >= houses.size()) return;
        const Vec2i corner = firstBlock + block * BlockSide;
        player.Roads.push_back({sector, corner.x, corner.y, corner.x + BlockSide - 1, corner.y});
        player.Roads.push_back({sector, corner.x, corner.y + 1, corner.x, corner.y + BlockSide - 1});
        // The corner cell belongs to the first road only, so a block has 5 + 4 = 9 cells of road.
        // With four houses that makes 13 objects, and 2,000 objects take 154 blocks.
        built += 2 * BlockSide - 1;
        for (const Vec2i lot : {Vec2i{1, 1}, Vec2i{3, 1}, Vec2i{1, 3}, Vec2i{3, 3}}) {
            const House& house = houses[next % houses.size()];
            const Vec2i cell = corner + lot;
            // `next` stays put, so the house that was due goes to the following lot. A large one
            // finds no other first lot in this block and moves on to the next block.
            if (cell == FreeLot) continue;
            // Reached when the rotation comes round to the large houses in the middle of a block.
            // The remaining lots stay empty.
            if (house.IsLarge && lot != Vec2i{1, 1}) break;
            player.Buildings.push_back({house.Type, cell.x, cell.y, house.Level});
            ++built, ++next;
            if (house.IsLarge) break;
        }
    }
}

server::PlayerSetup PlayerOf(int objects, bool isVaried) {
    server::PlayerSetup player{.Level = 9, .Coins = 100'000, .LessonsDone = true, .DailyBonusTaken = true};
    Build(player, Town, FirstBlock, isVaried ? EveryKind("town") : FewKinds(), objects);
    if (!isVaried) return player;

    player.Level = 20;
    player.AllLandBought = player.AllRepaired = true;
    Build(player, Industry, {10, 0}, EveryKind("industry"), 0);
    Build(player, Farm, {1, 9}, EveryKind("farm"), 0);
    return player;
}

/// The shipped balance, with room for the town.
std::filesystem::path WriteBalance(const std::filesystem::path& folder, const server::PlayerSetup& player) {
    // The copy fails on files that exist already, so `folder` must not hold a balance from an
    // earlier run.
    const std::filesystem::path balance = folder / "balance";
    std::filesystem::create_directories(balance);
    std::filesystem::copy(server::ServerOptions{}.BalanceFolder, balance);

    int side = 0;
    // The roads run along two sides of each block to its far end, so a map that holds them holds
    // the houses too. A block with its corner at (16, 22) has roads up to x = 20 and y = 26, and
    // needs a side of 27.
    for (const server::PreparedRoad& road : player.Roads) side = std::max({side, road.ToX + 1, road.ToY + 1});
    // Has to be read before the stream below opens the same file, which empties it.
    const Json maps = ReadJson(balance / "maps.json");
    const std::string town = fmt::format(
        R"({{"name": "town", "size": [{0}, {0}], "areas": [{{"id": 1, "cells": [0, 0, 1, 1]}}], "land": []}})", side);
    std::ofstream(balance / "maps.json") << fmt::format("[{}, {}, {}]", town, maps.Items().at(1).ToString(),
                                                        maps.Items().at(2).ToString());
    return balance;
}

}  // namespace

template <class T>
T& BenchCity::Get() {
    return _engine->GetStage().GetScene().FindSystem<Context>()->Binder().Get<T>();
}

BenchCity::BenchCity(const std::filesystem::path& folder, int objects, bool isVaried) {
    const auto start = std::chrono::steady_clock::now();
    const server::PlayerSetup player = PlayerOf(objects, isVaried);
    // The server comes first because the engine needs its address. Its clock reads `_clock`, which
    // is declared before both and so outlives them.
    _server.emplace(
        server::ServerOptions{.DataFolder = folder,
                              .BalanceFolder = WriteBalance(folder, player),
                              .Clock = [this] { return 1'700'000'000 + static_cast<int64_t>(_clock.Monotonic()); },
                              .Seed = 1,
                              .NewPlayers = player});
    // With this seed it doesn't rain while it measures.
    _engine.emplace(
        EngineOptions{.Version = "1.0.0", .DataFolder = folder, .Clock = &_clock, .Seed = 2, .Headless = true});
    _engine->Services().Get<Preferences>().SetInt("UserAgreementFlagKey", 1);
    UseServer(*_engine, "Local", _server->Url());
    LaunchGame(*_engine);
    // Covers everything up to the launch in full; `Load` then adds to it frame by frame.
    _startupDelay = SecondsSince(start);

    Load();
    // A town with fewer objects would be cheaper to draw and make the measurements look better
    // than they are.
    if (std::ssize(Get<IGameManager>().GetMap(BusinessSectorsTypes::Town)->MapObjects()) < objects) {
        throw std::runtime_error("The town lacks some of its objects.");
    }
    LookAtTown();
    Settle(300);
}

// Runs no frames itself, so callers that need the camera in place have to settle afterwards.
void BenchCity::LookAtTown() {
    Get<IGameCamera>().ZoomTo(TownView, CameraSwipeMode::Jump, ViewZoom, IGameCamera::DefaultSpeed, true);
}

void BenchCity::LookAtIndustry() {
    Get<IGameCamera>().ZoomTo(IndustryView, CameraSwipeMode::Jump, ViewZoom, IGameCamera::DefaultSpeed, true);
    Settle(60);
}

void BenchCity::Load() {
    // The loader's bar and clouds take their time by design; only what a frame overruns is a delay.
    while (Get<GameLoadingModel>().LoadingState.Value() != GameLoadingState::GameReady) {
        // Counted on the virtual clock, so a slow machine alone cannot run into this limit.
        if (_clock.Monotonic() > 600) throw std::runtime_error("The town did not load.");
        const auto start = std::chrono::steady_clock::now();
        Settle(1);

        // Pictures reach the driver while the town loads, as they do in a window.
        if (Time::Frame() % 20 == 0) Rasterize();
        // A frame that took 30 ms adds 13.3 ms, and one that took 10 ms adds nothing.
        _startupDelay += std::max(0.0, SecondsSince(start) - FrameSeconds);
    }
}

void BenchCity::Settle(int frames) {
    for (int frame = 0; frame < frames; ++frame) {
        AwaitAnswers();
        RunFrame();
    }
}

void BenchCity::AwaitAnswers() {
    _engine->Services().Get<HttpClient>().Drain();
    JsonWorker::Drain();
}

void BenchCity::RunFrame() {
    _clock.Advance(FrameSeconds);
    _engine->RunFrame();
}

void BenchCity::Rasterize() {
    _engine->GetRasterizer().Draw(_engine->Picture(), Rasterizer::Target::Window);
    _engine->GetRasterizer().Finish();
}

// Step 0 presses at (790, 360), and later steps move 0.25 radians each on a circle of 150 pixels,
// about 25 steps a round. The pointer is not lifted, so later measurements carry on the same drag,
// and frames at rest after it run with the pointer still down.
void BenchCity::Pan() {
    const float angle = 0.25f * _panSteps;
    const Vec2 point = Vec2{640, 360} + 150.0f * Vec2{std::cos(angle), std::sin(angle)};
    _engine->Services().Get<Input>().Push(
        {_panSteps++ == 0 ? PointerAction::Down : PointerAction::Move, point, MousePointer});
}

void BenchCity::StartShower() {
    _engine->GetStage().GetScene().FindFirst<CloudsController>()->StartRainFromTime(30);
    Settle(60);
}

void BenchCity::VisitEverything() {
    const IGameManager& game = Get<IGameManager>();
    // Collected into a list of its own, so that the loop doesn't depend on the maps' lists while
    // taps change the game.
    std::vector<Ref<MapObjectView>> views = game.GetGlobalCityMapView()->Objects();
    for (const auto& [sector, map] : game.CityMapViews()) std::ranges::copy(map->Objects(), std::back_inserter(views));

    std::set<Id_IMapObjectType> visited;
    for (const Ref<MapObjectView>& view : views) {
        // Goes by type and not by level, so of cottages at levels 1, 2 and 3 only the first in the
        // list is visited.
        if (!visited.insert(view->MapObjectModel()->ObjectTypeID).second) continue;
        Get<IGameCamera>().FocusOnMapObject(*view->MapObjectModel());
        view->OnMapObjectViewTap();
        LookAround();
    }

    const auto& show = Get<ShowWindowSignal>();
    for (const TypeId panel : {TypeId::Of<BankView>(), TypeId::Of<SettingsPanelView>(),
                               TypeId::Of<AchievementPanelView>(), TypeId::Of<CreditsPanelView>()}) {
        show.Dispatch(panel, {});
        LookAround();
    }
    for (const auto& [sector, map] : game.CityMapViews()) {
        show.Show<BuildingsShopPanelView>(BuildingShopData{sector});
        LookAround();
    }
    Settle(300);  // Until the camera has come to rest.
    LookAtTown();
    Settle(60);
}

// To be called right after something was opened. It draws once with that on the screen and once
// with everything hidden, 45 frames apart, so that both states reach the rasterizer.
void BenchCity::LookAround() {
    for (const bool isOpen : {true, false}) {
        if (!isOpen) Get<IUIManager>().HideAll();
        Settle(45);
        Rasterize();
    }
}

// Works once per city, as the lot is taken afterwards. The generated houses include no school, so
// one can still be built. The server's answer comes in during the frames that follow, and the
// caller has to run them.
void BenchCity::PlaceBuilding() {
    auto& construction = Get<IConstructionController>();
    construction.CreateMapObject(Id_IMapObjectType{Known::School}, BusinessSectorsTypes::Town, {});
    construction.PlaceMapObject(FreeLot);
    if (!construction.IsConstructionAvailable()) throw std::runtime_error("The free lot cannot be built on.");
    construction.ConfirmChangeObject();
}

}  // namespace tarvello
