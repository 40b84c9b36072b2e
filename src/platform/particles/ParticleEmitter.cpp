/*
 * Emits, ages and draws particles whose whole course follows from values drawn at birth. Advance
 * ages and removes the live ones, then EmitBetween works out which births fall into the elapsed
 * time, and Spawn makes each at the age it has reached by now. Move derives the position from that
 * age, never from the last position. Timed emitting needs Play first; Emit works without it.
 */
#include "platform/particles/ParticleEmitter.h"

#include <numbers>

#include "platform/reactive/Random.h"
#include "platform/render/DrawList.h"
#include "platform/values/Numbers.h"

namespace tarvello {
namespace {

/// Evenly over all directions within `spread` degrees of `axis`.
Vec3 RandomDirection(RandomSource& random, Vec3 axis, float spread) {
    // Normalizing a zero vector would give NaN, so no direction means up.
    axis = axis == Vec3{0} ? Vec3{0, 1, 0} : glm::normalize(axis);
    const Vec3 side = glm::normalize(glm::cross(axis, std::abs(axis.z) < 0.9f ? Vec3{0, 0, 1} : Vec3{1, 0, 0}));
    // Equal steps of the cosine cover equal areas of a sphere; an even draw of the angle would
    // crowd the axis. A spread of 180 draws from -1 to 1, the whole sphere.
    const float along = random.Range(std::cos(glm::radians(spread)), 1.0f);
    const Quat turn = glm::angleAxis(random.Range(0.0f, 2 * std::numbers::pi_v<float>), axis);
    return axis * along + turn * side * std::sqrt(std::max(0.0f, 1 - along * along));
}

template <class T>
T OverLife(const std::vector<T>& keys, float share, T fallback) {
    if (keys.empty()) return fallback;
    // Three keys at share 0.75 give place 1.5, halfway between keys 1 and 2. At share 1 the min
    // below keeps the second index inside the list.
    const float place = Clamp01(share) * static_cast<float>(keys.size() - 1);
    const auto before = static_cast<size_t>(place);
    return Lerp(keys[before], keys[std::min(before + 1, keys.size() - 1)], place - static_cast<float>(before));
}

template <class T>
const T* Pick(const std::vector<T>& choices, size_t number) {
    return choices.empty() ? nullptr : &choices[number % choices.size()];
}

/// Calls `visit(number, time)` for every multiple of `period` in [from, to), but for no more than the last `limit`.
template <class Visit>
void ForEachBeat(double period, double from, double to, int limit, const Visit& visit) {
    // The end is exclusive, so adjoining calls neither repeat nor miss a beat: with period 0.25,
    // [0.5, 1) visits beats 2 and 3, and beat 4 at time 1 is left to the next call.
    const auto end = SaturatingCast<int64_t>(std::ceil(to / period));
    for (auto beat = std::max(SaturatingCast<int64_t>(std::ceil(from / period)), end - limit); beat < end; ++beat) {
        visit(beat, static_cast<double>(beat) * period);
    }
}

}  // namespace

void ParticleEmitter::Play(uint64_t seed) {
    _seed = seed;
    _time = 0;
    _emitting = true;

    // Room for the most there can be, so that playing allocates nothing.
    const float life = Settings.LongestLifetime();
    // Bursts of several rounds can be alive at once: lifetime 3 and duration 2 count as 2.5
    // rounds, so rate 5 and bursts of 10 need 15 + 25 + 1 = 41.
    const float rounds = Settings.Loop && Settings.Duration > 0 ? life / Settings.Duration + 1 : 1;
    const int most = CeilToInt(Settings.Rate * life + static_cast<float>(Settings.Burst) * rounds + 1);
    _particles.reserve(std::max(0, std::min(most, Settings.MaxParticles)));
}

void ParticleEmitter::Advance(double seconds) {
    if (seconds <= 0) return;
    // Comes before emitting, so that the dead free their room under MaxParticles, and newborns,
    // which are made with their age, are not aged twice.
    for (Particle& particle : _particles) {
        particle.Age += static_cast<float>(seconds);
        Move(particle);
    }
    std::erase_if(_particles, [](const Particle& particle) { return particle.Age >= particle.Lifetime; });
    if (!_emitting) return;

    // What was born longer ago than the longest life is dead already.
    const double before = std::exchange(_time, _time + seconds);
    _emitting = Settings.Loop || _time < Settings.Duration;
    // The last round is cut off at Duration: with duration 1, a step from 0.9 to 1.2 emits for
    // [0.9, 1). The tiny minimum lets a duration of 0 still give its burst at time 0.
    const double end = _emitting ? _time : std::max(double{Settings.Duration}, 1e-9);
    EmitBetween(std::max(before, _time - Settings.LongestLifetime()), end);
}

void ParticleEmitter::Emit(Vec3 position) {
    Spawn(Cause::Call, _calls++, 0, position);
}

void ParticleEmitter::EmitBetween(double from, double to) {
    const double round = Settings.Duration > 0 ? Settings.Duration : std::numeric_limits<float>::max();
    ForEachBeat(round, from, to, Settings.MaxParticles, [&](int64_t beat, double birth) {
        for (int index = 0; index < Settings.Burst; ++index) {
            Spawn(Cause::Burst, beat * Settings.Burst + index, _time - birth);
        }
    });
    if (Settings.Rate <= 0) return;
    ForEachBeat(1.0 / Settings.Rate, from, to, Settings.MaxParticles,
                [&](int64_t beat, double birth) { Spawn(Cause::Rate, beat, _time - birth); });
}

void ParticleEmitter::Spawn(Cause cause, int64_t number, double age, std::optional<Vec3> position) {
    if (std::ssize(_particles) >= Settings.MaxParticles) return;

    // Keeps the causes apart: number 4 becomes 12, 13 or 14 depending on the cause. Each particle
    // has its own source, so one that is skipped changes no other. Reordering the draws below
    // would change what a seed gives.
    RandomSource random{_seed ^ RandomSource{static_cast<uint64_t>(number * 3 + static_cast<int>(cause))}.Next()};
    const auto within = [&](Vec2 range) { return random.Range(range.x, range.y); };
    const Vec3 inShape = (Vec3{random.Value(), random.Value(), random.Value()} - 0.5f) * Settings.ShapeScale;
    const Vec3 direction = RandomDirection(random, Settings.Direction, Settings.Spread);

    Particle particle{.Age = static_cast<float>(age),
                      .Lifetime = within(Settings.Lifetime),
                      .Origin = position.value_or(inShape),
                      .Velocity = direction * within(Settings.Speed),
                      .Size = within(Settings.Size),
                      .Rotation = within(Settings.Rotation),
                      .Spin = within(Settings.Spin),
                      .Variant = static_cast<uint32_t>(random.Next())};
    if (particle.Age >= particle.Lifetime) return;
    Move(particle);
    _particles.push_back(particle);
}

void ParticleEmitter::Move(Particle& particle) const {
    const float age = particle.Age;
    // The integral of a speed that decays as exp(-Drag * age); it approaches 1 / Drag.
    // Acceleration is not damped.
    const float coasted = Settings.Drag > 0 ? (1 - std::exp(-Settings.Drag * age)) / Settings.Drag : age;
    particle.Position = particle.Origin + particle.Velocity * coasted + Settings.Acceleration * (age * age / 2);
}

void ParticleEmitter::Draw(DrawList& list, const TextureRef& mainTexture, Color tint) const {
    const Mat4 toScreen = list.Transform();
    // The length of the matrix row that yields screen x. Under a uniform scale it stays the same
    // however the node is turned, where a column's x and y would shrink.
    const float pixelsPerUnit = glm::length(Vec3{toScreen[0].x, toScreen[1].x, toScreen[2].x});
    list.UseScreenSpace();

    for (const Particle& particle : _particles) {
        const float share = particle.Age / particle.Lifetime;
        // With 4 sprites at 10 frames per second, variant 6 starts at sprite 2 and has reached
        // sprite 0 at age 0.25.
        const SpriteRef* picked =
            Pick(Settings.Sprites, particle.Variant + FloorToInt(particle.Age * Settings.FramesPerSecond));
        const Sprite* sprite = picked ? picked->get() : nullptr;
        // The upper bits, so that the colour doesn't go hand in hand with the sprite.
        const Color* start = Pick(Settings.StartColors, particle.Variant >> 16);
        const Color color = tint * (start ? *start : Color{}) * OverLife(Settings.ColorOverLife, share, Color{});

        const float angle = glm::radians(particle.Rotation + particle.Spin * particle.Age);
        const float width = particle.Size * OverLife(Settings.SizeOverLife, share, 1.0f) * pixelsPerUnit;
        const Vec2 right = Vec2{std::cos(angle), std::sin(angle)} * width;
        const Vec2 up = Vec2{-right.y, right.x} * (sprite ? sprite->Size().y / sprite->Size().x : 1);
        const Vec2 center = toScreen * Vec4{particle.Position, 1};

        const auto corner = [&](float x, float y) {
            return Vertex{{center + right * (x - 0.5f) + up * (y - 0.5f), 0},
                          sprite ? sprite->UvAt({x, y}) : Vec2{x, 1 - y},
                          color};
        };
        list.AddPolygon(sprite ? sprite->Atlas() : mainTexture,
                        std::array{corner(0, 0), corner(1, 0), corner(1, 1), corner(0, 1)});
    }
}

}  // namespace tarvello
