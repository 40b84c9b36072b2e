#include "social/notifications/NotificationRegistrationService.h"

#include "client/localization/LocalizationUtils.h"
#include "model/production/IAgroFieldBuilding.h"

namespace tarvello {

namespace {

// Each has ids of its own.
const TypeId Jobs = TypeId::Of<IProduceSlot>();
const TypeId Crops = TypeId::Of<IAgroFieldBuilding>();
const TypeId Sites = TypeId::Of<IMapObject>();

}  // namespace

void NotificationRegistrationService::Init() {
    using Self = NotificationRegistrationService;
    jStartProductionSignal->AddListener(_untilDisposed, this, &Self::OnProductionStarted);
    jOnChangeGrowingState->AddListener(_untilDisposed, this, &Self::OnGrowingStateChanged);
    jSignalOnBuildStartedVerified->AddListener(_untilDisposed, this, &Self::OnConstructionStarted);
    jSignalOnMapObjectUpgradedOnMap->AddListener(_untilDisposed, this, &Self::OnConstructionStarted);

    jProductReadySignal->AddListener(_untilDisposed, [this](const ProduceSlotPtr& slot, Id_IMapObject) {
        jCancelPushNotificationSignal->Dispatch(Jobs, slot->Id);
    });
    jSignalOnSkipProduction->AddListener(_untilDisposed, [this](const SkipProductionInfo& skipped) {
        if (skipped.JobId != 0) jCancelPushNotificationSignal->Dispatch(Jobs, skipped.JobId);
    });
    jSignalOnMapObjectBuildFinished->AddListener(_untilDisposed, [this](const MapObjectPtr& building) {
        jCancelPushNotificationSignal->Dispatch(Sites, building->MapID.Value);
    });
}

void NotificationRegistrationService::OnProductionStarted(const ProduceSlotPtr& slot) {
    if (slot->IsEmpty()) return;
    Request({Jobs,
             slot->Id,
             LocalNotificationType::ProductionComplete,
             static_cast<int>(slot->CurrentProducingTime()),
             {LocalizationUtils::GetProductText(slot->ItemDataIsProducing->OutcomingProducts)}});
}

void NotificationRegistrationService::OnGrowingStateChanged(const std::shared_ptr<IAgroFieldBuilding>& field) {
    const AgriculturalFieldState state = field->CurrentState();
    if (state == AgriculturalFieldState::Completed)
        return jCancelPushNotificationSignal->Dispatch(Crops, field->MapID.Value);
    if (state != AgriculturalFieldState::FirstGrowthPhase) return;

    const RecipePtr& plant = field->CurrentGrowingPlant();
    Request({Crops,
             field->MapID.Value,
             LocalNotificationType::HarvestReady,
             static_cast<int>(plant->ProducingTime),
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
    if (data.FireTime > MinimumPermittedSecondsToShow) jPushNotificationSignal->Dispatch(data);
}

}  // namespace tarvello
