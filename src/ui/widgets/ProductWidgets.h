/*
 * Declares a counter, a requirement line that contains one, and a pooled icon that can be pressed.
 * The first two are plain displays that their owner updates by calls, while the icon also reports
 * back through its signals.
 */
#pragma once

#include "core/pools/GameObjectPullable.h"
#include "model/products/Product.h"
#include "platform/assets/Sprite.h"
#include "platform/canvas/pointer/Pointer.h"
#include "platform/object/Signal.h"

namespace tarvello {

class Image;
class Label;

/// "3/5", with a check mark once there are enough.
class RequiermentsCounter final : public Component {
public:
    void Describe(Fields& fields) override;

    int Current() const { return _current; }
    int Need() const { return _need; }
    // Changes one number and keeps the other, so the two setters can be called in either order.
    void SetCurrent(int current) { Show(current, _need); }
    void SetNeed(int need) { Show(_current, need); }

private:
    void Show(int current, int need);

    Ref<Label> _counter;
    Ref<Node> _enoughtCheckmark;
    // The numbers last shown, which Show compares with the new ones.
    int _current = 0;
    int _need = 0;
};

/// One line of a list of the products that something needs.
class ProductRequierment final : public Component {
public:
    void Describe(Fields& fields) override;
    void UpdateRequierments(Id_Product product, SpriteRef icon, int current, int need);

    Id_Product ProductId;

private:
    Ref<RequiermentsCounter> _counter;
    Ref<Image> _productIcon;
    std::vector<Ref<Node>> _enoughtCheckmarks;
    std::vector<Ref<Node>> _notEnoughtCheckmarks;
};

/// A product's icon, which can be pressed and, with a `LongPressEventTrigger` beside it, held.
class ProductItem final : public GameObjectPullable, public IPointerDownHandler, public IPointerUpHandler {
public:
    void Describe(Fields& fields) override;

    const Product* GetProduct() const { return _product; }
    // Throws std::invalid_argument on a null icon. The product is kept by address, so it must
    // outlive its use here.
    void SetProduct(const Product& product, SpriteRef icon);
    void SetProductBack(bool ready);

    void OnPointerDown(const Pointer&) override;
    void OnPointerUp(const Pointer&) override;
    void OnPush() override;

    // Dispatched before the check mark appears. Listeners must be added anew after each return to
    // the pool.
    Signal<ProductItem&> OnLongPress;
    Signal<> SignalOnPointerDown;
    Signal<> SignalOnPointerUp;

private:
    void OnCreate() override;
    void ShowCheckMark(bool shown);

    Ref<Image> _productIcon;
    Ref<Node> _checkMark;
    Ref<Node> _readyBack;
    Ref<Node> _notReadyBack;

    const Product* _product = nullptr;
};

}  // namespace tarvello
