#pragma once

#include "core/game/IHardTutorial.h"
#include "core/game/IHintTutorial.h"
#include "platform/object/Signal.h"

namespace tarvello {

class TutorialAction;
class TutorialViewBase;
enum class SoftTutorialType;

// The hard tutorial, in order: begun at its first step; each step chosen, then running; over.
struct StartTutorialSignal : Signal<StepType> {};
struct SignalOnTutorialStepChanged : Signal<StepType> {};
struct SignalOnTutorialStepStarted : Signal<StepType> {};
struct SignalOnFinishTutorial : Signal<> {};

struct TutorialActionCompleteSignal : Signal<TutorialAction&> {};

/// All the actions of a step or a hint are done.
struct TutorialStepCompleteSignal : Signal<TutorialViewBase&> {};

/// The step or the hint that the player has left behind; the other one is `None`.
struct AnaliticsTutorialStepCompletedSignal : Signal<StepType, HintType> {};

/// Nothing dispatches it.
struct SignalSoftAndHardTutorialCommonStateChanged : Signal<bool> {};

// Nothing listens to these.
struct SignalTutorialHowToAnimationEnded : Signal<> {};
struct SignalLaunchSoftTutorial : Signal<SoftTutorialType, bool> {};
struct SignalSoftTutorialStarted : Signal<SoftTutorialType> {};
struct SignalSoftTutorialCompleted : Signal<SoftTutorialType> {};

}  // namespace tarvello
