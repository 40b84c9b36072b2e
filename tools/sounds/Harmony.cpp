/*
 * Turns the names of notes and chords into key numbers, and keys into hertz. TakeLetter cuts the
 * letter off a name, and the rest is read as an octave or a kind of chord. Chords keep only
 * semitones above C; FirstFrom lifts them to the wanted height when a tone is asked for.
 */
#include "sounds/Harmony.h"

#include <cmath>

#include <fmt/format.h>

namespace tarvello::tools {
namespace {

constexpr int Octave = 12;

const std::map<std::string_view, std::vector<int>> Qualities = {
    {"", {0, 4, 7}},      {"m", {0, 3, 7}},         {"sus2", {0, 2, 7}},   {"sus4", {0, 5, 7}},
    {"6", {0, 4, 7, 9}},  {"7", {0, 4, 7, 10}},     {"m7", {0, 3, 7, 10}}, {"maj7", {0, 4, 7, 11}},
    {"m6", {0, 3, 7, 9}}, {"7sus4", {0, 5, 7, 10}},
};

/// Takes a letter and its sign off the front of `name`; gives the semitones above C.
int TakeLetter(const Statement& line, std::string_view& name) {
    // The place in the string is the semitone: G stands at 7. Signs may lead outside the octave,
    // as Cb gives -1.
    const size_t white = name.empty() ? name.npos : std::string_view("C D EF G A B").find(name[0]);
    if (white == name.npos) line.Fail(fmt::format("\"{}\" is not a note", name));
    const int sign = name.substr(1).starts_with('#') - name.substr(1).starts_with('b');
    name.remove_prefix(sign == 0 ? 1 : 2);
    return static_cast<int>(white) + sign;
}

int FirstFrom(int lowest, int semitone) {
    // C++ remainders can be negative, hence the second one: from 60, semitone 7 gives -5, then 7,
    // so key 67.
    return lowest + ((semitone - lowest) % Octave + Octave) % Octave;
}

}  // namespace

float HertzOf(int key) {
    return 440 * std::exp2((key - 69) / float{Octave});
}

int KeyOf(const Statement& line, std::string_view name) {
    const int semitone = TakeLetter(line, name);
    // C4 is 0 + 12 * 5 = 60, and Bb3 is 10 + 12 * 4 = 58.
    return semitone + Octave * (static_cast<int>(line.Evaluate(name)) + 1);
}

Chord::Chord(const Statement& line, std::string_view name) {
    _root = _bass = TakeLetter(line, name);
    const size_t slash = name.find('/');
    const auto quality = Qualities.find(name.substr(0, slash));
    if (quality == Qualities.end()) line.Fail(fmt::format("\"{}\" is not a kind of chord", name));
    _steps = quality->second;
    if (slash == name.npos) return;
    name.remove_prefix(slash + 1);
    _bass = TakeLetter(line, name);
}

int Chord::Tone(int index, int lowest) const {
    const int count = std::ssize(_steps);
    // For C from 60, index 3 passes the fifth and starts again an octave up, at 72.
    return FirstFrom(lowest, _root) + _steps.at(index % count) + Octave * (index / count);
}

int Chord::Bass(int lowest) const {
    return FirstFrom(lowest, _bass);
}

std::vector<int> Chord::Voicing(int lowest) const {
    std::vector<int> keys;
    // Each tone is placed by itself, so the keys need not rise: G from 60 gives 67, 71, 62.
    for (const int step : _steps) keys.push_back(FirstFrom(lowest, _root + step));
    return keys;
}

}  // namespace tarvello::tools
