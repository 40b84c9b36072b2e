/*
 * Declares a building that holds at most one crop, with the crop's recipe, a countdown and a
 * harvest flag as its main state. Callers reach it through IAgroFieldBuilding: they start a crop,
 * may skip the wait, and then harvest. Its recipes come from the rules held by ProducingBuilding,
 * and CurrentProducingGood is the record a crop is restored from.
 */
#pragma once

#include "core/time/Countdown.h"
#include "model/production/IAgroFieldBuilding.h"
#include "model/production/ProducingBuilding.h"

namespace tarvello {

class IGameManager;
struct OnChangeGrowingState;
struct SignalOnKivoGemsDropped;

/// The server's record of a growing crop.
struct CurrentProducingGood {
    void Describe(auto& fields) {
        // The key done_at carries the seconds that remain, not a moment on the clock.
        fields("product_id", ProductId)("done_at", FinishTime)("incoming_goods", IncomingGoods);
        fields("amount", Amount)("type", Type);
    }

    Id_Product ProductId;
    float FinishTime = 0;                        ///< Seconds until it is ripe.
    std::optional<ProductCounts> IncomingGoods;  ///< Absent when nothing is planted.
    int Amount = 0;
    int Type = 0;
};

class AgroFieldBuilding final
    : public OfKind<MapObjectintTypes::AgriculturalField, ProducingBuilding, IAgroFieldBuilding> {
public:
    void Describe(Fields& fields) override;
    void InitializeBuildingTimers() override;
    // While the harvest flag is set the field counts as out of service, even if the base class
    // would call it functional.
    bool IsFunctional() const override { return MapBuilding::IsFunctional() && !_isHarvesting; }

    const RecipePtr& CurrentGrowingPlant() const override { return _plant; }
    AgriculturalFieldState CurrentState() const override;
    float GrowingTimeLeft() const override;
    // A field keeps no list of its own; these are the shared rules' recipes, so they follow the
    // unlock order.
    const RecipeList& AvailableAgroProducts() const override { return GetProductionRules().AvailableProducingGoods; }
    bool IsHarvesting() const override { return _isHarvesting; }

    void StartGrowing(RecipePtr recipe) override;
    void SkipGrowingTimer(int hardCost) override;
    void Harvest() override;

private:
    void RestoreCrop(const CurrentProducingGood& record);
    bool OffersSeed(Id_Product seed) const;
    void StartTimer();
    void SetGrowingTimeLeft(float seconds);
    void AnnounceStateIfChanged();
    void OnTimerEnd();
    void OnHarvestAnswered(int gems);
    void ClearField();
    void AnnounceState();

    Inject<IGameManager> jGameManager{this};
    Inject<OnChangeGrowingState> jOnChangeGrowingState{this};
    Inject<SignalOnKivoGemsDropped> jSignalOnKivoGemsDropped{this};

    RecipePtr _plant;  // Its first input is the crop.
    Countdown _ripening;
    AgriculturalFieldState _announcedState = AgriculturalFieldState::Empty;
    bool _isHarvesting = false;
    TimerRef _timer;
};

}  // namespace tarvello
