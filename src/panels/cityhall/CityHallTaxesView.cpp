/*
 * Shows the city hall's taxes, population and happiness, and lets the player collect the taxes or
 * go on to the upgrade panel. At each opening the mediator fills in what it already has, blocks
 * collecting, and asks the service for new taxes. Once they are loaded it draws the labels and
 * redraws them at each `TaxesChanged`. The view itself handles only the info elements and the
 * happiness scale.
 */
#include "panels/cityhall/CityHallTaxesView.h"

#include "core/utilities/UiUtilities.h"
#include "model/services/ICityPopulation.h"
#include "model/services/ICityTaxesService.h"
#include "panels/cityhall/HappyColumn.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "ui/framework/WindowSignals.h"
#include "ui/loader/LoadingIndicators.h"
#include "ui/rewards/RewardFlights.h"
#include "ui/tooltips/TooltipData.h"
#include "ui/widgets/BuildingUpgradeButtonView.h"

namespace tarvello {

// Serves only as the type that names the window to open, so a declaration is enough.
class UpgradePanelView;

REGISTER_COMPONENTS(CityHallTaxesView);

void CityHallTaxesView::Describe(Fields& fields) {
    BuildingPanelView::Describe(fields);
    fields("TaxPerHour", TaxPerHour)("MaxTaxes", MaxTaxes)("TaxesToCollect", TaxesToCollect);
    fields("PopulationCount", PopulationCount)("HappinessColumns", _happinessColumns);
    fields("CollectButton", CollectButton)("UpgradeButton", BuildingUpgradeButton)("LoadTaxesSpinner",
                                                                                   LoadTaxesSpinner);
    fields("InfoButton", _infoButton)("InfoElements", _infoElements);
}

void CityHallTaxesView::PostConstruct() {
    _infoButton->OnClick.AddListener(this, [this] {
        // Flips each element by its own state. They change together because `Initialize` starts
        // them all hidden.
        for (const Ref<Node>& element : _infoElements) element->SetActive(!element->IsActive());
    });
}

void CityHallTaxesView::Initialize(const WindowParameter& parameter) {
    BuildingPanelView::Initialize(parameter);
    for (const Ref<Node>& element : _infoElements) element->SetActive(false);
}

void CityHallTaxesView::UpdateHappinessData(const IHappinessData& happiness) {
    HappyColumn::ShowOnScale(_happinessColumns, happiness.TotalHappinessPercent());
}

Button& CityHallTaxesView::UpgradeButton() const {
    // The button is looked up on the node that carries the upgrade view, so the two components
    // must share a node.
    return BuildingUpgradeButton->GetNode().Require<Button>();
}

void CityHallTaxesMediator::OnShown() {
    BuildingPanelMediator::OnShown();
    CityHallTaxesView& view = View();
    // Read once per opening. `UpdateCityHallLabelsData` does not touch the happiness scale, so a
    // later change in happiness shows at the next opening.
    view.UpdateHappinessData(*jHappinessData);
    view.BuildingUpgradeButton->Set(*CurrentModel, {WhileShown(), this, &CityHallTaxesMediator::OnUpgradeButtonClick});
    view.CollectButton->OnClick.AddListener(WhileShown(), this, &CityHallTaxesMediator::OnCollectTaxes);
    // The button, the label and the spinner are put into a waiting state before the request, so an
    // answer that comes at once is not overwritten by it.
    view.CollectButton->SetInteractable(false);
    view.TaxesToCollect->SetText("");
    view.LoadTaxesSpinner->StartSpin();
    jCityTaxesService->LoadNewTaxes({WhileShown(), this, &CityHallTaxesMediator::OnTaxesLoaded});
}

void CityHallTaxesMediator::OnTaxesLoaded() {
    View().LoadTaxesSpinner->StopSpin();
    // Listens only from here on, so a change during loading does not fill the labels while the
    // spinner turns. The direct call below draws the first values without waiting for a change.
    jCityTaxesService->TaxesChanged.AddListener(WhileShown(), this, &CityHallTaxesMediator::UpdateCityHallLabelsData);
    UpdateCityHallLabelsData();
}

void CityHallTaxesMediator::UpdateCityHallLabelsData() {
    const CityTaxes& taxes = jCityTaxesService->GetCityTaxes();
    CityHallTaxesView& view = View();
    view.TaxPerHour->SetText(UiUtilities::GroupThousands(taxes.PerHour));
    // Formatted as a time from seconds, unlike its neighbours: the label shows a duration and not
    // an amount of coins.
    view.MaxTaxes->SetText(UiUtilities::GetFormattedTimeFromSecondsShort(taxes.MaxCityHall));
    view.TaxesToCollect->SetText(UiUtilities::GroupThousands(taxes.CurrentCoins));
    view.PopulationCount->SetText(UiUtilities::GroupThousands(CurrentModel->TotalPopulation()));
    view.CollectButton->SetInteractable(jCityTaxesService->AnyTaxesAccrued());
}

void CityHallTaxesMediator::OnCollectTaxes() {
    // The position is taken at the press and kept in the callback. The callback is tied to the
    // mediator and not to `WhileShown()`, so the coins can fly from the right place even if the
    // panel has closed by then.
    const auto onCollected = [this, onScreen = View().TaxesToCollect->GetNode().Position()](int coins) {
        jRewardFlights->Fly(FlyDestinationType::SoftCoins, onScreen, coins);
    };
    jCityTaxesService->Collect({this, onCollected});
}

void CityHallTaxesMediator::OnUpgradeButtonClick() {
    jSignalOnNeedToHideTooltip->Dispatch();
    // This panel is hidden before the upgrade panel is requested, and that one receives the same
    // building.
    Hide();
    jShowWindowSignal->Show<UpgradePanelView>(CurrentModel);
}

}  // namespace tarvello
