#pragma once

#include "core/utilities/Observable.h"
#include "ui/framework/UIView.h"

namespace tarvello {

/// The base of a panel's model.
class Model : public Observable {};

/// Which parts of the HUD are shown. Whoever changes it calls `SetChangedAndNotify`.
struct HudPanelModel : Model {
    UIViewModel RoadPanelModel;
    UIViewModel BuildingsPanelModel;
    UIViewModel QuestsPanelModel;
    UIViewModel SettingsModel;
};

}  // namespace tarvello
