#pragma once

#include "model/analytics/AnalyticsSignals.h"
#include "model/prices/Price.h"
#include "ui/popups/BasePopupView.h"

namespace tarvello {

class IBuildingsUnlockService;
class IIconProvider;
class IKivoAnalytics;
class IPlayerProfile;
class IProductService;
class IServerCommunicator;
class IUIManager;
class ItemContainer;
class Label;
class RectTransform;
struct SignalOnNeedToHideTooltip;
struct SignalShowThereIsNoVideoPanel;

struct SignalShowNotEnoughtResourcesPanel : Signal<> {};

/// `Ok` means that the missing products have been bought, and `Cancel` that their payment was declined; every other
/// closing answers `Hide`.
struct NotEnoughResourcesPopupSettings : BasePopupSettings {
    /// The full price of what the player wanted.
    explicit NotEnoughResourcesPopupSettings(tarvello::Price price);

    tarvello::Price Price;
};

/// Lists the products that a price lacks, and offers to buy them or to go to the shop.
class NotEnoughResourcesPopupView final : public BasePopupView {
public:
    void Describe(Fields& fields) override;
    void Initialize(PopupSettingsPtr settings) override;
    void Hide() override;

    Button& BuyButton() const { return *_buyButton; }
    void OnBuy();
    void OnGoTo();

private:
    void AddCard(Id_Product id, int missing);
    void Purchase(const MissingProductsInfo& missing);

    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<IBuildingsUnlockService> jBuildingsUnlockService{this};
    Inject<IProductService> jProductService{this};
    Inject<IIconProvider> jIconProvider{this};
    Inject<IUIManager> jUIManager{this};
    Inject<IKivoAnalytics> jKivoAnalytics{this};
    Inject<SignalShowNotEnoughtResourcesPanel> jSignalShowNotEnoughtResourcesPanel{this};
    Inject<SignalShowThereIsNoVideoPanel> jSignalShowThereIsNoVideoPanel{this};
    Inject<SignalOnNeedToHideTooltip> jSignalOnNeedToHideTooltip{this};
    Inject<SignalOnBuyMissingProductsAction> jSignalOnBuyMissingProductsAction{this};
    Inject<SignalOnUIAction> jSignalOnUIAction{this};

    Ref<ItemContainer> _container;
    Ref<Label> _costTest;
    Ref<RectTransform> _panelRect;
    Ref<Button> _buyButton;
    Ref<Button> _tradeButton;
    float _minPanelWidth = 720;
    float _maxPanelWidth = 960;
    int _itemsLimit = 7;

    MissingProductsInfo _missing;
};

}  // namespace tarvello
