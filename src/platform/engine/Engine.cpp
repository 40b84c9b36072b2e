#include "platform/engine/Engine.h"

#include <random>

#include "platform/assets/AssetLibrary.h"
#include "platform/engine/FramePacer.h"
#include "platform/engine/Window.h"
#include "platform/log/Log.h"
#include "platform/render/RenderWorld.h"
#include "platform/render/gl/Rasterizer.h"

namespace tarvello {
namespace {

/// How long a paused engine sleeps at a time; a signal to quit waits no longer than this.
constexpr int PausedWaitMs = 200;

}  // namespace

Engine::Engine(const EngineOptions& options)
    : _loop(options.Clock ? *options.Clock : _systemClock, options.Seed ? *options.Seed : std::random_device{}()),
      _headless(options.Headless),
      _application(options.Version) {
    if (!_headless) {
        _window = Window::Open(options.Title, _screen.Size());
        _screen.SetSize(_window->Size());
        _input.UseClipboard(_window.get());
    }
    BindServices(options);

    _stage = std::make_unique<Stage>(_services);
    _stage->OnInput.AddListener(this, [this] { _input.BeginFrame(); });
    _stage->OnDraw.AddListener(this, &Engine::Draw);
}

Engine::~Engine() {
    _stage.reset();
    _services.Shutdown();
}

void Engine::BindServices([[maybe_unused]] const EngineOptions& options) {
    _services.BindValue<Application>(&_application);
    _services.BindValue<Screen>(&_screen);
    _services.BindValue<Input>(&_input);
    _services.BindValue<ShaderGlobals>(&_shaderGlobals);
    _services.BindValue<AssetLibrary>(&AssetLibrary::BuiltIn());
}

void Engine::Run() {
    if (_headless) throw std::logic_error("A headless engine is run frame by frame");

    FramePacer pacer;
    for (FollowWindow(); !_application.IsQuitRequested(); FollowWindow()) {
        if (_application.IsPaused()) continue;
        RunFrame();
        pacer.Wait(_application.TargetFrameRate);
    }
    NotifyQuit();
}

void Engine::FollowWindow() {
    const Window::Status status = _window->Poll(_input, _application.IsPaused() ? PausedWaitMs : 0);
    if (status.QuitRequested) _application.Quit();
    Log::Guarded([this] { _screen.SetSize(_window->Size()); });
    SetFocused(status.HasFocus);
    SetPaused(status.IsMinimized);
    _window->SetVerticalSync(_application.VerticalSync);
    _window->SetScreenMaySleep(_application.ScreenMaySleep);
}

void Engine::RunFrame() {
    _stage->RunFrame();
}

void Engine::SetPaused(bool paused) {
    if (std::exchange(_application._paused, paused) == paused) return;
    _stage->GetScene().NotifyPause(paused);
    Log::Guarded([&] { _application.OnPause.Dispatch(paused); });
}

void Engine::SetFocused(bool focused) {
    if (std::exchange(_application._focused, focused) == focused) return;
    _stage->GetScene().NotifyFocus(focused);
    Log::Guarded([&] { _application.OnFocus.Dispatch(focused); });
}

void Engine::NotifyQuit() {
    _stage->GetScene().NotifyQuit();
    Log::Guarded([this] { _application.OnQuit.Dispatch(); });
}

Texture Engine::TakeScreenshot() {
    ComposePicture();
    GetRasterizer().Draw(_picture, Rasterizer::Target::Offscreen);
    return GetRasterizer().ReadPixels();
}

Rasterizer& Engine::GetRasterizer() {
    if (!_window) _window = Window::OpenOffscreen();
    if (!_rasterizer) _rasterizer = std::make_unique<Rasterizer>(AssetLibrary::BuiltIn(), _shaderGlobals);
    return *_rasterizer;
}

void Engine::ComposePicture() {
    _picture.Reset(_screen.Size());
    _stage->GetScene().System<RenderWorld>().Draw(_picture);
}

void Engine::Draw() {
    ComposePicture();
    if (_headless) return;
    GetRasterizer().Draw(_picture, Rasterizer::Target::Window);
    _window->Present();
}

}  // namespace tarvello
