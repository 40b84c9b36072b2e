/*
 * Handles coins that bob over a building until they are clicked, and the indicator that asks a
 * container for them. The indicator reacts to signals: a request from a building adds an item, the
 * start of a city map clears them all, and build mode hides its node. A coin keeps the container
 * it was given in Init and removes itself through it on a click.
 */
#include "mapview/floating/EntertainmentCoins.h"

#include "mapview/floating/MapObjectLooker.h"
#include "model/city/CitySignals.h"
#include "model/city/IGameManager.h"
#include "model/city/IUserCity.h"
#include "model/construction/IConstructionController.h"
#include "model/services/IAoeBuilding.h"
#include "platform/animation/Tweens.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/json/Fields.h"
#include "platform/reactive/Random.h"
#include "ui/rewards/GainSignals.h"
#include "ui/widgets/ItemContainer.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(EntertainmentCoinItem, EntertainmentCoinsIndicator);

constexpr Vec3 HoverTop{0, 0.17f, 0};

}  // namespace

void EntertainmentCoinItem::Describe(Fields& fields) {
    fields("Looker", _looker)("CoinImage", _image);
}

void EntertainmentCoinItem::Init(MapObjectView* building, ItemContainer& container,
                                 const IGlobalMapObjectViewSettings& settings) {
    // Stored before the early return, so a coin without a building can still be removed by a
    // click, though it neither follows nor bobs.
    _itemContainer = container;
    if (!building) return;

    _looker->Pivot = PivotModes::TopSomeMore;
    _looker->SetTarget(building);
    Tweens::LocalMove(_image->GetNode(), HoverTop, settings.MotionReadyProductMoveUpDownTime)
        .SetDelay(Random::Range(0.0f, 1.0f))
        .SetLoops(Tween::Endless, LoopType::Yoyo)
        .While(Lease());
}

void EntertainmentCoinItem::OnPush() {
    // A coin in the pool must not go on following its last building.
    _looker->SetTarget(nullptr);
    Pullable::OnPush();
}

void EntertainmentCoinItem::OnPointerClick(const Pointer&) {
    if (_itemContainer) _itemContainer->RemoveItem(*this);
}

void EntertainmentCoinsIndicator::Describe(Fields& fields) {
    fields("Coins", _itemContainer);
}

void EntertainmentCoinsIndicator::PostConstruct() {
    jSignalEntertainmentBuildingNeedToShipMoney->AddListener(this, &EntertainmentCoinsIndicator::OnNeedToShipMoney);
    jStartCityMapInitializationSignal->AddListener(this, [this] { _itemContainer->ClearCurrentItems(); });
    // The signal carries true when building starts, hence the negation.
    jSignalOnConstructControllerChangeState->AddListener(this,
                                                         [this](bool isBuilding) { GetNode().SetActive(!isBuilding); });
}

void EntertainmentCoinsIndicator::OnNeedToShipMoney(Id_IMapObject mapId) {
    const MapObjectPtr object = jGameManager->CurrentUserCity->GetMapObjectInCityByID(mapId);
    // An unknown id or an object of another kind gives null here, and the request is then ignored.
    const auto building = std::dynamic_pointer_cast<IBuildingProduceHappiness>(object);
    if (building && building->IsFunctional()) _itemContainer->AddItem();
}

void EntertainmentCoinsIndicator::Show() {
    // The signal above hides the node only when the mode changes, so a Show during building has to
    // be refused here.
    if (jConstructionController->IsBuildModeEnabled() || jConstructionController->IsRoadBuildingMode()) return;
    GetNode().SetActive(true);
}

void EntertainmentCoinsIndicator::Hide() {
    GetNode().SetActive(false);
}

}  // namespace tarvello
