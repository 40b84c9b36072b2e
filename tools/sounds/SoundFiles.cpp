/*
 * Reads the scripts below a folder and makes a recipe for each effect or piece of music in them.
 * Nothing is played while the recipes are made; Record does that when one runs, from a tape of
 * notes through reverb and levelling to Ogg Vorbis. The scripts are all read before the first
 * recipe is made, so a sound can use an instrument from a later file.
 */
#include "sounds/SoundFiles.h"

#include <fmt/format.h>

#include "base/PartLibrary.h"
#include "sounds/Harmony.h"
#include "sounds/Music.h"

namespace tarvello::tools {
namespace {

/// The codec smears a sharp attack a little ahead of itself, which at the very start would click.
constexpr float Hush = 0.006f;

// INSTRUMENT START,LENGTH PITCH PITCH ...: a pitch is a note's name or hertz.
Tape PlayEffect(const Statement& effect, const Orchestra& orchestra) {
    Tape tape;
    // The seed is fixed, so chance does not make an effect differ from one run to the next.
    Chance chance(1);
    for (const Statement& line : effect.Body) {
        line.AllowOnly(Instrument::Options);
        // A single number serves as both start and length, being first and last at once.
        const std::vector<float> times = line.EvaluateList(line.Word(0));
        Note note{.Start = Hush + times.front(), .Length = times.back()};
        for (size_t index = 1; index < line.Words.size(); ++index) {
            const std::string& word = line.Words[index];
            note.Pitches.push_back(std::isupper(word[0]) ? HertzOf(KeyOf(line, word)) : line.Evaluate(word));
        }
        // The test for no pitches must come before the minimum, which an empty list does not have.
        if (note.Length <= 0 || note.Pitches.empty() || std::ranges::min(note.Pitches) <= 0) {
            line.Fail("a note needs a length and a pitch");
        }
        orchestra.For(line, line.Verb).Play(note, tape, chance);
    }
    return tape;
}

Bytes Record(const Statement& sound, const Orchestra& orchestra) {
    const bool isMusic = sound.Verb == "music";
    Tape tape = isMusic ? PlayMusic(sound, orchestra) : PlayEffect(sound, orchestra);
    // The order matters: the reverb's tail has to exist before it is looped or trimmed, and the
    // level is set last because those steps change the loudness.
    tape.AddReverb(sound.Number("reverb", 0.12f), sound.Number("room", 0.5f));
    if (sound.Has("loop")) {
        tape.Loop(sound.Number("loop", 0));
    } else {
        tape.Trim();
    }
    tape.Normalise(sound.Number("level", -19), isMusic ? 3 : 0.1f);
    return tape.ToOggVorbis();
}

}  // namespace

Recipes SoundFiles(const Path& folder) {
    PartLibrary parts;
    // The recipes hold on to the orchestra after this function returns, so they share its
    // ownership.
    const auto orchestra = std::make_shared<Orchestra>();
    std::string instruments;
    std::vector<Statement> sounds;
    for (const Path& file : FilesBelow(folder)) {
        for (Statement& statement : parts.Learn(ReadScript(file))) {
            if (statement.Verb == "instrument") {
                orchestra->Add(statement);
                instruments += statement.Text();
            } else {
                sounds.push_back(std::move(statement));
            }
        }
    }

    Recipes files;
    for (const Statement& written : sounds) {
        if (written.Verb != "effect" && written.Verb != "music") written.Fail("expected an effect or music");
        written.AllowOnly("level reverb room loop tempo beats");
        const Statement sound = parts.Expand(written);
        const std::string path = fmt::format("{}/{}.ogg", sound.Verb == "music" ? "music" : "effects", sound.Word(0));
        // Every recipe's text includes all instruments, so a change to one alters the text of all
        // sounds.
        const Recipe recipe(instruments + sound.Text(), [=] { return Record(sound, *orchestra); });
        if (!files.emplace(path, recipe).second) written.Fail("this sound exists already");
    }
    return files;
}

}  // namespace tarvello::tools
