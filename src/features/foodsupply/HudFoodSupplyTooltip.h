/*
 * Declares a panel view that follows two services and the server tick between Show and Hide. The
 * types it holds through Inject and Ref are forward-declared here and included by the source file.
 */
#pragma once

#include "platform/math/Color.h"
#include "ui/framework/UIPanelView.h"

namespace tarvello {

class DividableProgressBar;
class ICityStatusEffectService;
class IFoodSupplyService;
class ITimerManager;
class Label;
class TooltipStatusEffectItem;
struct CityStatusEffectSettings;
struct ServerTimeTickSignal;

/// The food bar's tooltip: how long the food lasts, and what it does for the city now.
class HudFoodSupplyTooltip final : public UIPanelView {
public:
    void Describe(Fields& fields) override;
    void Show() override;
    void Hide() override;

private:
    void UpdateTimes();
    void UpdateStatusEffectsItems();
    void ShowEffect(TooltipStatusEffectItem& line, const CityStatusEffectSettings& effect) const;
    void OnFoodSupplyAmountChanged(float amount);

    Inject<IFoodSupplyService> jFoodSupplyService{this};
    Inject<ICityStatusEffectService> jCityStatusEffectService{this};
    Inject<ITimerManager> jTimerManager{this};
    Inject<ServerTimeTickSignal> jServerTimeTickSignal{this};
    // Switched off as a whole when the current zone has no time left.
    Ref<Node> _nextZoneLeftTimePanel;
    Ref<Label> _nextZoneLeftTimeText;
    Ref<Label> _totalLeftTimeText;
    Ref<RectTransform> _progressPointerTransform;
    Ref<RectTransform> _progressPointerBoundsTransform;
    // The number of lines in this list caps how many effects can be seen.
    std::vector<Ref<TooltipStatusEffectItem>> _statusEffectItems;
    Ref<DividableProgressBar> _progressBar;
    Color _increaseColor;
    Color _decreaseColor;
    Color _plainColor;
    // Owns the event subscriptions; reset by Hide, and by Show before it subscribes again.
    Scope _whileShown;
};

}  // namespace tarvello
