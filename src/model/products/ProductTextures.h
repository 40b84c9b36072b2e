#pragma once

#include "client/resources/IResourcesPolicy.h"
#include "model/products/IProductsData.h"
#include "platform/context/View.h"

namespace tarvello {

class ProductTextureContainer final : public IProductTextureContainer, public Injectable {
public:
    SpriteRef GetProductSprite(Id_Product id) const override { return jResourcesPolicy->GetProductSprite(id); }

private:
    Inject<IResourcesPolicy> jResourcesPolicy{this};
};

/// Gives the image on its node the icon of one fixed product.
class ProductTextureSetter final : public View {
public:
    void Describe(Fields& fields) override;

    Id_Product ProductID;

private:
    void PostConstruct() override;

    Inject<IProductTextureContainer> jProductTextureContainer{this};
};

}  // namespace tarvello
