#pragma once

#include "platform/inject/Inject.h"
#include "platform/math/Vectors.h"

namespace tarvello {

class ICitySectorService;
class IHardTutorial;
struct RoadConstructorModel;

/// Says where a road may be drawn, in the sector under the finger.
class RoadConstructorCheckers final : public Injectable {
public:
    bool IsPossibleToBuild(Vec2i cell) const;

    /// Whether a drag may start there: a sketch goes on only from its ends. At its tail, the sketch is turned round.
    bool IsEditAllowed(Vec2i cell);

private:
    Inject<RoadConstructorModel> jModel{this};
    Inject<ICitySectorService> jCitySectorService{this};
    Inject<IHardTutorial> jHardTutorial{this};
};

}  // namespace tarvello
