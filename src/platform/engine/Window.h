#pragma once

#include <memory>
#include <stdexcept>
#include <string>

#include "platform/engine/SdlInput.h"

struct SDL_Window;

namespace tarvello {

/// The machine lacks what the game needs. The text is one line for the player.
struct StartupError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

/// The game's resizable window, with its OpenGL ES 3 context, the events that reach it and the desktop's clipboard.
class Window final : public IClipboard {
public:
    /// What the events so far add up to.
    struct Status {
        bool HasFocus = true;
        bool IsMinimized = false;
        bool QuitRequested = false;  ///< By the close button, SIGINT or SIGTERM.
    };

    static constexpr Vec2i SmallestSize{640, 360};

    /// Without a size, it gets one that suits the display. Throws a `StartupError` when there is no display or no
    /// OpenGL.
    static std::unique_ptr<Window> Open(const std::string& title, std::optional<Vec2i> size);

    /// Of the default size, and seen by nobody. It needs no display.
    static std::unique_ptr<Window> OpenOffscreen();

    /// Asks the game that runs as that process to come to the front. True once it has answered an earlier call.
    static bool CallForward(int process);

    /// From now on, a call ends this process at once, and the game that has called runs in its place. So does a late
    /// answer to a call, since that game has come to the front.
    static void MakeWayForCallers();

    /// Shows a line in the system's plainest window, which needs no OpenGL, until the player has read it. Without a
    /// display nothing happens.
    static void ShowMessage(const std::string& title, const std::string& text);

    ~Window() override;

    /// In pixels, which on a dense display are more than the desktop's points.
    Vec2i Size() const;

    /// Hands the events that have come to `input`; if there are none, waits up to `timeoutMs` for one.
    Status Poll(Input& input, int timeoutMs = 0);

    void Hide() const;
    void Present() const;

    /// Of the display that it is on, in hertz; 0 when that is not known.
    int RefreshRate() const;

    /// Shows each frame for so many of the display's refreshes, or as soon as it is drawn with 0. Answers what the
    /// system made of that.
    int SetSwapInterval(int refreshes);

    void SetScreenMaySleep(bool may);

    std::string Text() const override;
    void SetText(const std::string& text) override;

private:
    Window() = default;
    void ComeForward() const;
    void Create(const std::string& title, std::optional<Vec2i> size, uint32_t flags);

    bool _hasVideo = false;
    SDL_Window* _window = nullptr;
    void* _context = nullptr;
    Status _status;
    std::optional<int> _swapInterval;
    SdlInput _sdlInput;
};

}  // namespace tarvello
