#pragma once

#include "mapview/MapObjectViewComponent.h"

namespace tarvello {

class IConstructionController;
struct SignalOnLongTapMapObjectView;

/// Hears a long press on its view, once the server has confirmed the building.
class LongTapMapObjectComponent : public MapObjectViewComponent {
public:
    void InitializeComponent(MapObjectView& view) override;

private:
    virtual void OnTargetLongTapped() = 0;

    Inject<SignalOnLongTapMapObjectView> jOnLongTapMapObjectViewSignal{this};
};

/// Lifts the building, to be moved.
class DefaultLongTapComponent final : public LongTapMapObjectComponent {
    void OnTargetLongTapped() override;

    Inject<IConstructionController> jConstructionConstroller{this};
};

/// For a building that a long press must leave where it is.
class OpenPanelLongTapComponent final : public LongTapMapObjectComponent {
    void OnTargetLongTapped() override {}
};

}  // namespace tarvello
