#pragma once

#include "core/pools/GameObjectPullable.h"
#include "model/prices/Price.h"
#include "platform/assets/Sprite.h"
#include "platform/canvas/pointer/Pointer.h"
#include "platform/context/View.h"
#include "platform/object/Signal.h"

namespace tarvello {

class Animator;
class IIconProvider;
class IPlayerResources;
class IProductsData;
class Image;
class ItemContainer;
class ProductTooltip;
class RequiermentsCounter;

/// A product's icon in one of the shop's lists. It needs a `LongPressEventTriggerForGui` beside it.
class BuildingShopProductItem final : public GameObjectPullable, public IPointerUpHandler {
public:
    void Describe(Fields& fields) override;

    void SetProduct(SpriteRef icon);
    void SetRequirement(int current, int need);
    void SetBounceAnimation(bool isOn);
    void OnPointerUp(const Pointer&) override;

    Signal<> OnLongPress;
    Signal<> SignalOnPointerUp;

private:
    void OnCreate() override;

    Ref<Image> _productIcon;
    Ref<Node> _activeMark;
    Ref<Animator> _requiermentsBounceAnimation;  // Optional, with a looping clip "Bounce".
    Ref<RequiermentsCounter> _requiermentsCounter;
};

/// A row of products, each of which shows its tooltip while it is held.
class ProductsContainer final : public View {
public:
    void Describe(Fields& fields) override;

    void Show() { GetNode().SetActive(true); }
    void Hide() { GetNode().SetActive(false); }
    /// With the seconds that each takes to make.
    void ShowProducts(const OrderedMap<Id_Product, int>& productsTimes);
    void ShowProductsRequirementsForBuild(const ProductCounts& productsForBuild);

private:
    void OnDisable() override;
    BuildingShopProductItem& AddCard(Id_Product id, std::optional<int> seconds);

    Inject<IIconProvider> jIconProvider{this};
    Inject<IPlayerResources> jPlayerResources{this};
    Inject<IProductsData> jProductsData{this};
    Ref<ItemContainer> _productsContainer;
    Ref<ProductTooltip> _productTooltip;
};

}  // namespace tarvello
