/*
 * Keeps scenery cars coming once the city map has loaded. One routine tries to add a car after
 * each random wait; the car plays one clip and signals its end, and the controller then returns it
 * to its pool.
 */
#include "roads/traffic/VFXCarsController.h"

#include "model/city/CityLoadingSignals.h"
#include "platform/animation/Animator.h"
#include "platform/json/Fields.h"
#include "roads/traffic/ITrafficManager.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(VFXCar, VFXCarsController);

constexpr float MinSecondsBetweenNewCars = 2;

}  // namespace

void VFXCar::Describe(Fields& fields) {
    fields("Animator", _animator)("Animations", _animations);
}

void VFXCar::PlayRandomAnimation() {
    const std::string* route = Random::OneOf(_animations);
    // A car without a playable clip reports its end at once, or it would stay on the road and
    // count towards the maximum.
    if (!route || !_animator->Play(*route)) return SignalOnAnimationEnd.Dispatch(*this);
    _animator->OnEnd.AddOnce(Lease(), [this] { SignalOnAnimationEnd.Dispatch(*this); });
}

void VFXCarsController::Describe(Fields& fields) {
    fields("CarsPrefabs", _cars.Prefabs);
    fields("MaxSecondsBetweenNewCars", _maxSecondsBetweenNewCars)("MaxCarsOnRoad", _maxCarsOnRoad);
}

void VFXCarsController::OnRegister() {
    _cars.CreatePools(*jBinder);
    jSignalOnFinishLoadCityMapSequence->AddListener(this, &VFXCarsController::OnFinishLoadCity);
}

void VFXCarsController::OnFinishLoadCity() {
    _cars.FreeAll();
    // The signal may come again while the routine runs, and a second routine would double the rate
    // of new cars.
    if (!_spawning.IsActive()) _spawning = StartRoutine(SpawnCars());
}

Routine VFXCarsController::SpawnCars() {
    for (;;) {
        co_await Seconds(Random::Range(MinSecondsBetweenNewCars, _maxSecondsBetweenNewCars));
        SpawnNewCar();
    }
}

void VFXCarsController::SpawnNewCar() {
    VFXCar* car = std::ssize(Cars()) < _maxCarsOnRoad ? _cars.TakeRandom(GetNode()) : nullptr;
    if (!car) return;
    // Listen before the clip starts, since `PlayRandomAnimation` may signal the end before it
    // returns.
    car->SignalOnAnimationEnd.AddListener(car->Lease(), [this](VFXCar& arrived) { _cars.Free(arrived); });
    car->GetNode().SetLocalScale(jTrafficManager->TrafficConfig.LocomotorScaleFactor);
    car->PlayRandomAnimation();
}

}  // namespace tarvello
