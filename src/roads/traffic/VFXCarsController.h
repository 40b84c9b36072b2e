#pragma once

#include "core/framework/Views.h"
#include "core/pools/GameObjectPullable.h"
#include "platform/object/Signal.h"
#include "roads/traffic/units/UnitPools.h"

namespace tarvello {

class Animator;
class ITrafficManager;
struct SignalOnFinishLoadCityMapSequence;

/// A car of the scenery, which a clip drives along a fixed route.
class VFXCar final : public GameObjectPullable {
public:
    void Describe(Fields& fields) override;
    void PlayRandomAnimation();

    Signal<VFXCar&> SignalOnAnimationEnd;

private:
    Ref<Animator> _animator;
    std::vector<std::string> _animations;
};

/// Sends a car along the roads between the sectors now and then.
class VFXCarsController final : public AViewMediator {
public:
    void Describe(Fields& fields) override;
    const std::vector<Ref<VFXCar>>& Cars() const { return _cars.Current(); }

private:
    void OnRegister() override;
    void OnFinishLoadCity();
    Routine SpawnCars();
    void SpawnNewCar();

    Inject<Injector> jBinder{this};
    Inject<ITrafficManager> jTrafficManager{this};
    Inject<SignalOnFinishLoadCityMapSequence> jSignalOnFinishLoadCityMapSequence{this};

    float _maxSecondsBetweenNewCars = 60;
    int _maxCarsOnRoad = 25;
    UnitPools<VFXCar> _cars;
    Subscription _spawning;
};

}  // namespace tarvello
