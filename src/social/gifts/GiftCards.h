#pragma once

#include <string>
#include <vector>

#include "client/resources/ResourceLoadHelper.h"
#include "platform/inject/Inject.h"
#include "platform/object/Callback.h"
#include "platform/values/Enum.h"
#include "ui/popups/PopupSettings.h"

namespace tarvello {

class Fields;
class IDebug;
class IHttpClient;
class IPlayerResources;
class Injector;

// Gift cards for gems. The game neither loads nor shows them.

NAMED_ENUM(CardType, Amazon, Visa, Like4Card);

struct GiftCardModel {
    void Describe(Fields& fields);

    int Id = 0;
    int ProductId = 0;
    std::string ProductName;
    std::string ProductImage;  ///< An address.
    float Price = 0;
    CardType Type = CardType::Amazon;
    int Gems = 0;
    std::string Country;
    std::string Currency;
};

class GiftCardItem final : public Injectable {
public:
    /// A card without a currency gets its country's.
    void FillData(GiftCardModel card);
    const GiftCardModel& Card() const { return _card; }

    /// Takes the gems; no server hears of it.
    void BuyBundle(Callback<> bought);

    ResourceLoadHelper ProductImageLoadHelper;

private:
    Inject<IPlayerResources> jPlayerResources{this};
    Inject<IHttpClient> jHttpClient{this};
    Inject<IDebug> jDebug{this};

    GiftCardModel _card;
};

using IGiftCardItem = GiftCardItem;

class GiftCardItemList final : public Injectable {
public:
    void Describe(Fields& fields);
    std::vector<std::shared_ptr<IGiftCardItem>> ConvertServerDataToGiftCardItems();

    std::vector<GiftCardModel> GiftCards;

private:
    Inject<Injector> jInjectionBinder{this};
};

struct AmazonCardPurchasedPopupSettings : BasePopupSettings {
    AmazonCardPurchasedPopupSettings();
};

}  // namespace tarvello
