#pragma once

#include <filesystem>
#include <limits>
#include <memory>
#include <optional>

#include "platform/audio/AudioOutput.h"
#include "platform/engine/Application.h"
#include "platform/engine/Screen.h"
#include "platform/input/Input.h"
#include "platform/reactive/MainLoop.h"
#include "platform/render/DrawList.h"
#include "platform/scene/Stage.h"

namespace tarvello {

class IAddressOpener;
class Rasterizer;
class Window;

struct EngineOptions {
    std::string Title;
    std::string Version;
    std::filesystem::path DataFolder;         ///< Where the player's files are kept; empty for the usual place.
    std::optional<Vec2i> WindowSize;          ///< None for one that suits the display.
    const IClock* Clock = nullptr;            ///< Null for the system's.
    std::optional<uint64_t> Seed;             ///< None for a new one in every run.
    IAddressOpener* AddressOpener = nullptr;  ///< Null for the desktop's.

    /// No window and no sound. Every frame makes its draw list, but pixels are painted only on request.
    bool Headless = false;
};

/// Puts the platform together and runs its frames. What it binds in `Services()` outlasts every scene:
/// `Application`, `Screen`, `Input`, `ShaderGlobals`, `IdleSignal`, `AudioMixer`, `AssetLibrary`, `TemplateLibrary`,
/// `TermStore`, `DataFolder`, `Preferences`, `IHttpClient` (also as `HttpClient`), `IAddressOpener` and `Stage`.
class Engine final : public Owner {
public:
    /// Throws a `StartupError` when there is no display, or no driver that can draw the game.
    explicit Engine(const EngineOptions& options);
    ~Engine() override;

    Injector& Services() { return _services; }
    Stage& GetStage() { return *_stage; }

    /// Runs frames in the window until the game or the player quits. While the window is minimised, the loop stands
    /// still and the game is paused.
    void Run();

    // The parts of `Run`, for whoever drives a headless engine.

    /// While paused, only requests go on, and whatever follows `IdleSignal`.
    void RunFrame();
    void SetPaused(bool paused);
    void SetFocused(bool focused);

    /// Lets the requests that wait reach their server, if it answers in time, and tells everybody of the end.
    void Close();

    /// What the last frame drew.
    const DrawList& Picture() const { return _picture; }

    /// Only one frame in so many makes its draw list. For a headless engine that is hardly looked at.
    int FramesPerPicture = 1;

    /// The scene as it is now, in pixels.
    Texture TakeScreenshot();

    /// Made at first use, if headless.
    Rasterizer& GetRasterizer();

private:
    void BindServices(const EngineOptions& options);
    void FollowWindow();
    void StartDrawing();
    void NoticeSleep();

    /// Lets the display hold the frames if it can, and answers the rate to which the pacer has to.
    int SetPace();
    void ComposePicture();
    void Draw();

    SystemClock _systemClock;
    MainLoop _loop;
    double _awakeAt = std::numeric_limits<double>::infinity();  // In real time; unknown before the first frame.
    bool _headless;
    std::unique_ptr<Window> _window;
    std::unique_ptr<Rasterizer> _rasterizer;
    AudioOutput _audio;

    Application _application;
    Screen _screen;
    Input _input;
    ShaderGlobals _shaderGlobals;
    DrawList _picture;
    int _framesSincePicture = 0;
    Injector _services;
    std::unique_ptr<Stage> _stage;
};

}  // namespace tarvello
