#pragma once

#include "core/values/ModelIds.h"
#include "core/values/Vector3F.h"
#include "platform/object/Signal.h"

namespace tarvello {

class MapObjectView;

/// Something is now held for placing (true), or no longer.
struct SignalOnConstructControllerChangeState : Signal<bool> {};

/// Placing, moving and road drawing, as the views see them. It forwards to whichever constructor is current.
class IConstructionController {
public:
    virtual ~IConstructionController() = default;

    virtual bool IsRoadBuildingMode() const = 0;
    virtual bool IsCreateRoad() const = 0;
    virtual bool IsBuildModeEnabled() const = 0;
    virtual bool IsCurrentlySelectObject() const = 0;

    /// A building, or a road that is drawn or picked for removal, waits for the player to confirm or cancel it.
    virtual bool HasChangeInHand() const = 0;

    virtual MapObjectView* SelectedObjectView() const = 0;
    virtual MapObjectPtr SelectedModel() const = 0;

    /// Whether what is held may be put down where it is.
    virtual bool IsConstructionAvailable() const = 0;

    /// Starts placing a new object under a screen position, or in the middle of the view for the zero vector.
    /// False while another is being placed.
    virtual bool CreateMapObject(Id_IMapObjectType type, BusinessSectorsTypes sector, Vector3F screenPosition) = 0;

    /// Lifts a placed building.
    virtual void ActivateBuildingMode(MapObjectView& view) = 0;

    /// Moves what is held, without putting it down.
    virtual void PlaceMapObject(Vec2i cell) = 0;

    /// False if what is held could not be paid for, and was cancelled.
    virtual bool ConfirmChangeObject() = 0;
    virtual void CancelChangeObject() = 0;
};

}  // namespace tarvello
