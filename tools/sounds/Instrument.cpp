/*
 * Synthesises notes and mixes them onto a tape. Play follows the note's pitch from sample to
 * sample, sums sine partials and filtered noise, sends the sum through the formants if there are
 * any, and shapes the loudness last. Instruments are not altered by playing; With returns a
 * changed copy. An Orchestra keeps them by name and applies a line's own options on top of the
 * stored ones.
 */
#include "sounds/Instrument.h"

#include <numbers>
#include <utility>

namespace tarvello::tools {
namespace {

constexpr float Pi = std::numbers::pi_v<float>;
constexpr float HighestPitch = 15000;
constexpr float Inaudible = 1e-4f;

/// A whole turn is 2 to the 32nd.
float Sine(uint32_t phase) {
    constexpr int Bits = 14;
    static const auto Table = [] {
        std::vector<float> table(1 << Bits);
        for (size_t index = 0; index < table.size(); ++index) table[index] = std::sin(2 * Pi * index / table.size());
        return table;
    }();
    // The top 14 bits choose one of 16384 entries. Phases wrap round at 32 bits, which is just a
    // whole turn, so they can grow without care.
    return Table[phase >> (32 - Bits)];
}

uint32_t PhaseStep(float hertz) {
    return static_cast<uint32_t>(hertz * (4294967296.0f / SampleRate));
}

/// Rises from 0 to 1 such that a rise and a fall of equal length add up to a steady power.
float Ease(float share) {
    // 2 to the 30th is a quarter turn: half way gives the sine of 45 degrees, 0.71, which is half
    // the power. Negative shares are raised to 0, as casting them to unsigned would be undefined.
    return share >= 1 ? 1 : Sine(static_cast<uint32_t>(std::max(share, 0.0f) * (1 << 30)));
}

/// A state-variable filter, whose band may move from sample to sample.
class BandPass {
public:
    // Keeps its state between calls, so each signal needs a filter of its own, fed one sample at a
    // time in order.
    float Filter(float input, float hertz, float q) {
        // The tangent shoots up towards half the sample rate; the limit on the pitch holds it
        // back.
        const float tuning = std::tan(Pi * std::min(hertz, HighestPitch) / SampleRate);
        const float band = (_band + tuning * (input - _low)) / (1 + tuning * (tuning + 1 / q));
        _band = 2 * band - _band;
        _low += 2 * tuning * band;
        // Dividing by q brings the gain at the middle of the band to 1, however narrow it is.
        return band / q;
    }

private:
    float _band = 0;
    float _low = 0;
};

/// The note's pitch at each of its samples.
std::vector<float> PitchCurve(const Note& note, size_t count, glm::vec2 vibrato) {
    std::vector<float> curve(count);
    // A note needs at least one pitch, or this wraps round to a huge number.
    const size_t last = note.Pitches.size() - 1;
    for (size_t frame = 0; frame < count; ++frame) {
        const float time = static_cast<float>(frame) / SampleRate;
        // Pitches are spread evenly over the length: with three in 2 seconds, 0.5 seconds lies
        // half way from the first to the second. The last one holds through the release.
        const float along = std::min(time / note.Length, 1.0f) * last;
        const auto from = static_cast<size_t>(along);
        const float pitch = glm::mix(note.Pitches[from], note.Pitches[std::min(from + 1, last)], along - from);
        // Vibrato swells in over the first quarter of a second. Its x is the speed in hertz, its y
        // the depth as a share of the pitch.
        curve[frame] = pitch * (1 + vibrato.y * Ease(time * 4) * Sine(PhaseStep(vibrato.x) * frame));
    }
    return curve;
}

}  // namespace

Instrument Instrument::With(const Statement& line) const {
    Instrument changed = *this;
    const auto list = [&](std::string_view option, std::vector<float>& values) {
        if (line.Has(option)) values = line.EvaluateList(line.Option(option));
    };
    const auto pair = [&](std::string_view option, glm::vec2& value) {
        // A list with a single number sets both halves of the pair, as it is then front and back
        // at once.
        std::vector<float> values{value.x, value.y};
        list(option, values);
        value = {values.front(), values.back()};
    };
    list("partials", changed._partials);
    list("ratios", changed._ratios);
    list("formants", changed._formants);
    pair("vibrato", changed._vibrato);
    pair("tremolo", changed._tremolo);
    changed._chorus = line.Number("chorus", _chorus);
    changed._noise = line.Number("noise", _noise);
    changed._q = line.Number("q", _q);
    // Shape divides by attack and release, so neither may reach 0.
    changed._attack = std::max(line.Number("attack", _attack), 0.001f);
    changed._decay = line.Number("decay", _decay);
    changed._damp = line.Number("damp", _damp);
    changed._release = std::max(line.Number("release", _release), 0.005f);
    // Gains multiply where the other options replace: 0.8 on a line for an instrument of 0.5 gives
    // 0.4.
    changed._gain = line.Number("gain", 1) * _gain;
    changed._pan = line.Number("pan", _pan);
    return changed;
}

void Instrument::Play(const Note& note, Tape& tape, Chance& chance) const {
    std::vector<float> samples(ToFrames(note.Length + _release));
    const std::vector<float> pitches = PitchCurve(note, samples.size(), _vibrato);

    for (size_t index = 0; index < _partials.size(); ++index) {
        // Partials without a ratio fall back on the harmonic series: index 0 sounds at the pitch,
        // index 1 at twice it.
        const float ratio = index < _ratios.size() ? _ratios[index] : index + 1.0f;
        AddPartial(samples, pitches, ratio, _partials[index], chance);
        // A quieter twin, slightly out of tune, beats against the first.
        if (_chorus > 0) AddPartial(samples, pitches, ratio * (1 + _chorus), _partials[index] * 0.6f, chance);
    }

    if (_noise > 0) {
        // A narrow or low band lets less through, which is made up for.
        const float level = _noise * std::sqrt(_q * SampleRate / (2 * pitches.at(0)));
        // Two filters in a row fall off more steeply beside the band, which follows the note's
        // pitch.
        BandPass first, second;
        for (size_t frame = 0; frame < samples.size(); ++frame) {
            samples[frame] +=
                level * second.Filter(first.Filter(chance.Between(-1, 1), pitches[frame], _q), pitches[frame], _q);
        }
    }

    if (!_formants.empty()) {
        std::vector<BandPass> throat(_formants.size());
        for (float& sample : samples) {
            // Takes the sample out and leaves 0, so that the formants, side by side, each add
            // their band of the same source. Their pitches stay put while the note's moves.
            const float source = std::exchange(sample, 0);
            for (size_t index = 0; index < throat.size(); ++index)
                sample += throat[index].Filter(source, _formants[index], 4);
        }
    }

    // Comes after the filters, so that their ringing fades with the note.
    Shape(samples, note);
    tape.Mix(note.Start, samples, _pan);
}

void Instrument::AddPartial(std::vector<float>& samples, const std::vector<float>& pitches, float ratio, float level,
                            Chance& chance) const {
    // Higher partials die away sooner: with a damp of 2, ratio 3 falls by a factor of e to the 4th
    // each second, while ratio 1 keeps its level.
    const float fading = std::exp(-_damp * std::max(ratio - 1, 0.0f) / SampleRate);
    // With a chorus, each voice starts at a chance phase, so that the twins do not begin in step.
    // 4e9 stays just below 2 to the 32nd, so the cast fits.
    auto phase = static_cast<uint32_t>(_chorus > 0 ? chance.Share() * 4e9f : 0);
    for (size_t frame = 0; frame < samples.size() && level > Inaudible; ++frame, level *= fading) {
        const float pitch = pitches[frame] * ratio;
        // Skips the sound but not the fading, which is in the loop's head; a falling pitch can
        // bring the partial back.
        if (pitch > HighestPitch) continue;
        samples[frame] += level * Sine(phase);
        phase += PhaseStep(pitch);
    }
}

void Instrument::Shape(std::vector<float>& samples, const Note& note) const {
    // The level falls to 1/e, about 0.37, in `_decay` seconds; 0 holds it steady.
    const float fading = _decay > 0 ? std::exp(-1 / (_decay * SampleRate)) : 1;
    float level = _gain * note.Strength;
    // The floor is far below hearing and keeps the level out of the tiniest floats, which many
    // processors handle slowly.
    for (size_t frame = 0; frame < samples.size(); ++frame, level = std::max(level * fading, 1e-9f)) {
        const float envelope =
            Ease(frame / (_attack * SampleRate)) * Ease((samples.size() - frame) / (_release * SampleRate));
        samples[frame] *= level * envelope * (1 - _tremolo.y * (0.5f + 0.5f * Sine(PhaseStep(_tremolo.x) * frame)));
    }
}

void Orchestra::Add(const Statement& line) {
    line.AllowOnly(Instrument::Options);
    // A later line with the same name replaces the instrument, starting from the defaults again.
    _instruments[line.Word(0)] = Instrument().With(line);
}

Instrument Orchestra::For(const Statement& line, const std::string& name) const {
    const auto found = _instruments.find(name);
    if (found == _instruments.end()) line.Fail("there is no instrument or part \"" + name + '"');
    return found->second.With(line);
}

}  // namespace tarvello::tools
