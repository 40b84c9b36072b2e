/*
 * Runs a building's production slots on the client ahead of the server. A start, a collection, a
 * skip or an unlock sends its request and changes the local state without waiting for the answer.
 * While an answer about a job is due, `IsWaitingResponse` keeps the slot from new work, and `Id`
 * ties the slot to the server's job. When a timer ends, the server is asked to verify it, and its
 * answer either confirms the job or sets the timer going again. Unlocked slots are numbered from 1
 * to `AvailableSlotsCount`, which `AddMissingSlots` turns into slot objects after each change.
 */
#include "model/production/ProductionBuilding.h"

#include "core/game/IHardTutorial.h"
#include "core/game/IKivoAnalytics.h"
#include "core/logging/Logging.h"
#include "model/analytics/AnalyticsSignals.h"
#include "model/player/IPlayerResources.h"
#include "model/prices/ISkipIntervalsData.h"
#include "model/production/IProductionService.h"
#include "model/production/ProductionSignals.h"
#include "net/IServerCommunicator.h"
#include "platform/inject/Injector.h"
#include "platform/json/Fields.h"

namespace tarvello {
namespace {

/// A job gets its id with the answer to its start, which may still be on its way.
LazyId LazyJobId(ProduceSlotPtr slot) {
    return [slot] { return slot->GetId(); };
}

/// Frees the slot for its next job, once the server has let go of the last.
auto Release(ProduceSlotPtr slot, Callback<ProduceSlotPtr> released) {
    return [slot, released] {
        slot->IsWaitingResponse = false;
        slot->Id = 0;
        released(slot);
    };
}

}  // namespace

void ProductionBuilding::Describe(Fields& fields) {
    ProducingBuilding::Describe(fields);
    fields("produce_slot", CurrentProduceSlots)("slots_available", AvailableSlotsCount);
    fields("slots_count", MaximalSlotsCount)("free_slots", _freeSlotsCount)("energy", _isEnabledEnergy);
}

void ProductionBuilding::InitFromPrototype(const IMapObject& prototype) {
    ProducingBuilding::InitFromPrototype(prototype);
    // A prototype of another class leaves the slot counts as they were.
    if (const auto* level = dynamic_cast<const ProductionBuilding*>(&prototype)) {
        MaximalSlotsCount = level->MaximalSlotsCount;
        _freeSlotsCount = level->_freeSlotsCount;
    }
}

void ProductionBuilding::CopyMembersTo(MMapObject& copy) const {
    ProducingBuilding::CopyMembersTo(copy);
    auto& building = static_cast<ProductionBuilding&>(copy);
    building.MaximalSlotsCount = MaximalSlotsCount;
    building._freeSlotsCount = _freeSlotsCount;
    // A copy starts with one unlocked slot, whatever the source had; `FinishBuilding` and the
    // server's model raise it from there.
    building.AvailableSlotsCount = 1;
}

void ProductionBuilding::InitializeBuildingTimers() {
    // The slots have to exist, with their listeners attached, before timers resume.
    AddMissingSlots();
    ProducingBuilding::InitializeBuildingTimers();
    // The loop walks a copy of the list, since handlers that run inside it could add or erase
    // slots and invalidate the iterators.
    for (const ProduceSlotPtr& slot : std::vector{CurrentProduceSlots}) {
        if (slot->IsEmpty() || slot->IsFinishedProduce()) continue;
        slot->OnFinishProduceGood.AddUniqueListener(this, &ProductionBuilding::VerifyProduction);
        if (slot->ResumeProduceGood()) {
            StartedProduction.Dispatch(slot, slot->ItemDataIsProducing);
        } else {
            // A timer that does not resume will not report its end later, so the server is asked
            // at once.
            VerifyProduction(slot, slot->ItemDataIsProducing);
        }
    }
}

void ProductionBuilding::FinishBuilding() {
    ProducingBuilding::FinishBuilding();
    // The free slots add to those already open, up to the maximum: 2 open and 2 free with a
    // maximum of 3 give 3. Level 0 grants none.
    if (Level > 0) AvailableSlotsCount = Clamp(AvailableSlotsCount + _freeSlotsCount, 0, MaximalSlotsCount);
    AddMissingSlots();
}

void ProductionBuilding::SyncServerModel(const IMapBuilding& model) {
    ProducingBuilding::SyncServerModel(model);
    const auto* building = dynamic_cast<const IProductionBuilding*>(&model);
    if (!building) return;

    // `std::exchange` stores the server's count and returns the old one, so the test asks whether
    // slots were lost. Going from 4 to 2 erases slots 3, 4 and 5; `AddMissingSlots` then makes a
    // fresh, locked slot 3.
    if (std::exchange(AvailableSlotsCount, building->AvailableSlotsCount) > building->AvailableSlotsCount) {
        std::erase_if(CurrentProduceSlots,
                      [this](const auto& slot) { return slot->SlotId.Value > AvailableSlotsCount; });
    }
    AddMissingSlots();
    SetEnabledEnergy(building->IsEnabledEnergy());
}

// Signals even when the value is unchanged, so each sync with a production model dispatches it
// too.
void ProductionBuilding::SetEnabledEnergy(bool isEnabled) {
    _isEnabledEnergy = isEnabled;
    jSignalOnBuildingElectricityChanged->Dispatch(As<IBuildingWithElectricity>(), isEnabled);
}

void ProductionBuilding::AddMissingSlots() {
    // With 2 of 5 slots available, 3 are shown and the third is locked. At the maximum there is
    // nothing left to sell, so no extra slot is added.
    const int shown = AvailableSlotsCount < MaximalSlotsCount ? AvailableSlotsCount + 1 : AvailableSlotsCount;
    for (Id_IProduceSlot number{1}; number.Value <= shown; ++number.Value) {
        if (std::ranges::count(CurrentProduceSlots, number, &IProduceSlot::SlotId) > 0) continue;
        CurrentProduceSlots.emplace_back(jBinder->GetInstance<IProduceSlot>())->SlotId = number;
    }
    // Existing slots are refreshed as well, because a slot that was for sale may have been
    // unlocked since the last call.
    for (const ProduceSlotPtr& slot : CurrentProduceSlots) {
        slot->IsUnlocked = slot->SlotId.Value <= AvailableSlotsCount;
        if (!slot->IsUnlocked) slot->UnlockPremiumPrice = CalculateSlotUnlockPrice();
        slot->OnFinishProduceGood.AddUniqueListener(this, &ProductionBuilding::OnSlotTimerEnded);
    }
}

bool ProductionBuilding::HasEmptySlot() const {
    return std::ranges::any_of(CurrentProduceSlots, [](const ProduceSlotPtr& slot) {
        // A collected slot has no recipe but still waits for the server, so it does not count as
        // free until `Release` clears the flag.
        return slot->IsEmpty() && slot->IsUnlocked && !slot->IsWaitingResponse;
    });
}

bool ProductionBuilding::IsProductionEmpty() const {
    return std::ranges::all_of(CurrentProduceSlots, &IProduceSlot::IsEmpty);
}

bool ProductionBuilding::HasProductsToCollect() const {
    return std::ranges::any_of(CurrentProduceSlots, &IProduceSlot::IsFinishedProduce);
}

bool ProductionBuilding::IsProduced() const {
    return std::ranges::any_of(CurrentProduceSlots, [](const auto& slot) { return slot->CurrentProducingTime() > 0; });
}

int ProductionBuilding::CalculateSlotUnlockPrice() const {
    // The price grows with the slots already open: a base of 10 with 3 open gives 30. The product
    // is taken in 64 bits, so that it saturates instead of overflowing.
    return SaturatingCast<int>(int64_t{GetProductionRules().SlotPremiumPrice} * AvailableSlotsCount);
}

float ProductionBuilding::DurationOf(const ProducingItemData& recipe) const {
    // Farm jobs are only rounded up, 12.3 to 13, and take no production effects. For the others
    // the service returns the whole duration, not just a factor.
    if (ToBusinessSectorType(SectorId) == BusinessSectorsTypes::Farm) return std::ceil(recipe.ProducingTime);
    return jProductionService->GetProductionTimeMultiplier(recipe);
}

void ProductionBuilding::StartProduceGood(RecipePtr recipe, ProduceSlotPtr slot, Callback<Id_IMapObject> started) {
    if (!recipe || !slot || slot->IsWaitingResponse) return;
    if (!HasEmptySlot()) {
        return Logging::LogError(
            LoggingChannel::Debug,
            fmt::format("StartProduceGood failed, there is no available slots, SlotId {}", slot->SlotId));
    }

    // Each start gets its own copy, so that a late verification can tell this job from another of
    // the same recipe by comparing pointers.
    const auto job = std::make_shared<ProducingItemData>(*recipe);
    slot->IsWaitingResponse = true;
    RemoveResources(*job);
    // The listener goes on before the timer starts, so that no end of the timer is missed.
    slot->OnFinishProduceGood.AddUniqueListener(this, &ProductionBuilding::VerifyProduction);
    slot->IsFinishedProduceConfirm = false;
    slot->StartProduceGood(job, DurationOf(*job) + QueueProductionTime());
    slot->MakeFirstFakeTick();

    // Until this runs the job has no id: it can't be skipped, and `ProductionService` leaves its
    // time alone.
    const auto answered = [this, slot, started](int jobId, int) {
        slot->Id = jobId;
        slot->IsWaitingResponse = false;
        jStartProductionSignal->Dispatch(slot);
        started(MapID);
    };
    jServerCommunicator->StartProduceGood(LazyMapId(*this), slot->SlotId, job->OutcomingProducts, {this, answered});
    jSignalOnStartProduceGoodOnFactory->Dispatch({ObjectTypeID, BalanceName, job});
    StartedProduction.Dispatch(slot, job);
}

void ProductionBuilding::VerifyProduction(ProduceSlotPtr slot, RecipePtr recipe) {
    // The recipe is captured because the slot may hold another job by the time the answer comes.
    const auto answered = [this, slot, recipe](int secondsLeft) { OnProductionVerified(slot, recipe, secondsLeft); };
    jServerCommunicator->VerifyProduceGood(LazyJobId(slot), {this, answered});
    OnFinishProduction.Dispatch(slot, recipe);
    jProductReadySignal->Dispatch(slot, MapID);
}

void ProductionBuilding::OnProductionVerified(const ProduceSlotPtr& slot, const RecipePtr& recipe, int secondsLeft) {
    // A zero id means the slot was released, or that its new job has no answer yet. A different
    // recipe pointer means another job has taken the slot.
    if (slot->Id == 0 || slot->ItemDataIsProducing != recipe) return;  // It was collected meanwhile.
    if (secondsLeft > 0) {
        Logging::LogError(LoggingChannel::Debug,
                          fmt::format("SlotTime Server:{} Client:{}.", secondsLeft, slot->CurrentProducingTime()));
        // The server's clock wins. The `VerifyProduction` listener stays attached, so the next end
        // of the timer asks again.
        slot->SetCurrentProducingTime(static_cast<float>(secondsLeft));
        slot->ResumeProduceGood();
        return;
    }

    slot->IsFinishedProduceConfirm = true;
    slot->OnFinishProduceGood.RemoveListener(this, &ProductionBuilding::VerifyProduction);
    slot->ClearSlot();
    FinishVerifyProduceGood(slot);
    OnConfirmFinishProduction.Dispatch(slot, recipe);
}

void ProductionBuilding::ShipProduct(ProduceSlotPtr slot, Callback<ProduceSlotPtr> shipped) {
    // This pointer keeps the recipe alive after `EmptySlot` has cleared the slot's own.
    const RecipePtr recipe = slot->ItemDataIsProducing;
    if (!recipe) return;

    slot->IsWaitingResponse = true;
    jServerCommunicator->ShipProductFromFactory(LazyJobId(slot), {this, Release(slot, shipped)});
    // The yield is read from the slot's recipe, so this has to come before `EmptySlot`.
    CreditYield(*slot);
    OnSlotShipped.Dispatch(slot, recipe);
    EmptySlot(*slot, *recipe);
}

void ProductionBuilding::SkipSlot(ProduceSlotPtr slot, Callback<ProduceSlotPtr> skipped) {
    const RecipePtr recipe = slot->ItemDataIsProducing;
    // A job without an id is one whose start the server has not yet answered.
    if (!recipe || slot->CurrentProducingTime() <= 0 || slot->Id == 0) return;
    if (slot->IsWaitingResponse) {
        return Logging::LogWarning(
            LoggingChannel::Debug,
            fmt::format("Can't skip  slot, it's waiting network response. SlotId {}", slot->SlotId));
    }

    const int secondsLeft = SaturatingCast<int>(slot->CurrentProducingTime());
    // Skipping is free until the tutorial is completed.
    const int price = jHardTutorial->IsTutorialCompleted() ? jSkipIntervalsData->GetCurrencyForTime(secondsLeft) : 0;
    if (Resources().HardCurrency() < price) return;

    Resources().BuyHardCurrency(price);
    slot->IsWaitingResponse = true;
    jKivoAnalytics->OnPlayerCurrenciesDecrease(CurencyType::Bucks, price, CurrenciesSpendingPlace::SkipFactorySlot,
                                               slot->GetSlotId());

    // Taken off before the timer is skipped, or its end would also ask the server to verify a job
    // that is being skipped.
    slot->OnFinishProduceGood.RemoveListener(this, &ProductionBuilding::VerifyProduction);
    slot->SkipTimer();
    jServerCommunicator->SkipFactoryProduction(LazyMapId(*this), slot->GetSlotId(), {this, Release(slot, skipped)});
    CreditYield(*slot);
    OnSlotShipped.Dispatch(slot, recipe);
    jSignalOnSkipProduction->Dispatch({BalanceName, ObjectTypeID, recipe, price, slot->Id});
    EmptySlot(*slot, *recipe);
}

// Only once the request is queued: a new level makes the game ask for what the server refuses below it.
void ProductionBuilding::CreditYield(const IProduceSlot& slot) {
    const Id_Product product = slot.ItemDataIsProducing->OutcomingProducts;
    const int amount = slot.ItemDataIsProducing->Amount;
    Resources().AddProduct(product, amount);
    GrantExperience(ExperienceFor(product, amount), AwardSourcePlace::FinishProduction, slot.GetSlotId());
}

void ProductionBuilding::EmptySlot(IProduceSlot& slot, const ProducingItemData& recipe) {
    // Only the recipe goes now; `Id` and `IsWaitingResponse` stay until `Release` runs with the
    // server's answer.
    slot.ItemDataIsProducing = nullptr;
    jOnProductProduceAndCollectSignal->Dispatch(shared_from_this(), recipe.OutcomingProducts, recipe.Amount);
}

void ProductionBuilding::UnlockSlot(ProduceSlotPtr slot) {
    const int price = slot->UnlockPremiumPrice;
    if (slot->IsUnlocked || Resources().HardCurrency() < price) return;

    // The request names only the building, and no answer is handled: the slot opens locally at
    // once. With 2 of 5 open, slot 3 unlocks and slot 4 appears for sale.
    jServerCommunicator->UnlockFactorySlot(LazyMapId(*this), {});
    ++AvailableSlotsCount;
    AddMissingSlots();

    Resources().BuyHardCurrency(price);
    jKivoAnalytics->OnPlayerCurrenciesDecrease(CurencyType::Bucks, price, CurrenciesSpendingPlace::UnlockFactorySlot,
                                               slot->GetSlotId());
    jKivoAnalytics->UnlockSlotEvent(EnumName(MapObjectType()), slot->SlotId.Value, ObjectTypeID.ToString());
    jSignalOnActionWithCurrency->Dispatch(HardInfo{CurrencyConsumeActions::SlotUnlock, Price::Hard(price), Name()});
}

}  // namespace tarvello
