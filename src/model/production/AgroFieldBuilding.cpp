/*
 * Runs a field from planting through growth to harvest. The state is not stored but derived from
 * the plant and the time left, so both are set before a change is announced. A server timer checks
 * for phase changes on each tick and reports ripeness at its end. Planting and harvesting take
 * effect on the client at once, while the server's answers bring the verified events and any gems.
 * Until a harvest is answered, the field accepts neither a new seed nor another harvest.
 */
#include "model/production/AgroFieldBuilding.h"

#include "client/sound/ISoundManager.h"
#include "core/game/IKivoAnalytics.h"
#include "core/logging/IDebug.h"
#include "core/time/ITimerManager.h"
#include "model/analytics/AnalyticsSignals.h"
#include "model/city/IGameManager.h"
#include "model/city/IUserCity.h"
#include "model/player/IPlayerResources.h"
#include "model/player/PlayerSignals.h"
#include "model/production/ProductionSignals.h"
#include "net/IServerCommunicator.h"
#include "platform/json/Fields.h"

namespace tarvello {
namespace {

// The share of the growing time at which the second phase begins.
constexpr float SecondGrowthPhasePercent = 50;

}  // namespace

void AgroFieldBuilding::Describe(Fields& fields) {
    ProducingBuilding::Describe(fields);
    fields.Setter<CurrentProducingGood>("current_producing_good", [this](const auto& record) { RestoreCrop(record); });
}

// The record does not say how long the crop has grown, so its phases are counted over the time that is left.
void AgroFieldBuilding::RestoreCrop(const CurrentProducingGood& record) {
    // A record without incoming goods means that nothing is growing.
    if (!record.IncomingGoods) return;
    const float secondsLeft = std::trunc(record.FinishTime);
    _plant =
        std::make_shared<ProducingItemData>(ProducingItemData{.IncomingProducts = {{record.ProductId, record.Amount}},
                                                              .OutcomingProducts = record.ProductId,
                                                              .Amount = record.Amount,
                                                              .ProducingTime = secondsLeft});
    // The full time and the time left are now equal, so growth restarts at 0 percent. A crop
    // restored with 90 seconds left enters its second phase after 45.
    SetGrowingTimeLeft(secondsLeft);
    // Remembered without a signal; InitializeBuildingTimers announces the state only if it has
    // moved on since.
    _announcedState = CurrentState();
}

void AgroFieldBuilding::InitializeBuildingTimers() {
    ProducingBuilding::InitializeBuildingTimers();
    AnnounceStateIfChanged();
    if (_plant && GrowingTimeLeft() > 0) StartTimer();
}

float AgroFieldBuilding::GrowingTimeLeft() const {
    return _ripening.Left(jTimerManager->CurrentUTC());
}

void AgroFieldBuilding::SetGrowingTimeLeft(float seconds) {
    _ripening.Start(seconds, jTimerManager->CurrentUTC());
}

AgriculturalFieldState AgroFieldBuilding::CurrentState() const {
    using enum AgriculturalFieldState;
    if (!_plant) return Empty;
    const float secondsLeft = GrowingTimeLeft();
    // A plant without a growing time counts as ripe, which also keeps the division below from
    // dividing by zero.
    if (_plant->ProducingTime <= 0 || secondsLeft <= 0) return Completed;
    // With 200 seconds in all, 120 left is 40 percent and the first phase; 100 left is 50 percent
    // and already the second.
    const float grownPercent = (_plant->ProducingTime - secondsLeft) * 100 / _plant->ProducingTime;
    return grownPercent < SecondGrowthPhasePercent ? FirstGrowthPhase : SecondGrowthPhase;
}

bool AgroFieldBuilding::OffersSeed(Id_Product seed) const {
    return std::ranges::any_of(AvailableAgroProducts(),
                               [&](const RecipePtr& recipe) { return recipe->IncomingProducts.Contains(seed); });
}

void AgroFieldBuilding::StartGrowing(RecipePtr recipe) {
    if (!recipe || recipe->IncomingProducts.empty() || _isHarvesting || _plant) return;
    // Only the first input of the recipe counts as the seed; any others are ignored.
    const auto [seed, seedCount] = *recipe->IncomingProducts.begin();
    // The seed must belong to a recipe offered here, so one from another building is turned away
    // before anything is sent or spent.
    if (!OffersSeed(seed)) return;

    const auto answered = [this] { OnGrowingStartVerified.Dispatch(As<IAgroFieldBuilding>()); };
    jServerCommunicator->StartGrowing(LazyMapId(*this), seed, {this, answered});
    jSignalOnStartProduceGoodOnFactory->Dispatch({ObjectTypeID, BalanceName, recipe});
    jSoundManager->Play(SfxSoundTypes::Planting);
    Resources().RemoveProducts(ProductCounts{{seed, seedCount}});

    // The field gets its own copy, separate from the shared recipe.
    _plant = std::make_shared<ProducingItemData>(*recipe);
    // Must precede the announcement, or the state would be worked out from the previous crop's
    // time and look ripe.
    SetGrowingTimeLeft(recipe->ProducingTime);
    AnnounceState();
    StartTimer();
    OnGrowingStart.Dispatch(As<IAgroFieldBuilding>());
}

void AgroFieldBuilding::StartTimer() {
    CancelAndReset(_timer);
    // Each tick runs the state check, which is how the second growth phase gets noticed.
    _timer = jTimerManager->StartServerTimer(GrowingTimeLeft(), {this, &AgroFieldBuilding::OnTimerEnd},
                                             {this, &AgroFieldBuilding::AnnounceStateIfChanged});
}

void AgroFieldBuilding::OnTimerEnd() {
    // The local pointer keeps the crop alive for the listeners and the later answer, even if the
    // field is cleared in the meantime.
    if (const RecipePtr crop = _plant) {
        const auto answered = [this, crop] { OnFinishGrowingVerified.Dispatch(crop); };
        jServerCommunicator->VerifyGrowing(LazyMapId(*this), {this, answered});
        OnFinishGrowing.Dispatch(crop);
    }
    CancelAndReset(_timer);
    // Setting the rest to zero makes the state Completed even if the clock reads slightly short of
    // the finish.
    SetGrowingTimeLeft(0);
    AnnounceState();
}

void AgroFieldBuilding::SkipGrowingTimer(int hardCost) {
    // Leaves before the server is told if nothing is left to skip or the currency is short.
    if (GrowingTimeLeft() <= 0 || Resources().HardCurrency() < hardCost) return;

    jServerCommunicator->SkipAgriculturalGrowing(jGameManager->CurrentUserCity->Id, LazyMapId(*this), {});
    jSignalOnSkipProduction->Dispatch({BalanceName, ObjectTypeID, _plant, hardCost});
    Resources().BuyHardCurrency(hardCost);
    jKivoAnalytics->OnPlayerCurrenciesDecrease(CurencyType::Bucks, hardCost, CurrenciesSpendingPlace::SkipGrowingTimer,
                                               ObjectTypeID.ToString());

    // It is ripe at once; the timer's end follows with the clock's next tick.
    SetGrowingTimeLeft(0);
    AnnounceStateIfChanged();
    // A timer with nothing left leads to OnTimerEnd, so a skipped crop is verified and reported
    // like one that ripened by itself.
    if (_timer) StartTimer();
}

void AgroFieldBuilding::Harvest() {
    if (_isHarvesting) return;
    if (!_plant) return jDebug->LogWarning("Harvest: nothing to harvest");
    if (CurrentState() != AgriculturalFieldState::Completed) {
        return jDebug->LogWarning("Harvest: harvest is not ready yet");
    }

    // The crop and count are copied out first because ClearField drops the plant.
    const Id_Product crop = _plant->IncomingProducts.begin()->first;
    const int count = _plant->Amount;
    jServerCommunicator->Harvesting(LazyMapId(*this), jGameManager->CurrentUserCity->Id,
                                    {this, &AgroFieldBuilding::OnHarvestAnswered});
    jDebug->Log(fmt::format("StartHarvesting: on client done. Field: {}", MapID));
    // Stays set until OnHarvestAnswered, which keeps the field from being used again while the
    // server is still deciding.
    _isHarvesting = true;
    OnHarvestStarted.Dispatch();

    // The crop is credited without waiting for the answer; only gems depend on it.
    Resources().AddProduct(crop, count);
    ClearField();
    AnnounceState();
    OnHarvestEnded.Dispatch(true);

    const int experience = ExperienceFor(crop, count);
    jDebug->Log(fmt::format("Harvest done on field: {}, product: {}, count: {}, experience: {}", MapID, crop, count,
                            experience));
    GrantExperience(experience, AwardSourcePlace::AgriculturalHarvest, crop.ToString());
    jOnProductProduceAndCollectSignal->Dispatch(shared_from_this(), crop, count);
    OnHarvestEnded.Dispatch(true);
}

void AgroFieldBuilding::OnHarvestAnswered(int gems) {
    _isHarvesting = false;
    if (gems > 0) {
        // Credited before the signal, so listeners that read the balance find the gems included.
        Resources().AddKivoGems(gems);
        jSignalOnKivoGemsDropped->Dispatch(gems);
    }
    OnHarvestEndedVerified.Dispatch(true);
}

void AgroFieldBuilding::ClearField() {
    CancelAndReset(_timer);
    SetGrowingTimeLeft(0);
    // The plant goes before the announcement, so listeners see the field as Empty.
    _plant = nullptr;
    AnnounceState();
}

void AgroFieldBuilding::AnnounceStateIfChanged() {
    // Ticks come far more often than phases change; this keeps them from sending the same state
    // repeatedly.
    if (CurrentState() != _announcedState) AnnounceState();
}

void AgroFieldBuilding::AnnounceState() {
    // Stored before the dispatch, so a check made by a listener does not announce the same state
    // again.
    _announcedState = CurrentState();
    jOnChangeGrowingState->Dispatch(As<IAgroFieldBuilding>());
}

}  // namespace tarvello
