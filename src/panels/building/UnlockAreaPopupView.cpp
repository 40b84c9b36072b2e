/*
 * Shows what a locked piece of land costs and buys it on request. The mediator keeps the land it
 * was opened with, and both the display and the purchase read the price from there. A change in
 * the player's products redraws the price while the panel is shown.
 */
#include "panels/building/UnlockAreaPopupView.h"

#include "core/utilities/UiUtilities.h"
#include "model/player/IPlayerResources.h"
#include "model/player/PlayerSignals.h"
#include "model/sectors/ICitySectorService.h"
#include "panels/common/RequirementCards.h"
#include "panels/common/Shortage.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "ui/popups/NotEnoughResourcesPopupView.h"

namespace tarvello {

REGISTER_COMPONENTS(UnlockAreaPopupView);

void UnlockAreaPopupView::Describe(Fields& fields) {
    UIPanelView::Describe(fields);
    fields("Container", Container)("CostText", CostText)("BuyButton", BuyButton);
}

void UnlockAreaPanelMediator::Show(const WindowParameter& parameter) {
    const auto* land = parameter.Get<CityLockedSectorPtr>();
    if (!land) throw std::invalid_argument("The unlock panel needs a piece of locked land");
    // Stored before the base class shows the panel, because `ShowPrice` and `OnBuyButtonClick`
    // dereference it without a check.
    _cityLockedSector = *land;
    UIMediator::Show(parameter);
}

void UnlockAreaPanelMediator::OnShown() {
    jSignalOnProductsStateChanged->AddListener(WhileShown(), this, &UnlockAreaPanelMediator::ShowPrice);
    View().BuyButton->OnClick.AddListener(WhileShown(), this, &UnlockAreaPanelMediator::OnBuyButtonClick);
    ShowPrice();
}

void UnlockAreaPanelMediator::ShowPrice() {
    const Price& price = _cityLockedSector->LockedSector.Price;
    // A price without products passes an empty set, so the container is still told what to show.
    // The callback lets the container close this panel.
    View().Container->Show(price.IsNeedProducts() ? price.ProductsPrice : ProductCounts{}, {this, &IUIMediator::Hide});
    View().CostText->SetText(UiUtilities::GroupThousands(price.SoftPrice));
    // Switches the label's parent and not just the label, so whatever shares that parent
    // disappears with it when no soft money is needed.
    View().CostText->GetNode().Parent()->SetActive(price.IsNeedSoft());
}

void UnlockAreaPanelMediator::OnBuyButtonClick() {
    const Price& price = _cityLockedSector->LockedSector.Price;
    // Products are checked before money. Either shortage ends the method before the purchase and
    // leaves this panel open.
    if (price.IsNeedProducts() && !jPlayerResources->CheckProductsEnought(price.ProductsPrice)) {
        return jPopupManager->Show(NotEnoughResourcesPopupSettings{price});
    }
    if (ReportMissingMoney(price, *jPlayerResources, *jPopupManager)) return;
    jUnlockSectorService->BuySector(_cityLockedSector);
    Hide();
}

}  // namespace tarvello
