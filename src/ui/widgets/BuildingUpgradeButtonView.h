#pragma once

#include <string>

#include "platform/object/Callback.h"
#include "platform/scene/Component.h"

namespace tarvello {

class IMapBuilding;

/// Makes the `Button` beside it a building's upgrade button.
class BuildingUpgradeButtonView final : public Component {
public:
    /// It takes clicks exactly when the building can be upgraded, and else says why not.
    void Set(const IMapBuilding& building, Callback<> onClick);

private:
    void OnEnable() override;

    Callback<> _onClick;
    std::string _term;
};

}  // namespace tarvello
