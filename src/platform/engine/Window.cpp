#include "platform/engine/Window.h"

#include <atomic>
#include <csignal>
#include <cstdlib>

#include <SDL.h>
#include <fmt/core.h>

#include "platform/engine/Screen.h"

namespace tarvello {
namespace {

/// Does no harm to a process that does not expect it.
constexpr int CallSignal = SIGURG;

/// The process that has called last, or has answered a call; 0 for none.
std::atomic<int> caller;
std::atomic<bool> makesWay;

void ListenForCalls() {
    struct sigaction action {};
    action.sa_flags = SA_SIGINFO | SA_RESTART;
    action.sa_sigaction = [](int, siginfo_t* signal, void*) {
        if (makesWay) std::_Exit(EXIT_FAILURE);
        caller = signal->si_pid;
    };
    sigaction(CallSignal, &action, nullptr);
}

/// Left to itself, SDL falls back on a driver that shows nothing, and the game would run unseen.
const char* DisplayDrivers() {
    if (SDL_getenv("DISPLAY")) return "x11,wayland";
    return SDL_getenv("WAYLAND_DISPLAY") ? "wayland" : "x11";
}

/// On a dense display, the usual size would be a stamp, and on a small one a window that nobody can see whole.
Vec2i SizeForDisplay() {
    SDL_Rect bounds{0, 0, Screen::DefaultSize.x, Screen::DefaultSize.y};
    SDL_GetDisplayUsableBounds(0, &bounds);
    const Vec2i display{bounds.w, bounds.h};
    return glm::min(display, glm::max(Screen::DefaultSize, display * 2 / 3));
}

}  // namespace

std::unique_ptr<Window> Window::Open(const std::string& title, std::optional<Vec2i> size) {
    SDL_SetHint(SDL_HINT_VIDEODRIVER, DisplayDrivers());
    SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");  // Where GLX fails, it ends the process with a riddle.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");

    std::unique_ptr<Window> window{new Window};
    window->Create(title, size, SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    SDL_SetWindowMinimumSize(window->_window, SmallestSize.x, SmallestSize.y);
    ListenForCalls();
    return window;
}

std::unique_ptr<Window> Window::OpenOffscreen() {
    SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");

    std::unique_ptr<Window> window{new Window};
    window->Create("", Screen::DefaultSize, SDL_WINDOW_HIDDEN);

    // The driver stays loaded to the end of the process: it is slow to load, and leaks when it is unloaded.
    [[maybe_unused]] static const bool isKept =
        SDL_InitSubSystem(SDL_INIT_VIDEO) == 0 && SDL_GL_LoadLibrary(nullptr) == 0;
    return window;
}

void Window::Create(const std::string& title, std::optional<Vec2i> size, uint32_t flags) {
    _hasVideo = SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
    if (!_hasVideo) throw StartupError(fmt::format("There is no display to open a window on ({}).", SDL_GetError()));

    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    for (const SDL_GLattr channel : {SDL_GL_RED_SIZE, SDL_GL_GREEN_SIZE, SDL_GL_BLUE_SIZE})
        SDL_GL_SetAttribute(channel, 8);

    const Vec2i wanted = size ? *size : SizeForDisplay();
    _window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, wanted.x, wanted.y,
                               flags | SDL_WINDOW_OPENGL);
    if (_window) _context = SDL_GL_CreateContext(_window);
    if (!_context) throw StartupError(fmt::format("OpenGL ES 3 is not available ({}).", SDL_GetError()));
}

bool Window::CallForward(int process) {
    ListenForCalls();
    kill(process, CallSignal);
    return caller.exchange(0) == process;
}

void Window::MakeWayForCallers() {
    makesWay = true;
    ListenForCalls();
}

void Window::ShowMessage(const std::string& title, const std::string& text) {
    if (!SDL_getenv("DISPLAY") && !SDL_getenv("WAYLAND_DISPLAY")) return;  // SDL would try all the same.
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, title.c_str(), text.c_str(), nullptr);
}

Window::~Window() {
    if (_context) SDL_GL_DeleteContext(_context);
    if (_window) SDL_DestroyWindow(_window);
    if (_hasVideo) SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

Vec2i Window::Size() const {
    Vec2i size{};
    SDL_GL_GetDrawableSize(_window, &size.x, &size.y);
    return size;
}

Window::Status Window::Poll(Input& input, int timeoutMs) {
    Vec2i points{};
    SDL_GetWindowSize(_window, &points.x, &points.y);
    _sdlInput.SetWindowSize(points, Size());

    if (timeoutMs > 0) SDL_WaitEventTimeout(nullptr, timeoutMs);
    for (SDL_Event event; SDL_PollEvent(&event);) {
        _sdlInput.Forward(event, input);
        if (event.type == SDL_QUIT) _status.QuitRequested = true;
        if (event.type != SDL_WINDOWEVENT) continue;
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) _status.HasFocus = true;
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) _status.HasFocus = false;
    }
    // Once it is about to end, whoever calls waits for that, and then runs himself.
    if (const int process = _status.QuitRequested ? 0 : caller.exchange(0)) {
        ComeForward();
        kill(process, CallSignal);
    }
    _status.IsMinimized = (SDL_GetWindowFlags(_window) & SDL_WINDOW_MINIMIZED) != 0;
    return _status;
}

void Window::ComeForward() const {
    if (_status.IsMinimized) SDL_RestoreWindow(_window);
    SDL_RaiseWindow(_window);
}

void Window::Hide() const {
    SDL_HideWindow(_window);
}

void Window::Present() const {
    SDL_GL_SwapWindow(_window);
}

int Window::RefreshRate() const {
    SDL_DisplayMode mode{};
    SDL_GetCurrentDisplayMode(std::max(SDL_GetWindowDisplayIndex(_window), 0), &mode);
    return mode.refresh_rate;
}

int Window::SetSwapInterval(int refreshes) {
    if (std::exchange(_swapInterval, refreshes) != refreshes) SDL_GL_SetSwapInterval(refreshes);
    return SDL_GL_GetSwapInterval();
}

void Window::SetScreenMaySleep(bool may) {
    may ? SDL_EnableScreenSaver() : SDL_DisableScreenSaver();
}

std::string Window::Text() const {
    const std::unique_ptr<char, decltype(&SDL_free)> text{SDL_GetClipboardText(), &SDL_free};
    return text ? text.get() : "";
}

void Window::SetText(const std::string& text) {
    SDL_SetClipboardText(text.c_str());
}

}  // namespace tarvello
