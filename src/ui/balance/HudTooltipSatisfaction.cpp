/*
 * Reads the happiness once per opening, so that the sound and the mark on the scale agree.
 */
#include "ui/balance/HudTooltipSatisfaction.h"

#include "client/sound/ISoundManager.h"
#include "model/services/ICityPopulation.h"
#include "panels/cityhall/HappyColumn.h"
#include "platform/json/Fields.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(HudTooltipSatisfaction);

// The lowest percentage that gets the happier sound: 59 plays IconHappyLess60, and 60 plays
// IconHappyMore60.
constexpr int ContentPercent = 60;

}  // namespace

void HudTooltipSatisfaction::Describe(Fields& fields) {
    UiTooltipPanelView::Describe(fields);
    fields("HappinessColumns", _happinessColumns);
}

void HudTooltipSatisfaction::Show() {
    UiTooltipPanelView::Show();
    const int percent = jHappinessData->TotalHappinessPercent();
    jSoundManager->Play(percent < ContentPercent ? SfxSoundTypes::IconHappyLess60 : SfxSoundTypes::IconHappyMore60);
    HappyColumn::ShowOnScale(_happinessColumns, percent);
}

}  // namespace tarvello
