#pragma once

#include "mapview/MapObjectViewComponent.h"
#include "platform/object/Ref.h"

namespace tarvello {

class ConstructionProgressBar;
class IWorldSpaceCanvas;
struct SignalOnGroundTap;
struct SignalOnMapObjectViewTap;
struct WindowOpenedSignal;

/// Counts a construction down over its building. Only the bar of the building that was tapped last offers to skip.
class MapObjectProgressBarComponent final : public MapObjectViewComponent {
public:
    void InitializeComponent(MapObjectView& view) override;
    void DisposeComponent() override;

    /// The bar that is shown, or null.
    ConstructionProgressBar* ProgressBar() const { return _constructionProgressBar.Get(); }
    void SetActiveSkipButton(bool isActive);

private:
    void AddProgressBar();
    void RemoveProgressBar();

    Inject<IWorldSpaceCanvas> jWorldSpaceCanvas{this};
    Inject<SignalOnMapObjectViewTap> jSignalOnMapObjectViewTap{this};
    Inject<SignalOnGroundTap> jSignalOnGroundTap{this};
    Inject<WindowOpenedSignal> jWindowOpenedSignal{this};
    Ref<ConstructionProgressBar> _constructionProgressBar;
};

}  // namespace tarvello
