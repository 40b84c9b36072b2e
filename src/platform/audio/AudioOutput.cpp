/*
 * Opens an SDL device whose thread calls Mix for each buffer, while the main thread adds voices.
 * The mutex guards the list of voices between the two. Without a device the voices can still be
 * added and mixed by another caller.
 */
#include "platform/audio/AudioOutput.h"

#include <algorithm>

#include <SDL.h>

#include "platform/log/Log.h"

namespace tarvello {

AudioOutput::~AudioOutput() {
    if (_device == 0) return;
    // After this no callback runs, so the members it uses may go.
    SDL_CloseAudioDevice(_device);
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

bool AudioOutput::OpenDevice() {
    const auto fill = [](void* self, Uint8* bytes, int count) {
        // SDL counts bytes: 8192 of them are 1024 pairs of floats.
        static_cast<AudioOutput*>(self)->Mix({reinterpret_cast<Vec2*>(bytes), count / sizeof(Vec2)});
    };
    const SDL_AudioSpec wanted{.freq = Voice::OutputRate,
                               .format = AUDIO_F32SYS,
                               .channels = 2,
                               .samples = 1024,
                               .callback = fill,
                               .userdata = this};

    const bool hasAudio = SDL_InitSubSystem(SDL_INIT_AUDIO) == 0;
    // No changes to the format are allowed, so SDL converts if the device differs, and Mix can
    // rely on it.
    if (hasAudio) _device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (_device == 0) {
        Log::Info("There is no sound device, so the game is silent ({})", SDL_GetError());
        if (hasAudio) SDL_QuitSubSystem(SDL_INIT_AUDIO);
        return false;
    }
    // SDL opens a device paused.
    SetPaused(false);
    return true;
}

void AudioOutput::SetPaused(bool paused) {
    if (_device != 0) SDL_PauseAudioDevice(_device, paused);
}

// Voices that have ended are dropped here, so that the audio thread never frees a clip.
void AudioOutput::Add(std::shared_ptr<Voice> voice) {
    const std::lock_guard lock{_mutex};
    std::erase_if(_voices, [](const auto& playing) { return playing->HasEnded(); });
    _voices.push_back(std::move(voice));
}

void AudioOutput::Mix(std::span<Vec2> output) {
    std::ranges::fill(output, Vec2{0});
    const std::lock_guard lock{_mutex};
    for (const auto& voice : _voices) {
        if (!voice->HasEnded()) voice->MixInto(output);
    }
    // Only the finished sum is limited, so 0.8 and 0.7 give 1, not 1.5.
    for (Vec2& sample : output) sample = glm::clamp(sample, -1.0f, 1.0f);
}

}  // namespace tarvello
