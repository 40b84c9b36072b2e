/*
 * Turns amounts and durations into display text, and scales and places the picture of a building.
 * The duration functions share Split, which breaks whole seconds into days, hours, minutes and
 * seconds. Those that take fractional seconds go through WholeSeconds first.
 */
#include "core/utilities/UiUtilities.h"

#include <array>

#include <fmt/format.h>

#include "core/values/Vector2F.h"
#include "platform/assets/Sprite.h"
#include "platform/canvas/RectTransform.h"
#include "platform/values/Numbers.h"

namespace tarvello::UiUtilities {
namespace {

constexpr std::string_view TimeSigns = "dhms";

/// Days, hours, minutes and seconds.
std::array<int64_t, 4> Split(int64_t seconds) {
    seconds = std::max<int64_t>(seconds, 0);
    return {seconds / 86400, seconds / 3600 % 24, seconds / 60 % 60, seconds % 60};
}

int64_t WholeSeconds(double seconds) {
    // Rounds to the nearest millisecond before cutting to seconds, so a tiny error just below a
    // full second does no harm: 59.9996 gives 60, while 59.9 gives 59.
    return SaturatingCast<int64_t>(Clamp(seconds) * 1000 + 0.5) / 1000;
}

}  // namespace

void ScaleUIBuilding(Vector2F buildingDimensions, const Sprite* picture, RectTransform& rect) {
    const float scale = std::max(buildingDimensions.X, buildingDimensions.Y) / 3;
    // A footprint of 3 by 3 has scale 1 and no offset. For 2 by 1 the scale is 2/3, and a
    // rectangle 300 wide gets 0.25 * 300 * 1/3 = 25.
    float offset = 0.25f * rect.Width() * (1 - scale);
    if (picture) {
        // Only a negative pivot, one below the picture's lower edge, has an effect here, and it
        // makes the offset larger. Otherwise the minimum is 0 and the offset stays.
        const float pivotBelowEdge = std::min(picture->Pivot.y, 0.0f) * picture->Size().y / picture->Size().x;
        offset -= scale * scale * pivotBelowEdge * rect.Width();
    }
    rect.SetAnchoredPosition({0, offset});
    rect.GetNode().SetLocalScale(scale);
}

std::string GroupThousands(int number) {
    return GroupThousands(std::to_string(number));
}

std::string GroupThousands(std::string number) {
    const size_t first = number.starts_with('-') ? 1 : 0;
    // Goes from the end to the front, so an insertion does not shift the places still to come. For
    // "-1234567" the spaces go in at 5 and then at 2; the sign is left out of the count, so "-123"
    // gets none.
    for (size_t end = number.size(); end > first + 3; end -= 3) number.insert(end - 3, "\u00A0");
    return number;
}

std::string GetFormattedTimeFromSeconds(int64_t seconds) {
    const auto [d, h, m, s] = Split(seconds);
    if (d > 0) return fmt::format("{}d {:02}h {:02}m {:02}s", d, h, m, s);
    if (h > 0) return fmt::format("{:02}h {:02}m {:02}s", h, m, s);
    return m > 0 ? fmt::format("{:02}m {:02}s", m, s) : fmt::format("{:02}s", s);
}

std::string GetFormattedTimeFromSecondsLetterless(int64_t seconds) {
    const auto [d, h, m, s] = Split(seconds);
    if (d > 0) return fmt::format("{}:{:02}:{:02}:{:02}", d, h, m, s);
    return h > 0 ? fmt::format("{:02}:{:02}:{:02}", h, m, s) : fmt::format("{:02}:{:02}", m, s);
}

std::string GetFormattedTimeFromSecondsShort(int64_t seconds) {
    const auto units = Split(seconds);
    std::string text;
    for (size_t unit = 0; unit < units.size(); ++unit) {
        if (units[unit] > 0) text += fmt::format("{}{}{}", text.empty() ? "" : " ", units[unit], TimeSigns[unit]);
    }
    return text.empty() ? "0" : text;
}

std::string GetFormattedTimeFromSeconds_H_M_S(double seconds) {
    const auto [d, h, m, s] = Split(WholeSeconds(seconds));
    return fmt::format("{:02}:{:02}:{:02}", d * 24 + h, m, s);
}

std::string GetFormattedTimeFromSeconds_M_S(double seconds) {
    const int64_t whole = WholeSeconds(seconds);
    // From an hour on the other format takes over, because the letterless one would split off
    // days: 90000 seconds are "25:00:00" here, not "1:01:00:00".
    return whole < 3600 ? GetFormattedTimeFromSecondsLetterless(whole) : GetFormattedTimeFromSeconds_H_M_S(seconds);
}

std::string GetFormattedTimeFromSeconds_H_M(double seconds) {
    const auto [d, h, m, s] = Split(WholeSeconds(seconds));
    // Hours wrap at 24, so 90060 seconds give "01:01".
    return fmt::format("{:02}:{:02}", h, m);
}

double Clamp(double seconds) {
    // Written as a positive test so that NaN, which fails every comparison, also becomes 0.
    return seconds > 0 ? seconds : 0;
}

}  // namespace tarvello::UiUtilities
