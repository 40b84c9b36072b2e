/*
 * Builds the settings of the common popups: each constructor picks the view class, or keeps the
 * default one, and fills in what that view is to say. Fixed texts are localized at construction,
 * so the settings carry finished strings. Popups about money carry a currency and an amount
 * instead, and the purchase settings also carry signals through which an open popup can learn of
 * changes.
 */
#include "ui/popups/StandardPopupSettings.h"

#include "client/localization/LocalizationUtils.h"

namespace tarvello {

// These classes serve only as arguments of `TypeId::Of`, which names the view to open, so their
// headers are not needed here.
class ConfirmPopupView;
class DownloadPopupView;
class InfoPopup;
class NotEnoughMoneyPopupView;
class PopulationLimitPopupView;
class PurchaseByPremiumPopupView;
class WarehousePopUpView;

using LocalizationUtils::Localize;

namespace {

// Sets both button texts, so a view that hides buttons without a text shows the two of them.
void AskYesOrNo(IPopupSettings& settings, std::string title, std::string message) {
    settings.Title = std::move(title);
    settings.Message = std::move(message);
    settings.ConfirmButtonText = Localize("SHARED_BTN_YES");
    settings.CancelButtonText = Localize("SHARED_BTN_NO");
}

// Accepts only a price in a single currency, since the popup has room for one type and one amount.
// Any other price type throws.
int CurrencyAmount(const Price& price) {
    switch (price.PriceType) {
        case PriceType::Soft:
        case PriceType::Hard:
        case PriceType::Gold: return price.GetPriceValue();
        default: throw std::invalid_argument(Format("Not valid currency price type. {0}", price.PriceType));
    }
}

}  // namespace

ConfirmPopupSettings::ConfirmPopupSettings(std::string title, std::string message)
    : BasePopupSettings(TypeId::Of<ConfirmPopupView>()) {
    AskYesOrNo(*this, std::move(title), std::move(message));
}

InfoPopupSettings::InfoPopupSettings(std::string title, std::string message)
    : BasePopupSettings(TypeId::Of<InfoPopup>()) {
    Title = std::move(title);
    Message = std::move(message);
}

NotEnoughSpacePopupSettings::NotEnoughSpacePopupSettings() : BasePopupSettings(TypeId::Of<WarehousePopUpView>()) {
    AskYesOrNo(*this, Localize("FULLWHPOPUP_LABEL_FULL_WAREHOUSE"),
               Localize("FULLWHPOPUP_MSG_ASK_INCREASE_WAREHOUSE_CAPACITY"));
}

UpgradeErrorPopupSettings::UpgradeErrorPopupSettings() {
    Title = Localize("UPGRADE_LABEL_ERROR");
    Message = Localize("UPGRADE_MSG_ERROR");
    CancelButtonText = Localize("SHARED_BTN_CANCEL");
}

InternetFailedPopupSettings::InternetFailedPopupSettings() {
    Title = Localize("NOCONNECTIONPOPUP_LABEL_NO_CONNECTION");
    Message = Localize("NOCONNECTIONPOPUP_MSG_NO_CONNECTION");
}

NotEnoughMoneyPopupSettings::NotEnoughMoneyPopupSettings(tarvello::PriceType priceType, int amount)
    : BasePopupSettings(TypeId::Of<NotEnoughMoneyPopupView>()), PriceType(priceType), Amount(amount) {}

// The check runs while the arguments are evaluated, so a price of another type throws before any
// part of the settings is built.
NotEnoughMoneyPopupSettings::NotEnoughMoneyPopupSettings(const Price& price)
    : NotEnoughMoneyPopupSettings(price.PriceType, CurrencyAmount(price)) {}

PopulationLimitPopupSettings::PopulationLimitPopupSettings()
    : BasePopupSettings(TypeId::Of<PopulationLimitPopupView>()) {}

DownloadPopupSettings::DownloadPopupSettings(int byteSize)
    : BasePopupSettings(TypeId::Of<DownloadPopupView>()), ByteSize(byteSize) {}

// A bare number counts as hard currency: 50 becomes `Price::Hard(50)` and takes the path of the
// other constructor.
PurchaseByPremiumPopupSettings::PurchaseByPremiumPopupSettings(int hardPrice, std::shared_ptr<Signal<>> notActual)
    : PurchaseByPremiumPopupSettings(tarvello::Price::Hard(hardPrice), std::move(notActual)) {}

// `_price` is only the starting value. `InvokePriceChangeAction` stores a new one before it
// dispatches, so a listener that reads `Price()` already gets the new number.
PurchaseByPremiumPopupSettings::PurchaseByPremiumPopupSettings(const tarvello::Price& price,
                                                               std::shared_ptr<Signal<>> notActual)
    : BasePopupSettings(TypeId::Of<PurchaseByPremiumPopupView>()),
      PriceType(price.PriceType),
      OnOperationNotActualSignal(std::move(notActual)),
      _price(price.GetPriceValue()) {}

// Replaces the whole message, so the last call counts. It returns the same object for chaining,
// not a copy.
PurchaseByPremiumPopupSettings& PurchaseByPremiumPopupSettings::For(std::string_view question,
                                                                    std::string_view bought) {
    Message = Localize(question, bought);
    return *this;
}

FinishProductionPopupSettings::FinishProductionPopupSettings(int hardPrice)
    : PurchaseByPremiumPopupSettings(hardPrice) {
    Message = Localize("UPGRADE_MSG_ERROR");
}

}  // namespace tarvello
