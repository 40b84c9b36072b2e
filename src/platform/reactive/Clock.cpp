/*
 * Reads the system's clocks as seconds, and local time's offset from UTC.
 */
#include "platform/reactive/Clock.h"

#include <ctime>

namespace tarvello {
namespace {

double SecondsOf(clockid_t clock) {
    // Zeroed, so that a failed read gives 0.
    std::timespec time{};
    clock_gettime(clock, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
}

}  // namespace

double SystemClock::Monotonic() const {
    return SecondsOf(CLOCK_BOOTTIME);  // CLOCK_MONOTONIC stands still while the machine sleeps.
}

double SystemClock::Unix() const {
    return SecondsOf(CLOCK_REALTIME);
}

int SystemClock::UtcOffset(double unixSeconds) const {
    const auto instant = static_cast<std::time_t>(unixSeconds);
    std::tm local{};
    // tm_gmtoff counts seconds east of UTC, 3600 for UTC+1; a failed conversion counts as UTC.
    return localtime_r(&instant, &local) ? static_cast<int>(local.tm_gmtoff) : 0;
}

}  // namespace tarvello
