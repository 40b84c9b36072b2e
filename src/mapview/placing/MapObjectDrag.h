#pragma once

#include <optional>

#include "mapview/MapObjectViewComponent.h"
#include "platform/math/Vectors.h"

namespace tarvello {

class IConstructionController;
class IGameCamera;
class IGameCameraModel;
class IGameManager;
class IInputController;
class IMapObjectPlacementService;
struct GameCameraSettings;
struct MapObjectMovedSignal;
struct SignalDragObject;

/// Takes its view, while that is selected, from cell to cell with the pointer, and scrolls the map at the screen's
/// edge.
class MapObjectDrag final : public MapObjectViewComponent {
public:
    void InitializeComponent(MapObjectView& view) override;

    Vec2i OldGridPosition{};
    Vec2i CurrentGridPosition{};

private:
    void OnSelectChanged(bool isSelected);
    void DragObject(Vec3 groundPoint);
    void ScrollAtBorder();

    Inject<IConstructionController> jConstructionController{this};
    Inject<IGameManager> jGameManager{this};
    Inject<IGameCamera> jGameCamera{this};
    Inject<IGameCameraModel> jGameCameraModel{this};
    Inject<GameCameraSettings> jGameCameraSettings{this};
    Inject<IInputController> jInputController{this};
    Inject<IMapObjectPlacementService> jMapObjectPlacementService{this};
    Inject<SignalDragObject> jSignalDragObject{this};
    Inject<MapObjectMovedSignal> jMapObjectMovedSignal{this};

    Subscription _dragging;
    std::optional<Vec2> _startInputPosition;  // Where the pointer entered the screen's border, while it is there.
    bool _mayScroll = false;
};

}  // namespace tarvello
