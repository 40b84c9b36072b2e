/*
 * Plays the engine frame by frame on a virtual clock. Gestures and waits come down to RunFrame,
 * which finishes outside work, moves the clock and then lets the engine run. Mouse gestures go
 * through Point, which pushes one event, remembers the position and runs a frame, so a later
 * Release lifts the button where the pointer was left. Restart replaces the engine but keeps the
 * clock, the folder and the log.
 */
#include "support/Driver.h"

#include "platform/assets/Encoding.h"
#include "platform/http/HttpClient.h"
#include "platform/json/JsonWorker.h"
#include "platform/render/Camera.h"
#include "platform/values/Numbers.h"

namespace tarvello {
namespace {

constexpr size_t LogLinesShown = 12;

int FramesIn(double seconds, double frameSeconds = Driver::FrameSeconds) {
    // Rounding matters: 0.3 / 0.1 comes out just below 3 in floating point, and cutting it off
    // would lose a frame. Less than half a frame gives none.
    return RoundToInt(seconds / frameSeconds);
}

std::string CurrentTestName() {
    const testing::TestInfo& test = *testing::UnitTest::GetInstance()->current_test_info();
    std::string name = fmt::format("{}.{}", test.test_suite_name(), test.name());
    // Parameterised tests have slashes in their names, which would turn the picture's file name
    // into folders: "Sizes/Shop.Opens/0" becomes "Sizes-Shop.Opens-0".
    std::ranges::replace(name, '/', '-');
    return name;
}

}  // namespace

Driver::Driver(uint64_t seed) : _seed(seed) {
    Start();
}

// Members go in reverse order, so the engine is destroyed before the clock it points to, and the
// log watch last. Errors logged during shutdown therefore still count.
Driver::~Driver() = default;

void Driver::Open(const std::string& address, Callback<const std::string&> failed) {
    // Without a browser nothing is recorded, and the callback gets the address before this
    // returns.
    _hasBrowser ? _openedAddresses.push_back(address) : failed(address);
}

void Driver::Start() {
    _engine = std::make_unique<Engine>(EngineOptions{.Version = "1.0.0",
                                                     .DataFolder = _dataFolder.Path(),
                                                     .Clock = &_clock,
                                                     .Seed = _seed,
                                                     .AddressOpener = this,
                                                     .Headless = true});
}

void Driver::Load(Stage::SceneBuilder build) {
    _engine->GetStage().Load(std::move(build));
    RunFrames();
}

void Driver::Restart() {
    _engine->Close();
    // Start assigns a new engine, and the assignment would destroy the old one only after the new
    // one was built. Both would then share the data folder.
    _engine.reset();
    Start();
}

void Driver::RunFrame(double seconds) {
    // Both drains come before the clock moves, so a slow answer costs no game time.
    if (_waitsForNetwork && !Service<HttpClient>().Drain()) throw std::runtime_error("A request was never answered");
    JsonWorker::Drain();
    _clock.Advance(seconds);
    _engine->RunFrame();
}

void Driver::RunFrames(int count) {
    for (int frame = 0; frame < count; ++frame) RunFrame(FrameSeconds);
}

void Driver::RunFor(double seconds, double frameSeconds) {
    for (int left = FramesIn(seconds, frameSeconds); left > 0; --left) RunFrame(frameSeconds);
}

void Driver::WaitUntil(std::string_view what, const std::function<bool()>& condition, double seconds,
                       double frameSeconds, std::source_location caller) {
    // The condition is checked before the time, so one that already holds runs no frame, and one
    // met in the last frame still passes. With 0.5 s in frames of 0.25 s it is checked three
    // times, at 0, 0.25 and 0.5.
    for (double left = seconds; !condition(); left -= frameSeconds) {
        if (left <= 0)
            Fail(fmt::format("{}:{}: waited {} s in vain until {}", caller.file_name(), caller.line(), seconds, what));
        RunFrame(frameSeconds);
    }
}

void Driver::Fail(std::string_view what) {
    const std::string shot = "failed-" + CurrentTestName();
    Shot(shot);
    const std::span lines = _log.Lines();
    throw std::runtime_error(fmt::format("{}. See shots/{}.png. The log ends:\n{}", what, shot,
                                         fmt::join(lines.last(std::min(lines.size(), LogLinesShown)), "\n")));
}

Vec2 Driver::AtWorld(Vec3 point) {
    const Camera* camera = Camera::Main(GetScene());
    if (!camera) throw std::logic_error("The scene has no main camera");
    return camera->WorldToScreen(point);
}

Vec2 Driver::AtCell(Vec2i cell, Vec2 origin) {
    // The map's y becomes the world's z: cell (2, 3) with origin (10, 20) gives (12.5, 0, 23.5).
    const Vec2 middle = origin + Vec2{cell} + 0.5f;
    return AtWorld({middle.x, 0, middle.y});
}

void Driver::Point(PointerAction action, Vec2 point, float wheel) {
    const bool isOnScreen = Rect::Between({}, Service<Screen>().Size()).Contains(point);
    // Only a press must be on the screen; moves and releases may leave it, as in a drag past the
    // edge. The failure is recorded, but the event is still pushed.
    if (action == PointerAction::Down && !isOnScreen) {
        ADD_FAILURE() << fmt::format("No player could press ({}, {}): it is off the screen", point.x, point.y);
    }
    Service<Input>().Push({action, _mouse = point, MousePointer, wheel});
    RunFrames();
}

void Driver::MoveTo(Vec2 point) {
    Point(PointerAction::Move, point);
}

void Driver::Press(Vec2 point) {
    MoveTo(point);
    Point(PointerAction::Down, point);
}

void Driver::Release() {
    Point(PointerAction::Up, _mouse);
}

void Driver::Click(Vec2 point) {
    // Takes four frames: the move, the press, one held and the release.
    Hold(point, FrameSeconds);
}

void Driver::Hold(Vec2 point, double seconds) {
    Press(point);
    RunFor(seconds);
    Release();
}

void Driver::GlideTo(Vec2 point, double seconds) {
    const Vec2 from = _mouse;
    const int steps = FramesIn(seconds);
    // A quarter of a second makes 15 steps: 14 in between, at 1/15 to 14/15 of the way, and then
    // the exact point. With no steps the loop is skipped and the pointer jumps.
    for (int step = 1; step < steps; ++step) MoveTo(Lerp(from, point, static_cast<float>(step) / steps));
    MoveTo(point);
}

void Driver::Drag(Vec2 from, Vec2 to, double seconds) {
    Press(from);
    GlideTo(to, seconds);
    Release();
}

void Driver::Scroll(Vec2 point, float notches) {
    MoveTo(point);
    Point(PointerAction::Scroll, point, notches * WheelNotch);
}

void Driver::Finger(int id, PointerAction action, Vec2 point) {
    Service<Input>().Push({action, point, id});
    RunFrames();
}

void Driver::PressKey(Key key, Key modifier) {
    for (const bool down : {true, false}) {
        // The modifier's event comes first, so the key goes down with it already held. Down and up
        // fall in separate frames.
        if (modifier != Key::None) Service<Input>().PushKey(modifier, down);
        Service<Input>().PushKey(key, down);
        RunFrames();
    }
}

void Driver::Type(std::string_view text) {
    Service<Input>().PushText(text);
    RunFrames();
}

void Driver::Resize(Vec2i size) {
    Service<Screen>().SetSize(size);
    RunFrames();
}

void Driver::SetFocused(bool focused) {
    if (!focused) Service<Input>().PushFocusLoss();
    _engine->SetFocused(focused);
    RunFrames();
}

void Driver::Pause(double seconds) {
    _engine->SetPaused(true);
    // No frame runs in between, so the whole pause passes in one leap.
    _clock.Advance(seconds);
    _engine->SetPaused(false);
    RunFrames();
}

Texture Driver::Shot(std::string_view name) {
    Texture shot = _engine->TakeScreenshot();
    // The programs lie in build/PRESET.
    Files::Write(Files::ExecutableFolder().parent_path() / "shots" / fmt::format("{}.png", name), EncodePng(shot));
    return shot;
}

Color PixelAt(const Texture& shot, Vec2 point) {
    // Four bytes a pixel, top row first, while screen points count from the bottom. In a shot of
    // 100 by 50, point (10.5, 0.2) lies in row 49, column 10, at byte 19640.
    const size_t first = 4 * ((shot.Size.y - 1 - FloorToInt(point.y)) * shot.Size.x + FloorToInt(point.x));
    const auto part = [&](size_t index) { return shot.Pixels.at(first + index) / 255.0f; };
    return {part(0), part(1), part(2), part(3)};
}

}  // namespace tarvello
