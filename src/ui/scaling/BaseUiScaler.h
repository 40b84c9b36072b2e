#pragma once

#include <vector>

#include "platform/scene/Component.h"
#include "platform/values/Enum.h"

namespace tarvello {

NAMED_ENUM(ScaleUpdateTypes, OnCreate, OnStart, EveryFrame);
NAMED_ENUM(RatioTarget, Tablet, Phone, Listed);

/// A component that looks at the shape of the screen.
class ScreenShapeReader : public Component {
protected:
    /// Width by height.
    float ScreenAspect() const;
};

/// Tells when the screen's ratio, in whole hundredths, has changed by more than one.
class BaseUiScaler : public ScreenShapeReader {
public:
    void Describe(Fields& fields) override;
    void EvaluateRatio();

protected:
    virtual void OnUiRationChanged(int hundredths) = 0;

private:
    void OnCreate() override { EvaluateAt(ScaleUpdateTypes::OnCreate); }
    void OnStart() override { EvaluateAt(ScaleUpdateTypes::OnStart); }
    void OnUpdate() override { EvaluateAt(ScaleUpdateTypes::EveryFrame); }
    void EvaluateAt(ScaleUpdateTypes moment);

    ScaleUpdateTypes _updateType = ScaleUpdateTypes::OnCreate;
    bool _evaluateIfRatioNotChanged = false;
    int _currentAspectRatio = 0;
};

/// Applies a second set of layout values on the screens of its target. It never puts the first back.
class TargetRatioUiScaler : public BaseUiScaler {
public:
    void Describe(Fields& fields) override;

private:
    virtual void ApplyState() = 0;
    void OnUiRationChanged(int hundredths) final;

    RatioTarget _ratioTargetType = RatioTarget::Phone;
    std::vector<int> _targetRatios;  // In hundredths, for `Listed`.
};

}  // namespace tarvello
