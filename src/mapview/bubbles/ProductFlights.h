#pragma once

#include "model/production/ProducingItemData.h"
#include "platform/inject/Inject.h"
#include "platform/math/Vectors.h"

namespace tarvello {

class IProductTextureContainer;
class IProductsData;
struct AddRewardItemSignal;

/// Sends what a building has yielded flying to the counters. It credits nothing.
class ProductFlights final : public Injectable {
public:
    void FlyProduct(Id_Product product, int amount, Vec3 from) const;

    /// The product, and then the experience for making it.
    void FlyCollected(const ProducingItemData& job, Vec3 from) const;

private:
    Inject<AddRewardItemSignal> jAddRewardItemSignal{this};
    Inject<IProductTextureContainer> jProductTextureContainer{this};
    Inject<IProductsData> jProductsData{this};
};

}  // namespace tarvello
