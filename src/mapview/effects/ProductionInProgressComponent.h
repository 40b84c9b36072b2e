/*
 * Declares a map object component that listens from InitializeComponent on, reduces what it hears
 * to one wanted sign and makes two borrowed effects match it.
 */
#pragma once

#include "mapview/Borrowed.h"
#include "mapview/MapObjectViewComponent.h"

namespace tarvello {

class BuildingDowntimeEffect;
class IConstructionController;
class IGameCameraModel;
class IWorldSpaceCanvas;
class WorkInProgressEffect;
struct OnProductProduceAndCollectSignal;
struct SignalOnConstructControllerChangeState;

/// Shows over a factory or a mine whether it works or idles, while nothing more urgent floats there.
class ProductionInProgressComponent final : public MapObjectViewComponent {
public:
    void InitializeComponent(MapObjectView& view) override;
    void DisposeComponent() override;

private:
    // None stands for every reason to show nothing, such as build mode or a bubble in the same
    // place.
    enum class Sign { None, Work, Downtime };

    Sign WantedSign() const;
    void Show(Sign sign);

    Inject<IWorldSpaceCanvas> jWorldSpaceCanvas{this};
    Inject<IConstructionController> jConstructionController{this};
    Inject<SignalOnConstructControllerChangeState> jSignalOnConstructControllerChangeState{this};
    Inject<OnProductProduceAndCollectSignal> jOnProductProduceAndCollectSignal{this};
    Inject<IGameCameraModel> jGameCameraModel{this};
    // Whether each of these is set is the only record of what is on display; Show compares it with
    // the wanted sign.
    Borrowed<BuildingDowntimeEffect> _downtimeEffect;
    Borrowed<WorkInProgressEffect> _workInProgressEffect;
};

}  // namespace tarvello
