#pragma once

#include <cstdint>
#include <string>

namespace tarvello {
class RectTransform;
struct Sprite;
struct Vector2F;
}  // namespace tarvello

namespace tarvello::UiUtilities {

/// Sizes the rectangle of a building's picture by its footprint: one of three by three cells fills it.
void ScaleUIBuilding(Vector2F buildingDimensions, const Sprite* picture, RectTransform& rect);

/// How every amount is shown: "1 234 567", with no-break spaces, which also keep the groups in order in a right-to-left
/// line.
std::string GroupThousands(int number);
std::string GroupThousands(std::string number);

// Countdown texts. A negative time counts as 0, and the unit letters are the same in every language.

/// "1d 02h 03m 04s", "02h 03m 04s", "03m 04s" or "04s".
std::string GetFormattedTimeFromSeconds(int64_t seconds);

/// "1:02:03:04", "02:03:04" or "03:04".
std::string GetFormattedTimeFromSecondsLetterless(int64_t seconds);

/// Only the units that are not zero: "1h 4s"; "0" for none.
std::string GetFormattedTimeFromSecondsShort(int64_t seconds);

/// "25:01:01": days count as hours.
std::string GetFormattedTimeFromSeconds_H_M_S(double seconds);

/// "59:59", and from an hour on "01:00:00".
std::string GetFormattedTimeFromSeconds_M_S(double seconds);

/// "01:01": days are dropped.
std::string GetFormattedTimeFromSeconds_H_M(double seconds);

double Clamp(double seconds);

}  // namespace tarvello::UiUtilities
