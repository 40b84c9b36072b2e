/*
 * Turns a list of gift cards into items that load a picture and can be paid for with gems.
 * GiftCardItemList reads the cards under "cardList" and makes one injected item for each; the item
 * completes its own copy of the card and later takes the gems.
 */
#include "social/gifts/GiftCards.h"

#include "client/localization/LocalizationMLS.h"
#include "core/logging/IDebug.h"
#include "model/player/IPlayerResources.h"
#include "platform/inject/Injector.h"
#include "platform/json/Fields.h"
#include "platform/values/Text.h"

namespace tarvello {

namespace {

std::string_view CurrencyOf(std::string_view country) {
    constexpr std::pair<std::string_view, std::string_view> Currencies[] = {
        {"SAU", "SAR"}, {"KSA", "SAR"}, {"US", "USD"}, {"UA", "UAH"}, {"CA", "CAD"}, {"UK", "GBP"}, {"UAE", "AED"}};
    for (const auto& [code, currency] : Currencies) {
        // The table is in capitals, so "ua" is raised to "UA" and gives "UAH"; a country that is
        // not listed gives an empty text.
        if (code == ToUpper(country)) return currency;
    }
    return {};
}

}  // namespace

void GiftCardModel::Describe(Fields& fields) {
    fields("ProductId", ProductId)("ProductName", ProductName)("ProductImage", ProductImage)("Price", Price);
    fields("Type", Type)("Id", Id)("Gems", Gems)("Country", Country)("Currency", Currency);
}

void GiftCardItem::FillData(GiftCardModel card) {
    _card = std::move(card);
    if (_card.Currency.empty()) _card.Currency = CurrencyOf(_card.Country);
    if (!_card.ProductImage.empty()) ProductImageLoadHelper.LoadImage(*jHttpClient, _card.ProductImage);
}

void GiftCardItem::BuyBundle(Callback<> bought) {
    // Exactly the price is enough: 50 gems buy a card for 50. With 49 there is a warning and
    // bought is not called.
    if (jPlayerResources->KivoGems() < _card.Gems) return jDebug->LogWarning("Not enough Kivo Gems for gift card!");
    jPlayerResources->BuyKivoGems(_card.Gems);
    bought();
}

void GiftCardItemList::Describe(Fields& fields) {
    fields("cardList", GiftCards);
}

std::vector<std::shared_ptr<IGiftCardItem>> GiftCardItemList::ConvertServerDataToGiftCardItems() {
    std::vector<std::shared_ptr<IGiftCardItem>> items;
    for (GiftCardModel& card : GiftCards) {
        if (card.Country.empty()) card.Country = "??";
        items.emplace_back(jInjectionBinder->Create<GiftCardItem>())->FillData(card);
    }
    return items;
}

AmazonCardPurchasedPopupSettings::AmazonCardPurchasedPopupSettings() {
    Title = LocalizationMLS::GetText("SHARED_LABEL_SUCCESS");
    Message = LocalizationMLS::GetText("AMAZONCARDPOPUP_MSG_PURCHASE_SUCCESS");
}

}  // namespace tarvello
