/*
 * Runs particle systems in a driven engine and then counts live particles, compares their
 * positions and looks at the picture drawn. The fixture puts a camera at z = -50, which keeps the
 * origin in sight. Tests set a system up through Add and then let time pass with RunFor, RunFrames
 * or Simulate before they look.
 */
#include "platform/particles/ParticleSystem.h"

#include "platform/reactive/Random.h"
#include "platform/render/Camera.h"
#include "support/Driver.h"

namespace tarvello {
namespace {

class ParticleSystemTest : public DriverTest {
protected:
    ParticleSystemTest() { Root().CreateChild().Add<Camera>().GetNode().SetPosition({0, 0, -50}); }

    ParticleSystem& Add(const ParticleSettings& settings, Node* parent = nullptr) {
        // The same seed for both systems of a comparison lets their particles be matched by index.
        Random::Source() = RandomSource{7};
        return (parent ? *parent : Root()).CreateChild().Add<ParticleSystem>([&](ParticleSystem& system) {
            system.EditSettings() = settings;
        });
    }
};

TEST_F(ParticleSystemTest, OneOutOfSightCatchesUpWithOneThatWasWatched) {
    const ParticleSettings smoke{.Rate = 7, .Spread = 40, .Acceleration = {1, 0, 0}, .Drag = 0.5f, .Lifetime = {1, 2}};
    ParticleSystem& watched = Add(smoke);
    ParticleSystem& unseen = Add(smoke);
    unseen.GetNode().SetPosition({500, 0, 0});
    RunFor(20.05);

    ASSERT_GT(watched.Particles().size(), 6u);
    // A particle is a quad of four vertices, so the system at x = 500 has added nothing to the
    // picture.
    EXPECT_EQ(GetEngine().Picture().Vertices().size(), watched.Particles().size() * 4);
    ASSERT_EQ(unseen.Particles().size(), watched.Particles().size());
    for (size_t index = 0; index < watched.Particles().size(); ++index) {
        EXPECT_LT(glm::distance(unseen.Particles()[index].Position, watched.Particles()[index].Position), 1e-3f);
    }
}

TEST_F(ParticleSystemTest, ABurstEndsByItselfAndPlaysAgainWithItsChildren) {
    const ParticleSettings burst{.Duration = 0.5f, .Loop = false, .Rate = 0, .Burst = 20, .MaxParticles = 12};
    ParticleSystem& parent = Add(burst);
    ParticleSystem& child = Add(burst, &parent.GetNode());
    RunFor(0.9);
    // The 0.5 s of emission are over, but the 12 particles that the limit allowed out of 20 still
    // live.
    EXPECT_EQ(parent.Particles().size(), 12u);
    RunFor(0.2);
    EXPECT_FALSE(parent.IsPlaying());

    parent.Play();
    RunFrames();
    EXPECT_EQ(child.Particles().size(), 12u);

    parent.GetNode().SetActive(false);
    EXPECT_FALSE(child.IsPlaying());
}

TEST_F(ParticleSystemTest, CloudsGatherAtOnceAndAreHurriedAway) {
    ParticleSystem& clouds = Add({.Rate = 1, .Lifetime = Vec2{30}});
    clouds.Simulate(9.5f);
    EXPECT_EQ(clouds.Particles().size(), 10u);

    clouds.SetSimulationSpeed(25);
    clouds.Stop();
    RunFor(1);
    // At speed 25 the second brings the clouds to 34.5 s. Those born at 0 to 4 s have outlived
    // their 30 s, and those born at 5 to 9 s remain.
    EXPECT_EQ(clouds.Particles().size(), 5u);

    clouds.IsVisible = false;
    RunFrames();
    EXPECT_TRUE(GetEngine().Picture().Batches().empty());
}

TEST_F(ParticleSystemTest, AParticleShowsWhereItWasEmitted) {
    ParticleSystem& birds = Add({.Rate = 0, .Direction = {1, 0, 0}, .Lifetime = Vec2{5}, .StartColors = {{1, 0, 0}}});
    birds.GetNode().SetPosition({0, 100, 0});
    // The offset undoes the node's height of 100, so the particle starts at the world's origin.
    birds.Emit({0, -100, 0});
    RunFor(2);
    EXPECT_EQ(PixelAt(GetEngine().TakeScreenshot(), AtWorld({2.4f, 0.4f, 0})).ToHex(), "FF0000FF");
}

}  // namespace
}  // namespace tarvello
