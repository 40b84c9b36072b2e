#pragma once

#include "platform/canvas/layout/LayoutGroup.h"

namespace tarvello {

/// Lines the children up at their preferred sizes. Spare room goes to those that grow; when room is short, those
/// give way first, then the others, as far as their minimum.
class LinearLayout : public LayoutGroup {
public:
    void Measure(Axis axis, LayoutSize& size) override;
    void Arrange(Axis axis) override;

protected:
    explicit LinearLayout(Axis direction) : _direction(direction) {}

private:
    LayoutSize Total(std::span<Item> items) const;
    void Equalize(std::span<Item> items) const;
    void ArrangeAlong(Axis axis);
    void ArrangeAcross(Axis axis);

    Axis _direction;
};

class RowLayout final : public LinearLayout {
public:
    RowLayout() : LinearLayout(AxisX) {}
};

class ColumnLayout final : public LinearLayout {
public:
    ColumnLayout() : LinearLayout(AxisY) {}
};

}  // namespace tarvello
