#pragma once

#include "ui/framework/UIPanelView.h"

namespace tarvello {

class BalancePanelView;
class BazaarChestView;
class Label;
class SoukBottomTradeItemView;
class SoukTopTradeItemView;
class TooltipView;

/// The bazaar's stalls, bundles and chests, each list in the order of its slots.
class SoukPanelView final : public UIPanelView {
public:
    void Describe(Fields& fields) override;

    /// The overlay swallows all input.
    void SetOverlayActive(bool active);
    bool IsOverlayActive() const;

    std::vector<Ref<SoukTopTradeItemView>> TopTradeItems;
    std::vector<Ref<SoukBottomTradeItemView>> BottomTradeItems;
    std::vector<Ref<BazaarChestView>> ChestViews;
    Ref<Label> TimerText;
    Ref<Label> ShufflePriceText;
    Ref<Button> ShuffleButton;
    Ref<tarvello::BalancePanelView> BalancePanelView;
    Ref<TooltipView> PanelTooltip;

private:
    Ref<Node> _loadingOverlay;
};

}  // namespace tarvello
