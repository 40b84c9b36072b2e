#pragma once

#include "base/Script.h"

namespace tarvello::tools {

/// Keys are counted in semitones; middle C is 60.
float HertzOf(int key);

/// The key of a name such as C4, F#5 or Bb3.
int KeyOf(const Statement& line, std::string_view name);

/// A chord as a lead sheet writes it: C, Am7, Fmaj7, Gsus4, C/E.
class Chord {
public:
    Chord(const Statement& line, std::string_view name);

    /// Counts up through root, third, fifth and on, from the first root at or above `lowest`.
    int Tone(int index, int lowest) const;

    int Bass(int lowest) const;

    /// All its tones within the octave above `lowest`, so that each moves little from chord to chord.
    std::vector<int> Voicing(int lowest) const;

private:
    int _root = 0;
    int _bass = 0;
    std::vector<int> _steps;
};

}  // namespace tarvello::tools
