#pragma once

#include "model/sectors/CitySector.h"
#include "ui/framework/UIMediator.h"
#include "ui/framework/UIPanelView.h"
#include "ui/popups/PopupSettings.h"

namespace tarvello {

class Button;
class IPlayerResources;
class IUnlockSectorService;
class Label;
class RequirementCards;
struct SignalOnProductsStateChanged;

/// The price of a piece of land, and the button that buys it.
class UnlockAreaPopupView final : public UIPanelView {
public:
    void Describe(Fields& fields) override;

    Ref<RequirementCards> Container;
    Ref<Label> CostText;
    Ref<Button> BuyButton;
};

struct UnlockAreaPopupSettings : BasePopupSettings {
    explicit UnlockAreaPopupSettings(tarvello::Price price)
        : BasePopupSettings(TypeId::Of<UnlockAreaPopupView>()), Price(std::move(price)) {}

    tarvello::Price Price;
};

/// It is opened with the `CityLockedSectorPtr` that the player has tapped.
class UnlockAreaPanelMediator final : public UIMediator<UnlockAreaPopupView> {
private:
    void Show(const WindowParameter& parameter) override;
    void OnShown() override;
    void ShowPrice();
    void OnBuyButtonClick();

    Inject<IPlayerResources> jPlayerResources{this};
    Inject<IUnlockSectorService> jUnlockSectorService{this};
    Inject<SignalOnProductsStateChanged> jSignalOnProductsStateChanged{this};
    CityLockedSectorPtr _cityLockedSector;
};

}  // namespace tarvello
