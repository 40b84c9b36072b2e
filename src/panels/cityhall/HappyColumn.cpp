/*
 * Draws a happiness percentage on a row of columns, each with its own range. `ShowOnScale` first
 * labels the two ends and then offers the percentage to every column, which marks itself, keeps
 * its end label or goes blank.
 */
#include "panels/cityhall/HappyColumn.h"

#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(HappyColumn);

void HappyColumn::ShowOnScale(const std::vector<Ref<HappyColumn>>& columns, int percent) {
    if (columns.empty()) return;

    // The ends must be set anew on each call, before the loop, because a marked column gives up
    // its end label. With ranges 0–20, 21–60 and 61–100, a value of 40 gives 0%, a marked 40% and
    // 100%; a value of 10 gives a marked 10%, a blank and 100%.
    columns.front()->SetBound(0);
    columns.back()->SetBound(100);
    for (const Ref<HappyColumn>& column : columns) column->SetColumn(percent);
}

void HappyColumn::Describe(Fields& fields) {
    fields("ColumnText", _columnText)("ValueMarker", _valueMarker);
    fields("MinHappiness", _minHappinessValue)("MaxHappiness", _maxHappinessValue);
    fields("SelectedFontSize", _taxesSelectedFontSize)("DeselectedFontSize", _taxesDeselectedFontSize);
    fields("SelectedColor", _taxesSelectedTextColor)("DeselectedColor", _taxesDeselectedTextColor);
}

void HappyColumn::SetColumn(int percent) {
    // Both limits belong to the range, so neighbours that share a limit would both be marked at
    // that value.
    if (_minHappinessValue <= percent && percent <= _maxHappinessValue) {
        _isBoundColumn = false;
        Show(percent, true);
    } else if (!_isBoundColumn) {
        _columnText->GetNode().SetActive(false);
        _valueMarker->SetActive(false);
    }
}

void HappyColumn::SetBound(int bound) {
    _isBoundColumn = true;
    Show(bound, false);
}

void HappyColumn::Show(int percent, bool selected) {
    _columnText->GetNode().SetActive(true);
    _columnText->SetText(fmt::format("{}%", percent));
    _columnText->SetFontSize(selected ? _taxesSelectedFontSize : _taxesDeselectedFontSize);
    _columnText->SetColor(selected ? _taxesSelectedTextColor : _taxesDeselectedTextColor);
    _valueMarker->SetActive(selected);
}

}  // namespace tarvello
