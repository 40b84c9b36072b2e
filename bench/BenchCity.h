#pragma once

#include <filesystem>
#include <optional>

#include "platform/engine/Engine.h"
#include "server/LocalServer.h"

namespace tarvello {

/// The whole game without a display, on a virtual clock, in a generated town of blocks of houses between roads: of two
/// kinds, or of every kind at every level, and then with an industry and a farm of the same variety. A larger town has
/// the same streets near its entrance, which is where the camera looks.
class BenchCity {
public:
    /// Returns once the town can be played. Everything that it writes goes into `folder`.
    BenchCity(const std::filesystem::path& folder, int objects, bool isVaried);

    Engine& GetEngine() { return *_engine; }

    /// How much later the HUD came than it would have if the start and every frame had taken no time.
    double StartupDelay() const { return _startupDelay; }

    /// Waits for the server, which is no part of a frame's time.
    void AwaitAnswers();
    void RunFrame();
    void Rasterize();

    /// Drags the map one step further round a circle, from the next frame on.
    void Pan();

    void LookAtTown();

    /// The sea lies beneath it, and nowhere in sight.
    void LookAtIndustry();

    /// One that has gathered already, and goes on for more than half a minute.
    void StartShower();

    /// Looks at a building of each type, and into its panel and those of the HUD.
    void VisitEverything();

    /// Builds on the one lot that was left free.
    void PlaceBuilding();

private:
    template <class T>
    T& Get();

    void Load();
    void Settle(int frames);
    void LookAround();

    VirtualClock _clock;
    std::optional<server::LocalServer> _server;
    std::optional<Engine> _engine;
    double _startupDelay = 0;
    int _panSteps = 0;
};

}  // namespace tarvello
