/*
 * A service that listens to the game's work signals and answers with request and cancel signals,
 * so it does not call the notification service directly. It keeps no record of what it has asked
 * for: the key is derived afresh from the slot or map object each time. Its subscriptions begin in
 * Init.
 */
#pragma once

#include "core/framework/IGameService.h"
#include "model/analytics/AnalyticsSignals.h"
#include "model/objects/MapObjectSignals.h"
#include "model/production/ProductionSignals.h"
#include "social/notifications/NotificationData.h"

namespace tarvello {

class IGameManager;
struct PostLoadingActionsCompleteSignal;

class INotificationRegistrationService : public IGameService {};

/// Asks for a notification when long work starts or is found in a city that has loaded, and takes it back when that
/// ends in play.
class NotificationRegistrationService final : public INotificationRegistrationService, public Injectable {
public:
    // Compared with FireTime, which is in seconds, so waits of up to five minutes bring no
    // notification.
    static constexpr int MinimumPermittedSecondsToShow = 300;

    void Init() override;

private:
    void OnCityLoaded();
    // Serves the sector maps and the global map alike.
    void RequestForWorkAt(const MapObjectList& objects);
    void OnProductionStarted(const ProduceSlotPtr& slot);
    void OnGrowingStateChanged(const std::shared_ptr<IAgroFieldBuilding>& field);
    // Shared by the growth signal and the walk over a loaded city; does nothing for a field
    // without a plant.
    void RequestForCropOf(const IAgroFieldBuilding& field);
    void OnConstructionStarted(const MapObjectPtr& building);
    void Request(const NotificationData& data);

    Inject<IGameManager> jGameManager{this};
    Inject<PostLoadingActionsCompleteSignal> jPostLoadingActionsCompleteSignal{this};
    Inject<StartProductionSignal> jStartProductionSignal{this};
    Inject<ProductReadySignal> jProductReadySignal{this};
    Inject<SignalOnSkipProduction> jSignalOnSkipProduction{this};
    Inject<OnChangeGrowingState> jOnChangeGrowingState{this};
    Inject<SignalOnBuildStartedVerified> jSignalOnBuildStartedVerified{this};
    Inject<SignalOnMapObjectUpgradedOnMap> jSignalOnMapObjectUpgradedOnMap{this};
    Inject<SignalOnMapObjectBuildFinished> jSignalOnMapObjectBuildFinished{this};
    Inject<PushNotificationSignal> jPushNotificationSignal{this};
    Inject<CancelPushNotificationSignal> jCancelPushNotificationSignal{this};
};

}  // namespace tarvello
