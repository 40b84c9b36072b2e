#include "models/Daylight.h"

namespace tarvello::tools {
namespace {

using glm::vec3;

const vec3 ToSun = glm::normalize(vec3(-0.64f, 0.14f, 0.755f));
constexpr vec3 Up{0, 0, 1};
constexpr vec3 SunColour{0.84f, 0.76f, 0.56f};
constexpr vec3 SkyColour{0.37f, 0.42f, 0.54f};
constexpr vec3 BouncedColour{0.15f, 0.135f, 0.14f};

constexpr int SunLamps = 7;
constexpr float SunRadius = 0.06f;
constexpr float SunDetail = 64;
constexpr int SkyLamps = 28;
constexpr float SkyDetail = 32;

/// Points that fill the unit disc evenly, as the seeds of a sunflower do.
vec3 InDisc(int index, int count) {
    constexpr float GoldenAngle = 2.39996f;
    const float angle = GoldenAngle * index;
    return vec3(std::cos(angle), std::sin(angle), 0) * std::sqrt((index + 0.5f) / count);
}

/// The share of the lamps that shine on a point. It is lifted off its surface by more than a sample, lest the surface
/// shade itself.
float Exposure(const std::vector<DepthView>& lamps, float detail, vec3 position, vec3 normal) {
    const vec3 lifted = position + normal * (0.8f / detail);
    float reaching = 0, facing = 0;
    for (const DepthView& lamp : lamps) {
        const float slant = glm::dot(normal, lamp.ToEye());
        if (slant <= 0) continue;
        facing += slant;
        if (lamp.Sees(lifted)) reaching += slant;
    }
    return facing > 0 ? reaching / facing : 0;
}

}  // namespace

Daylight::Daylight(const Mesh& mesh) {
    for (int lamp = 0; lamp < SunLamps; ++lamp) {
        _sun.emplace_back(mesh, glm::normalize(ToSun + SunRadius * InDisc(lamp, SunLamps)), SunDetail);
    }
    for (int lamp = 0; lamp < SkyLamps; ++lamp) {
        const vec3 level = InDisc(lamp, SkyLamps);
        _sky.emplace_back(mesh, level + Up * std::sqrt(1 - glm::dot(level, level)), SkyDetail);
    }
}

vec3 Daylight::At(vec3 position, vec3 normal) const {
    const float sun = std::max(0.0f, glm::dot(normal, ToSun)) * Exposure(_sun, SunDetail, position, normal);
    const float sky = glm::mix(0.3f, 1.0f, Exposure(_sky, SkyDetail, position, normal));
    return SunColour * sun + SkyColour * sky + BouncedColour * (1 - 0.6f * normal.z);
}

float Daylight::ShadowAt(vec3 position) const {
    return 1 - 0.6f * Exposure(_sun, SunDetail, position, Up) - 0.4f * Exposure(_sky, SkyDetail, position, Up);
}

}  // namespace tarvello::tools
