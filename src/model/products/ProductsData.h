/*
 * Holds the product list together with an index by id, both filled when the data is read.
 */
#pragma once

#include <unordered_map>

#include "model/products/IProductsData.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class ProductsData final : public IProductsData, public Injectable {
public:
    void Describe(Fields& fields) override;
    void LoadData(IServerCommunicator& server, ILocalDataManager&, Loaded callback) override;
    const std::vector<Product>& Products() const override { return _products; }
    const Product* GetProduct(Id_Product id) const override;

private:
    std::vector<Product> _products;
    // Points into `_products`, so a change to that vector requires rebuilding this, and pointers
    // from `GetProduct` last only until then.
    std::unordered_map<Id_Product, const Product*> _productsById;
};

}  // namespace tarvello
