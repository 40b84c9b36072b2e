/*
 * Loads the city's taxes each time it is shown, and keeps the sum and the Collect button in step
 * with the tax service. Until the load ends, a spinner turns and Show leaves the sum blank and the
 * button off. Collected coins are then sent flying from the label to the soft currency counter.
 */
#include "ui/balance/HudTooltipPopulation.h"

#include "core/utilities/UiUtilities.h"
#include "model/services/ICityTaxesService.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "ui/loader/LoadingIndicators.h"
#include "ui/rewards/RewardFlights.h"

namespace tarvello {

REGISTER_COMPONENTS(HudTooltipPopulation);

void HudTooltipPopulation::Describe(Fields& fields) {
    UiTooltipPanelView::Describe(fields);
    fields("TaxesToCollect", _taxesToCollect)("CollectButton", _collectButton)("LoadingSpinner", _loadingSpinner);
}

void HudTooltipPopulation::OnEnable() {
    // Tied to the node being enabled, not to the tooltip being shown, so a press still counts
    // after the touch has begun to hide it.
    _collectButton->OnClick.AddListener(WhileEnabled(), this, &HudTooltipPopulation::OnCollectButtonClick);
}

void HudTooltipPopulation::Show() {
    UiTooltipPanelView::Show();
    _loadingSpinner->StartSpin();
    _collectButton->SetInteractable(false);
    _taxesToCollect->SetText("");
    jCityTaxesService->LoadNewTaxes({this, &HudTooltipPopulation::OnTaxesLoaded});

    // The touch that presses Collect hides this tooltip, which must go on counting for as long as it is seen.
    jCityTaxesService->TaxesChanged.AddUniqueListener(WhileEnabled(), this,
                                                      &HudTooltipPopulation::UpdatedButtonAndCoinsLabel);
}

void HudTooltipPopulation::OnTaxesLoaded() {
    _loadingSpinner->StopSpin();
    UpdatedButtonAndCoinsLabel();
}

// Serves both the end of a load and later changes of the taxes, so the sum and the button come
// from the same state.
void HudTooltipPopulation::UpdatedButtonAndCoinsLabel() {
    _taxesToCollect->SetText(UiUtilities::GroupThousands(jCityTaxesService->GetCityTaxes().CurrentCoins));
    _collectButton->SetInteractable(jCityTaxesService->AnyTaxesAccrued());
}

void HudTooltipPopulation::OnCollectButtonClick() {
    const auto onCollected = [this](int coins) {
        jRewardFlights->Fly(FlyDestinationType::SoftCoins, _taxesToCollect->GetNode().Position(), coins);
    };
    jCityTaxesService->Collect({this, onCollected});
}

}  // namespace tarvello
