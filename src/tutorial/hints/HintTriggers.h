#pragma once

#include "core/game/IHintTutorial.h"
#include "core/values/ModelIds.h"
#include "platform/inject/Inject.h"
#include "platform/object/Signal.h"

namespace tarvello {

class HintTrigger;
class IGameManager;
class IPlayerProfile;
class PlayersHands;
struct SignalOnBuildingRoadConnectionChanged;
struct SignalOnMapObjectBuildFinished;
struct UserLevelUpSignal;

struct HintTriggeredSignal : Signal<HintTrigger&> {};

/// Watches, while it is active, for the moment at which its hint is due.
class HintTrigger : public Injectable {
public:
    /// Fires at once if that moment has passed.
    void Activate();
    void Deactivate() { _whileActive.Reset(); }
    virtual bool IsDue() const = 0;

    tarvello::HintType HintType = tarvello::HintType::None;

protected:
    virtual void OnActivate() = 0;

    /// The same, as soon as the player has free hands.
    void CheckWhenFree();

    Inject<HintTriggeredSignal> jHintTriggeredSignal{this};

    Scope _whileActive;

private:
    void IsCompleteOnActivate();

    Inject<PlayersHands> jPlayersHands{this};
};

/// The player has this level, or a higher one, and the building that the hint is about is no mere building site.
class UserLevelUpHintTrigger final : public HintTrigger {
public:
    bool IsDue() const override;

    int TriggerUserLevel = 0;            ///< One less than the player is shown.
    Id_IMapObjectType TargetBuildingId;  ///< None, unless the hint waits for one.

private:
    void OnActivate() override;

    Inject<IGameManager> jGameManager{this};
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<SignalOnMapObjectBuildFinished> jSignalOnMapObjectBuildFinished{this};
    Inject<UserLevelUpSignal> jUserLevelUpSignal{this};
};

/// A building of this type is finished, and on the road.
class BuildingNearRoadHintTrigger final : public HintTrigger {
public:
    bool IsDue() const override;

    Id_IMapObjectType TargetBuildingId;

private:
    void OnActivate() override;

    Inject<IGameManager> jGameManager{this};
    Inject<SignalOnMapObjectBuildFinished> jSignalOnMapObjectBuildFinished{this};
    Inject<SignalOnBuildingRoadConnectionChanged> jSignalOnBuildingRoadConnectionChanged{this};
};

}  // namespace tarvello
