#include "platform/reactive/Clock.h"

#include <chrono>
#include <ctime>

namespace tarvello {
namespace {

template <class StandardClock>
double SecondsOf() {
    return std::chrono::duration<double>(StandardClock::now().time_since_epoch()).count();
}

}  // namespace

double SystemClock::Monotonic() const {
    return SecondsOf<std::chrono::steady_clock>();
}

double SystemClock::Unix() const {
    return SecondsOf<std::chrono::system_clock>();
}

int SystemClock::UtcOffset(double unixSeconds) const {
    const auto instant = static_cast<std::time_t>(unixSeconds);
    std::tm local{};
    return localtime_r(&instant, &local) ? static_cast<int>(local.tm_gmtoff) : 0;
}

}  // namespace tarvello
