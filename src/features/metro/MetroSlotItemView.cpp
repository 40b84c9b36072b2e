/*
 * Shows one wagon as its model describes it and feeds clicks, position and door state back into
 * that model. OnEnable ties each subscription to the enabled scope, so a wagon that is switched on
 * again subscribes afresh. Product and stock changes go through ShowProduct, while a door command
 * goes through MoveDoor and ends in OnDoorStopped.
 */
#include "features/metro/MetroSlotItemView.h"

#include "core/logging/Logging.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "model/player/PlayerSignals.h"
#include "model/products/IProductsData.h"
#include "platform/canvas/CanvasTweens.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/reactive/Timers.h"
#include "platform/scene/ComponentClass.h"

namespace tarvello {
namespace {

REGISTER_COMPONENTS(MetroSlotItemView);

constexpr float DoorSeconds = 1;

}  // namespace

void MetroSlotItemView::Describe(Fields& fields) {
    fields("ProductIconImage", _productIconImage)("ProductsCountText", _productsCountText);
    fields("CounterGreenImage", _counterGreenImage)("CounterRedImage", _counterRedImage);
    fields("NotLoadedState", _notLoadedState)("LoadedState", _loadedState)("SlotButton", _slotButton);
    fields("AnimatedDoor", _animatedDoor)("GoldIconSprite", _goldIconSprite);
    fields("DoorOpenedHeight", _doorOpenedHeight)("DoorClosedHeight", _doorClosedHeight);
}

void MetroSlotItemView::OnEnable() {
    const Scope& enabled = WhileEnabled();
    _slotButton->Bind(enabled, Model->Clicked);
    Model->Interactable.Subscribe(enabled, &*_slotButton, &Button::SetInteractable);
    Model->ProductData.Subscribe(enabled, this, &MetroSlotItemView::ShowProduct);
    // The counter's colour depends on the stock as well as on the product, so a change in the
    // warehouse redraws the same product.
    jSignalWarehouseProductsAmountChanged->AddListener(enabled, [this] { ShowProduct(Model->ProductData.Value()); });
    Model->IsFilled.Subscribe(enabled, [this](bool isFilled) {
        _notLoadedState->SetActive(!isFilled);
        _loadedState->SetActive(isFilled);
    });
    Model->OpenDoorCommand.Executed.AddListener(enabled, this, &MetroSlotItemView::MoveDoor);
    // A false status shuts the door at once, without a tween; MetroTrainView::PlayShowAnimation
    // uses this before a train arrives. True needs no action, as MoveDoor has already raised the
    // door by then.
    Model->OpenDoorStatus.Subscribe(enabled, [this](bool isOpen) {
        if (!isOpen) _animatedDoor->SetHeight(_doorClosedHeight);
    });
    Watch([this] { return GetNode().Position(); },
          {enabled, [this](Vec3 position) { Model->WorldPosition.SetAndNotify(position); }});
}

// Tells three cases apart. A default product clears the icon, the text and both counters. One with
// a count of 20 but no product id is gold: gold icon, "20", green counter. One with an id shows
// its own icon, and turns red if the order is unpaid and the stock is too small. IsPaid is read at
// the time of the call, so it has to be set before the product.
void MetroSlotItemView::ShowProduct(const ProductData& product) {
    const bool isBlank = product == ProductData{};
    const bool isOrder = product.ProductId != Id_Product{};  // Gold has none.
    const bool isMissing = isOrder && !Model->IsPaid &&
                           !jPlayerProfile->PlayerResources().HasEnoughProduct(product.ProductId, product.Count);

    const SpriteRef other = isBlank ? nullptr : _goldIconSprite;
    _productIconImage->SetSprite(isOrder ? jProductTextureContainer->GetProductSprite(product.ProductId) : other);
    _productsCountText->SetText(isBlank ? "" : std::to_string(product.Count));
    _counterGreenImage->SetActive(!isBlank && !isMissing);
    _counterRedImage->SetActive(isMissing);
}

void MetroSlotItemView::MoveDoor(bool opens) {
    // The wagon takes no clicks while the door moves; OnDoorStopped decides whether it does
    // afterwards.
    Model->Interactable.SetAndNotify(false);
    // Ends a move still under way, so that two tweens do not pull at the same height.
    _door.Kill();
    const Vec2 size{_animatedDoor->SizeDelta().x, opens ? _doorOpenedHeight : _doorClosedHeight};
    _door = Tweens::SizeDelta(*_animatedDoor, size, DoorSeconds)
                .SetEase(Ease::InOutSine)
                .While(WhileEnabled())
                .OnComplete({this, [this, opens] { OnDoorStopped(opens); }});
}

// After opening, a wagon becomes clickable only if it is not yet filled. After closing, it keeps
// the false that MoveDoor set.
void MetroSlotItemView::OnDoorStopped(bool isOpen) {
    Model->OpenDoorStatus.SetAndNotify(isOpen);
    const bool hasRoom = !Model->IsFilled.Value();
    if (isOpen) Model->Interactable.SetAndNotify(hasRoom);
    Logging::Log(LoggingChannel::Mechanics,
                 fmt::format("OnOpenCommandExecute SetSlotsInteractable IsNotFilled: {} Index: {}",
                             hasRoom ? "True" : "False", Model->Id));
}

}  // namespace tarvello
