/*
 * Looks up and sets group volumes by parameter name, and multiplies a group's gain with those of
 * its parents by adding their decibels.
 */
#include "platform/audio/AudioMixer.h"

#include <cmath>

#include "platform/json/Fields.h"
#include "platform/values/Find.h"

namespace tarvello {

void MixerGroup::Describe(Fields& fields) {
    fields("Name", Name)("Parent", Parent)("Parameter", Parameter)("Volume", Volume);
}

std::optional<float> AudioMixer::GetFloat(std::string_view parameter) const {
    const MixerGroup* group = FindBy(_groups, &MixerGroup::Parameter, parameter);
    return group ? std::optional{group->Volume} : std::nullopt;
}

bool AudioMixer::SetFloat(std::string_view parameter, float decibels) {
    MixerGroup* group = FindBy(_groups, &MixerGroup::Parameter, parameter);
    if (!group) return false;
    group->Volume = decibels;
    return true;
}

float AudioMixer::GainOf(std::string_view name) const {
    float decibels = 0;
    // Parents are listed earlier, so one backward pass meets the whole chain. A group at -6 under
    // one at -14 gives -20 decibels, a factor of 0.1.
    for (auto group = _groups.rbegin(); group != _groups.rend(); ++group) {
        if (group->Name != name) continue;
        // Exactly 0, where the formula would give 0.0001.
        if (group->Volume <= SilentDecibels) return 0;
        decibels += group->Volume;
        name = group->Parent;
    }
    return std::pow(10.0f, decibels / 20);
}

}  // namespace tarvello
