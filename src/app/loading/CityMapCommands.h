#pragma once

#include "core/framework/AGameCommand.h"
#include "model/city/CityLoadingSignals.h"
#include "model/sectors/CitySector.h"

namespace tarvello {

class ICityAoeService;
class ICitySectorService;
class IGameManager;
class IServerCommunicator;
struct CityMapViewInitializedSignal;

// The steps of `SignalLoadCityMapSequence`, in their order.

class CityMapCommand : public AGameCommand {
protected:
    Inject<LoadCityMapCommandData> jCommandInData{this};
    Inject<IGameManager> jGameManager{this};
};

class LoadGlobalCityMapCommand final : public CityMapCommand {
public:
    void Execute() override;

private:
    Inject<IServerCommunicator> jServerCommunicator{this};
};

/// Fetches the sectors' maps and the city's locked land, and gives each map its share of that.
class LoadCityMapCommand final : public CityMapCommand {
public:
    void Execute() override;

private:
    void OnMapLoaded(Id_IUserCity, std::shared_ptr<ICityMap> map, Id_IPlayerProfile, BusinessSectorsTypes sector);
    void TryFinish();
    void SetSectors(BusinessSectorsTypes sector, ICityMap& map);

    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<ICitySectorService> jCitySectorService{this};

    std::optional<CitySubLockedMap> _subLockedMap;
};

class InitUserCityCommand final : public CityMapCommand {
public:
    void Execute() override;

private:
    Inject<IPlayerProfile> jPlayerProfile{this};
};

/// Completes when the Global map's view has made its buildings.
class InitGlobalCityMapCommand final : public CityMapCommand {
public:
    void Execute() override;

private:
    Inject<CityMapViewInitializedSignal> jCityMapViewInitializedSignal{this};
};

/// Lets every sector's map place its objects, then waits for the first account of who is served by what.
class InitCityMapCommand final : public CityMapCommand {
public:
    void Execute() override;

private:
    void OnMapInitialized();

    Inject<ICityAoeService> jCityAoeService{this};
    Inject<SignalOnFinishLoadCityMapSequence> jSignalOnFinishLoadCityMapSequence{this};

    size_t _cityMapsToLoad = 0;
};

}  // namespace tarvello
