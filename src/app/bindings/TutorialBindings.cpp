/*
 * Registers what the tutorials share: flow settings, the hard and hint tutorials, their controls
 * and panels, the signals they talk through, and the storyline's view with its mediator.
 * TutorialBinds takes the whole context because it needs settings, a scene object and mediators
 * besides the injector. BubbleMessageBinds adds signals alone, and UIsBinds calls it together with
 * the other panels.
 */
#include "app/bindings/Bindings.h"
#include "tutorial/HardTutorial.h"
#include "tutorial/LostStepWatch.h"
#include "tutorial/TutorialControls.h"
#include "tutorial/TutorialFlowSettings.h"
#include "tutorial/TutorialSignals.h"
#include "tutorial/bubbles/BubbleMessageSignals.h"
#include "tutorial/hints/HintTriggers.h"
#include "tutorial/hints/HintTutorial.h"
#include "tutorial/markers/TutorialMapObjects.h"
#include "tutorial/storyline/StorylineView.h"
#include "tutorial/veil/TutorialCanvas.h"

namespace tarvello {

// Steps, actions and triggers need no binding: whoever runs one creates it.
void TutorialBinds(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    binder.BindValue<TutorialFlowSettings>(context.Settings<TutorialFlowSettings>("TutorialFlowSettings"));
    binder.BindShared<IHardTutorial, HardTutorial>();
    binder.BindShared<IHintTutorial, HintTutorial>();
    binder.BindShared<TutorialControls>();
    // Bound with BindFresh where its neighbours use BindShared, so users must not count on sharing
    // one watch's state.
    binder.BindFresh<LostStepWatch>();
    binder.BindShared<TutorialPanelsProvider>();
    // The object is looked up now and not on first use, so the scene must already hold it.
    binder.BindFilledValue<TutorialMapObjects>(context.SceneObject<TutorialMapObjects>());
    binder.BindSignals<StartTutorialSignal, SignalOnTutorialStepChanged, SignalOnTutorialStepStarted,
                       SignalOnFinishTutorial, TutorialActionCompleteSignal, TutorialStepCompleteSignal,
                       AnaliticsTutorialStepCompletedSignal, SignalSoftAndHardTutorialCommonStateChanged,
                       SignalTutorialHowToAnimationEnded, SignalLaunchSoftTutorial, SignalSoftTutorialStarted,
                       SignalSoftTutorialCompleted, HintTriggeredSignal>();
    binder.BindSignals<SignalStartPlayingStoryline, SignalOnStorylineCompleted>();
    context.BindMediators<StorylineView, StorylineMediator>();
}

void BubbleMessageBinds(Injector& binder) {
    binder.BindSignals<ShowBubbleMessageSignal, HideBubbleMessageSignal>();
}

}  // namespace tarvello
