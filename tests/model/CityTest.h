#pragma once

#include "harness/PlayTest.h"
#include "model/attentions/AttentionData.h"
#include "model/buildings/IMapBuilding.h"
#include "model/city/ICityMap.h"
#include "model/city/IGameManager.h"
#include "net/player/IPlayerExperience.h"
#include "net/player/IPlayerResources.h"

namespace tarvello {

// The balance's ids.
constexpr int CityHall = 28, Road = 31, Apartments = 56, Kitchen = 57, School = 69, Sawmill = 98, IronMine = 105,
              LumberCamp = 107, FarmField = 127, Duplex = 142, Cottage = 143, Villa = 145, PowerPlant = 148;
constexpr int IronOre = 157, Logs = 159, Corn = 179, IronBar = 327, Planks = 330, Bricks = 331, Nails = 334,
              Furniture = 337, LandDeed = 424;

/// The whole game, driven through the city model's interfaces.
class CityTest : public PlayTest {
protected:
    static constexpr auto Town = BusinessSectorsTypes::Town;
    static constexpr auto Industry = BusinessSectorsTypes::HeavyIndustry;
    static constexpr auto Farm = BusinessSectorsTypes::Farm;

    ICityMap& Map(BusinessSectorsTypes sector) { return *Get<IGameManager>().GetMap(sector); }
    IPlayerResources& Wallet() { return Get<IPlayerResources>(); }
    int Stored(int product) { return Wallet().GetProductCount(Id_Product{product}); }
    int Experience() { return Get<IPlayerExperience>().CurrentExperience; }

    template <class T = IMapBuilding>
    std::shared_ptr<T> First(int type) {
        return Get<IGameManager>().FindMapObjectByTypeId<T>(Id_IMapObjectType{type});
    }

    /// A new object that has its view, as when it is being placed.
    MapObjectPtr Sketch(int type, BusinessSectorsTypes sector, Vec2i cell);
    MapObjectPtr Build(int type, BusinessSectorsTypes sector, Vec2i cell);
    void WaitUntilBuilt(const MapObjectPtr& building);

    /// In long frames, for the waits of the game clock.
    void Await(std::string_view what, const std::function<bool()>& condition) { WaitUntil(what, condition, 300, 0.25); }

    AttentionsTypes Attention(const MapObjectPtr& building);
};

}  // namespace tarvello
