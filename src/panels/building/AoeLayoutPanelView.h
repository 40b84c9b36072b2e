#pragma once

#include "model/services/IAoeBuilding.h"
#include "ui/framework/UIMediator.h"
#include "ui/framework/UIPanelView.h"

namespace tarvello {

class Toggle;

/// Four toggles that choose the corner at which a building's area of effect lies.
class AoeLayoutPanelView : public UIPanelView {
public:
    void Describe(Fields& fields) override;
    void Initialize(const WindowParameter& parameter) override;

    /// Null, with an error, for what is no corner.
    Toggle* GetToggleFor(AoeLayout layout) const;

    std::shared_ptr<IAoeBuilding> Building;

private:
    void OnCreate() override;
    virtual std::string_view UnexpectedLayoutText() const { return "Unexpected layout "; }

    Ref<Toggle> _topRight;
    Ref<Toggle> _topLeft;
    Ref<Toggle> _bottomLeft;
    Ref<Toggle> _bottomRight;
};

class EntertaimentAoeLayoutPanelView final : public AoeLayoutPanelView {};

class EnergyLayoutPanelView final : public AoeLayoutPanelView {
    std::string_view UnexpectedLayoutText() const override { return "Unexpected result."; }
};

class EntertaimentAoeLaoutPanelMediator final : public UIMediator<EntertaimentAoeLayoutPanelView> {};
class EnergyLayoutPanelMediator final : public UIMediator<EnergyLayoutPanelView> {};

}  // namespace tarvello
