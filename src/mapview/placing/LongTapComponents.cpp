/*
 * Hears long taps through one signal for all views, so each component filters for its own; the
 * default kind then asks the construction controller to lift the building.
 */
#include "mapview/placing/LongTapComponents.h"

#include "client/input/InputSignals.h"
#include "mapview/MapObjectView.h"
#include "model/buildings/IMapBuilding.h"
#include "model/construction/IConstructionController.h"

namespace tarvello {

void LongTapMapObjectComponent::InitializeComponent(MapObjectView& view) {
    MapObjectViewComponent::InitializeComponent(view);
    jOnLongTapMapObjectViewSignal->AddListener(WhileBound(), [this](auto, auto, MapObjectView& pressed) {
        if (&pressed == Target && TargetModel->IsVerificated) OnTargetLongTapped();
    });
}

void DefaultLongTapComponent::OnTargetLongTapped() {
    jConstructionConstroller->ActivateBuildingMode(*Target);
}

}  // namespace tarvello
