/*
 * Loads the products from the server and finds them by id through an index that is rebuilt after
 * each read.
 */
#include "model/products/ProductsData.h"

#include "core/logging/Logging.h"
#include "net/IServerCommunicator.h"
#include "platform/json/Fields.h"

namespace tarvello {

void ProductsData::Describe(Fields& fields) {
    fields("products", _products).AfterRead([this] {
        _productsById.clear();
        // The index points into `_products`, whose elements a read may move, so old entries can't
        // be kept. For a duplicate id the first product wins.
        for (const Product& product : _products) _productsById.emplace(product.ProductTypeID, &product);
    });
}

void ProductsData::LoadData(IServerCommunicator& server, ILocalDataManager&, Loaded callback) {
    server.LoadProducts({this, [this, callback] { callback(*this); }});
}

const Product* ProductsData::GetProduct(Id_Product id) const {
    if (const auto found = _productsById.find(id); found != _productsById.end()) return found->second;
    Logging::LogWarning(LoggingChannel::Debug, fmt::format("Not found product id: {}", id));
    return nullptr;
}

}  // namespace tarvello
