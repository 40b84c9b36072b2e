#pragma once

#include "core/values/ModelIds.h"
#include "platform/context/Command.h"
#include "social/analytics/AnalyticsReporter.h"

namespace tarvello {

class IAdsService;
class ICityPopulation;
class ICityTaxesService;
class IGameManager;
class IHappinessData;
class IKivoAnalytics;
class IPlayerExperience;
class IProductService;
class IProductsData;
struct CasinoAward;

/// The start-up, the settings, the social networks and the videos.
class SessionReporter final : public AnalyticsReporter {
public:
    void Subscribe() override;

private:
    void SubscribeToStartup();
    void SubscribeToNetworks();
    void OnVideoWatched();

    Inject<IAdsService> jAdsService{this};
};

/// Levels, purchases, the tutorial, quests, achievements and the daily bonus.
class ProgressReporter final : public AnalyticsReporter {
public:
    void Subscribe() override;

private:
    void SubscribeToPurchases();
    void SubscribeToTutorial();

    Inject<IPlayerExperience> jPlayerExperience{this};
};

/// Buildings, their production and their prizes.
class CityReporter final : public AnalyticsReporter {
public:
    void Subscribe() override;

private:
    void SubscribeToConstruction();
    void SubscribeToProduction();
    void OnUpgradeStarted(const IMapObject& nextLevel);
    void OnTaxesCollected(int coins);
    void OnFreeSpin(const CasinoAward& award);
    std::string NameOf(Id_Product product) const;
    std::string NameOf(const CasinoAward& award) const;

    Inject<IPlayerExperience> jPlayerExperience{this};
    Inject<IKivoAnalytics> jKivoAnalytics{this};
    Inject<ICityTaxesService> jCityTaxesService{this};
    Inject<ICityPopulation> jCityPopulation{this};
    Inject<IHappinessData> jHappinessData{this};
    Inject<IGameManager> jGameManager{this};
    Inject<IProductsData> jProductsData{this};
    Inject<IProductService> jProductService{this};
};

/// The first step of the start-up, so that the reporters miss none of the others.
class StartReportersCommand final : public Command {
public:
    void Execute() override {
        jSessionReporter->Subscribe();
        jProgressReporter->Subscribe();
        jCityReporter->Subscribe();
    }

private:
    Inject<SessionReporter> jSessionReporter{this};
    Inject<ProgressReporter> jProgressReporter{this};
    Inject<CityReporter> jCityReporter{this};
};

}  // namespace tarvello
