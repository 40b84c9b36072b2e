/*
 * Declares the implementation behind IMetroOrderDeskService, which the panel and its train states
 * use without knowing this class. A state such as ShuffleMetroTrainState calls in with a train's
 * id and hears back through the callback it passed or through the injected desk signal. The maps
 * at the end keep, by id, what has to outlast a single call.
 */
#pragma once

#include <map>
#include <set>

#include "core/game/IKivoAnalytics.h"
#include "core/time/ITimer.h"
#include "core/values/ModelIds.h"
#include "features/metro/IMetroOrderDeskService.h"
#include "features/metro/MetroSignals.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class IBuildingsUnlockService;
class IGameConfigData;
class IHintTutorial;
class IPlayerProfile;
class IServerCommunicator;
class ITimerManager;
struct FinishApplicationInitSignal;
struct UserLevelUpSignal;

/// Asks the server again whenever a train is due back, whether or not the panel is open.
class MetroOrderDeskService final : public IMetroOrderDeskService, public Injectable {
public:
    void Init() override;
    // The default empty callback lets a caller ask for a refresh without waiting for its result.
    void UpdateOrderDesk(Callback<> onSuccess = {}) override;
    void ShuffleOrder(int orderId, Callback<> onSuccess) override;
    // The price is the caller's to give: ShuffleMetroTrainState passes 0 after a video has been
    // watched.
    void SkipShuffleOrder(int orderId, int price, Callback<> onSuccess) override;
    void ShippingOrder(int trainId, TrainReceived onSuccess) override;
    void SkipWaitingTime(const MetroOrderTrainModel& order, Callback<int> onComplete) override;
    void LoadSlotProducts(int orderSlotId, TrainReceived callback) override;
    Async<> WhenSettled(int trainId) const override;

private:
    using DeskPtr = std::shared_ptr<NetworkMetroOrderDesk>;

    bool IsLesson() const;
    // Desks are handled as shared pointers, so a reader that copies the pointer, as
    // MetroPanelMediator::FillTrains does, keeps its desk alive even if the service moves on to
    // another.
    DeskPtr Adopt(const NetworkMetroOrderDesk& answer);
    void MarkWhatIsPending();
    void Settle(int trainId);
    void PayForSkip(int price, CurrenciesSpendingPlace place, int trainId);
    void ReportShuffleEnd(const std::string& price, int trainId);
    void StartTimers();
    void StartTrainTimer(int trainId, int64_t endTime, Callback<> onFinished = {});
    void StopTrainTimer(int trainId);

    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<IBuildingsUnlockService> jBuildingsUnlockService{this};
    Inject<IGameConfigData> jGameConfigData{this};
    Inject<IHintTutorial> jHintTutorial{this};
    Inject<ITimerManager> jTimerManager{this};
    Inject<IKivoAnalytics> jAnalytics{this};
    Inject<FinishApplicationInitSignal> jFinishApplicationInitSignal{this};
    Inject<UserLevelUpSignal> jUserLevelUpSignal{this};
    Inject<MetroOrderDeskUpdatedSignal> jDeskUpdatedSignal{this};
    Inject<MetroOrderShuffledSignal> jShuffledSignal{this};
    Inject<MetroOrderShippingSignal> jShippingSignal{this};
    Inject<MetroOrderSlotLoadedSignal> jSlotLoadedSignal{this};
    Inject<MetroOrderSlotWaitingFinishedSignal> jWaitingFinishedSignal{this};
    // One entry for each id, so a train can have at most one timer here.
    std::map<int, TimerRef> _trainTimers;
    // Copies of an Async share one completion, which MetroTrainView::Travel relies on too.
    // WhenSettled is const, so it cannot use operator[] on this map.
    std::map<int, Async<>> _unsettled;

    // What the server has yet to answer.
    std::set<int> _loadingWagons;
    std::map<int, int64_t> _shuffleStartsByTrain;
};

}  // namespace tarvello
