#pragma once

#include "ui/tooltips/TooltipViews.h"

namespace tarvello {

class IHardTutorial;

/// Answers the tooltip signals with the view that suits the request. None shows until the first lessons are over.
class TooltipsManager final : public View {
public:
    void Describe(Fields& fields) override;

    void OnShowTooltip(const TooltipData& data);
    void OnHideTooltip();
    void ChangeShowEnable(bool lock);

    Signal<TooltipView&> ShowTooltip;
    Signal<TooltipView&> HideTooltip;

private:
    void PostConstruct() override;
    TooltipView& ViewFor(const TooltipData& data) const;

    Inject<SignalOnNeedToHideTooltip> jSignalOnNeedToHideTooltip{this};
    Inject<SignalOnNeedToShowTooltip> jSignalOnNeedToShowTooltip{this};
    Inject<SignalOnNeedToDisableTooltip> jSignalOnNeedToDisableTooltip{this};
    Inject<IProductService> jProductService{this};
    Inject<IHardTutorial> jHardTutorial{this};

    Ref<TooltipView> _simpleTooltip;
    Ref<TooltipView> _simpleTooltipWithDescription;
    Ref<TooltipView> _specialItemsTooltip;
    bool _lockTooltipShow = false;
};

}  // namespace tarvello
