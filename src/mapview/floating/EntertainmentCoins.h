#pragma once

#include "core/framework/Views.h"
#include "core/pools/GameObjectPullable.h"
#include "core/values/ModelIds.h"
#include "mapview/IGlobalMapObjectViewSettings.h"
#include "platform/canvas/pointer/Pointer.h"

namespace tarvello {

class IConstructionController;
class IGameManager;
class Image;
class ItemContainer;
class MapObjectLooker;
class MapObjectView;
struct SignalEntertainmentBuildingNeedToShipMoney;
struct SignalOnConstructControllerChangeState;
struct StartCityMapInitializationSignal;

/// A coin that hovers over an entertainment building until it is clicked.
class EntertainmentCoinItem final : public Pullable<View>, public IPointerClickHandler {
public:
    void Describe(Fields& fields) override;
    void Init(MapObjectView* building, ItemContainer& container, const IGlobalMapObjectViewSettings& settings);

    void OnPush() override;
    void OnPointerClick(const Pointer&) override;

private:
    Ref<MapObjectLooker> _looker;
    Ref<Image> _image;
    Ref<ItemContainer> _itemContainer;
};

/// Adds a coin for each working entertainment building that asks for one, and keeps out of the way of building.
/// Dormant: no building asks yet, so no template has it.
class EntertainmentCoinsIndicator final : public AView {
public:
    void Describe(Fields& fields) override;
    void Show() override;
    void Hide() override;

private:
    void PostConstruct() override;
    void OnNeedToShipMoney(Id_IMapObject mapId);

    Inject<IGameManager> jGameManager{this};
    Inject<IConstructionController> jConstructionController{this};
    Inject<SignalOnConstructControllerChangeState> jSignalOnConstructControllerChangeState{this};
    Inject<SignalEntertainmentBuildingNeedToShipMoney> jSignalEntertainmentBuildingNeedToShipMoney{this};
    Inject<StartCityMapInitializationSignal> jStartCityMapInitializationSignal{this};

    Ref<ItemContainer> _itemContainer;
};

}  // namespace tarvello
