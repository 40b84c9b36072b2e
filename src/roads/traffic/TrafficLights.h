#pragma once

#include <vector>

#include "platform/object/Owner.h"
#include "platform/reactive/Routine.h"

namespace tarvello {

struct TrafficConfig;
struct VertexBase;

/// The lights of one crossroads: green for each approach in turn, and for those on foot between any two. They switch
/// while it exists, and leave everything green; so it must go before the corners do.
class TrafficLights final : public Owner {
public:
    struct Approach {
        VertexBase* Lane;
        VertexBase* Sidewalk;
    };

    TrafficLights(std::vector<Approach> approaches, const TrafficConfig& config);
    TrafficLights(const TrafficLights&) = delete;
    ~TrafficLights() override;

private:
    Routine StartSwitchingLights(float greenSeconds, float pedestrianSeconds);
    void SetTrafficLights(bool green);
    void SetPedestrianLights(bool green);

    std::vector<Approach> _approaches;
};

}  // namespace tarvello
