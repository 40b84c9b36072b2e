/*
 * Expands scripts that use reusable parts into plain statements. Parts and colours are learned
 * first; expansion then walks a body line by line, fills in the variables of each line, and either
 * carries out a control verb, replaces a call by the body of its part, or emits the line.
 * Variables are passed by value and so end with their block, while the progress, which holds the
 * depth and the random numbers, and the output list are shared through the whole recursion.
 */
#include "base/PartLibrary.h"

#include <fmt/format.h>

namespace tarvello::tools {
namespace {

// Calls may nest this deep; one level more is taken for a part that contains itself.
constexpr int DeepestPart = 40;

/// A sum is worked out when it is named, so that it stays one value wherever it is used.
std::string Settled(const Statement& line, const std::string& value) {
    // Only text made wholly of these characters is worked out, so names pass unchanged. With a =
    // 1+2 stored as 3.0000, $a*2 gives 6, where the bare text would give 1+2*2. Plain numbers get
    // four decimals too.
    const bool isSum = !value.empty() && value.find_first_not_of("0123456789.+-*/()[]<>") == value.npos;
    return isSum ? fmt::format("{:.4f}", line.Evaluate(value)) : value;
}

/// Of `a|b|c`, the one for the level; the last holds for all higher levels.
std::string Choose(const Statement& line, const std::string& choices, const PartLibrary::Variables& variables) {
    if (choices.find('|') == choices.npos) return choices;
    const auto level = variables.find("level");
    if (level == variables.end()) line.Fail("there is no level to choose by");
    const std::vector<std::string> values = Split(choices, '|');
    // Levels count from 0: level 1 picks b, and level 5 is cut to the last index and picks c.
    return values[std::min(static_cast<size_t>(line.Evaluate(level->second)), values.size() - 1)];
}

}  // namespace

std::vector<Statement> PartLibrary::Learn(std::vector<Statement> script) {
    std::vector<Statement> others;
    for (Statement& statement : script) {
        if (statement.Verb == "part") {
            // The statement is copied and not moved, since it is still needed to report a
            // duplicate.
            if (!_parts.emplace(statement.Word(0), statement).second) statement.Fail("this part exists already");
        } else if (statement.Verb == "colour") {
            // Insert keeps existing entries, so the first definition of a colour holds.
            _colours.insert(statement.Options.begin(), statement.Options.end());
        } else {
            others.push_back(std::move(statement));
        }
    }
    return others;
}

// Turns each model whose name ends in the level suffix into a part that takes the level as its one
// word: "barrel_$level" becomes the part "barrel". Parts and colours in the script are learned as
// well, and other statements are dropped.
void PartLibrary::LearnModels(std::vector<Statement> script) {
    constexpr std::string_view Numbered = "_$level";
    for (Statement& model : Learn(std::move(script))) {
        const std::string& name = model.Word(0);
        if (!name.ends_with(Numbered)) continue;
        // The name refers into these words, so it must not be used after this assignment.
        model.Words = {name.substr(0, name.size() - Numbered.size()), "level"};
        // Options of a part are read as its parameters with defaults, which those of a model are
        // not.
        model.Options.clear();
        // A part already known by this name stays as it is.
        _parts.emplace(model.Words.front(), std::move(model));
    }
}

// The outer statement is only filled in, never looked up as a part or a control verb; that happens
// to the lines of its body. Each call starts with new progress.
Statement PartLibrary::Expand(const Statement& statement, const Variables& variables) const {
    Progress progress;
    Statement expanded = Fill(statement, variables, progress);
    ExpandAll(statement.Body, variables, progress, expanded.Body);
    return expanded;
}

void PartLibrary::ExpandAll(const std::vector<Statement>& body, Variables variables, Progress& progress,
                            std::vector<Statement>& out) const {
    for (const Statement& written : body) {
        // Filling leaves the body out, so the branches below expand the body as written, with the
        // variables known by then.
        Statement line = Fill(written, variables, progress);
        if (line.Verb == "let") {
            // All values of the line were filled before the first is stored, so "b=$a" beside a
            // new a still sees the old one. The names hold for the later lines of this block and
            // the blocks inside them.
            for (const auto& [name, value] : line.Options) variables[name] = Settled(line, value);
        } else if (line.Verb == "if") {
            if (line.Evaluate(line.Word(0)) > 0) ExpandAll(written.Body, variables, progress, out);
        } else if (line.Verb == "repeat") {
            Variables inner = variables;
            // Rounded values can fall just short of a whole number: a third stored as 0.3333,
            // times 3, is 0.9999 and would be cut to 0 without the small addition.
            const int count = static_cast<int>(line.Evaluate(line.Word(1)) + 0.001f);
            for (int index = 0; index < count; ++index) {
                inner[line.Word(0)] = std::to_string(index);
                // The callee gets a copy, so what one round sets with let does not reach the next.
                ExpandAll(written.Body, inner, progress, out);
            }
        } else if (const auto part = _parts.find(line.Verb); part != _parts.end()) {
            ExpandPart(part->second, line, variables, progress, out);
        } else if (line.Verb != "none") {
            // A line with the verb none vanishes together with its body. Verbs are filled in too,
            // so a choice by level can leave a line out.
            ExpandAll(written.Body, variables, progress, line.Body);
            out.push_back(std::move(line));
        }
    }
}

void PartLibrary::ExpandPart(const Statement& part, const Statement& call, Variables variables, Progress& progress,
                             std::vector<Statement>& out) const {
    // The first word of a part is its name, which a call carries as its verb, hence the difference
    // of one.
    if (call.Words.size() + 1 != part.Words.size()) call.Fail(fmt::format("write {}", fmt::join(part.Words, " ")));
    for (size_t index = 0; index < call.Words.size(); ++index) {
        const std::vector<std::string> names = Split(part.Words[index + 1], ',');
        std::vector<std::string> values = Split(call.Words[index], ',');
        if (values.size() > names.size()) call.Fail("too many values for " + part.Words[index + 1]);
        // Missing values at the end become zero: "1,2" for "x,y,z" sets z to 0.
        values.resize(names.size(), "0");
        for (size_t at = 0; at < names.size(); ++at) variables[names[at]] = Settled(call, values[at]);
    }
    for (const auto& [name, value] : call.Options) {
        if (!part.Has(name)) call.Fail(fmt::format("\"{}\" has no option \"{}\"", call.Verb, name));
        variables[name] = Settled(call, value);
    }
    for (const auto& [name, value] : part.Options) {
        // Defaults come after the words and options of the call, so a default may refer to those.
        if (!call.Has(name)) variables[name] = Settled(part, Fill(part, value, variables, progress));
    }

    if (++progress.Depth > DeepestPart) call.Fail("this part contains itself");
    ExpandAll(part.Body, std::move(variables), progress, out);
    // Taken back after the body, so that the depth counts nested calls and not calls in a row.
    --progress.Depth;
}

Statement PartLibrary::Fill(const Statement& line, const Variables& variables, Progress& progress) const {
    Statement filled{.Place = line.Place, .Verb = Fill(line, line.Verb, variables, progress)};
    for (const std::string& word : line.Words) filled.Words.push_back(Fill(line, word, variables, progress));
    for (const auto& [name, value] : line.Options) filled.Options[name] = Fill(line, value, variables, progress);
    return filled;
}

std::string PartLibrary::Fill(const Statement& line, std::string word, const Variables& variables,
                              Progress& progress) const {
    // The choice comes first, so variables in the alternatives not chosen need not exist and use
    // up no random number.
    word = Choose(line, word, variables);
    // The search resumes at the same place after a replacement, so a variable inside an inserted
    // value is filled in as well.
    for (size_t start = 0; (start = word.find('$', start)) != word.npos;) {
        // A name consists of lowercase letters only: "$size2" is the variable size followed by a
        // 2.
        const size_t end = std::min(word.find_first_not_of("abcdefghijklmnopqrstuvwxyz", start + 1), word.size());
        const std::string_view name = std::string_view(word).substr(start + 1, end - start - 1);
        const auto found = variables.find(name);
        if (found == variables.end() && name != "random") line.Fail(fmt::format("there is no ${}", name));
        // A variable called random goes before the built-in one, which draws a new number for
        // every occurrence.
        word.replace(start, end - start,
                     found != variables.end() ? found->second : fmt::format("{:.3f}", progress.Random.Share()));
    }

    // Only the part before the first ~ or : is looked up as a colour, and what follows is kept
    // behind the colour's value.
    const size_t nameEnd = std::min(word.find_first_of("~:"), word.size());
    const auto colour = _colours.find(std::string_view(word).substr(0, nameEnd));
    return colour == _colours.end() ? word : word.replace(0, nameEnd, colour->second);
}

}  // namespace tarvello::tools
