#pragma once

#include "model/products/Product.h"
#include "panels/production/ItemCards.h"
#include "platform/canvas/pointer/Pointer.h"
#include "platform/object/Signal.h"
#include "platform/values/Numbers.h"

namespace tarvello {

class Button;

/// One product that the warehouse's next level needs.
struct WarehouseRequiredItemModel {
    /// Negative when more is stored.
    int MissingAmount() const { return RequiredCount - ActualCount; }
    /// Of what is missing, in hard currency.
    int ItemCost() const { return SaturatingCast<int>(int64_t{Product->HardPrice} * MissingAmount()); }

    Id_Product ID;
    const tarvello::Product* Product = nullptr;
    SpriteRef ProductSprite;
    SpriteRef SpecialIcon;
    int RequiredCount = 0;
    int ActualCount = 0;
};

/// Shows such a product, with a button that buys what is missing of it.
class WarehouseRequiredItemCard final : public ReqiredItemCard, public IPointerClickHandler, public IPointerUpHandler {
public:
    void Describe(Fields& fields) override;

    void UpdateProduct(WarehouseRequiredItemModel model, Callback<> helpCallback = {});
    const WarehouseRequiredItemModel& Model() const { return _productData; }
    void SetEnough();
    void Select() { Paint(_active); }
    void Deselect() { Paint(_isEnough ? _enough : _normal); }
    /// Hides it, and it stands for no product any more.
    void Clear();

    void OnBuyButtonClick() { OnBuyItemClicked.Dispatch(*this); }
    void OnAskFriendButtonClick() { _helpCallback(); }
    void OnPointerClick(const Pointer&) override { SignalOnPointerClick.Dispatch(*this); }
    void OnPointerUp(const Pointer&) override { SignalOnPointerUp.Dispatch(); }

    Signal<WarehouseRequiredItemCard&> SignalOnPointerClick;
    Signal<> SignalOnPointerUp;
    Signal<WarehouseRequiredItemCard&> OnBuyItemClicked;

private:
    struct Background {
        void Describe(Fields& fields);

        Color Outer;
        Color Inner;
    };

    void OnCreate() override;
    void ShowEnough(bool isEnough);
    void Paint(const Background& background);

    Ref<Node> _lessThanRequiredView;
    Ref<Node> _equalToRequiredView;
    Ref<Button> _buyButton;
    Ref<Button> _helpButton;  // May be left out.
    Ref<Label> _costText;
    Ref<Image> _specialOrderImage;
    Ref<Image> _backgroundImage;
    Ref<Image> _innerBackgroundImage;
    Background _normal;
    Background _enough;
    Background _active;

    WarehouseRequiredItemModel _productData;
    bool _isEnough = false;
    Callback<> _helpCallback;
};

}  // namespace tarvello
