/*
 * Rescales parts of the interface when the screen's shape calls for it. `EvaluateAt` decides
 * whether this moment counts, `EvaluateRatio` whether the shape has changed enough, and the
 * subclass what to do about it.
 */
#include "ui/scaling/BaseUiScaler.h"

#include "platform/engine/Screen.h"
#include "platform/json/Fields.h"
#include "platform/scene/Scene.h"
#include "platform/values/Numbers.h"

namespace tarvello {

float ScreenShapeReader::ScreenAspect() const {
    return GetScene().Service<Screen>().Aspect();
}

void BaseUiScaler::Describe(Fields& fields) {
    fields("UpdateType", _updateType)("EvaluateIfRatioNotChanged", _evaluateIfRatioNotChanged);
}

void BaseUiScaler::EvaluateAt(ScaleUpdateTypes moment) {
    const bool repeats = _updateType == ScaleUpdateTypes::EveryFrame;
    if (!repeats && moment != _updateType) return;
    EvaluateRatio();
    // Every mode but `EveryFrame` evaluates once and then switches the component off.
    if (!repeats) SetEnabled(false);
}

void BaseUiScaler::EvaluateRatio() {
    // Hundredths make the ratio a whole number: 16:9 gives 178. A change of 1 is taken for
    // rounding and ignored unless `_evaluateIfRatioNotChanged` is set.
    const int ratio = RoundToInt(ScreenAspect() * 100);
    const int change = std::abs(ratio - std::exchange(_currentAspectRatio, ratio));
    if (_evaluateIfRatioNotChanged || change > 1) OnUiRationChanged(ratio);
}

void TargetRatioUiScaler::Describe(Fields& fields) {
    BaseUiScaler::Describe(fields);
    fields("RatioTargetType", _ratioTargetType)("TargetRatios", _targetRatios);
}

void TargetRatioUiScaler::OnUiRationChanged(int hundredths) {
    // The presets replace any list from the fields. Matching is exact: 4:3 gives 133 and applies
    // the tablet state, while 134 would not.
    if (_ratioTargetType == RatioTarget::Tablet) _targetRatios = {133};
    if (_ratioTargetType == RatioTarget::Phone) _targetRatios = {150, 166, 178, 177, 160};
    if (std::ranges::count(_targetRatios, hundredths) > 0) ApplyState();
}

}  // namespace tarvello
