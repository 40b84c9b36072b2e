#pragma once

#include <optional>
#include <string>

#include "platform/object/Signal.h"

namespace tarvello {

/// The running program, as the game sees it. Components hear the same news through their hooks.
class Application {
public:
    explicit Application(std::string version) : _version(std::move(version)) {}

    const std::string& Version() const { return _version; }

    /// Ends the program once this frame is over.
    void Quit() { _quitRequested = true; }
    bool IsQuitRequested() const { return _quitRequested; }

    /// The game cannot go on: ends the program likewise, and `Engine::Run` then throws the reason.
    void Fail(std::string reason) {
        _failure = std::move(reason);
        Quit();
    }
    const std::optional<std::string>& Failure() const { return _failure; }

    bool IsPaused() const { return _paused; }
    bool HasFocus() const { return _focused; }

    int TargetFrameRate = 60;  ///< 0 or less leaves the pace to the display.
    bool VerticalSync = true;
    bool ScreenMaySleep = true;
    std::string DeviceLanguage;  ///< A code like "ar"; empty when it is unknown.

    /// True just before the frame loop stops, false just before it goes on. Losing the focus does not stop it.
    Signal<bool> OnPause;
    Signal<bool> OnFocus;
    Signal<> OnQuit;

private:
    friend class Engine;

    std::string _version;
    bool _quitRequested = false;
    std::optional<std::string> _failure;
    bool _paused = false;
    bool _focused = true;
};

}  // namespace tarvello
