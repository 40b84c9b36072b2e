#pragma once

#include "ui/framework/UIMediator.h"
#include "ui/framework/UIPanelView.h"

namespace tarvello {

class RectTransform;

class CreditsPanelView final : public UIPanelView {
public:
    void Describe(Fields& fields) override;

    Ref<RectTransform> Content;
    float Duration = 20;  ///< Of the roll, in seconds.
};

/// Rolls the credits by, and then closes them.
class CreditsPanelMediator final : public UIMediator<CreditsPanelView> {
    void OnShown() override;
};

}  // namespace tarvello
