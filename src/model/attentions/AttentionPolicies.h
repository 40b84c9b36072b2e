#pragma once

#include "model/attentions/BuildingAttentionPolicy.h"

namespace tarvello {

class ICityTaxesService;
class IGameConfigData;
class IHardTutorial;

/// Shows the coin from when the taxes have reached a share of what the hall holds, until they are collected.
class CityHallAttentionPolicy final : public BuildingAttentionPolicy {
public:
    AttentionData CalculateAttention() override;

private:
    AttentionsTypes CoinAttention();

    Inject<ICityTaxesService> jCityTaxesService{this};
    Inject<IGameConfigData> jGameConfigData{this};
    Inject<IHardTutorial> jHardTutorial{this};

    bool _isCoinShown = false;
};

class DwellingBuildingAttentionPolicy final : public BuildingAttentionPolicy {
public:
    AttentionData CalculateAttention() override;
};

class QuestBuildingAttentionPolicy final : public BuildingAttentionPolicy {
public:
    AttentionData CalculateAttention() override;
};

/// Offers no upgrade while a slot is in use.
class ProductionAttentionPolicy final : public BuildingAttentionPolicy {
public:
    AttentionData CalculateAttention() override;
};

using DefaultBuildingAttentionPolicy = BuildingAttentionPolicy;
using CinemaAttentionPolicy = BuildingAttentionPolicy;
using FoodSupplyAttentionPolicy = BuildingAttentionPolicy;
using TradingMarketAttentionPolicy = BuildingAttentionPolicy;
using FactoryAttentionPolicy = ProductionAttentionPolicy;
using MineAttentionPolicy = ProductionAttentionPolicy;

}  // namespace tarvello
