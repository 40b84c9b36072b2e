/*
 * Assembles the platform and drives its frames. The constructor opens the window, binds the
 * services and then makes the stage from them. `Run` takes turns between `FollowWindow`, which
 * carries the window's size, focus and minimised state over to the game, and `RunFrame`, and has
 * the pacer hold each frame that is not paused. During a frame the stage signals back when it is
 * time to take the input and to draw. A headless engine goes through the same steps, but its owner
 * calls them one by one.
 */
#include "platform/engine/Engine.h"

#include <random>

#include "platform/assets/Settings.h"
#include "platform/assets/SpriteAtlas.h"
#include "platform/audio/AudioMixer.h"
#include "platform/engine/AddressOpener.h"
#include "platform/engine/FramePacer.h"
#include "platform/engine/IdleSignal.h"
#include "platform/engine/Window.h"
#include "platform/http/HttpClient.h"
#include "platform/log/Log.h"
#include "platform/reactive/Time.h"
#include "platform/render/RenderWorld.h"
#include "platform/render/gl/Rasterizer.h"
#include "platform/storage/DataFolder.h"
#include "platform/storage/Preferences.h"
#include "platform/templates/TemplateLibrary.h"
#include "platform/terms/TermStore.h"

namespace tarvello {
namespace {

/// How long a paused engine sleeps at a time; a signal to quit waits no longer than this.
constexpr int PausedWaitMs = 200;

/// A queued request follows the answer before it in one of the next frames.
constexpr int IdleFramesAtEnd = 5;
constexpr double LongestEndSeconds = 3;

/// If the next frame takes longer to come, the machine has slept or the program was stopped.
constexpr double LongestFrame = 3;

/// "ar" for a locale such as "ar_EG.UTF-8".
std::string LanguageOfEnvironment() {
    for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        const std::string_view locale = std::getenv(variable) ? std::getenv(variable) : "";
        const std::string_view code = locale.substr(0, locale.find_first_of("_.@"));
        // The first variable that is not empty decides, even if it names no language: with LC_ALL
        // at "C.UTF-8", the code is cut to "C" and the answer is empty, whatever LANG says.
        if (!locale.empty()) return code == "C" || code == "POSIX" ? "" : std::string{code};
    }
    return {};
}

/// Makes a service that `services` owns.
template <class T, class... Args>
T& Provide(Injector& services, Args&&... args) {
    const auto service = std::make_shared<T>(std::forward<Args>(args)...);
    services.BindValue<T>(service);
    return *service;
}

}  // namespace

Engine::Engine(const EngineOptions& options)
    : _loop(options.Clock ? *options.Clock : _systemClock, options.Seed ? *options.Seed : std::random_device{}()),
      _headless(options.Headless),
      _application(options.Version) {
    if (!_headless) {
        _window = Window::Open(options.Title, options.WindowSize);
        _screen.SetSize(_window->Size());
        _input.UseClipboard(_window.get());
        _application.DeviceLanguage = LanguageOfEnvironment();
    }
    BindServices(options);

    _stage = std::make_unique<Stage>(_services);
    _stage->OnInput.AddListener(this, [this] { _input.BeginFrame(); });
    _stage->OnDraw.AddListener(this, &Engine::Draw);
    if (!_headless) StartDrawing();
}

Engine::~Engine() {
    // The stage is built on the services, so it has to go before they shut down.
    _stage.reset();
    _services.Shutdown();
}

void Engine::BindServices(const EngineOptions& options) {
    // These four are members declared before `_services`, so they are still there when it is
    // destroyed.
    _services.BindValue<Application>(&_application);
    _services.BindValue<Screen>(&_screen);
    _services.BindValue<Input>(&_input);
    _services.BindValue<ShaderGlobals>(&_shaderGlobals);
    _services.BindSignals<IdleSignal>();
    if (options.AddressOpener) {
        _services.BindValue<IAddressOpener>(options.AddressOpener);
    } else {
        _services.BindShared<IAddressOpener, DesktopAddressOpener>();
    }

    const auto& folder = Provide<DataFolder>(
        _services, options.DataFolder.empty() ? DataFolder::Default() : DataFolder{options.DataFolder});
    Provide<Preferences>(_services, folder / "preferences.json");
    _services.BindValue<IHttpClient>(&Provide<HttpClient>(_services));

    AssetLibrary& assets = AssetLibrary::BuiltIn();
    _services.BindValue<AssetLibrary>(&assets);
    Provide<TermStore>(_services).LoadAll(assets);
    Provide<TemplateLibrary>(_services, assets);

    auto& mixer = Provide<AudioMixer>(_services, ReadSettings<std::vector<MixerGroup>>(assets, "mixer"));
    if (!_headless && _audio.OpenDevice()) mixer.SetOutput(&_audio);
}

void Engine::StartDrawing() {
    try {
        // Made now and not in the first frame, so that a failure leaves the constructor as a
        // `StartupError`.
        GetRasterizer();
    } catch (const std::runtime_error& error) {
        throw StartupError(fmt::format("The graphics driver cannot draw the game ({}).", error.what()));
    }
}

void Engine::Run() {
    if (_headless) throw std::logic_error("A headless engine is run frame by frame");

    FramePacer pacer;
    // The window is asked before the test, so a quit that it reports ends the loop without another
    // frame. While paused, the wait inside `Poll` takes the pacer's place.
    for (FollowWindow(); !_application.IsQuitRequested(); FollowWindow()) {
        RunFrame();
        if (!_application.IsPaused()) pacer.Wait(SetPace());
    }
    // Hidden first, since `Close` may spend some seconds on the last requests. A failure is thrown
    // only after that, when everybody has heard of the end.
    _window->Hide();
    Close();
    if (_application.Failure()) throw std::runtime_error(*_application.Failure());
}

void Engine::FollowWindow() {
    const Window::Status status = _window->Poll(_input, _application.IsPaused() ? PausedWaitMs : 0);
    if (status.QuitRequested) _application.Quit();
    Log::Guarded([this] { _screen.SetSize(_window->Size()); });
    SetFocused(status.HasFocus);
    SetPaused(status.IsMinimized);
    _window->SetScreenMaySleep(_application.ScreenMaySleep);
}

int Engine::SetPace() {
    const int target = _application.TargetFrameRate;
    const int refreshRate = _window->RefreshRate();
    // At 144 Hz and a target of 60, each frame is shown for (144 + 1) / 60 = 2 refreshes, which
    // makes 72 frames a second. The pacer then gets 144 / 2 * 9 / 8 = 81, quick enough to stay out
    // of the display's way.
    const int wanted = _application.VerticalSync ? FramePacer::RefreshesPerFrame(refreshRate, target) : 0;
    const int refreshes = _window->SetSwapInterval(wanted);
    // Either the display does not hold the frames or its rate is unknown, so the pacer alone keeps
    // the target.
    if (refreshes <= 0 || refreshRate <= 0) return target;

    // Two who both hold the frames would make some of them late, so the pacer's beat is the quicker one.
    return refreshRate / refreshes * 9 / 8;
}

void Engine::RunFrame() {
    NoticeSleep();
    if (_application.IsPaused()) {
        Log::Guarded([this] { _services.Get<IdleSignal>().Dispatch(); });
        return _services.Get<HttpClient>().Pump();
    }
    _stage->RunFrame();
}

void Engine::NoticeSleep() {
    const double wokeAt = Time::Real();
    // `_awakeAt` starts at infinity, so the first difference is minus infinity and never passes
    // for a sleep. Later, a frame at 112.0 after one at 100.0 gives 12, which is more than 3 and
    // counts as one.
    if (wokeAt - std::exchange(_awakeAt, wokeAt) <= LongestFrame) return;
    if (_rasterizer) _rasterizer->StartAfresh();  // Some graphics cards lose their memory in their sleep.
    if (_application.IsPaused()) return;

    // Nobody could announce it before, so it comes as a pause that is over.
    SetPaused(true);
    SetPaused(false);
}

void Engine::SetPaused(bool paused) {
    // Only a change gets past here, so `FollowWindow` can report the state in every round.
    if (std::exchange(_application._paused, paused) == paused) return;
    // Whoever runs no frames during a pause would otherwise have that gap taken for a sleep
    // afterwards.
    _awakeAt = Time::Real();
    _stage->GetScene().NotifyPause(paused);
    Log::Guarded([&] { _application.OnPause.Dispatch(paused); });
    _audio.SetPaused(paused);
    // Saved after the hooks and listeners, so what they change on a pause is kept as well.
    if (paused) _services.Get<Preferences>().Save();
}

void Engine::SetFocused(bool focused) {
    if (std::exchange(_application._focused, focused) == focused) return;
    _stage->GetScene().NotifyFocus(focused);
    Log::Guarded([&] { _application.OnFocus.Dispatch(focused); });
}

void Engine::Close() {
    auto& http = _services.Get<HttpClient>();
    const Stopwatch stopwatch;
    // Counts idle frames in a row: a request that a frame sets off puts the count back to 0. The
    // time limit holds for all the rounds together, not for each request.
    for (int idleFrames = 0; idleFrames < IdleFramesAtEnd; idleFrames = http.IsIdle() ? idleFrames + 1 : 0) {
        const double secondsLeft = LongestEndSeconds - stopwatch.Seconds();
        if (secondsLeft <= 0 || !http.Drain(secondsLeft)) break;
        // Goes straight to the stage, past the paused branch of `RunFrame`, so answers are still
        // handled when the game ends while minimised.
        _stage->RunFrame();
    }

    _stage->GetScene().NotifyQuit();
    Log::Guarded([this] { _application.OnQuit.Dispatch(); });
}

Texture Engine::TakeScreenshot() {
    // Composed anew, since `_picture` may be some frames old when `FramesPerPicture` is above 1.
    // This also replaces what `Picture` returns.
    ComposePicture();
    GetRasterizer().Draw(_picture, Rasterizer::Target::Offscreen);
    return GetRasterizer().ReadPixels();
}

Rasterizer& Engine::GetRasterizer() {
    // The window brings the OpenGL context that the rasterizer needs, so it comes first. It is
    // also declared first, and so outlives the rasterizer.
    if (!_window) _window = Window::OpenOffscreen();
    if (!_rasterizer) _rasterizer = std::make_unique<Rasterizer>(AssetLibrary::BuiltIn(), _shaderGlobals);
    return *_rasterizer;
}

void Engine::ComposePicture() {
    SpriteAtlas::Shared().CountPicture();
    _picture.Reset(_screen.Size());
    _stage->GetScene().System<RenderWorld>().Draw(_picture);
}

void Engine::Draw() {
    // After a request to quit nothing is drawn, which covers the frames that `Close` runs for the
    // hidden window. With `FramesPerPicture` at 3, the counts 1 and 2 return here and the third
    // frame draws.
    if (_application.IsQuitRequested() || ++_framesSincePicture < FramesPerPicture) return;
    _framesSincePicture = 0;
    ComposePicture();
    if (_headless) return;
    GetRasterizer().Draw(_picture, Rasterizer::Target::Window);
    _window->Present();
}

}  // namespace tarvello
