#pragma once

#include "panels/building/BuildingPanelView.h"

namespace tarvello {

class BuildingUpgradeButtonView;
class Button;
class Label;

/// A small card that floats over its building, with the name and an upgrade button.
class OverBuildingPanelView : public BuildingPanelView {
public:
    void Describe(Fields& fields) override;
    void Initialize(const WindowParameter& parameter) override;

    Button& UpgradeButton() const;

    Signal<MapBuildingPtr> UpgradeButtonClick;

protected:
    Ref<Label> _titleText;

private:
    void OnLateUpdate() override;

    Ref<RectTransform> _card;
    Ref<BuildingUpgradeButtonView> _upgradeButton;
};

class DwellingPanelView final : public OverBuildingPanelView {
public:
    void Describe(Fields& fields) override;
    void Initialize(const WindowParameter& parameter) override;

private:
    Ref<Label> _populationText;
};

/// Of a school, a hospital, the police, or a place of entertainment.
class EntertaimentPanelView final : public OverBuildingPanelView {};

class EnergyPanelView final : public OverBuildingPanelView {};

}  // namespace tarvello
