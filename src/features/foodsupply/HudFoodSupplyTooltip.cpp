/*
 * Fills a tooltip about the city's food with times, status effect lines and a progress bar with a
 * pointer. Show subscribes to the two services and the server tick, then runs the same update
 * methods once itself, so the panel is right before the first event comes. After that each event
 * refreshes its own part: the tick the times, an effects change the lines, an amount change the
 * bar. Hide ends the subscriptions by resetting the scope they share.
 */
#include "features/foodsupply/HudFoodSupplyTooltip.h"

#include "core/time/ITimerManager.h"
#include "core/utilities/UiUtilities.h"
#include "features/foodsupply/IFoodSupplyService.h"
#include "model/services/ICityStatusEffectService.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/log/Log.h"
#include "platform/scene/ComponentClass.h"
#include "platform/values/Format.h"
#include "ui/balance/TooltipStatusEffectItem.h"
#include "ui/bars/ProgressBar.h"

namespace tarvello {

REGISTER_COMPONENTS(HudFoodSupplyTooltip);

void HudFoodSupplyTooltip::Describe(Fields& fields) {
    UIPanelView::Describe(fields);
    fields("NextZoneLeftTimePanel", _nextZoneLeftTimePanel)("NextZoneLeftTimeText", _nextZoneLeftTimeText);
    fields("TotalLeftTimeText", _totalLeftTimeText)("StatusEffectItems", _statusEffectItems);
    fields("ProgressPointer", _progressPointerTransform)("ProgressPointerBounds", _progressPointerBoundsTransform);
    fields("ProgressBar", _progressBar);
    fields("IncreaseColor", _increaseColor)("DecreaseColor", _decreaseColor)("PlainColor", _plainColor);
}

void HudFoodSupplyTooltip::Show() {
    UIPanelView::Show();
    // Clears subscriptions left from an earlier Show, so that showing twice without a Hide does
    // not run the handlers twice.
    _whileShown.Reset();
    jCityStatusEffectService->StatusEffectsChanged.AddListener(_whileShown, [this] { UpdateStatusEffectsItems(); });
    jFoodSupplyService->FoodSupplyAmountChanged.AddListener(_whileShown, this,
                                                            &HudFoodSupplyTooltip::OnFoodSupplyAmountChanged);
    jServerTimeTickSignal->AddListener(_whileShown, [this] { UpdateTimes(); });

    std::vector<int> durations;
    // The info is null until the server has first answered; the bar then gets an empty list of
    // dividers.
    if (const FoodSupplyCityInfo* info = jFoodSupplyService->FoodSupplyInfo()) {
        for (const FoodSupplyZoneSettings& zone : info->ZonesSettings) durations.push_back(zone.TotalDuration);
    }
    _progressBar->SetDividers(durations);
    UpdateTimes();
    UpdateStatusEffectsItems();
    OnFoodSupplyAmountChanged(jFoodSupplyService->TotalFoodSupplyAmount());
}

void HudFoodSupplyTooltip::Hide() {
    UIPanelView::Hide();
    _whileShown.Reset();
}

void HudFoodSupplyTooltip::UpdateTimes() {
    const int64_t inZone = jFoodSupplyService->CurrentZoneEndTime() - jTimerManager->CurrentUTC();
    _totalLeftTimeText->SetText(
        UiUtilities::GetFormattedTimeFromSeconds_H_M_S(jFoodSupplyService->TotalFoodSupplyLeftTime()));
    _nextZoneLeftTimeText->SetText(UiUtilities::GetFormattedTimeFromSeconds_H_M_S(static_cast<double>(inZone)));
    // Once the zone's end is reached the difference is zero or less, and the panel with the
    // countdown is hidden. An end at 1000 with the clock at 940 shows 60 seconds; at 1000 the
    // panel goes.
    _nextZoneLeftTimePanel->SetActive(inZone > 0);
}

// Effects that find no line are left out.
void HudFoodSupplyTooltip::UpdateStatusEffectsItems() {
    const std::vector<CityStatusEffect>& effects = jCityStatusEffectService->ActiveStatusEffects();
    for (size_t index = 0; index < _statusEffectItems.size(); ++index) {
        const CityStatusEffectSettings* effect =
            index < effects.size() ? jCityStatusEffectService->GetStatusEffectSettings(effects[index].EffectId)
                                   : nullptr;
        // A line hides both when there are fewer effects than lines and when an effect has no
        // settings. In the second case later effects keep their own index and do not move up.
        effect ? ShowEffect(*_statusEffectItems[index], *effect) : _statusEffectItems[index]->Hide();
    }
}

void HudFoodSupplyTooltip::ShowEffect(TooltipStatusEffectItem& line, const CityStatusEffectSettings& effect) const {
    const auto setValue = [&](std::string_view pattern, Color color) {
        // The value is a fraction: 0.25 is shown as 25, with the sign and percent taken from the
        // pattern.
        line.StatusEffectValueText().SetText(Format(pattern, effect.EffectValue * 100));
        line.StatusEffectValueText().SetColor(color);
    };
    switch (effect.EffectInfluence) {
        case StatusEffectInfluence::Increase: setValue("+{0}%", _increaseColor); break;
        case StatusEffectInfluence::Decrease: setValue("-{0}%", _decreaseColor); break;
        // An unknown influence is logged and then shown like an ability, with a name but no value.
        default: Log::Warning("Not valid status effect influence type [{}]", effect.EffectInfluence); [[fallthrough]];
        case StatusEffectInfluence::Ability: setValue("", _plainColor);
    }
    // The term is built from the enum's number, so renumbering the effect types would pick other
    // texts.
    line.StatusEffectName().SetTerm(Format("UICommon/STATUS_EFFECT_{0}", static_cast<int>(effect.EffectType)));
    line.Show();
}

void HudFoodSupplyTooltip::OnFoodSupplyAmountChanged(float amount) {
    _progressBar->SetValue(amount);
    // The amount is a share of the bounds' width: 0.5 of a width of 200 puts the pointer at x 100.
    // Its y stays as it was.
    _progressPointerTransform->SetAnchoredPosition(
        {_progressPointerBoundsTransform->Width() * amount, _progressPointerTransform->AnchoredPosition().y});
}

}  // namespace tarvello
