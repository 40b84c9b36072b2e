#pragma once

#include "mapview/landmarks/AGlobalCityBuildingView.h"

namespace tarvello {

class IHardTutorial;

/// A desk that keeps its bubble to itself until the tutorial is over.
class AOrderDeskView : public AGlobalCityBuildingView {
public:
    void ShowAttentionIfNeeded() override;

private:
    Inject<IHardTutorial> jHardTutorial{this};
};

}  // namespace tarvello
