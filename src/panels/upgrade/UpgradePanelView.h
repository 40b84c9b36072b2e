#pragma once

#include "panels/building/BuildingPanelView.h"
#include "ui/framework/UIMediator.h"

namespace tarvello {

class Button;
class IBuildingService;
class IBuildingsUnlockService;
class ICityTaxesService;
class IIconProvider;
class IMapObjectsData;
class IPlayerProfile;
class Image;
class Label;
class RequirementCards;
class UpgradeLongTapControl;
struct AddRewardItemSignal;
struct OnHudBottomPanelIsVisibleSignal;
struct SignalOnMapMovedUnderTouch;
struct SignalOnProductsStateChanged;
struct SwitchBuildingAttentionsSignal;

/// What the next level of the city hall or a power plant costs and brings, with the button that pays for it.
class UpgradePanelView final : public BuildingPanelView {
public:
    void Describe(Fields& fields) override;
    void Initialize(const WindowParameter& parameter) override;

    /// It shows the price in coins, if there is one.
    Button& ButtonUpgrade() const { return *_buttonUpgrade; }

    /// Set after opening, it closes with this panel when the player upgrades or gives up.
    Ref<UIPanelView> ParentPanel;

private:
    void PostConstruct() override;

    void RefreshPanel();
    void SetRewardItemsForUpgrade();  ///< The cards of what it takes.
    void SetUpgradeButton();
    void SetRewards(IMapBuilding& next);
    void CheckUpgradeLvl();
    void OnUpgradeButtonClick();
    void HideWithParent();
    void CollectTaxes();

    Inject<IBuildingService> jBuildingService{this};
    Inject<IBuildingsUnlockService> jBuildingsUnlockService{this};
    Inject<ICityTaxesService> jCityTaxesService{this};
    Inject<IIconProvider> jIconProvider{this};
    Inject<IMapObjectsData> jMapObjectsData{this};
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<AddRewardItemSignal> jAddRewardItemSignal{this};
    Inject<SignalOnProductsStateChanged> jSignalOnProductsStateChanged{this};
    Ref<Image> _buildingIconImage;
    Ref<Label> _buildingNameLabel;
    Ref<Label> _buildingDescriptionLabel;
    Ref<Label> _buildingLevelLabel;
    Ref<Node> _nextLevel;
    Ref<Label> _upgradeTimeLabel;
    Ref<RequirementCards> _requirementsContainer;
    Ref<Node> _rewardLayout;
    Ref<UpgradeLongTapControl> _rewardExperience;
    Ref<UpgradeLongTapControl> _rewardSpeed;
    Ref<UpgradeLongTapControl> _rewardSlot;
    Ref<UpgradeLongTapControl> _rewardIncreaseKivoStorage;
    Ref<UpgradeLongTapControl> _rewardIncreaseDwellingHousesWithUpgrades;
    Ref<Button> _buttonUpgrade;
    Ref<Label> _upgradeSoftCost;
    Ref<Node> _unlockContainer;
    Ref<Label> _upgradeUnlockLevelText;
    Price _price;
};

class UpgradePanelMediator final : public UIMediator<UpgradePanelView> {
private:
    void OnShown() override;

    Inject<IGameCamera> jGameCamera{this};
    Inject<OnHudBottomPanelIsVisibleSignal> jOnHudBottomPanelIsVisibleSignal{this};
    Inject<SignalOnMapMovedUnderTouch> jSignalOnMapMovedUnderTouch{this};
    Inject<SwitchBuildingAttentionsSignal> jSwitchBuildingAttentionsSignal{this};
};

}  // namespace tarvello
