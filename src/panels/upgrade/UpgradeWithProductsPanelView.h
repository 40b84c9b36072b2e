#pragma once

#include "panels/building/BuildingPanelMediator.h"
#include "panels/building/BuildingPanelView.h"
#include "platform/assets/Sprite.h"

namespace tarvello {

class DragReceiver;
class DraggableUpgradeItem;
class EventTrigger;
class HorizontalProgressBar;
class IDebug;
class IDraggableItem;
class IMapObjectsData;
class IPlayerResources;
class IProductsData;
class IServerCommunicator;
class ISoundManager;
class Image;
class Label;
class SpecialItemsTooltip;
struct SignalOnProductsStateChanged;
struct StartSpentProductsAnimationSignal;

/// One of the products that an upgrade needs has been delivered.
struct SignalOnUpgradeProductPushed : Signal<> {};

/// A tray of the products that a building's next level needs. The player drags each onto the building, and the last
/// starts the upgrade.
class UpgradeWithProductsPanelView final : public BuildingPanelView {
public:
    void Describe(Fields& fields) override;
    void Initialize(const WindowParameter& parameter) override;

    std::vector<Ref<DraggableUpgradeItem>> UpgradeItems;
    Ref<tarvello::DragReceiver> DragReceiver;
    Ref<SpecialItemsTooltip> ProductGoToTooltip;

private:
    void PostConstruct() override;
    void OnLateUpdate() override;
    void HideEffectEnded() override;

    void Init();
    void ShowReward();
    void ShowGoToTooltip(const DraggableUpgradeItem& slot);
    void HideGoToTooltip();
    void SetDragging(bool isDragging);
    void ObjectReceived(IDraggableItem& item, tarvello::DragReceiver& receiver);
    void Deliver(Id_Product product);
    /// The last product starts the upgrade, which has a price of its own except for a dwelling.
    Price WithUpgradePrice(Price products) const;
    void PushProduct(ProductForUpgrade& needed, bool isLast);

    Inject<IDebug> jDebug{this};
    Inject<IMapObjectsData> jMapObjectsData{this};
    Inject<IPlayerResources> jPlayerResources{this};
    Inject<IProductsData> jProductsData{this};
    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<ISoundManager> jSoundManager{this};
    Inject<SignalOnProductsStateChanged> jSignalOnProductsStateChanged{this};
    Inject<SignalOnUpgradeProductPushed> jSignalOnUpgradeProductPushed{this};
    Inject<StartSpentProductsAnimationSignal> jStartSpentProductsAnimationSignal{this};
    Ref<EventTrigger> _tray;
    Ref<Label> _buildingNameText;
    Ref<HorizontalProgressBar> _upgradeProgressBar;
    Ref<Label> _upgradeProgressBarText;
    Ref<Node> _rewardsLayout;
    Ref<Label> _rewardCoveredBuildingsText;
    Ref<Image> _icon;
    SpriteRef _dwellingIcon;
    SpriteRef _areaIcon;
    SpriteRef _defaultIcon;
    Ref<Image> _dragReceiverImage;
    Ref<Node> _dropMark;
};

class UpgradeWithProductsPanelMediator final
    : public BuildingPanelMediator<IMapBuilding, UpgradeWithProductsPanelView> {
private:
    void OnShown() override;

    Inject<ISoundManager> jSoundManager{this};
};

}  // namespace tarvello
