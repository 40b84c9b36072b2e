/*
 * Shows what the next level of a building costs and brings, and starts the upgrade once it can be
 * paid for. RefreshPanel reads the next level's model, stores its price in `_price` and fills the
 * rows from it; the click handler checks that same price against the player's resources. Changes
 * to the products refresh the panel until the upgrade starts. The mediator hides parts of the HUD
 * and turns the camera to the building while the panel is shown.
 */
#include "panels/upgrade/UpgradePanelView.h"

#include <limits>

#include "client/camera/IGameCamera.h"
#include "client/input/InputSignals.h"
#include "client/localization/LocalizationUtils.h"
#include "core/logging/Logging.h"
#include "core/utilities/UiUtilities.h"
#include "mapview/MapObjectView.h"
#include "model/attentions/AttentionSignals.h"
#include "model/buildings/IBuildingService.h"
#include "model/buildings/IBuildingsUnlockService.h"
#include "model/icons/IIconProvider.h"
#include "model/objects/IMapObjectsData.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "model/player/PlayerSignals.h"
#include "model/production/IProductionBuilding.h"
#include "model/services/ICityHall.h"
#include "model/services/ICityTaxesService.h"
#include "panels/common/RequirementCards.h"
#include "panels/common/Shortage.h"
#include "panels/upgrade/UpgradeLongTapControl.h"
#include "panels/upgrade/Upgrading.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/values/Numbers.h"
#include "platform/values/Text.h"
#include "ui/hud/HudSignals.h"
#include "ui/popups/NotEnoughResourcesPopupView.h"
#include "ui/rewards/AddRewardItemSignal.h"

namespace tarvello {

REGISTER_COMPONENTS(UpgradePanelView);

void UpgradePanelView::Describe(Fields& fields) {
    BuildingPanelView::Describe(fields);
    fields("BuildingIconImage", _buildingIconImage)("BuildingNameLabel", _buildingNameLabel);
    fields("BuildingDescriptionLabel", _buildingDescriptionLabel)("BuildingLevelLabel", _buildingLevelLabel);
    fields("NextLevel", _nextLevel)("UpgradeTimeLabel", _upgradeTimeLabel)("Requirements", _requirementsContainer);
    fields("RewardLayout", _rewardLayout)("RewardExperience", _rewardExperience);
    fields("RewardSpeed", _rewardSpeed)("RewardSlot", _rewardSlot)("RewardTaxes", _rewardIncreaseKivoStorage);
    fields("RewardPopulation", _rewardIncreaseDwellingHousesWithUpgrades);
    fields("ButtonUpgrade", _buttonUpgrade)("UpgradeSoftCost", _upgradeSoftCost);
    fields("UnlockContainer", _unlockContainer)("UpgradeUnlockLevelText", _upgradeUnlockLevelText);
}

void UpgradePanelView::PostConstruct() {
    _buttonUpgrade->OnClick.AddListener(this, &UpgradePanelView::OnUpgradeButtonClick);
}

void UpgradePanelView::Initialize(const WindowParameter& parameter) {
    BuildingPanelView::Initialize(parameter);
    // Forgets the panel that opened this one last time, so that closing does not reach it. An
    // opener that wants to be closed too has to set this after Initialize.
    ParentPanel = {};
    if (!TargetBuilding) return;
    // Initialize may run again for another building while the panel is open, and the refresh must
    // still be registered once.
    jSignalOnProductsStateChanged->AddUniqueListener(WhileEnabled(), this, &UpgradePanelView::RefreshPanel);
    RefreshPanel();
}

void UpgradePanelView::RefreshPanel() {
    const IMapBuilding& building = *TargetBuilding;
    const MapBuildingPtr next = jMapObjectsData->GetNextBuildingLevelData(building);
    _buildingNameLabel->SetText(ToUpper(building.Name()));
    _buildingDescriptionLabel->SetText(building.Description());
    _buildingLevelLabel->SetText(LocalizationUtils::Localize("UPGRADE_PANEL_BUILDING_LEVEL", building.Level + 1));
    // The icon previews the next level, or stays with the present one where there is none.
    _buildingIconImage->SetSprite(jIconProvider->GetBuildingSprite(next ? next->Id() : building.Id()));
    _nextLevel->SetActive(next != nullptr);
    // Name, description, level and icon are already filled in by now, so a building that cannot be
    // upgraded still shows them.
    if (!building.IsUpgradable()) return;
    if (!next) {
        return Logging::LogError(LoggingChannel::Core,
                                 "Next level model is missing, seems building is already on high level");
    }

    _upgradeTimeLabel->SetText(
        UiUtilities::GetFormattedTimeFromSeconds_H_M_S(jBuildingService->GetBuildingConstructionTime(building.MapID)));
    // Set before the calls below, which read it, and kept for the click. A level without a price
    // gets a default one.
    _price = next->Price.value_or(Price{});
    SetRewardItemsForUpgrade();
    SetUpgradeButton();
    SetRewards(*next);
    CheckUpgradeLvl();
}

void UpgradePanelView::SetRewardItemsForUpgrade() {
    // A price without products still calls Show with an empty list, which replaces what the last
    // building needed. Hard currency is added after that.
    _requirementsContainer->Show(_price.IsNeedProducts() ? _price.ProductsPrice : ProductCounts{},
                                 {this, &UIPanelView::Hide});
    if (_price.IsNeedHard() && _price.HardPrice != 0) _requirementsContainer->AddHardCurrency(_price.HardPrice);
}

void UpgradePanelView::SetUpgradeButton() {
    _upgradeSoftCost->SetText(UiUtilities::GroupThousands(_price.SoftPrice));
    // Switches the parent node, so whatever stands beside the number goes with it when no soft
    // currency is asked.
    _upgradeSoftCost->GetNode().Parent()->SetActive(_price.IsNeedSoft() && _price.SoftPrice != 0);
}

void UpgradePanelView::SetRewards(IMapBuilding& next) {
    // Everything starts hidden, and each reward that applies switches itself on through Show. The
    // check at the end depends on this, as it looks for active children.
    for (const auto& reward : _rewardLayout->Children()) reward->SetActive(false);
    const int experience = jBuildingService->GetBuildingUpgradeReward(TargetBuilding->MapID);
    if (experience > 0) _rewardExperience->Show(UiUtilities::GroupThousands(experience));

    const auto plant = TargetBuilding->As<IProductionBuilding>();
    // Both levels must be production buildings for speed and slots to be compared.
    if (const auto nextPlant = next.As<IProductionBuilding>(); plant && nextPlant) {
        const RecipeList& now = plant->AvailableProducingGoods();
        const RecipeList& then = nextPlant->AvailableProducingGoods();
        // Only the first recipe of each level is compared, and an empty list gives no speed
        // reward. From 200 seconds to 150 the reward reads 25%.
        if (!now.empty() && !then.empty() && now[0]->ProducingTime > then[0]->ProducingTime) {
            _rewardSpeed->Show(
                fmt::format("{}%", RoundToInt(100 - then[0]->ProducingTime * 100 / now[0]->ProducingTime)));
        }
        const int newSlots = nextPlant->MaximalSlotsCount - plant->MaximalSlotsCount;
        // Shows the slots gained, not the total: from 3 to 5 it passes 2.
        if (newSlots > 0) _rewardSlot->Show(LocalizationUtils::Localize("UPGRADE_REWARD_NEW_SLOT_LABEL", newSlots));
    }

    const auto hall = TargetBuilding->As<ICityHall>();
    if (const auto nextHall = next.As<ICityHall>(); hall && nextHall) {
        // As the balance has it.
        const float share = static_cast<float>(hall->LimitOfPopulation) / std::max(nextHall->LimitOfPopulation, 1);
        // A limit that goes from 100 to 400 gives a share of 0.25 with a root of 0.5, so this
        // shows +50% and the next row +300. The lower bound of 1 on the new limit keeps the
        // division from meeting zero.
        _rewardIncreaseKivoStorage->Show(fmt::format("+{}%", CeilToInt((1 - std::sqrt(share)) * 100)));
        _rewardIncreaseDwellingHousesWithUpgrades->Show(
            fmt::format("+{}", nextHall->LimitOfPopulation - hall->LimitOfPopulation));
    }

    // Experience comes with every upgrade, so by itself it is nothing to show.
    _rewardLayout->SetActive(std::ranges::any_of(_rewardLayout->Children(), [this](const auto& reward) {
        return reward->IsActive() && &*reward != &_rewardExperience->GetNode();
    }));
}

// Shows the button, the level to wait for, or neither. The largest int means that no level opens
// the upgrade. With 6 required and the player at 5, the button is hidden and the text names level
// 7, since levels count from 0.
void UpgradePanelView::CheckUpgradeLvl() {
    const int required =
        jBuildingsUnlockService->GetNextUpgradeLevel(TargetBuilding->ObjectTypeID, TargetBuilding->Level);
    const bool isReached = jPlayerProfile->CurrentLevelData().CurrentLevel >= required;
    const bool comesLater = !isReached && required != std::numeric_limits<int>::max();
    _buttonUpgrade->GetNode().SetActive(isReached);
    _unlockContainer->SetActive(comesLater);
    if (!comesLater) return;
    _upgradeUnlockLevelText->SetText(
        LocalizationUtils::Localize("BUILDINGSHOP_ITEM_LABEL_UNLOCKS_AT_LVL", required + 1));
}

void UpgradePanelView::OnUpgradeButtonClick() {
    const IPlayerResources& wallet = jPlayerProfile->PlayerResources();
    const auto leftForMoney = [this](PopupResult result) {
        if (result == PopupResult::Ok) HideWithParent();
    };
    // Money is checked before goods, so a player who lacks both hears about the money first. A
    // report ends the click, and nothing has been spent by then.
    if (ReportMissingMoney(_price, wallet, *jPopupManager, {WhileEnabled(), leftForMoney})) return;
    if (!wallet.IsEnoughtForBuy(_price)) {
        return jPopupManager->Show(NotEnoughResourcesPopupSettings{Price::Goods(_price.ProductsPrice)},
                                   {WhileEnabled(), this, &UpgradePanelView::OnUpgradeButtonClick},
                                   {WhileEnabled(), this, &UpgradePanelView::HideWithParent});
    }

    // The panel would otherwise show the level after the next one while it fades.
    jSignalOnProductsStateChanged->RemoveListener(this, &UpgradePanelView::RefreshPanel);
    // Comes before StartUpgrade, so that the taxes are asked for while the hall is still as it
    // was.
    if (TargetBuilding->MapObjectType() == MapObjectintTypes::CityHall) CollectTaxes();
    StartUpgrade(*jGameManager, *TargetBuilding);
    HideWithParent();
}

void UpgradePanelView::HideWithParent() {
    // There is a parent only when another panel opened this one.
    if (ParentPanel) ParentPanel->Hide();
    Hide();
}

void UpgradePanelView::CollectTaxes() {
    const MapObjectView* hall = GetTargetView();
    // Without a view the coins start from the map position at ground height, where the map's Y
    // becomes the world's Z: (3, 7) gives (3, 0, 7).
    const Vec3 start =
        hall ? hall->WorldPosition() : Vec3{TargetBuilding->MapPosition.X, 0, TargetBuilding->MapPosition.Y};
    // Copies the start point, so the reply does not need the view any more.
    const auto onCollected = [this, start](int coins) {
        jAddRewardItemSignal->Dispatch({FlyDestinationType::SoftCoins, start, coins});
    };
    // Bound to the panel itself and not to WhileEnabled(), as the popups are, because the panel is
    // hidden right after this request.
    jCityTaxesService->Collect({this, onCollected});
}

void UpgradePanelMediator::OnShown() {
    jOnHudBottomPanelIsVisibleSignal->HideWhile(WhileShown());
    jSwitchBuildingAttentionsSignal->HideWhile(WhileShown());
    // The HUD parts are hidden even without a building; only the camera needs one.
    if (!View().TargetBuilding) return;
    jGameCamera->FocusOnMapObject(*View().TargetBuilding);
    jSignalOnMapMovedUnderTouch->Dispatch();
}

}  // namespace tarvello
