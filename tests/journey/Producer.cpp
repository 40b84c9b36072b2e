/*
 * Keeps production going: it collects finished goods, opens slots and decides what to make next.
 * StartJobs takes stock, turns wishes into an ordered list of runs, and then lets each free slot
 * and field take the first run that suits it. The counts of unreserved goods and of free room are
 * shared by all these steps, so the order of the wishes is their urgency. The lists are filled
 * without being emptied first, so a Producer is good for one StartJobs.
 */
#include "journey/Producer.h"

#include "features/seaport/ISeaportOrderDeskService.h"
#include "model/production/IAgroFieldBuilding.h"
#include "model/production/IProductionBuilding.h"
#include "model/products/IProductsData.h"
#include "model/quests/IUserQuestData.h"

namespace tarvello {
namespace {

constexpr int PremiumKept = 6;

bool IsAtWork(const IMapBuilding& building) {
    return building.IsConstructed() && building.IsFunctional();
}

}  // namespace

bool Producer::Collect() {
    const int level = Level();
    const int stored = Wallet().ProductsCount();
    // Level and room are read anew for each job, so collecting stops at the first item that brings
    // a new level, and passes over what no longer fits.
    const auto canTake = [&](const RecipePtr& job) {
        return Level() == level && Wallet().IsCanPlaceToWarehouse(job->Amount);
    };
    for (const auto& producer : Buildings<IProductionBuilding>()) {
        for (const ProduceSlotPtr& slot : producer->CurrentProduceSlots) {
            if (slot->IsFinishedProduce() && canTake(slot->ItemDataIsProducing)) producer->ShipProduct(slot);
        }
    }
    for (const auto& field : Buildings<IAgroFieldBuilding>()) {
        const bool isRipe = field->CurrentState() == AgriculturalFieldState::Completed;
        if (isRipe && canTake(field->CurrentGrowingPlant())) field->Harvest();
    }
    return Wallet().ProductsCount() > stored;
}

bool Producer::OpenSlots() {
    for (const auto& producer : Buildings<IProductionBuilding>()) {
        // Only the last slot is looked at: if it is open, there is nothing to unlock.
        const ProduceSlotPtr last = IsAtWork(*producer) ? producer->CurrentProduceSlots.back() : nullptr;
        // At a price of 3 the player must hold 2 * 3 + 6 = 12, so that 9 are left after paying.
        if (!last || last->IsUnlocked || Wallet().HardCurrency() < 2 * last->UnlockPremiumPrice + PremiumKept) continue;
        producer->UnlockSlot(last);
        return true;
    }
    return false;
}

float Producer::SecondsOfWorkLeft() const {
    float seconds = 0;
    for (const auto& producer : Buildings<IProductionBuilding>()) {
        for (const ProduceSlotPtr& slot : producer->CurrentProduceSlots)
            seconds = std::max(seconds, slot->CurrentProducingTime());
    }
    for (const auto& field : Buildings<IAgroFieldBuilding>()) seconds = std::max(seconds, field->GrowingTimeLeft());
    return seconds;
}

void Producer::TakeStock() {
    _unreserved = Wallet().PlayerProducts();
    // Of a capacity of 100, reservations may claim about 75, which leaves room for other goods.
    _roomToReserve = Wallet().WarehouseCapacity() * 3 / 4;
    _roomToFill = Wallet().WarehouseCapacity() - Wallet().ProductsCount();
    const auto learn = [&](const RecipeList& recipes) {
        for (const RecipePtr& recipe : recipes) {
            const Id_Product product = recipe->OutcomingProducts;
            // Where several recipes make the same product, the one learned last stays.
            if (Get<IProductsData>().GetProduct(product)->UnlockLevel < Level()) _recipes[product] = recipe;
        }
    };
    // Goods of running jobs count as if they were in stock already, and take up room, so they are
    // not planned twice.
    const auto expect = [&](const RecipePtr& job) {
        if (!job) return;
        _coming[job->OutcomingProducts] += job->Amount;
        _unreserved[job->OutcomingProducts] += job->Amount;
        _roomToFill -= job->Amount;
    };
    for (const auto& producer : Buildings<IProductionBuilding>()) {
        learn(producer->AvailableProducingGoods());
        for (const ProduceSlotPtr& slot : producer->CurrentProduceSlots) expect(slot->ItemDataIsProducing);
    }
    for (const auto& field : Buildings<IAgroFieldBuilding>()) {
        learn(field->AvailableAgroProducts());
        expect(field->CurrentGrowingPlant());
    }
}

bool Producer::CanMake(Id_Product product) const {
    if (!_recipes.contains(product)) return false;
    // A crop needs itself as seed, so without the first test the recursion would not end. A recipe
    // without inputs passes, as all_of holds for an empty list.
    return IsCrop(product) || std::ranges::all_of(_recipes.at(product)->IncomingProducts,
                                                  [&](const auto& input) { return CanMake(input.first); });
}

void Producer::Reserve(Id_Product product, int count) {
    // The room is tested before it is taken: with 5 left, a wish for 20 is still accepted and
    // brings it to -15, and then the next is refused.
    if (_roomToReserve <= 0 || !CanMake(product)) return;
    _roomToReserve -= count;
    // For a wish of 10 with 4 unreserved, 6 are lacking. Two runs of 4 bring the count to 12, and
    // 2 stay free after the subtraction below.
    PlanRuns(product, count - _unreserved[product]);
    _unreserved[product] -= count;
}

void Producer::PlanRuns(Id_Product product, int count) {
    if (!CanMake(product)) return;
    const RecipePtr recipe = _recipes.at(product);
    // The net yield: a crop that gives 2 for 1 seed yields 1. The loop needs a yield above 0 to
    // end.
    const int yield = recipe->Amount - recipe->IncomingProducts.ValueOr(product);
    for (; count > 0; count -= yield) {
        for (const auto& [input, amount] : IsCrop(product) ? ProductCounts{} : recipe->IncomingProducts) {
            // Runs for the inputs are listed before the run that uses them, so TakeRun meets them
            // first.
            PlanRuns(input, amount - _unreserved[input]);
            _unreserved[input] -= amount;
        }
        _runs.push_back(recipe);
        _unreserved[product] += yield;
    }
}

void Producer::PlanForQuests() {
    for (const QuestPtr& quest : Get<IUserQuestData>().UserQuestsData) {
        for (const ConditionPtr& goal : quest->IsActive() ? quest->AchiveConditionsStates : ConditionList{}) {
            if (goal->ConditionType != ConditionTypes::ProductProduced) continue;
            const auto [product, needed, made] = goal->GetConditionRequirement();
            // A quest counts what is produced, not what is in stock: of 10 needed with 3 made and
            // 4 coming, 3 are planned. Nothing is reserved, so the limit on room does not apply.
            PlanRuns(Id_Product{product}, needed - made - _coming[Id_Product{product}]);
        }
    }
}

void Producer::PlanForOrders() {
    for (const SeaportSlotPtr& order : Get<ISeaportOrderDeskService>().SeaportCollection) {
        for (const ProductRequirementItem& item : order->ProductOrderItems) Reserve(item.ProductID, item.Count);
    }
}

RecipePtr Producer::TakeRun(const RecipeList& offered) {
    for (auto run = _runs.begin(); run != _runs.end(); ++run) {
        const auto own = std::ranges::find(offered, (*run)->OutcomingProducts, &ProducingItemData::OutcomingProducts);
        if (own == offered.end() || !Wallet().CheckProductsEnought((*own)->IncomingProducts)) continue;

        const auto isLastSeed = [&](const auto& input) {
            // An exact match would use up the last seed. Growing the crop itself is exempt, since
            // the harvest brings the seed back.
            return IsCrop(input.first) && Wallet().GetProductCount(input.first) == input.second;
        };
        if (!IsCrop((*own)->OutcomingProducts) && std::ranges::any_of((*own)->IncomingProducts, isLastSeed)) continue;

        int growth = (*own)->Amount;
        for (const auto& [input, amount] : (*own)->IncomingProducts) growth -= amount;
        // A recipe that turns 3 goods into 1 has a growth of -2, and may start even in a full
        // warehouse.
        if (growth > std::max(_roomToFill, 0)) continue;
        _roomToFill -= growth;
        _runs.erase(run);
        return *own;
    }
    return nullptr;
}

bool Producer::StartJobs(const ProductCounts& extras) {
    TakeStock();
    // Reservations made first get the stock and the room first, and their runs stand at the front
    // of the list.
    for (const auto& [product, count] : Savings()) Reserve(product, count);
    for (const auto& [product, count] : extras) Reserve(product, count);
    PlanForQuests();
    PlanForOrders();
    for (const MapBuildingPtr& building : Buildings()) {
        if (!building->IsConstructed() || !building->CanBeUpgraded()) continue;
        for (const ProductForUpgrade& need : building->ProductsForUpgrade) {
            if (!need.IsLoaded) Reserve(need.ProductID, need.ProductsCount);
        }
    }
    const size_t planned = _runs.size();
    for (const auto& producer : Buildings<IProductionBuilding>()) {
        for (const ProduceSlotPtr& slot : producer->CurrentProduceSlots) {
            if (!IsAtWork(*producer) || !slot->IsUnlocked || !slot->IsEmpty()) continue;
            producer->StartProduceGood(TakeRun(producer->AvailableProducingGoods()), slot);
        }
    }
    for (const auto& field : Buildings<IAgroFieldBuilding>()) {
        if (!field->CurrentGrowingPlant()) field->StartGrowing(TakeRun(field->AvailableAgroProducts()));
    }
    // TakeRun removes each run that it hands out, so a shorter list means that something was
    // started.
    return _runs.size() < planned;
}

}  // namespace tarvello
