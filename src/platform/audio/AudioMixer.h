#pragma once

#include <optional>
#include <string>
#include <vector>

namespace tarvello {

class AudioOutput;
class Fields;

/// A fader that sources play through.
struct MixerGroup {
    std::string Name;
    std::string Parent;     ///< A group listed earlier, whose volume applies too; or empty.
    std::string Parameter;  ///< The name under which `Volume` is read and set.
    float Volume = 0;       ///< In decibels.

    void Describe(Fields& fields);
};

/// The groups of settings/mixer.json and the way to the loudspeakers. A service.
class AudioMixer {
public:
    static constexpr float SilentDecibels = -80;

    explicit AudioMixer(std::vector<MixerGroup> groups) : _groups(std::move(groups)) {}

    /// Without an output all is silent, and nothing else differs.
    void SetOutput(AudioOutput* output) { _output = output; }

    /// A group's volume in decibels, by its parameter's name; nothing, or false, when there is none of that name.
    std::optional<float> GetFloat(std::string_view parameter) const;
    bool SetFloat(std::string_view parameter, float decibels);

    /// The factor by which the group and those above it scale a sound; 1 for an unknown group.
    float GainOf(std::string_view group) const;

private:
    friend class AudioSource;

    std::vector<MixerGroup> _groups;
    AudioOutput* _output = nullptr;
};

}  // namespace tarvello
