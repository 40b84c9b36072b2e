#pragma once

#include "harness/PlayTest.h"
#include "model/attentions/AttentionData.h"
#include "model/buildings/IMapBuilding.h"
#include "model/city/ICityMap.h"
#include "model/city/IGameManager.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerResources.h"

namespace tarvello {

/// The whole game, driven through the city model's interfaces.
class ModelTest : public PlayTest {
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
