#include "BenchCity.h"

#include <fstream>

#include "app/GameLoadingModel.h"
#include "app/IGameManager.h"
#include "app/Launch.h"
#include "mapview/camera/IGameCamera.h"
#include "model/city/ICityMap.h"
#include "model/construction/IConstructionController.h"
#include "platform/context/Context.h"
#include "platform/http/HttpClient.h"
#include "platform/json/JsonWorker.h"
#include "platform/reactive/Time.h"
#include "platform/render/gl/Rasterizer.h"
#include "platform/scene/Scene.h"
#include "platform/storage/Preferences.h"

namespace tarvello {
namespace {

constexpr int Town = 1, Apartments = 56, School = 69, Cottage = 143;
constexpr int BlockSide = 5;
constexpr int ObjectsPerBlock = 13;
constexpr Vec2i FirstBlock{1, 7};  // Beside the entrance.
constexpr Vec2i FreeLot = FirstBlock + 3 * BlockSide + 1;
constexpr Vector2F ViewPoint{8, 31};
constexpr float ViewZoom = 8;
constexpr double FrameSeconds = 1.0 / 60;

double SecondsSince(std::chrono::steady_clock::time_point start) {
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

/// In growing squares.
std::vector<Vec2i> Blocks(int count) {
    std::vector<Vec2i> blocks;
    for (int ring = 0; std::ssize(blocks) < count; ++ring) {
        for (int along = 0; along < ring; ++along) blocks.insert(blocks.end(), {{ring, along}, {along, ring}});
        blocks.emplace_back(ring, ring);
    }
    blocks.resize(count);
    return blocks;
}

server::PlayerSetup TownOf(int objects) {
    server::PlayerSetup player{.Level = 9, .Coins = 100'000, .LessonsDone = true, .DailyBonusTaken = true};
    for (const Vec2i block : Blocks(objects / ObjectsPerBlock + 1)) {
        const Vec2i corner = FirstBlock + block * BlockSide;
        player.Roads.push_back({Town, corner.x, corner.y, corner.x + BlockSide - 1, corner.y});
        player.Roads.push_back({Town, corner.x, corner.y + 1, corner.x, corner.y + BlockSide - 1});
        for (const Vec2i lot : {Vec2i{1, 1}, Vec2i{3, 1}, Vec2i{1, 3}, Vec2i{3, 3}}) {
            const Vec2i cell = corner + lot;
            const int look = cell.x * 7 + cell.y * 3;
            if (cell != FreeLot)
                player.Buildings.push_back({look % 4 ? Apartments : Cottage, cell.x, cell.y, 1 + look % 3});
        }
    }
    return player;
}

/// The shipped balance, with room for the town.
std::filesystem::path WriteBalance(const std::filesystem::path& folder, int objects) {
    const std::filesystem::path balance = folder / "balance";
    std::filesystem::create_directories(balance);
    std::filesystem::copy(server::ServerOptions{}.BalanceFolder, balance);

    const int side = FirstBlock.y + BlockSide * static_cast<int>(std::sqrt(objects / ObjectsPerBlock) + 1);
    std::ifstream shipped(balance / "maps.json");
    const Json maps = Json::Parse(std::string{std::istreambuf_iterator<char>{shipped}, {}});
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

BenchCity::BenchCity(const std::filesystem::path& folder, int objects) {
    const auto start = std::chrono::steady_clock::now();
    _server.emplace(
        server::ServerOptions{.DataFolder = folder,
                              .BalanceFolder = WriteBalance(folder, objects),
                              .Clock = [this] { return 1'700'000'000 + static_cast<int64_t>(_clock.Monotonic()); },
                              .Seed = 1,
                              .NewPlayers = TownOf(objects)});
    _engine.emplace(
        EngineOptions{.Version = "1.0.0", .DataFolder = folder, .Clock = &_clock, .Seed = 1, .Headless = true});
    _engine->Services().Get<Preferences>().SetInt("UserAgreementFlagKey", 1);
    UseServer(*_engine, "Local", _server->Url());
    LaunchGame(*_engine);
    _startupDelay = SecondsSince(start);

    Load();
    if (std::ssize(Get<IGameManager>().GetMap(BusinessSectorsTypes::Town)->MapObjects()) < objects) {
        throw std::runtime_error("The town lacks some of its objects.");
    }
    Get<IGameCamera>().ZoomTo(ViewPoint, CameraSwipeMode::Jump, ViewZoom, IGameCamera::DefaultSpeed, true);
    Settle(300);
}

void BenchCity::Load() {
    // The loader's bar and clouds take their time by design; only what a frame overruns is a delay.
    while (Get<GameLoadingModel>().LoadingState.Value() != GameLoadingState::GameReady) {
        if (_clock.Monotonic() > 600) throw std::runtime_error("The town did not load.");
        const auto start = std::chrono::steady_clock::now();
        Settle(1);

        // Pictures reach the driver while the town loads, as they do in a window.
        if (Time::Frame() % 20 == 0) Rasterize();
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
    _engine->GetRasterizer().Draw(_engine->Picture(), Rasterizer::Target::Offscreen);
    _engine->GetRasterizer().Finish();
}

void BenchCity::Pan() {
    const float angle = 0.25f * _panSteps;
    const Vec2 point = Vec2{640, 360} + 150.0f * Vec2{std::cos(angle), std::sin(angle)};
    _engine->Services().Get<Input>().Push(
        {_panSteps++ == 0 ? PointerAction::Down : PointerAction::Move, point, MousePointer});
}

void BenchCity::PlaceBuilding() {
    auto& construction = Get<IConstructionController>();
    construction.CreateMapObject(Id_IMapObjectType{School}, BusinessSectorsTypes::Town, {});
    construction.PlaceMapObject(FreeLot);
    if (!construction.IsConstructionAvailable()) throw std::runtime_error("The free lot cannot be built on.");
    construction.ConfirmChangeObject();
}

}  // namespace tarvello
