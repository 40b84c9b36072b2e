#pragma once

#include <memory>
#include <vector>

#include "platform/object/Signal.h"
#include "platform/object/TypeId.h"
#include "platform/reactive/Clock.h"
#include "platform/reactive/Random.h"
#include "platform/reactive/Routine.h"

namespace tarvello {

/// The main thread's clock, generator and waiting routines. It is the one thing that code reaches without being handed
/// it: while it exists it is `Current()`, and `Time`, `Random`, routines, timers and tweens all stand on it.
class MainLoop {
public:
    /// A longer frame counts as this long in game time, so that a stall does not teleport whatever moves.
    static constexpr float MaxDelta = 1.0f / 3;

    MainLoop(const IClock& clock, uint64_t seed);
    ~MainLoop();
    MainLoop(const MainLoop&) = delete;
    MainLoop& operator=(const MainLoop&) = delete;

    static MainLoop& Current();

    // The steps of a frame, in order. `Stage` puts the scene's own steps between them.
    void BeginFrame();
    void ResumeRoutines();
    void Animate() { OnAnimate.Dispatch(); }
    void EndFrame();

    /// The loop's one `T`, made on first use: for the state of things that, like tweens, are reached from anywhere.
    template <class T>
    T& Attached() {
        for (const auto& [type, object] : _attached) {
            if (type == TypeId::Of<T>()) return *static_cast<T*>(object.get());
        }
        auto made = std::make_shared<T>();
        _attached.emplace_back(TypeId::Of<T>(), made);
        return *made;
    }

    /// The step in which tweens and clips advance: after updates and routines, before late updates.
    Signal<> OnAnimate;

    struct FrameTime {
        int64_t Number = 0;
        double Now = 0;
        double Unscaled = 0;
        float Delta = 0;
        float UnscaledDelta = 0;
    };

    const FrameTime& Frame() const { return _frame; }
    const IClock& Clock() const { return _clock; }
    double RealTime() const { return _clock.Monotonic() - _start; }
    RandomSource& Generator() { return _random; }

    float TimeScale = 1;

private:
    friend Subscription StartRoutine(const OwnedBy&, Routine);

    void Resume(Wait::Step step);

    const IClock& _clock;
    double _start;
    RandomSource _random;
    FrameTime _frame;
    std::vector<std::unique_ptr<RoutineRun>> _routines;
    std::vector<std::pair<TypeId, std::shared_ptr<void>>> _attached;
};

}  // namespace tarvello
