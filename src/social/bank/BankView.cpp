/*
 * Draws the bank's panel: tabs with toggles, and in the active tab a cell for each product.
 * `PostConstruct` turns the toggles into `ChangeTabClicked`, while `SetActiveTab` rebuilds the
 * cells and turns their buttons into `BuyProductClicked`. The view decides nothing about a
 * purchase.
 */
#include "social/bank/BankView.h"

#include "core/logging/Logging.h"
#include "core/utilities/UiUtilities.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/Toggle.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/values/Find.h"
#include "platform/values/Format.h"
#include "ui/widgets/ItemContainer.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(BankProductView, BankView);

}  // namespace

void BankProductView::Describe(Fields& fields) {
    fields("PurchaseQuantity", _purchaseQuantity)("PurchaseCost", _purchaseCost)("Icon", _icon)("BuyButton",
                                                                                                _buyButton);
}

void BankProductView::Initialize(const IBankProduct& model, SpriteRef sprite) {
    const std::string bonus = model.BonusAmount();
    const std::string amount = UiUtilities::GroupThousands(model.Amount());
    _purchaseCost->SetText(model.Price());
    // An amount of 500 with a bonus of "50" reads 500+50; an empty bonus leaves the amount alone.
    _purchaseQuantity->SetText(bonus.empty() ? amount : amount + '+' + bonus);
    _icon->SetSprite(std::move(sprite));
}

Signal<>& BankProductView::BuyBundleClick() const {
    return _buyButton->OnClick;
}

void BankView::BankTab::Describe(Fields& fields) {
    fields("Type", Type)("Toggle", Toggle)("Items", Items)("Sprites", Sprites);
}

void BankView::Describe(Fields& fields) {
    UIPanelView::Describe(fields);
    fields("BankTabs", _tabs);
}

void BankView::PostConstruct() {
    for (const BankTab& tab : _tabs) {
        tab.Toggle->OnValueChanged.AddListener(this, [this, type = tab.Type](bool isOn) {
            // A toggle that goes off stays silent, so the signal names the tab that came on.
            if (isOn) ChangeTabClicked.Dispatch(type);
        });
    }
}

void BankView::SetActiveTab(BankTabType type, std::span<const IBankProduct* const> products) {
    const BankTab* tab = FindBy(_tabs, &BankTab::Type, type);
    if (!tab) return Logging::LogError(LoggingChannel::Ui, Format("Tab {0} not found!", type));

    for (const BankTab& other : _tabs) other.Items->ClearCurrentItems();
    // Silently, because `BankMediator` answers `ChangeTabClicked` by calling this method again.
    tab->Toggle->SetOnSilently(true);
    for (size_t index = 0; index < products.size(); ++index) {
        auto& cell = tab->Items->AddItem<BankProductView>();
        // With two sprites, the third product has index 2 and gets a null icon.
        cell.Initialize(*products[index], index < tab->Sprites.size() ? tab->Sprites[index] : nullptr);
        // The listener keeps the product's pointer and not the span, which may view a vector that
        // lives only for this call. The product itself must outlast the cell.
        cell.BuyBundleClick().AddListener(cell.Lease(),
                                          [this, product = products[index]] { BuyProductClicked.Dispatch(*product); });
    }
}

}  // namespace tarvello
