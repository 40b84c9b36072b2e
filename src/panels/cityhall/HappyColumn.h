#pragma once

#include <vector>

#include "platform/math/Color.h"
#include "platform/scene/Component.h"

namespace tarvello {

class Label;

/// One column of the happiness scale, which stands for a range of percentages.
class HappyColumn final : public Component {
public:
    /// Marks the column whose range holds the percentage; the first and the last otherwise show 0% and 100%.
    static void ShowOnScale(const std::vector<Ref<HappyColumn>>& columns, int percent);

    void Describe(Fields& fields) override;

private:
    void SetColumn(int percent);
    void SetBound(int bound);
    void Show(int percent, bool selected);

    Ref<Label> _columnText;
    Ref<Node> _valueMarker;
    int _minHappinessValue = 0;
    int _maxHappinessValue = 0;
    float _taxesSelectedFontSize = 20;
    float _taxesDeselectedFontSize = 15;
    Color _taxesSelectedTextColor;
    Color _taxesDeselectedTextColor;
    bool _isBoundColumn = false;
};

}  // namespace tarvello
