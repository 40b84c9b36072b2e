/*
 * Turns a music statement into a Tape. PlayMusic hands the sections in order to one Band, which
 * lays out a section's chords first and then plays its lines over them, all from the section's
 * start. Every note passes through Strike, which turns beats into seconds and mixes the note into
 * Recording. The sections share one source of chance, so an added note also shifts the small
 * variations of those played after it.
 */
#include "sounds/Music.h"

#include <fmt/format.h>

#include "sounds/Harmony.h"

namespace tarvello::tools {
namespace {

// Strike adds this to every start, so the first beat falls half a second into the recording.
constexpr float LeadIn = 0.5f;
constexpr std::string_view Rest = "-";
constexpr std::string_view BarLine = "/";

/// Splits `NAME:BEATS`.
std::pair<std::string, float> WithLength(const Statement& line, const std::string& word, float usual) {
    // The usual length is a bar for a chord and one beat for a melody's note.
    const std::vector<std::string> halves = Split(word, ':');
    return {halves[0], halves.size() > 1 ? line.Evaluate(halves[1]) : usual};
}

/// Reads a score. Times are in beats from the start of the section.
class Band {
public:
    // `_beat` is in seconds: a tempo of 80 gives 60 / 80 = 0.75.
    Band(const Statement& music, const Orchestra& orchestra)
        : _orchestra(orchestra), _beat(60 / music.Number("tempo", 80)), _bar(music.Number("beats", 4)) {}

    // section CHORD CHORD:BEATS ...
    void PlaySection(const Statement& section) {
        // This must come before the reset, as it still needs the length of the previous section.
        _sectionStart += _sectionLength;
        _sectionLength = 0;
        _chords.clear();
        for (const std::string& word : section.Words) {
            const auto [name, beats] = WithLength(section, word, _bar);
            // The key is the chord's end: chords of 4 and 2 beats are stored under 4 and 6.
            _chords.emplace(_sectionLength += beats, Chord(section, name));
        }
        for (const Statement& line : section.Body) {
            line.AllowOnly(fmt::format("{} bar octave from step hold", Instrument::Options));
            if (line.Verb == "melody") {
                PlayMelody(line);
            } else if (line.Verb == "pattern") {
                PlayPattern(line);
            } else {
                line.Fail("expected a melody or a pattern");
            }
        }
    }

    Tape Recording;

private:
    // melody INSTRUMENT NOTE NOTE:BEATS - / ... [bar=FIRST] [octave=SHIFT]
    void PlayMelody(const Statement& line) {
        const Instrument instrument = _orchestra.For(line, line.Word(0));
        const int shift = 12 * static_cast<int>(line.Number("octave", 0));
        float time = line.Number("bar", 0) * _bar;
        for (size_t index = 1; index < line.Words.size(); ++index) {
            const auto [name, beats] = WithLength(line, line.Words[index], 1);
            if (name == BarLine) {
                // With four beats to a bar, a bar line at beat 7 reports bar 2, counted from one,
                // whereas the option `bar` counts from zero.
                if (std::fmod(time, _bar) != 0) line.Fail(fmt::format("bar {} is not full", std::ceil(time / _bar)));
                continue;
            }
            // A note of 2 beats sounds for 1.88, yet the next one still starts 2 beats later.
            if (name != Rest) Strike(instrument, KeyOf(line, name) + shift, time, beats * 0.94f);
            time += beats;
        }
    }

    // pattern INSTRUMENT STEP STEP ... [from=LOWEST] [step=BEATS] [hold=BEATS]: a step is the number of a chord's tone,
    // `bass`, `all` or a rest. The steps repeat, and no note is held into the next chord.
    void PlayPattern(const Statement& line) {
        const Instrument instrument = _orchestra.For(line, line.Word(0));
        const int lowest = KeyOf(line, line.Option("from", "C3"));
        const float step = line.Number("step", 1);
        if (step <= 0 || line.Words.size() < 2) line.Fail("this pattern has no steps");
        for (size_t count = 0; count * step < _sectionLength; ++count) {
            // Word 0 is the instrument. With three steps, count 3 comes back to word 1.
            const std::string& word = line.Words[1 + count % (line.Words.size() - 1)];
            if (word == Rest) continue;

            const float time = count * step;
            // The chord is the first that ends after `time`: with ends at 4 and 8, beat 4 already
            // belongs to the second. The loop stays below the section's length, which is itself a
            // key, so there is such a chord.
            const auto& [end, chord] = *_chords.upper_bound(time);
            const float beats = std::min(line.Number("hold", step), end - time);
            if (word == "all") {
                for (const int key : chord.Voicing(lowest)) Strike(instrument, key, time, beats);
            } else {
                const int key =
                    word == "bass" ? chord.Bass(lowest) : chord.Tone(static_cast<int>(line.Evaluate(word)), lowest);
                Strike(instrument, key, time, beats);
            }
        }
    }

    /// As a person would: never quite on time or equally hard, and leaning on the first beat.
    void Strike(const Instrument& instrument, int key, float time, float beats) {
        // In a bar of four, beat 4 gets 1, beat 5 gets 0.86 and beat 5.5 gets 0.74.
        const float stress = std::fmod(time, _bar) == 0 ? 1 : std::fmod(time, 1.0f) == 0 ? 0.86f : 0.74f;
        const Note note{.Start = LeadIn + (_sectionStart + time) * _beat + _chance.Between(0, 0.016f),
                        .Length = beats * _beat,
                        .Pitches = {HertzOf(key)},
                        .Strength = stress * _chance.Between(0.86f, 1)};
        instrument.Play(note, Recording, _chance);
    }

    const Orchestra& _orchestra;
    float _beat;
    float _bar;
    float _sectionStart = 0;
    float _sectionLength = 0;
    std::map<float, Chord> _chords;  ///< By the time at which each ends.
    Chance _chance{1};
};

}  // namespace

Tape PlayMusic(const Statement& music, const Orchestra& orchestra) {
    Band band(music, orchestra);
    for (const Statement& section : music.Body) {
        if (section.Verb != "section") section.Fail("expected a section");
        band.PlaySection(section);
    }
    // A member is not moved on return by itself; without the move the whole tape would be copied.
    return std::move(band.Recording);
}

}  // namespace tarvello::tools
