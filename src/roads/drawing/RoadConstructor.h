/*
 * Declares the controller of road mode. It keeps little itself, just the snapping and which tool
 * is active; what is drawn or selected sits in the injected model, and the injected helpers check,
 * edit and delete on that same model. The mode flag is inherited.
 */
#pragma once

#include "roads/IRoadConstructor.h"
#include "roads/drawing/RoadSnapping.h"

namespace tarvello {

class RoadConstructorCheckers;
class RoadRemover;
class RoadSketchData;
struct RoadConstructorModel;
struct SignalOnReleaseTouch;
struct SignalOnStartRoadCreation;
struct SignalOnSwipe;
struct TileOfRoadEditedSignal;

/// Road mode. It starts as the tool that removes; `CreateMapObject` at the zero point makes it the one that draws, and
/// at a point of the screen starts a drag there.
class RoadConstructor final : public IRoadConstructor {
public:
    void SetBuildModeEnabled(bool enabled) override;

    bool IsRoadBuildingMode() const override { return _isBuildModeEnabled; }
    // False also during a drag that was started at a point of the screen without first choosing
    // the drawing tool.
    bool IsCreateRoad() const override { return _isCreateRoad; }
    bool IsFirstRoadCreated() const override;
    Vector2F LastPosition() const override;

    // Follows the tile selected for removal; a sketch alone does not count.
    bool IsCurrentlySelectObject() const override { return SelectedObjectView() != nullptr; }
    MapObjectView* SelectedObjectView() const override;
    MapObjectPtr SelectedModel() const override;
    bool IsConstructionAvailable() const override { return HasSelection(); }

    // False when there is no pattern or the start cell is refused. In the second case the mode is
    // already on and the pattern already selected.
    bool CreateMapObject(Id_IMapObjectType type, BusinessSectorsTypes sector, Vector3F screenPosition) override;
    void OnSelectMapObject(MapObjectView* view, bool isSelected) override;
    bool ConfirmChangeObject() override;
    void CancelChangeObject() override;

private:
    void PostConstruct() override;
    // When true, the model's last sector is set.
    bool IsHeldToSector() const;
    // Not const, because a hit also stores the sector. Empty when the finger is over no sector, or
    // over one other than the held one.
    std::optional<Vec2i> CalculatePreferGridPosition(Vector3F screenPosition);
    void OnSwipe(Vector3F screenPosition);
    // Needs a start point and a sector in the model.
    void DrawTo(Vec2i cell);
    void PlaceRoadTile(Vec2i cell);
    void SaveRoad();

    Inject<RoadConstructorModel> jModel{this};
    Inject<RoadConstructorCheckers> jCheckers{this};
    Inject<RoadSketchData> jSketch{this};
    Inject<RoadRemover> jRemover{this};
    Inject<SignalOnStartRoadCreation> jSignalStartRoadCreation{this};
    Inject<SignalOnSwipe> jSignalOnSwipe{this};
    Inject<SignalOnReleaseTouch> jSignalOnReleaseTouch{this};
    Inject<TileOfRoadEditedSignal> jTileOfRoadEditedSignal{this};

    RoadSnapping _snapping;
    bool _isCreateRoad = false;
};

}  // namespace tarvello
