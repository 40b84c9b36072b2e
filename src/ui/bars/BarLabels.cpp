/*
 * Keeps labels in step with a fill or a slider. FillImageText reacts when the watched fill amount
 * changes, while SliderChangeValue looks at its slider on each update and rewrites a text only
 * when the number in it differs.
 */
#include "ui/bars/BarLabels.h"

#include "core/utilities/Extensions.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/reactive/Timers.h"
#include "platform/scene/Node.h"
#include "platform/values/Numbers.h"

namespace tarvello {

using SetPropertyUtility::SetStruct;

REGISTER_COMPONENTS(FillImageText, SliderChangeValue);

void FillImageText::Describe(Fields& fields) {
    fields("TargetText", _targetText)("TargetFillImage", _targetFillImage);
    fields("MinimalTextWidth", _minimalTextWidth)("FillImageText", _fillImageText);
}

void FillImageText::OnCreate() {
    Watch([this] { return _targetFillImage->FillAmount(); }, {this, &FillImageText::Follow});
}

void FillImageText::Follow(float fillAmount) {
    const float filled = _targetFillImage->GetNode().Require<RectTransform>().Width() * fillAmount;
    Node& label = _targetText->GetNode();
    // At 0.25, an image 200 wide has 50 filled: a label that needs 60 is hidden, and one that
    // needs 40 is shown.
    label.SetActive(_minimalTextWidth <= filled);
    if (!label.IsActive()) return;

    auto& rect = label.Require<RectTransform>();
    // The height is kept, and only the width follows the fill.
    if (_fillImageText) rect.SetSizeDelta({filled, rect.SizeDelta().y});
    rect.SetAnchoredPosition({filled, rect.AnchoredPosition().y});
}

void SliderChangeValue::Describe(Fields& fields) {
    fields("Slider", _slider)("UnitsTextField", _unitsTextField)("PercentsTextField", _percentsTextField);
    fields("MinCount", MinCount)("MaxCount", MaxCount);
}

void SliderChangeValue::OnUpdate() {
    if (!_slider) return;
    const float share = _slider->NormalizedValue();
    // The cache holds the distance from MinCount. From 10 to 20, a half gives 5, shown as "15". It
    // starts at -1, so that a first value of 0 is written too.
    if (_unitsTextField &&
        SetStruct(_cachedUnitsSliderValue, RoundToInt(share * static_cast<float>(MaxCount - MinCount)))) {
        _unitsTextField->SetText(std::to_string(_cachedUnitsSliderValue + MinCount));
    }
    // A half is shown as "50%". Without a label, the cache is left alone.
    if (_percentsTextField && SetStruct(_cachedPercentageSliderValue, SaturatingCast<int>(share * 100))) {
        _percentsTextField->SetText(fmt::format("{}%", _cachedPercentageSliderValue));
    }
}

}  // namespace tarvello
