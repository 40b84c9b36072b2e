#pragma once

#include <chrono>
#include <cstdint>

namespace tarvello {

/// An instant in UTC.
using DateTime = std::chrono::sys_time<std::chrono::duration<double>>;

namespace DateTimeUtils {

/// The device's clock, not the game's.
DateTime UtcNow();

DateTime ConvertUnixTimestampToDateTime(int64_t unixTimestamp);
DateTime FromUnixToDateTimeOffset(int64_t unixTimestamp);

/// Cut toward zero.
int64_t GetUnixTimestamp(DateTime dateTime);

/// Seconds since midnight UTC.
int GetDayTimeInSecondsFromUnixTimestamp(int64_t unixTimestamp);

/// Since the start of the year 1.
double TotalSeconds(DateTime date);

}  // namespace DateTimeUtils
}  // namespace tarvello
