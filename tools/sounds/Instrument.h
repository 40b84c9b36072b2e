#pragma once

#include "base/Chance.h"
#include "base/Script.h"
#include "sounds/Tape.h"

namespace tarvello::tools {

struct Note {
    float Start = 0;
    float Length = 0;            ///< Until it is let go; the release follows.
    std::vector<float> Pitches;  ///< In hertz; the note glides through them.
    float Strength = 1;
};

/// Sine partials and a band of noise under one envelope. docs/content.md explains the options.
class Instrument {
public:
    static constexpr std::string_view Options =
        "partials ratios chorus noise q formants attack decay damp release vibrato tremolo gain pan";

    /// This instrument, but for the options that the line gives.
    Instrument With(const Statement& line) const;

    void Play(const Note& note, Tape& tape, Chance& chance) const;

private:
    void AddPartial(std::vector<float>& samples, const std::vector<float>& pitches, float ratio, float level,
                    Chance& chance) const;
    void Shape(std::vector<float>& samples, const Note& note) const;

    std::vector<float> _partials{1};
    std::vector<float> _ratios;
    std::vector<float> _formants;
    glm::vec2 _vibrato{0};
    glm::vec2 _tremolo{0};
    float _chorus = 0;
    float _noise = 0;
    float _q = 1;
    float _attack = 0.004f;
    float _decay = 0;
    float _damp = 0;
    float _release = 0.03f;
    float _gain = 1;
    float _pan = 0;
};

/// The instruments that descriptions can name.
class Orchestra {
public:
    /// Takes a line `instrument NAME options`.
    void Add(const Statement& line);

    /// The named instrument with the line's options.
    Instrument For(const Statement& line, const std::string& name) const;

private:
    std::map<std::string, Instrument> _instruments;
};

}  // namespace tarvello::tools
