#pragma once

#include "ui/balance/UiTooltipPanelView.h"

namespace tarvello {

class HappyColumn;
class IHappinessData;
class ISoundManager;

/// Marks the city's happiness on a scale of columns, with a cheer or a groan.
class HudTooltipSatisfaction final : public UiTooltipPanelView {
public:
    void Describe(Fields& fields) override;
    void Show() override;

private:
    Inject<ISoundManager> jSoundManager{this};
    Inject<IHappinessData> jHappinessData{this};

    std::vector<Ref<HappyColumn>> _happinessColumns;
};

}  // namespace tarvello
