/*
 * Moves a fill image with a value, places marks along a bar by the lengths of its stages, and
 * swaps an icon by the range that holds the value. The bar reports each accepted change through
 * ProgressChanged. The icon listens while it is enabled, and reads the current value once at that
 * point because the signal tells it only of later changes.
 */
#include "ui/bars/ProgressBar.h"

#include <numeric>

#include "core/logging/Logging.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "platform/values/Format.h"
#include "platform/values/Numbers.h"

namespace tarvello {

REGISTER_COMPONENTS(FillImageProgressBar, DividableProgressBar, ProgressBarIcon);

void FillImageProgressBar::Describe(Fields& fields) {
    fields("ProgressFillImage", _progressFillImage);
}

void FillImageProgressBar::SetValue(float value) {
    // The comparison is with the last accepted value, so small steps add up: after 0.500, 0.503 is
    // dropped and 0.506 passes. The negated form drops NaN too. The initial -1 lets a first value
    // of 0 through.
    if (!(std::abs(value - _progressValue) > ValueDelta)) return;
    _progressValue = value;
    _progressFillImage->SetFillAmount(value);
    ProgressChanged.Dispatch(value);
}

void DividableProgressBar::Describe(Fields& fields) {
    FillImageProgressBar::Describe(fields);
    fields("ProgressBarTransform", _progressBarTransform)("Dividers", _dividers);
}

void DividableProgressBar::SetDividers(const std::vector<int>& durations) {
    const auto total = static_cast<float>(std::reduce(durations.begin(), durations.end(), int64_t{0}));
    // Without a positive total there are no shares to work out, so the marks stay where they are
    // and the division below never sees zero.
    if (total <= 0) return;

    float x = 0;
    for (size_t stage = 0; stage < std::min(durations.size(), _dividers.size()); ++stage) {
        // Each mark lands at the end of its stage: durations 10, 30 and 60 on a bar 200 wide give
        // 20, 80 and 200. Dividers beyond the last duration are not moved.
        x += static_cast<float>(durations[stage]) / total * _progressBarTransform->Width();
        const Vec3 place = _dividers[stage]->LocalPosition();
        _dividers[stage]->SetLocalPosition({x, place.y, place.z});
    }
}

void ProgressBarIcon::ProgressIconSettings::Describe(Fields& fields) {
    fields("FromValue", FromValue)("ToValue", ToValue)("IconSprite", IconSprite);
}

void ProgressBarIcon::Describe(Fields& fields) {
    fields("TargetProgressBar", _targetProgressBar)("TargetIconImage", _targetIconImage)("IconSettings", _iconSettings);
}

void ProgressBarIcon::SetNewIconSettings(const std::vector<float>& accumulativeValues) {
    for (size_t stage = 0; stage < std::min(accumulativeValues.size(), _iconSettings.size()); ++stage) {
        // Each range starts where the one before ends: 0.2, 0.5 and 1 become 0 to 0.2, 0.2 to 0.5
        // and 0.5 to 1. Settings beyond the given values keep their old range.
        _iconSettings[stage].FromValue = stage == 0 ? 0 : accumulativeValues[stage - 1];
        _iconSettings[stage].ToValue = Clamp01(accumulativeValues[stage]);
    }
}

void ProgressBarIcon::OnEnable() {
    _targetProgressBar->ProgressChanged.AddListener(WhileEnabled(), this, &ProgressBarIcon::ShowIconFor);
    ShowIconFor(_targetProgressBar->Value());
}

void ProgressBarIcon::ShowIconFor(float value) {
    // Both ends count, so a value on a shared border belongs to the earlier icon. A
    // FillImageProgressBar reports -1 until its first accepted value, which no range starting at 0
    // holds.
    const auto range = std::ranges::find_if(
        _iconSettings, [value](const auto& icon) { return icon.FromValue <= value && value <= icon.ToValue; });
    const bool found = range != _iconSettings.end();
    if (!found) Logging::LogWarning(LoggingChannel::Debug, Format("ProgressIcon for value {0} not found.", value));
    _targetIconImage->SetSprite(found ? range->IconSprite : nullptr);
    _targetIconImage->SetEnabled(found);
}

}  // namespace tarvello
