#pragma once

#include "platform/context/View.h"

namespace tarvello {

/// Slides the scenery below it along the view axis, once, so that it is drawn in order among the map's objects.
class DepthOffsetCorrector final : public View {
public:
    void Describe(Fields& fields) override;

private:
    void OnStart() override;
    void PlaceChildren(const Node& parent) const;

    float _extraDepthShift = 0;
};

}  // namespace tarvello
