#pragma once

#include "core/pools/GameObjectPullable.h"
#include "platform/assets/Sprite.h"
#include "platform/canvas/pointer/Pointer.h"
#include "platform/context/View.h"
#include "platform/math/Color.h"
#include "ui/tooltips/TooltipData.h"

namespace tarvello {

class Image;
class Label;

NAMED_ENUM(TooltipProductType, Product, Soft, Hard);

struct ProductCountCardInitData {
    const Product* ProductObject = nullptr;  ///< One of the balance's.
    SpriteRef ProductSprite;
    SpriteRef SpecialOrderSprite;
    bool ShowOnlySimpleTools = false;
    std::optional<int> ProductsCount;  ///< A plain amount.
    // With both, it reads "have/need" and shows whether that is enough.
    std::optional<int> CurrentProductsCount;
    std::optional<int> NeedProductsCount;
    bool IsCountNeed = true;  ///< Whether the counter shows at all.
    TooltipProductType Type = TooltipProductType::Product;
};

/// A product's picture with a counter. A click asks its owner for a tooltip; the owner's listeners name `Lease`.
class ProductCountCard : public Pullable<View>,
                         public IPointerClickHandler,
                         public IPointerDownHandler,
                         public IPointerUpHandler {
public:
    void Describe(Fields& fields) override;

    void Initialize(ProductCountCardInitData data);
    const ProductCountCardInitData& Model() const { return _model; }
    Image& BackgroundImage() const { return *_backgroundImage; }

    /// For an owner that has nothing to add: the card's requests go to the tooltips until it returns to its pool.
    /// `onGoTo` runs before the player is led to the product's source.
    void ForwardTooltips(Callback<> onGoTo = {});

    void OnSelected();
    void OnDeselected();
    void OnPush() override;

    void OnPointerClick(const Pointer&) override;
    void OnPointerDown(const Pointer&) override { SignalOnHideTooltip.Dispatch(); }
    void OnPointerUp(const Pointer&) override { SignalOnHideTooltip.Dispatch(); }

    bool Interactable = true;
    Signal<const TooltipData&> SignalOnSelected;
    Signal<> SignalOnHideTooltip;

private:
    /// The tints of the card's parts in one state.
    struct Look {
        void Describe(Fields& fields);

        Color Outer;
        Color Inner;
        Color Counter;
    };

    bool IsRequirement() const { return _model.CurrentProductsCount && _model.NeedProductsCount; }
    bool IsEnough() const { return IsRequirement() && *_model.CurrentProductsCount >= *_model.NeedProductsCount; }
    /// Of the Global map.
    bool IsSpecialProduct() const;
    const Look& RestingLook() const;
    std::string CountText() const;

    Inject<SignalOnNeedToShowTooltip> jSignalOnNeedToShowTooltip{this};
    Inject<SignalOnNeedToHideTooltip> jSignalOnNeedToHideTooltip{this};

    Ref<Image> _backgroundImage;
    Ref<Image> _backgroundInnerImage;
    Ref<Image> _counterBackgroundImage;
    Ref<Image> _productImage;
    Ref<Image> _specialOrderImage;
    Ref<Label> _productItemCountText;
    Ref<Node> _readyMark;
    Look _normal;
    Look _special;
    Look _enough;
    Look _active;
    Color _notEnoughCounter;

    ProductCountCardInitData _model;
    Scope _forwarding;
};

}  // namespace tarvello
