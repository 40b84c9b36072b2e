/*
 * Turns the game clock's UTC into local time: 1000 with an offset of 3600 gives 4600.
 */
#include "net/login/ClientTime.h"

#include "core/time/ITimerManager.h"
#include "platform/reactive/Time.h"

namespace tarvello {

int64_t ClientTime::LocalTime() const {
    return jTimerManager->CurrentUTC() + UtcOffset();
}

int64_t ClientTime::UtcOffset() const {
    return Time::UtcOffset(static_cast<double>(jTimerManager->CurrentUTC()));
}

}  // namespace tarvello
