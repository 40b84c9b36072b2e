#pragma once

#include <functional>
#include <source_location>

#include <gtest/gtest.h>

#include "platform/engine/AddressOpener.h"
#include "platform/engine/Engine.h"
#include "support/LogWatch.h"
#include "support/TempFolder.h"

namespace tarvello {

/// Plays the game as a player would, with no display, on a virtual clock and in a data folder of its own. Input takes
/// the same path as a window's. An error in the log fails the test, unless `Logged().TakeError` forgives it.
///
/// Work off the main thread is finished before each frame while the clock stands still, so every run is the same.
class Driver : private IAddressOpener {
public:
    static constexpr double FrameSeconds = 1.0 / 60;

    explicit Driver(uint64_t seed = 1);
    ~Driver() override;

    Engine& GetEngine() { return *_engine; }
    Scene& GetScene() { return _engine->GetStage().GetScene(); }
    Node& Root() { return GetScene().Root(); }
    VirtualClock& Clock() { return _clock; }
    LogWatch& Logged() { return _log; }

    /// What the game would have shown in a browser.
    const std::vector<std::string>& OpenedAddresses() const { return _openedAddresses; }
    void SetHasBrowser(bool has) { _hasBrowser = has; }

    template <class T>
    T& Service() {
        return _engine->Services().Get<T>();
    }

    /// Replaces the scene and runs its first frame.
    void Load(Stage::SceneBuilder build);

    /// Quits, and starts an empty engine on the same clock and data folder.
    void Restart();

    // Time

    void RunFrames(int count = 1);

    /// Long stretches pass quicker in longer frames, up to `MainLoop::MaxDelta`.
    void RunFor(double seconds, double frameSeconds = FrameSeconds);

    /// Runs frames until the condition holds. If it does not in time, the test ends there, with a picture of the screen
    /// and the log's last lines.
    void WaitUntil(std::string_view what, const std::function<bool()>& condition, double seconds = 10,
                   double frameSeconds = FrameSeconds, std::source_location caller = std::source_location::current());

    /// Off, frames go on while requests are in flight: for a test whose server holds an answer back.
    void SetWaitsForNetwork(bool waits) { _waitsForNetwork = waits; }

    // Places on the screen, through the main camera

    Vec2 AtWorld(Vec3 point);

    /// The middle of a cell of a map on the ground whose cell (0, 0) begins at the world's (x, z) = `origin`.
    Vec2 AtCell(Vec2i cell, Vec2 origin = {});

    // Widgets. Only active nodes are found, and what is not there ends the test with a picture of the screen.

    /// By name, or by names further and further down: "Taxes/collect".
    Node* TryFind(std::string_view path);
    Node& Find(std::string_view path);

    /// The first `T` at or below that node, or in the whole scene.
    template <class T>
    T& Find(std::string_view path = {}) {
        T* found = (path.empty() ? Root() : Find(path)).GetInChildren<T>();
        if (!found) Fail(fmt::format("There is no {} in '{}'", TypeId::Of<T>().Name(), path));
        return *found;
    }

    /// By the whole text of a label, or by its term. Of several, the last in the tree.
    Node* TryFindText(std::string_view text);
    Node& FindText(std::string_view text);

    /// The texts of the labels at or below the node, joined by blanks.
    std::string TextOf(const Node& node);
    std::string TextOf(std::string_view path) { return TextOf(Find(path)); }

    /// The middle of a widget on the screen, after scrolling it into view. Ends the test if something covers it.
    Vec2 At(Node& widget);
    Vec2 At(std::string_view path) { return At(Find(path)); }

    void ClickOn(Node& widget) { Click(At(widget)); }
    void ClickOn(const Component& widget) { ClickOn(widget.GetNode()); }
    void ClickOn(std::string_view path) { ClickOn(Find(path)); }
    void ClickText(std::string_view text) { ClickOn(FindText(text)); }

    // The mouse. Each of these runs the frames that it takes.

    void MoveTo(Vec2 point);
    void Press(Vec2 point);
    void Release();
    void Click(Vec2 point);
    void Hold(Vec2 point, double seconds);

    /// Moves at an even speed, with the button as it is.
    void GlideTo(Vec2 point, double seconds = 0.25);

    /// Lets go while still moving; `Press`, `GlideTo`, `RunFor` and `Release` make a drag that comes to rest.
    void Drag(Vec2 from, Vec2 to, double seconds = 0.25);

    /// Positive notches turn the wheel forward.
    void Scroll(Vec2 point, float notches);

    // Fingers and keys

    void Finger(int id, PointerAction action, Vec2 point);
    void PressKey(Key key, Key modifier = Key::None);
    void Type(std::string_view text);

    // The window

    void Resize(Vec2i size);
    void SetFocused(bool focused);

    /// Stops the frame loop for that long.
    void Pause(double seconds);

    /// Saves the screen as shots/NAME.png in the build folder, and returns it.
    Texture Shot(std::string_view name);

private:
    void Open(const std::string& address, Callback<const std::string&> failed) override;

    [[noreturn]] void Fail(std::string_view what);
    void Start();
    void RunFrame(double seconds);
    void Point(PointerAction action, Vec2 point, float wheel = 0);

    LogWatch _log;
    TempFolder _dataFolder;
    VirtualClock _clock;
    uint64_t _seed;
    std::vector<std::string> _openedAddresses;
    bool _hasBrowser = true;
    std::unique_ptr<Engine> _engine;
    Vec2 _mouse{};
    bool _waitsForNetwork = true;
};

/// A fixture that is a driver.
class DriverTest : public testing::Test, public Driver {};

/// The colour at a screen point of a shot.
Color PixelAt(const Texture& shot, Vec2 point);

}  // namespace tarvello
