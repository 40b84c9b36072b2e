/*
 * Times a press with a cancellable timer: pointer down starts it, and a release or an exit stops
 * it through `EndPress`. The subclasses differ only in what a release dispatches.
 */
#include "client/input/LongPressEventTrigger.h"

#include "platform/json/Fields.h"
#include "platform/reactive/Timers.h"
#include "platform/scene/ComponentClass.h"

namespace tarvello {

REGISTER_COMPONENTS(LongPressEventTriggerForGameObjects, LongPressEventTriggerForGui);

void LongPressEventTrigger::Describe(Fields& fields) {
    fields("DurationThreshold", DurationThreshold);
}

void LongPressEventTrigger::OnPointerDown(const Pointer&) {
    // The flag outlives the release, so each press has to clear it along with any timer still
    // waiting.
    _waiting.Cancel();
    _longPressTriggered = false;
    _waiting = After(DurationThreshold, {WhileEnabled(), [this] {
                                             _longPressTriggered = true;
                                             OnLongPress.Dispatch();
                                         }});
}

// Leaving dispatches the end even before the threshold, so listeners must bear an `OnLongPressEnd`
// without an `OnLongPress`.
void LongPressEventTrigger::OnPointerExit(const Pointer&) {
    EndPress();
    OnLongPressEnd.Dispatch();
}

bool LongPressEventTrigger::EndPress() {
    _waiting.Cancel();
    return _longPressTriggered;
}

void LongPressEventTriggerForGameObjects::OnPointerUp(const Pointer&) {
    EndPress();
    OnLongPressEnd.Dispatch();
}

void LongPressEventTriggerForGui::OnPointerUp(const Pointer&) {
    (EndPress() ? OnLongPressEnd : OnShortTap).Dispatch();
}

}  // namespace tarvello
