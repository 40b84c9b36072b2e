/*
 * Declares two views that are driven by signals alone and offer no public methods of their own.
 * They share the build signal but no state, so one finished dwelling can send both experience and
 * citizens.
 */
#pragma once

#include "core/values/ModelIds.h"
#include "platform/context/View.h"

namespace tarvello {

class IBuildingService;
class IGameManager;
class IMapObjectsData;
class RewardFlights;
struct Achievement;
struct AddRewardItemSignal;
struct SignalOnMapObjectBuildFinished;
struct SignalOnRewardClaimed;

/// Flies the experience of a finished construction, and the awards of a claimed achievement.
class ExperienceIndicator final : public View {
private:
    void PostConstruct() override;
    // Skips roads and warehouses, and rewards of zero or less.
    void OnBuildFinished(MapObjectPtr object);
    void OnRewardClaimed(const Achievement& achievement, Node* button);

    Inject<AddRewardItemSignal> jAddRewardItemSignal{this};
    Inject<IGameManager> jGameManager{this};
    Inject<IBuildingService> jBuildingService{this};
    // Carries the awards of achievements. The experience of a construction goes through
    // jAddRewardItemSignal instead.
    Inject<RewardFlights> jRewardFlights{this};
    Inject<SignalOnMapObjectBuildFinished> jSignalOnMapObjectBuildFinished{this};
    Inject<SignalOnRewardClaimed> jSignalOnRewardClaimed{this};
};

/// Flies the inhabitants that a finished dwelling adds.
class CitizensIndicator final : public View {
private:
    void PostConstruct() override;
    // Needs the dwelling's view, while ExperienceIndicator can do without one.
    void OnBuildFinished(MapObjectPtr object);

    Inject<AddRewardItemSignal> jAddRewardItemSignal{this};
    Inject<IGameManager> jGameManager{this};
    Inject<IMapObjectsData> jMapObjectsData{this};
    Inject<SignalOnMapObjectBuildFinished> jSignalOnMapObjectBuildFinished{this};
};

}  // namespace tarvello
