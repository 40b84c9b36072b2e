#pragma once

#include "platform/inject/Inject.h"

namespace tarvello {

class IGameManager;
class RoadMapObjectView;
struct RoadConstructorModel;
struct SignalRoadMapReselect;

/// Keeps the run of road that is selected for removal, and deletes it.
class RoadRemover final : public Injectable {
public:
    void SelectRoadsForDestruction(RoadMapObjectView& road);
    void DropRemovalSelection();

    /// The tiles go at once, without waiting for the server.
    void DeleteRoad();

private:
    void PostConstruct() override;

    Inject<RoadConstructorModel> jModel{this};
    Inject<IGameManager> jGameManager{this};
    Inject<SignalRoadMapReselect> jSignalRoadMapReselect{this};
};

}  // namespace tarvello
