#pragma once

#include "platform/scene/Component.h"

namespace tarvello {

class TightPackedImage;

/// A plate behind a building's picture, which follows the width at which that is drawn.
class BuildingBackground final : public Component {
public:
    void Describe(Fields& fields) override;
    void Refresh();

private:
    void OnUpdate() override { Refresh(); }

    Ref<TightPackedImage> _picture;
    float _widthOffset = 10;
    float _verticalOfset = 3;  // It rises by one unit for every so many that it widens.
    float _lastWidth = -1;
};

}  // namespace tarvello
