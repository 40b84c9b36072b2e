/*
 * Converts between Unix seconds and DateTime, which counts fractional seconds from 1970, so that
 * most conversions are a mere change of type.
 */
#include "core/time/DateTimeUtils.h"

#include "platform/reactive/Time.h"
#include "platform/values/Numbers.h"

namespace tarvello::DateTimeUtils {

DateTime UtcNow() {
    return DateTime{DateTime::duration{Time::Unix()}};
}

DateTime ConvertUnixTimestampToDateTime(int64_t unixTimestamp) {
    return std::chrono::sys_seconds{std::chrono::seconds{unixTimestamp}};
}

DateTime FromUnixToDateTimeOffset(int64_t unixTimestamp) {
    return ConvertUnixTimestampToDateTime(unixTimestamp);
}

int64_t GetUnixTimestamp(DateTime dateTime) {
    return SaturatingCast<int64_t>(dateTime.time_since_epoch().count());
}

int GetDayTimeInSecondsFromUnixTimestamp(int64_t unixTimestamp) {
    constexpr int Day = 24 * 60 * 60;
    // Adding a day and taking the remainder again brings negative times into range: -1 % 86400 is
    // -1, which becomes 86399, the last second of a day.
    return static_cast<int>((unixTimestamp % Day + Day) % Day);
}

double TotalSeconds(DateTime date) {
    using namespace std::chrono;
    return (date - sys_days{year{1} / January / 1}).count();
}

}  // namespace tarvello::DateTimeUtils
