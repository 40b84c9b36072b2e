/*
 * Sets a product's sprite on the node's image once, when the view is constructed; a later change
 * of `ProductID` does not update it.
 */
#include "model/products/ProductTextures.h"

#include "platform/canvas/graphics/Image.h"
#include "platform/json/Fields.h"

namespace tarvello {

REGISTER_COMPONENTS(ProductTextureSetter);

void ProductTextureSetter::Describe(Fields& fields) {
    View::Describe(fields);
    fields("ProductID", ProductID);
}

void ProductTextureSetter::PostConstruct() {
    GetNode().Require<Image>().SetSprite(jProductTextureContainer->GetProductSprite(ProductID));
}

}  // namespace tarvello
