#include "mapview/weather/Rain.h"

#include "platform/json/Fields.h"
#include "platform/reactive/Random.h"
#include "platform/reactive/Time.h"
#include "platform/render/DrawList.h"

namespace tarvello {
namespace {

REGISTER_COMPONENTS(Rain);

/// Drops that are as far away. Lengths are shares of the screen's height.
struct Veil {
    float Drops;  ///< On a square screen, at full strength.
    float Speed;  ///< A second.
    float Length;
    float Alpha;
};

constexpr Veil Veils[] = {{85, 1.7f, 0.26f, 0.45f}, {500, 1.1f, 0.14f, 0.26f}};
constexpr float HalfWidth = 1.6f;  // In pixels.
constexpr Color Water{0.9f, 0.96f, 1};

}  // namespace

void Rain::Draw(DrawList& list, const Camera&) {
    const Vec2 screen{list.ScreenSize()};
    list.UseScreenSpace();
    for (const Veil& veil : Veils) {
        const float fall = 1 + veil.Length;
        const auto drops = static_cast<int>(veil.Drops * Strength * screen.x / screen.y);
        const Vec2 half = Vec2{Lean, -1} * (veil.Length * screen.y / 2);
        for (int drop = 0; drop < drops; ++drop) {
            // Each time that it has fallen, a drop begins anew elsewhere.
            const double falls = Time::Now() * veil.Speed / fall + RandomSource(drop).Value();
            RandomSource random{static_cast<uint64_t>(drop) << 32 | static_cast<uint32_t>(falls)};
            const float fallen = static_cast<float>(falls - std::floor(falls)) * fall - veil.Length / 2;
            const Vec2 middle{random.Value() * (screen.x + Lean * screen.y) + (fallen - 1) * Lean * screen.y,
                              (1 - fallen) * screen.y};
            const auto corner = [&](Vec2 offset, float alpha = 0) {
                return Vertex{{middle + offset, 0}, {}, Water.WithAlpha(alpha)};
            };
            // A fan around the bright middle.
            const Vertex top = corner(-half);
            list.AddPolygon(nullptr, std::array{corner({}, veil.Alpha), top, corner({HalfWidth, 0}), corner(half),
                                                corner({-HalfWidth, 0}), top});
        }
    }
}

}  // namespace tarvello
