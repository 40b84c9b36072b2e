#pragma once

#include "platform/canvas/layout/LayoutGroup.h"

namespace tarvello {

/// Sets the children side by side at their preferred sizes, and starts a new line when the next does not fit.
class FlowLayout final : public LayoutGroup {
public:
    void Measure(Axis axis, LayoutSize& size) override;
    void Arrange(Axis axis) override;

private:
    /// Removes the items of the first line from `items`.
    std::span<Item> TakeLine(std::span<Item>& items, Axis measured) const;
    float WidthOf(const Item& item, Axis measured) const;
    static float HeightOf(std::span<const Item> line);
};

}  // namespace tarvello
