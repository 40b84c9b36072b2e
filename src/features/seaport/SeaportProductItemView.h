/*
 * Declares a pooled product line and the plain model it draws. The owner takes a line from the
 * pool, sets `ItemModel`, adds its listeners and calls UpdateView; clicks come back through the
 * signals with the line itself as argument.
 */
#pragma once

#include "core/pools/VanticPool.h"
#include "core/values/ModelIds.h"
#include "platform/context/View.h"
#include "platform/object/Signal.h"

namespace tarvello {

class Button;
class IProductTextureContainer;
class Image;
class Label;
struct SignalOnNeedToShowTooltip;

struct SeaportProductItemModel {
    // Having exactly the required count is enough, and so is a requirement of 0.
    bool IsProductsEnough() const { return WarehouseCount >= RequiredCount; }

    Id_Product ProductId;
    int WarehouseCount = 0;
    int RequiredCount = 0;
    int BuyPrice = 0;  ///< Of what is missing.
};

/// One product of the selected order, against the player's stock.
class SeaportProductItemView final : public View, public IPoolable {
public:
    void Describe(Fields& fields) override;

    void UpdateView();
    void SetInteractable(bool interactable);
    void ShowTooltip();

    void Retain() override;
    void Release() override;

    // Setting it changes nothing on screen until UpdateView is called.
    SeaportProductItemModel ItemModel;

    // Their listeners name `Lease`.
    Signal<SeaportProductItemView&> ItemClicked;
    // Leaves the purchase to the listener; the line changes no stock itself.
    Signal<SeaportProductItemView&> BuyClicked;

private:
    void OnEnable() override;

    Inject<IProductTextureContainer> jProductTextureContainer{this};
    Inject<SignalOnNeedToShowTooltip> jSignalOnNeedToShowTooltip{this};

    Ref<Button> _productButton;
    Ref<Button> _buyButton;
    Ref<Label> _buyButtonText;
    Ref<Node> _buyState;
    Ref<Node> _filledState;
    Ref<Image> _productIcon;
    Ref<Label> _countText;
    Ref<Node> _redCounter;
    Ref<Node> _greenCounter;
};

}  // namespace tarvello
