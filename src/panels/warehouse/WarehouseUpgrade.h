/*
 * Declares the view that presents the next warehouse level with its price and lets the player
 * build it. Its owner hands over a callback through `Init`, and can then refresh the whole view
 * with `UpdatePanel` or a single product with `UpdateProduct`. What it shows comes from the
 * injected contexts and data services; what the player does goes out through signals, the server
 * communicator and that callback.
 */
#pragma once

#include <memory>
#include <vector>

#include "panels/warehouse/WarehouseRequiredItemCard.h"
#include "platform/context/View.h"

namespace tarvello {

class IIconProvider;
class IKivoAnalytics;
class IMapObjectsData;
class IPlayerResources;
class IProductsData;
class IServerCommunicator;
class IWarehouseMapObject;
class PlayerPrompts;
class RewardFlights;
class UIPanelView;
class WarehousePanelContext;
class WarehouseUpgradeContext;
struct SignalOnBuyMissingProductsAction;
struct SignalOnMapObjectUpgradedOnMap;
struct SignalOnNeedToHideTooltip;
struct SignalOnNeedToShowTooltip;

/// The lower part of the warehouse panel: what the next level adds and needs, and the button that builds it.
class WarehouseUpgrade final : public View {
public:
    void Describe(Fields& fields) override;

    // Runs after a successful upgrade, before the view is refreshed and the panel is hidden. A
    // second call replaces the earlier callback.
    void Init(Callback<> onUpgraded) { _upgradeSuccessCallback = std::move(onUpgraded); }
    /// At the top level, it goes for good.
    void UpdatePanel();
    // Narrower than `UpdatePanel`: it refills the cards that hold this product and checks the
    // button again, but leaves the capacity labels and the choice of products alone.
    void UpdateProduct(Id_Product product);
    Button& UpgradeButton() const { return *_upgradeButton; }

private:
    void PostConstruct() override;
    /// Null at the top level.
    std::shared_ptr<IWarehouseMapObject> NextLevelData() const;
    // Looks up the owned count and the icons itself, and switches the card's node on, so callers
    // give just the product and the required amount.
    void Fill(WarehouseRequiredItemCard& card, const Product& product, int required);
    void UpdateUpgradeButton();
    void ShowTooltip(WarehouseRequiredItemCard& card);
    void OfferProduct(WarehouseRequiredItemCard& card);
    void BuyProduct(const WarehouseRequiredItemModel& item);
    void OnUpgradeButtonClick();

    Inject<WarehousePanelContext> jWarehousePanelContext{this};
    Inject<WarehouseUpgradeContext> jWarehouseUpgradeContext{this};
    Inject<IPlayerResources> jPlayerResources{this};
    Inject<IMapObjectsData> jMapObjectsData{this};
    Inject<IProductsData> jProductsData{this};
    Inject<IIconProvider> jIconProvider{this};
    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<PlayerPrompts> jPlayerPrompts{this};
    Inject<IKivoAnalytics> jKivoAnalytics{this};
    Inject<RewardFlights> jRewardFlights{this};
    Inject<SignalOnMapObjectUpgradedOnMap> jSignalOnMapObjectUpgradedOnMap{this};
    Inject<SignalOnNeedToShowTooltip> jSignalOnNeedToShowTooltip{this};
    Inject<SignalOnNeedToHideTooltip> jSignalOnNeedToHideTooltip{this};
    Inject<SignalOnBuyMissingProductsAction> jSignalOnBuyMissingProductsAction{this};

    // Their number limits how many products of a price are shown, but not what the upgrade button
    // checks.
    std::vector<Ref<WarehouseRequiredItemCard>> _requiredItemCards;
    Ref<Label> _currentLevelCapacityValue;
    Ref<Label> _nextLevelCapacityValue;
    Ref<Button> _upgradeButton;
    Ref<UIPanelView> _warehouseView;
    Callback<> _upgradeSuccessCallback;
};

}  // namespace tarvello
