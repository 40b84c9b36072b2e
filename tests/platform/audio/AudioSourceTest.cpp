/*
 * Checks that what can be heard and what the source says about itself agree. The fixture hooks its
 * output to the mixer service and gives the source the longest effect it finds. A test then sets
 * up the source, plays it, and judges the peak that Listen measures while game time passes.
 */
#include "platform/audio/AudioSource.h"

#include "platform/assets/AssetLibrary.h"
#include "platform/audio/AudioMixer.h"
#include "support/Driver.h"

namespace tarvello {
namespace {

class AudioSourceTest : public DriverTest {
protected:
    AudioSourceTest() {
        _mixer.SetOutput(&_output);
        const std::vector<AudioClipRef> effects = Service<AssetLibrary>().ClipsIn("sounds/effects");
        _source.Clip = std::ranges::max(effects, {}, &AudioClip::Length);
    }

    /// Lets the game and the device run side by side, and returns the loudest sample.
    float Listen(double seconds) {
        float loudest = 0;
        std::vector<Vec2> samples(Voice::OutputRate / 60);
        for (double left = seconds; left > 0; left -= FrameSeconds) {
            RunFrames();
            // Each pass mixes a sixtieth of a second after running the game, so the clock and the
            // sound advance in step.
            _output.Mix(samples);
            for (const Vec2 sample : samples) loudest = std::max(loudest, std::abs(sample.x));
        }
        return loudest;
    }

    float PlayThrough() {
        _source.Play();
        return Listen(Length() + 0.1);
    }

    double Length() const { return _source.Clip->Length; }

    AudioOutput _output;
    AudioMixer& _mixer = Service<AudioMixer>();
    AudioSource& _source = Root().CreateChild().Add<AudioSource>();
};

TEST_F(AudioSourceTest, VolumesOfTheSourceAndOfItsGroupsMultiply) {
    const float full = PlayThrough();
    ASSERT_GT(full, 0.05f);

    _source.Group = "SoundFX";
    _source.Volume = 0.5f;
    EXPECT_TRUE(_mixer.SetFloat("SoundFXVolume", -12));
    EXPECT_TRUE(_mixer.SetFloat("MasterVolume", -8));
    // -12 and -8 decibels add up to -20, a factor of 0.1; times the volume of 0.5 that is 0.05 of
    // the full peak.
    EXPECT_NEAR(PlayThrough() / full, 0.05f, 1e-3f);

    _mixer.SetFloat("SoundFXVolume", AudioMixer::SilentDecibels);
    EXPECT_EQ(PlayThrough(), 0);
    EXPECT_EQ(_mixer.GetFloat("MasterVolume"), -8);
    EXPECT_EQ(_mixer.GetFloat("Loudness"), std::nullopt);
}

TEST_F(AudioSourceTest, TheClockAndTheSoundAgreeOnDelayAndPitch) {
    _source.Pitch = 2;
    _source.PlayDelayed(1);
    // At pitch 2 the sound lasts from 1 to 1 + Length() / 2. The checks end 0.05 before its start,
    // 0.05 before its end and 0.07 after it.
    EXPECT_EQ(Listen(0.95), 0);
    EXPECT_GT(Listen(Length() / 2), 0);
    EXPECT_TRUE(_source.IsPlaying());

    Listen(0.12);
    EXPECT_FALSE(_source.IsPlaying());
    EXPECT_EQ(Listen(0.5), 0);
}

TEST_F(AudioSourceTest, ALoopGoesOnUntilItsNodeGoes) {
    _source.Loop = true;
    const float first = PlayThrough();
    EXPECT_NEAR(Listen(Length()), first, 0.05f);
    EXPECT_TRUE(_source.IsPlaying());

    _source.GetNode().Destroy();
    // What this frame still plays is ignored; silence is required from the next one on.
    Listen(FrameSeconds);
    EXPECT_EQ(Listen(1), 0);
}

TEST_F(AudioSourceTest, PlaysAsLongWithoutADeviceOrWithADamagedClip) {
    _source.Clip = std::make_shared<AudioClip>(AudioClip{"rattle", 1, "/dev/null"});
    for (AudioOutput* output : {&_output, static_cast<AudioOutput*>(nullptr)}) {
        _mixer.SetOutput(output);
        _source.Play();
        EXPECT_EQ(Logged().TakeError("'rattle' is damaged"), output != nullptr);
        // The clip claims a length of 1, so it must still play at 0.9 and be over at 1.1, sound or
        // no sound.
        RunFor(0.9);
        EXPECT_TRUE(_source.IsPlaying());
        RunFor(0.2);
        EXPECT_FALSE(_source.IsPlaying());
    }
}

}  // namespace
}  // namespace tarvello
