/*
 * Translates events of production, crops and construction into notification requests and
 * cancellations. The handlers for work that starts build a request from the time left and a
 * localized name, and Request drops the short ones. Work that ends or is skipped dispatches a
 * cancellation instead. Once a city has loaded, its objects are walked and work in progress goes
 * through the same handlers. A request and its cancellation meet only through source type and id,
 * so both sides must build the same pair.
 */
#include "social/notifications/NotificationRegistrationService.h"

#include "client/localization/LocalizationUtils.h"
#include "core/game/ApplicationSignals.h"
#include "model/city/ICityMap.h"
#include "model/city/IGameManager.h"
#include "model/city/IGlobalCityMap.h"
#include "model/production/IAgroFieldBuilding.h"
#include "model/production/IProductionBuilding.h"

namespace tarvello {

namespace {

// Each has ids of its own.
const TypeId Jobs = TypeId::Of<IProduceSlot>();
// Crops and Sites both use the MapID as their id, so only the source type keeps a field's harvest
// apart from its construction.
const TypeId Crops = TypeId::Of<IAgroFieldBuilding>();
const TypeId Sites = TypeId::Of<IMapObject>();

}  // namespace

void NotificationRegistrationService::Init() {
    using Self = NotificationRegistrationService;
    jPostLoadingActionsCompleteSignal->AddListener(_untilDisposed, this, &Self::OnCityLoaded);
    jStartProductionSignal->AddListener(_untilDisposed, this, &Self::OnProductionStarted);
    jOnChangeGrowingState->AddListener(_untilDisposed, this, &Self::OnGrowingStateChanged);
    jSignalOnBuildStartedVerified->AddListener(_untilDisposed, this, &Self::OnConstructionStarted);
    // An upgrade is treated as construction: it uses the same key and type, and so replaces an
    // earlier request for that building.
    jSignalOnMapObjectUpgradedOnMap->AddListener(_untilDisposed, this, &Self::OnConstructionStarted);

    // Work too short to be requested is cancelled all the same; LocalNotificationService then
    // finds no record and only logs a warning.
    jProductReadySignal->AddListener(_untilDisposed, [this](const ProduceSlotPtr& slot, Id_IMapObject) {
        jCancelPushNotificationSignal->Dispatch(Jobs, slot->Id);
    });
    jSignalOnSkipProduction->AddListener(_untilDisposed, [this](const SkipProductionInfo& skipped) {
        // A JobId of 0 is taken as no job, so there is nothing to take back.
        if (skipped.JobId != 0) jCancelPushNotificationSignal->Dispatch(Jobs, skipped.JobId);
    });
    jSignalOnMapObjectBuildFinished->AddListener(_untilDisposed, [this](const MapObjectPtr& building) {
        jCancelPushNotificationSignal->Dispatch(Sites, building->MapID.Value);
    });
}

// The device's schedule ends with the program, and with the reload that follows a long pause.
void NotificationRegistrationService::OnCityLoaded() {
    for (const BusinessSectorsTypes sector : GetBuildingSectors()) {
        if (const ICityMap* map = jGameManager->GetMap(sector)) RequestForWorkAt(map->MapObjects());
    }
    if (const IGlobalCityMap* map = jGameManager->GlobalCityMap()) RequestForWorkAt(map->MapObjects());
}

void NotificationRegistrationService::RequestForWorkAt(const MapObjectList& objects) {
    for (const MapObjectPtr& object : objects) {
        // The tests don't exclude each other: one object can be under construction and also have a
        // crop or production slots, and each piece of work gets its own request.
        if (!object->IsConstructed()) OnConstructionStarted(object);
        if (const auto* field = dynamic_cast<const IAgroFieldBuilding*>(object.get())) RequestForCropOf(*field);
        if (const auto* building = dynamic_cast<const IProductionBuilding*>(object.get())) {
            for (const ProduceSlotPtr& slot : building->CurrentProduceSlots) OnProductionStarted(slot);
        }
    }
}

void NotificationRegistrationService::OnProductionStarted(const ProduceSlotPtr& slot) {
    // The walk over a loaded city may pass empty slots, which have no product to name.
    if (slot->IsEmpty()) return;
    Request({Jobs,
             slot->Id,
             LocalNotificationType::ProductionComplete,
             static_cast<int>(slot->CurrentProducingTime()),
             {LocalizationUtils::GetProductText(slot->ItemDataIsProducing->OutcomingProducts)}});
}

void NotificationRegistrationService::OnGrowingStateChanged(const std::shared_ptr<IAgroFieldBuilding>& field) {
    const AgriculturalFieldState state = field->CurrentState();
    // Completed takes the request back and the first growth phase makes it. Other states change
    // nothing, because the request was already timed for the end of growth.
    if (state == AgriculturalFieldState::Completed)
        return jCancelPushNotificationSignal->Dispatch(Crops, field->MapID.Value);
    if (state == AgriculturalFieldState::FirstGrowthPhase) RequestForCropOf(*field);
}

void NotificationRegistrationService::RequestForCropOf(const IAgroFieldBuilding& field) {
    const RecipePtr& plant = field.CurrentGrowingPlant();
    // Fields met in a loaded city may have nothing growing.
    if (!plant) return;
    Request({Crops,
             field.MapID.Value,
             LocalNotificationType::HarvestReady,
             static_cast<int>(field.GrowingTimeLeft()),
             {LocalizationUtils::GetProductText(plant->OutcomingProducts)}});
}

void NotificationRegistrationService::OnConstructionStarted(const MapObjectPtr& building) {
    Request({Sites,
             building->MapID.Value,
             LocalNotificationType::BuildingConstructed,
             building->CurrentConstructTime(),
             {LocalizationUtils::GetBuildingText(building->ObjectTypeID), std::to_string(building->Level)}});
}

void NotificationRegistrationService::Request(const NotificationData& data) {
    // The limit itself is excluded: 300 seconds sends nothing, 301 does. Work whose time has
    // already run out is dropped here too.
    if (data.FireTime > MinimumPermittedSecondsToShow) jPushNotificationSignal->Dispatch(data);
}

}  // namespace tarvello
