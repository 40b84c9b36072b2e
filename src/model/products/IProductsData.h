/*
 * Gives access to the product balance, as a list or by id, and separately to product icons, so
 * that a view which needs only a sprite does not depend on the balance data.
 */
#pragma once

#include "model/products/Product.h"
#include "net/IGameBalanceData.h"
#include "platform/assets/Sprite.h"
#include "platform/object/Signal.h"

namespace tarvello {

class IProductsData : public IGameBalanceData {
public:
    virtual void Describe(Fields& fields) = 0;

    virtual const std::vector<Product>& Products() const = 0;

    /// Null, with a warning, for an unknown id.
    virtual const Product* GetProduct(Id_Product id) const = 0;
};

class IProductTextureContainer {
public:
    virtual ~IProductTextureContainer() = default;
    virtual SpriteRef GetProductSprite(Id_Product id) const = 0;
};

struct SignalOnProductTexturesLoadEnd : Signal<> {};

}  // namespace tarvello
