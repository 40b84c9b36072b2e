#pragma once

#include "model/services/IAoeBuilding.h"
#include "platform/context/View.h"

namespace tarvello {

class SpriteRenderer;
struct ICityMapSettings;

/// The outline, on the ground, of the area that a building serves. Its node is a child of the building's.
class AreaOfEffectView final : public View {
public:
    void InitializeArea(std::shared_ptr<IAoeBuilding> building);
    void SetActiveArea(bool isActive);
    void ChangeLayout(AoeLayout layout);

private:
    void MoveAreaToLayout();

    Inject<ICityMapSettings> jCityMapSettings{this};
    Ref<SpriteRenderer> _borderSprite;
    std::shared_ptr<IAoeBuilding> _building;
    AoeLayout _currentLayout = AoeLayout::None;
};

}  // namespace tarvello
