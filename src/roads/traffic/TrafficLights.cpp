/*
 * Runs the lights of one crossroads by setting `IsBlocked` on its lane and sidewalk corners. An
 * endless routine gives each approach a green phase, with a phase for pedestrians after it.
 */
#include "roads/traffic/TrafficLights.h"

#include "roads/traffic/graphs/GraphBase.h"

namespace tarvello {

TrafficLights::TrafficLights(std::vector<Approach> approaches, const TrafficConfig& config)
    : _approaches(std::move(approaches)) {
    // Without approaches the modulo in the routine would divide by zero.
    if (_approaches.empty()) return;
    StartRoutine(this, StartSwitchingLights(config.GreenLightDuration, config.PedestrianLightDuration));
}

TrafficLights::~TrafficLights() {
    SetTrafficLights(true);
    SetPedestrianLights(true);
}

Routine TrafficLights::StartSwitchingLights(float greenSeconds, float pedestrianSeconds) {
    size_t current = Random::Range(0, static_cast<int>(_approaches.size()));
    SetTrafficLights(false);

    // So that neighbouring crossroads do not switch together.
    co_await Seconds(Random::Range(0.0f, greenSeconds));

    for (;; current = (current + 1) % _approaches.size()) {
        SetPedestrianLights(false);
        _approaches[current].Lane->IsBlocked = false;
        co_await Seconds(greenSeconds);

        // The lane closes before the sidewalks open, with no wait between, so both are never green
        // across a frame. Three approaches at 10 and 4 seconds make a cycle of 42.
        _approaches[current].Lane->IsBlocked = true;
        SetPedestrianLights(true);
        co_await Seconds(pedestrianSeconds);
    }
}

void TrafficLights::SetTrafficLights(bool green) {
    for (const Approach& approach : _approaches) approach.Lane->IsBlocked = !green;
}

void TrafficLights::SetPedestrianLights(bool green) {
    for (const Approach& approach : _approaches) approach.Sidewalk->IsBlocked = !green;
}

}  // namespace tarvello
