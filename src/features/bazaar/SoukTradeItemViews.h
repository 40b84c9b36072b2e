#pragma once

#include "features/bazaar/SoukData.h"
#include "platform/context/View.h"
#include "platform/object/Signal.h"

namespace tarvello {

class Button;
class IIconProvider;
class IProductService;
class Image;
class Label;
class TradeProductView;

/// A slot of either line of the bazaar. It is locked, sold out or on sale, and leaves its clicks to the panel.
class SoukTradeItemView : public View {
public:
    void Describe(Fields& fields) override;

    int SlotId = 0;  ///< Its place in the line.
    int UnlockPrice = 0;
    Ref<Button> UnlockSlotButton;
    Ref<Button> BuyProductButton;

    Signal<SoukTradeItemView&> UnlockClicked;
    Signal<SoukTradeItemView&> BuyProductClicked;

protected:
    enum class Look { Locked, SoldOut, OnSale };

    template <class Offer>
    static Look LookOf(const std::optional<Offer>& offer) {
        return !offer ? Look::Locked : offer->SoldOut ? Look::SoldOut : Look::OnSale;
    }

    void SetSlot(int slotId, int unlockPrice);
    void SetLook(Look look);

    Inject<IIconProvider> jIconProvider{this};

    Ref<Label> _priceText;

private:
    void OnEnable() override;

    Ref<Label> _unlockPriceText;
    Ref<Node> _lockedPanel;
    Ref<Node> _soldOutPanel;
    Ref<Node> _unlockedPanel;
};

/// A stall, which sells one product for gold.
class SoukTopTradeItemView final : public SoukTradeItemView {
public:
    void Describe(Fields& fields) override;

    void Initialize(int slotId, int unlockPrice, std::optional<SoukTopSlot> offer);
    /// Until the answer to a purchase or an unlock, it looks sold.
    void Done() { SetLook(Look::SoldOut); }

    std::optional<SoukTopSlot> SlotOffer;

private:
    Inject<IProductService> jProductService{this};

    Ref<TradeProductView> _tradeProductView;
};

/// A bundle of products, for any one currency. One in a currency that the game does not know cannot be bought.
class SoukBottomTradeItemView final : public SoukTradeItemView {
public:
    void Describe(Fields& fields) override;

    void Initialize(int slotId, int unlockPrice, std::optional<SoukBottomOffer> offer);

    std::optional<SoukBottomOffer> SlotOffer;

private:
    struct ProductItem {
        void Describe(Fields& fields);

        Ref<Node> Root;
        Ref<Image> ProductImage;
        Ref<Label> CountText;
    };

    void ShowProducts(const SoukBottomOffer& offer);
    void ShowPrice(const std::optional<Price>& price);

    Ref<Image> _currencyIconImage;
    ProductItem _singleProduct;
    Ref<Node> _multiProductsPanel;
    std::vector<ProductItem> _productItems;
};

}  // namespace tarvello
