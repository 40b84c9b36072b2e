/*
 * Declares the bank's panel and the cell that shows one product in it. The mediator fills a tab
 * through `SetActiveTab` and listens to the two signals; the cells and their buttons stay inside.
 */
#pragma once

#include <span>

#include "core/pools/GameObjectPullable.h"
#include "platform/assets/Sprite.h"
#include "social/bank/BankTabType.h"
#include "social/bank/IPurchaseProvider.h"
#include "ui/framework/UIPanelView.h"

namespace tarvello {

class Image;
class ItemContainer;
class Label;

class BankProductView final : public GameObjectPullable {
public:
    void Describe(Fields& fields) override;
    void Initialize(const IBankProduct& model, SpriteRef sprite);

    /// Its listeners name `Lease`.
    Signal<>& BuyBundleClick() const;

private:
    Ref<Label> _purchaseQuantity;
    Ref<Label> _purchaseCost;
    Ref<Image> _icon;
    Ref<Button> _buyButton;
};

class BankView final : public UIPanelView {
public:
    struct BankTab {
        void Describe(Fields& fields);

        BankTabType Type = BankTabType::Default;
        // Qualified, since the member's own name hides the type inside this struct.
        Ref<tarvello::Toggle> Toggle;
        Ref<ItemContainer> Items;
        std::vector<SpriteRef> Sprites;  ///< By the product's position.
    };

    void Describe(Fields& fields) override;
    void SetActiveTab(BankTabType type, std::span<const IBankProduct* const> products);

    Signal<BankTabType> ChangeTabClicked;
    // Refers to a product that was given to `SetActiveTab`, so it must still exist when its button
    // is clicked.
    Signal<const IBankProduct&> BuyProductClicked;

private:
    void PostConstruct() override;

    std::vector<BankTab> _tabs;
};

}  // namespace tarvello
