#pragma once

#include "core/values/Directions.h"
#include "core/values/ModelIds.h"
#include "platform/object/Signal.h"

namespace tarvello {

NAMED_ENUM(LocomotorType, Car, Bus, Truck);
NAMED_ENUM(MovedByPathEventsType, Started, InNextPoint, Comleted);

struct PathPoint {
    Vec2i Position{};
    Directions Direction{};  ///< The corner of that tile.
    float Delay = 0;         ///< Seconds to stay there.
};

/// Asks for a unit to go from point to point, and then out of the city.
struct BaseMoveParametrs {
    BusinessSectorsTypes SectorType = BusinessSectorsTypes::Town;
    std::vector<PathPoint> Path;
    bool CreateNewInFirstPathPoint = false;  ///< Otherwise the nearest idle unit is sent, if there is one.
    tarvello::Callback<bool, int> Callback;  ///< Whether one was sent, and its id.
};

struct CitizenMoveParametrs : BaseMoveParametrs {};

struct LocomotiveMoveParametrs : BaseMoveParametrs {
    LocomotorType Type = LocomotorType::Car;
};

struct MoveVehicleSignal : Signal<const LocomotiveMoveParametrs&> {};
struct MoveCitizenSignal : Signal<const CitizenMoveParametrs&> {};

// With the unit's id.
struct SignalOnMovedVehicle : Signal<BusinessSectorsTypes, int, MovedByPathEventsType> {};
struct SignalOnMovedCitizen : Signal<BusinessSectorsTypes, int, MovedByPathEventsType> {};

}  // namespace tarvello
