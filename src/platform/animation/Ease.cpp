#include "platform/animation/Ease.h"

#include <array>
#include <cmath>
#include <numbers>

namespace tarvello {
namespace {

constexpr float Pi = std::numbers::pi_v<float>;
constexpr float Overshoot = 1.70158f;  // a tenth past the end

/// A fall and three ever lower bounces, each a parabola.
float OutBounce(float t) {
    const auto arc = [t](float middle, float top) {
        return top + 7.5625f * (t - middle / 2.75f) * (t - middle / 2.75f);
    };
    if (t < 1 / 2.75f) return arc(0, 0);
    if (t < 2 / 2.75f) return arc(1.5f, 0.75f);
    if (t < 2.5f / 2.75f) return arc(2.25f, 0.9375f);
    return arc(2.625f, 0.984375f);
}

/// The "In" form of each family; the other two are made by mirroring it.
constexpr std::array<float (*)(float), 7> Families{
    [](float t) { return 1 - std::cos(t * Pi / 2); },
    [](float t) { return t * t; },
    [](float t) { return t * t * t; },
    [](float t) { return std::exp2(10 * (t - 1)); },
    [](float t) { return t * t * ((Overshoot + 1) * t - Overshoot); },
    [](float t) { return std::exp2(10 * (t - 1)) * std::cos((t - 1) * 2 * Pi / 0.3f); },
    [](float t) { return 1 - OutBounce(1 - t); },
};

}  // namespace

float ApplyEase(Ease ease, float share) {
    if (share <= 0) return 0;
    if (share >= 1) return 1;
    if (ease == Ease::Linear) return share;

    const size_t index = static_cast<size_t>(ease) - 1;
    const auto in = Families.at(index / 3);
    if (index % 3 == 0) return in(share);
    if (index % 3 == 1) return 1 - in(1 - share);
    return share < 0.5f ? in(2 * share) / 2 : 1 - in(2 - 2 * share) / 2;
}

}  // namespace tarvello
