/*
 * Fills the balance panel's model with the player's figures, and turns its clicks into windows and
 * tooltips. OnShown connects the buttons, the view in front and the game's signals for as long as
 * the panel is shown. The signals run Update methods, which mostly read the context and write the
 * model. Visibility takes another path: the model's flags lead to ShowBlocks, which applies them
 * to the view in front, either the main one or the copy in TempBalancePanel. At most one tooltip
 * is open, and it closes through CloseTooltip.
 */
#include "ui/balance/BalancePanelMediator.h"

#include "client/camera/IGameCamera.h"
#include "core/utilities/UiUtilities.h"
#include "features/foodsupply/FoodSupplyData.h"
#include "features/foodsupply/IFoodSupplyService.h"
#include "model/buildings/IMapBuilding.h"
#include "model/city/IGameManager.h"
#include "model/player/IPlayerResources.h"
#include "model/player/PlayerSignals.h"
#include "model/services/ICityPopulation.h"
#include "platform/canvas/controls/Button.h"
#include "platform/scene/Node.h"
#include "platform/values/Numbers.h"
#include "roads/RoadSignals.h"
#include "social/bank/BankTabType.h"
#include "ui/balance/BalancePanelContext.h"
#include "ui/balance/BalancePanelModel.h"
#include "ui/balance/BalanceSignals.h"
#include "ui/balance/UiTooltipPanelView.h"
#include "ui/bars/ProgressBar.h"
#include "ui/framework/IUIManager.h"

namespace tarvello {

// These serve only as template arguments that name a window, so declarations are enough.
class AchievementPanelView;
class BankView;
class FoodSupplyPanelView;
class WarehouseView;

void BalancePanelMediator::OnShown() {
    ListenToButtons();
    // Precedes FollowGameData, whose first UpdateLevel notifies a flag that ShowBlocks must
    // already be listening to.
    FollowFrontView();
    FollowGameData();
    // Comes last, so that the model already holds its figures when the view receives it.
    View().Init(*jPanelModel);
}

void BalancePanelMediator::ListenToButtons() {
    const auto on = [this](ReactiveCommand<>& click, auto action) { click.Executed.AddListener(WhileShown(), action); };
    on(jPanelModel->SoftClick, [this] { OpenForPlayer<BankView>(BankTabType::Soft); });
    on(jPanelModel->HardClick, [this] { OpenForPlayer<AchievementPanelView>(); });
    // The view is looked up at the click and not here, so the tooltip is that of whichever view is
    // in front by then.
    on(jPanelModel->InfoPanelClick, [this] { ToggleTooltip(CurrentBalancePanelView().Level); });
    on(jPanelModel->HappyClick, [this] { ToggleTooltip(CurrentBalancePanelView().Happiness); });
    on(jPanelModel->PopulationClick, [this] { ToggleTooltip(CurrentBalancePanelView().Population); });
    on(jPanelModel->WarehouseClick, [this] { OpenForPlayer<WarehouseView>(); });
    on(jPanelModel->FoodSupplyClick, [this] { OnFoodSupplyClick(); });
    on(jPanelModel->OverlayClick, [this] { CloseTooltip(); });
    jHideTooltipSignal->AddListener(WhileShown(), this, &BalancePanelMediator::CloseTooltip);
}

void BalancePanelMediator::FollowFrontView() {
    const BalancePanelModel& model = *jPanelModel;
    // Any one flag reruns the whole of ShowBlocks, which reads all six, so the order in which they
    // change does not matter.
    for (const auto* flag : {&model.LevelModelActive, &model.HappinessModelActive, &model.PopulationModelActive,
                             &model.WarehouseModelActive, &model.FoodSupplyPanelActive, &model.BalanceModelActive}) {
        flag->Changed.AddListener(WhileShown(), this, &BalancePanelMediator::ShowBlocks);
    }
    model.TempBalancePanel.Subscribe(WhileShown(), this, &BalancePanelMediator::OnFrontViewChanged);
    jFoodSupplyService->FoodSupplyInfoChanged.AddListener(WhileShown(), this, &BalancePanelMediator::UpdateFoodSupply);
}

void BalancePanelMediator::FollowGameData() {
    // Ties one update to several signals and then runs it once, so that the model has a value
    // before the first signal comes.
    const auto follow = [this](void (BalancePanelMediator::*update)(), auto&... signals) {
        (signals->AddListener(WhileShown(), this, update), ...);
        (this->*update)();
    };
    follow(&BalancePanelMediator::UpdateCurrencies, jSignalSoftCurrencyUpdate, jSignalOnSoftCurrencyStateChanged,
           jSignalHardCurrencyUpdate, jSignalOnHardCurrencyStateChanged, jSignalGoldCurrencyUpdate,
           jSignalOnGoldCurrencyStateChanged);
    follow(&BalancePanelMediator::UpdateGems, jSignalOnKivoGemsStateChanged);
    follow(&BalancePanelMediator::UpdatePopulation, jSignalOnCityPopulationUpdated);
    follow(&BalancePanelMediator::UpdateHappiness, jSignalUpdateHappiness);
    follow(&BalancePanelMediator::UpdateWarehouse, jSignalWarehouseProductsAmountChanged);
    follow(&BalancePanelMediator::UpdateLevel, jUserLevelUpSignal);
    // Levelling up is followed here too, because it changes the experience needed next and with it
    // both the bar and its text.
    follow(&BalancePanelMediator::UpdateExperience, jSignalExperienceUpdate, jUserLevelUpSignal);

    // The value stays at 0 until the service announces an amount.
    jPanelModel->FoodSupplyValue.Set(0);
    jFoodSupplyService->FoodSupplyAmountChanged.AddListener(
        WhileShown(), [this](float amount) { jPanelModel->FoodSupplyValue.Set(amount); });
}

BalancePanelView& BalancePanelMediator::CurrentBalancePanelView() const {
    const Ref<BalancePanelView>& copy = jPanelModel->TempBalancePanel.Value();
    // Falls back to the main view while there is no copy.
    return copy ? *copy : View();
}

void BalancePanelMediator::OnFrontViewChanged() {
    // The open tooltip belongs to the view that was in front, so it goes first. The steps after it
    // set up the view that is in front now.
    CloseTooltip();
    UpdateFoodSupply();
    UpdateGems();
    ShowBlocks();
}

// While a copy is in front, its panel decides what has room.
void BalancePanelMediator::UpdateFoodSupply() {
    // Done before the return, since a copy needs its dividers and icon zones as well. Only the
    // flag is left to the copy's panel.
    SetUpFoodSupplyBar();
    if (jPanelModel->TempBalancePanel.Value()) return;
    jPanelModel->FoodSupplyPanelActive.SetAndNotify(jFoodSupplyService->IsFoodSupplyAvailable());
}

void BalancePanelMediator::ShowBlocks() {
    const BalancePanelView& view = CurrentBalancePanelView();
    // Only the view in front is touched. The other keeps its blocks as they were until it comes to
    // the front and OnFrontViewChanged calls this again.
    view.Level.SetShown(jPanelModel->LevelModelActive.Value());
    view.Happiness.SetShown(jPanelModel->HappinessModelActive.Value());
    view.Population.SetShown(jPanelModel->PopulationModelActive.Value());
    view.Warehouse.SetShown(jPanelModel->WarehouseModelActive.Value());
    view.FoodSupply.SetShown(jPanelModel->FoodSupplyPanelActive.Value());
    view.BalancePanel->SetActive(jPanelModel->BalanceModelActive.Value());
}

void BalancePanelMediator::SetUpFoodSupplyBar() {
    const FoodSupplyCityInfo* info = jFoodSupplyService->FoodSupplyInfo();
    // Without city info the bar keeps the dividers and zones it has.
    if (!info) return;

    std::vector<int> durations;
    std::vector<float> zoneEnds;
    float end = 0;
    for (const FoodSupplyZoneSettings& zone : info->ZonesSettings) {
        // Zones follow one another, so each end includes the zones before it: durations of 10, 30
        // and 60 out of 100 end at 0.1, 0.4 and 1.
        end += Share(zone.TotalDuration, jFoodSupplyService->TotalFoodSupplyMaxTime());
        durations.push_back(zone.TotalDuration);
        zoneEnds.push_back(end);
    }
    CurrentBalancePanelView().FoodSupplyPanel->SetDividers(durations);
    CurrentBalancePanelView().FoodSupplyProgressBarIcon->SetNewIconSettings(zoneEnds);
}

void BalancePanelMediator::UpdateCurrencies() {
    const IPlayerResources& wallet = jPanelContext->Resources();
    jPanelModel->SoftCurrency.Set(wallet.SoftCurrency());
    jPanelModel->HardCurrency.Set(wallet.HardCurrency());
    jPanelModel->GoldCurrency.Set(wallet.GoldCurrency());
}

// A copy has no gems, and its panel would cut through the main view's.
void BalancePanelMediator::UpdateGems() {
    View().ShowGems(jPanelContext->Resources().KivoGems(), !jPanelModel->TempBalancePanel.Value());
}

void BalancePanelMediator::UpdateLevel() {
    jPanelModel->UserLevel.Set(jPanelContext->CurrentLevel());
    jPanelModel->GoldBarAvailable.Set(jPanelContext->GoldBarAvailable());
    jPanelModel->FoodSupplyPanelActive.SetAndNotify(jFoodSupplyService->IsFoodSupplyAvailable());
}

void BalancePanelMediator::UpdateExperience() {
    // With 50 of 200 points the bar gets 0.25 and the text reads 50/200.
    jPanelModel->ExperienceCorrelation.Set(Share(jPanelContext->CurrentExp(), jPanelContext->NextExp()));
    jPanelModel->ExperienceTextValue.Set(fmt::format("{}/{}", UiUtilities::GroupThousands(jPanelContext->CurrentExp()),
                                                     UiUtilities::GroupThousands(jPanelContext->NextExp())));
}

void BalancePanelMediator::UpdateHappiness() {
    jPanelModel->HappinessValue.Set(jPanelContext->Happiness());
}

void BalancePanelMediator::UpdateWarehouse() {
    const int count = jPanelContext->Resources().ProductsCount();
    const int capacity = jPanelContext->Resources().WarehouseCapacity();
    jPanelModel->WarehouseTextValue.Set(
        fmt::format("{}/{}", UiUtilities::GroupThousands(count), UiUtilities::GroupThousands(capacity)));
    // The clamp is for a count above the capacity: 120 of 100 still reads 120/100 in the text, but
    // the bar stops at 1.
    jPanelModel->WarehouseProgressBar.Set(Clamp01(Share(count, capacity)));
}

void BalancePanelMediator::UpdatePopulation() {
    const int population = jPanelContext->TotalPopulation();
    jPanelModel->PopulationProgress.Set(Share(population, jPanelContext->MaxPopulation()));
    jPanelModel->PopulationTextValue.Set(UiUtilities::GroupThousands(population));
}

template <class Panel>
void BalancePanelMediator::OpenForPlayer(const WindowParameter& parameter) {
    // The tooltip and its overlay are taken down before the window is asked for, and both signals
    // are sent ahead of it too.
    CloseTooltip();
    jRoadConstructSetActiveSignal->Dispatch(false);
    jSignalPlayerOpenedPanel->Dispatch();
    jShowWindowSignal->Show<Panel>(parameter);
}

void BalancePanelMediator::OnFoodSupplyClick() {
    // With the food supply panel already open, the click has no window left to open, so it toggles
    // the tooltip instead.
    if (jUIManager->IsViewVisible<FoodSupplyPanelView>()) return ToggleTooltip(CurrentBalancePanelView().FoodSupply);

    const auto building = jGameManager->FindMapObjectByType<IMapBuilding>(MapObjectintTypes::FoodSupply);
    if (!building) return;
    // A building that does not work yet has no panel to offer, so the camera goes to it. Otherwise
    // the building itself is passed on as the window's parameter.
    if (!building->IsFunctional()) return jGameCamera->FocusOnMapObject(*building);
    OpenForPlayer<FoodSupplyPanelView>(building);
}

void BalancePanelMediator::ToggleTooltip(const BalanceBlock& block) {
    // Must be read before CloseTooltip, which clears the field. Read later, it would be false for
    // an open tooltip, and a second click would open it again instead of closing it. A block
    // without a tooltip just closes the one that is open.
    const bool wasOpen = block.Tooltip == _activeTooltipPanel;
    CloseTooltip();
    if (block.Tooltip && !wasOpen) tarvello::StartRoutine(_whileTooltipWanted, OpenTooltip(block.Tooltip));
}

Routine BalancePanelMediator::OpenTooltip(Ref<UIPanelView> tooltip) {
    // Nothing is marked as open until the frame ends. A CloseTooltip before that resets the scope
    // this routine runs in, and so cancels the opening.
    co_await EndOfFrame();
    _activeTooltipPanel = tooltip;
    // The overlay is remembered because another view may be in front by the time the tooltip
    // closes, and the one switched on here is the one to switch off.
    _activeOverlay = CurrentBalancePanelView().OverlayBalanceButton->GetNode();
    _activeOverlay->SetActive(true);
    tooltip->GetNode().SetActive(true);
    tooltip->Show();

    // One that hides at every touch stays to be seen, so that the touch can still click it.
    if (!dynamic_cast<UiTooltipPanelView*>(tooltip.Get())) {
        tooltip->OnHide.AddOnce(_whileTooltipWanted, this, &BalancePanelMediator::CloseTooltip);
    }
}

void BalancePanelMediator::CloseTooltip() {
    // Comes before the check for an open tooltip, so that an opening still waiting for the end of
    // the frame is dropped too. It also removes the OnHide listener, or the Hide below would lead
    // back here.
    _whileTooltipWanted.Reset();
    const Ref<UIPanelView> tooltip = std::exchange(_activeTooltipPanel, nullptr);
    if (!tooltip) return;

    tooltip->Hide();
    tooltip->GetNode().SetActive(false);
    // OpenTooltip sets the overlay together with the tooltip, so it is there whenever a tooltip
    // was open.
    _activeOverlay->SetActive(false);
}

}  // namespace tarvello
