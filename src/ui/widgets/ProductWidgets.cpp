/*
 * Shows how much of a product is there against how much is needed, and handles presses on a pooled
 * product icon. A requirement line passes its numbers to its counter and switches its own marks by
 * the same comparison. The icon reports presses and holds through signals, which are cleared when
 * it returns to the pool.
 */
#include "ui/widgets/ProductWidgets.h"

#include "client/input/LongPressEventTrigger.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(RequiermentsCounter, ProductRequierment, ProductItem);

}  // namespace

void RequiermentsCounter::Describe(Fields& fields) {
    fields("Counter", _counter)("EnoughtCheckmark", _enoughtCheckmark);
}

void RequiermentsCounter::Show(int current, int need) {
    // Unchanged numbers cost no new text.
    if (current == _current && need == _need) return;
    _current = current;
    _need = need;
    _counter->SetText(fmt::format("{}/{}", current, need));
    _enoughtCheckmark->SetActive(current >= need);
}

void ProductRequierment::Describe(Fields& fields) {
    fields("Counter", _counter)("ProductIcon", _productIcon);
    fields("EnoughtCheckmarks", _enoughtCheckmarks)("NotEnoughtCheckmarks", _notEnoughtCheckmarks);
}

void ProductRequierment::UpdateRequierments(Id_Product product, SpriteRef icon, int current, int need) {
    ProductId = product;
    // Each setter redraws by itself, so going from 1/2 to 3/5 passes through 3/2 within this call.
    _counter->SetCurrent(current);
    _counter->SetNeed(need);
    _productIcon->SetSprite(std::move(icon));
    // The two groups are exact opposites, and having just as many as needed counts as enough.
    for (const auto& mark : _enoughtCheckmarks) mark->SetActive(current >= need);
    for (const auto& mark : _notEnoughtCheckmarks) mark->SetActive(current < need);
}

void ProductItem::Describe(Fields& fields) {
    fields("ProductIcon", _productIcon)("CheckMark", _checkMark);
    fields("ReadyBack", _readyBack)("NotReadyBack", _notReadyBack);
}

void ProductItem::OnCreate() {
    auto* longPress = GetNode().Get<LongPressEventTrigger>();
    // Holding is optional: without the trigger, OnLongPress is never dispatched from here.
    if (!longPress) return;

    longPress->OnLongPress.AddListener(this, [this] {
        OnLongPress.Dispatch(*this);
        ShowCheckMark(true);
    });
}

void ProductItem::SetProduct(const Product& product, SpriteRef icon) {
    // Checked before anything is stored, so a failed call leaves the former product and icon in
    // place.
    if (!icon) throw std::invalid_argument("icon");
    _product = &product;
    _productIcon->SetSprite(std::move(icon));
}

void ProductItem::SetProductBack(bool ready) {
    _readyBack->SetActive(ready);
    _notReadyBack->SetActive(!ready);
}

void ProductItem::OnPointerDown(const Pointer&) {
    SignalOnPointerDown.Dispatch();
}

void ProductItem::OnPointerUp(const Pointer&) {
    SignalOnPointerUp.Dispatch();
    // Takes away the mark that a long press put up.
    ShowCheckMark(false);
}

void ProductItem::OnPush() {
    ShowCheckMark(false);
    _productIcon->SetSprite(nullptr);
    // Listeners belong to one use of the item. Left in place, they would also hear the presses of
    // its next use.
    OnLongPress.RemoveAllListeners();
    SignalOnPointerDown.RemoveAllListeners();
    SignalOnPointerUp.RemoveAllListeners();
    Pullable::OnPush();
}

void ProductItem::ShowCheckMark(bool shown) {
    if (_checkMark) _checkMark->SetActive(shown);
}

}  // namespace tarvello
