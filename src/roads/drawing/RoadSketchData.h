#pragma once

#include "core/values/ModelIds.h"
#include "platform/inject/Inject.h"
#include "platform/math/Vectors.h"

namespace tarvello {

class IGameManager;
class IWorldSpaceCanvas;
class RoadMapObjectView;
struct RoadConstructorModel;

/// Grows, cuts and ends the sketch. Its new tiles have views, but are on no map until it is saved.
class RoadSketchData final : public Injectable {
public:
    void AddToRoadSketch(const MapObjectPtr& tile);

    /// Cuts the sketch back to before the cell, if that is one of its last few and not its head.
    bool DrawBackCheck(Vec2i cell);

    /// Colours the tiles, and plants a flag at each end.
    void Select();

    /// Each once, from the head to the tail.
    MapObjectList NewTiles() const;

    void ClearAndShowEffects();
    void ClearAndRemoveNewRoadObjects();

private:
    bool IsNew(const MapObjectPtr& tile) const;
    RoadMapObjectView* ViewOf(const MapObjectPtr& tile) const;
    MapObjectList Tiles() const;
    void RemoveLastRoad();
    void ClearSketchData();

    Inject<RoadConstructorModel> jModel{this};
    Inject<IGameManager> jGameManager{this};
    Inject<IWorldSpaceCanvas> jWorldCanvas{this};
};

}  // namespace tarvello
