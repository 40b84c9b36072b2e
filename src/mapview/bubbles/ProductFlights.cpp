/*
 * Starts flights by dispatching reward items, with the product bound for the warehouse and its
 * experience for the experience counter.
 */
#include "mapview/bubbles/ProductFlights.h"

#include "model/products/IProductsData.h"
#include "ui/rewards/AddRewardItemSignal.h"

namespace tarvello {

void ProductFlights::FlyProduct(Id_Product product, int amount, Vec3 from) const {
    jAddRewardItemSignal->Dispatch(
        {FlyDestinationType::Warehouse, from, amount, jProductTextureContainer->GetProductSprite(product)});
}

void ProductFlights::FlyCollected(const ProducingItemData& job, Vec3 from) const {
    FlyProduct(job.OutcomingProducts, job.Amount, from);
    if (const Product* product = jProductsData->GetProduct(job.OutcomingProducts)) {
        // ExperienceUp counts per unit, so 3 for a job of 5 gives 15. An unknown product flies
        // without experience.
        jAddRewardItemSignal->Dispatch({FlyDestinationType::Experience, from, product->ExperienceUp * job.Amount});
    }
}

}  // namespace tarvello
