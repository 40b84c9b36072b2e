#include "app/bindings/Bindings.h"
#include "tutorial/TutorialSignals.h"

namespace tarvello {

void BindTutorial(TarvelloGameContext& context) {
    context.Binder().BindSignals<SignalSoftAndHardTutorialCommonStateChanged>();
}

}  // namespace tarvello
