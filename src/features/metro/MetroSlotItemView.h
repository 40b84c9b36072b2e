/*
 * Declares the view of one wagon together with the model it owns. The model is the meeting point:
 * MetroTrainView::OnCreate shares it with the train's model, and the view follows whatever is
 * written there.
 */
#pragma once

#include "features/metro/MetroModels.h"
#include "platform/animation/Tween.h"
#include "platform/assets/Sprite.h"
#include "platform/context/View.h"

namespace tarvello {

class Button;
class IPlayerProfile;
class IProductTextureContainer;
class Image;
class Label;
class RectTransform;
struct SignalWarehouseProductsAmountChanged;

/// A wagon, with what it wants or brings behind a roller door.
class MetroSlotItemView final : public View {
public:
    void Describe(Fields& fields) override;
    Button& SlotButton() const { return *_slotButton; }

    // The pointer is const, so the view and the train's list of slots refer to the same model for
    // the view's whole life; only its contents change.
    const std::shared_ptr<MetroSlotItemModel> Model = std::make_shared<MetroSlotItemModel>();

private:
    void OnEnable() override;
    void ShowProduct(const ProductData& product);
    void MoveDoor(bool opens);
    void OnDoorStopped(bool isOpen);

    Inject<IProductTextureContainer> jProductTextureContainer{this};
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<SignalWarehouseProductsAmountChanged> jSignalWarehouseProductsAmountChanged{this};
    Ref<Image> _productIconImage;
    Ref<Label> _productsCountText;
    Ref<Node> _counterGreenImage;
    Ref<Node> _counterRedImage;
    Ref<Node> _notLoadedState;
    Ref<Node> _loadedState;
    Ref<Button> _slotButton;
    Ref<RectTransform> _animatedDoor;
    // The two heights between which MoveDoor tweens the door; its width is left alone.
    float _doorOpenedHeight = 0;
    float _doorClosedHeight = 0;
    SpriteRef _goldIconSprite;
    // Kept so that a new move can stop the one before it.
    Tween _door;
};

}  // namespace tarvello
