/*
 * Reads indented text into a tree of statements, and works out the sums in them. ReadScript cuts a
 * file into lines, ReadLine sorts the words of a line, and the indentation picks the statement
 * that the line belongs to. Numbers stay text until Number, Evaluate or EvaluateList asks for
 * them; a Calculator then eats the sum from the front. Errors go through Fail, which puts the
 * statement's place before the reason.
 */
#include "base/Script.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <sstream>

#include <fmt/format.h>

namespace tarvello::tools {
namespace {

constexpr size_t Indent = 4;

/// Works out one sum, by recursive descent.
class Calculator {
public:
    Calculator(const Statement& statement, std::string_view sum) : _statement(statement), _sum(sum), _rest(sum) {}

    float Result() {
        const float value = Comparison();
        if (!_rest.empty()) Fail();
        return value;
    }

private:
    // The loosest level, and it compares once: `1+1<3` is 2<3 and gives 1, but `1<2<3` leaves `<3`
    // unread, on which Result fails.
    float Comparison() {
        const float value = Terms();
        if (Take('<')) return value < Terms();
        if (Take('>')) return value > Terms();
        return value;
    }

    float Terms() {
        // The running value keeps the order from left to right: `5-2-1` is 3-1, which is 2.
        for (float value = Factors();;) {
            if (Take('+')) {
                value += Factors();
            } else if (Take('-')) {
                value -= Factors();
            } else {
                return value;
            }
        }
    }

    float Factors() {
        for (float value = Operand();;) {
            if (Take('*')) {
                value *= Operand();
            } else if (Take('/')) {
                value /= Operand();
            } else {
                return value;
            }
        }
    }

    float Operand() {
        // The minus takes one operand and no more, so `-2*3` is (-2)*3.
        if (Take('-')) return -Operand();
        float value = 0;
        if (Take('(')) {
            value = Comparison();
            if (!Take(')')) Fail();
            return value;
        }
        if (Take('[')) {
            value = Comparison();
            if (!Take(']')) Fail();
            // The small addition saves whole numbers that came out a little low: `[2.9995]` gives
            // 3, while `[2.9]` gives 2.
            return std::floor(value + 0.001f);
        }
        const auto [end, error] = std::from_chars(_rest.data(), _rest.data() + _rest.size(), value);
        if (error != std::errc{}) Fail();
        _rest.remove_prefix(end - _rest.data());
        return value;
    }

    bool Take(char sign) {
        if (!_rest.starts_with(sign)) return false;
        _rest.remove_prefix(1);
        return true;
    }

    [[noreturn]] void Fail() const { _statement.Fail(fmt::format("\"{}\" is not a number", _sum)); }

    const Statement& _statement;
    std::string_view _sum;
    std::string_view _rest;
};

Statement ReadLine(const std::string& line, std::string place) {
    Statement statement{.Place = std::move(place)};
    std::istringstream words(line);
    // A `#` ends the line only as a word of its own; inside a longer word it is text.
    for (std::string word; words >> word && word != "#";) {
        if (statement.Verb.empty()) {
            statement.Verb = word;
        } else if (const size_t equals = word.find('='); equals != word.npos) {
            // The first equals sign divides, so `a=b=c` sets `a` to `b=c`. An option given twice
            // keeps its last value.
            statement.Options[word.substr(0, equals)] = word.substr(equals + 1);
        } else {
            statement.Words.push_back(word);
        }
    }
    return statement;
}

}  // namespace

void Statement::Fail(std::string_view reason) const {
    throw std::runtime_error(fmt::format("{}: {}", Place, reason));
}

const std::string& Statement::Word(size_t index) const {
    if (index >= Words.size()) Fail(fmt::format("\"{}\" needs at least {} words after it", Verb, index + 1));
    return Words[index];
}

std::string Statement::Option(std::string_view option, std::string_view fallback) const {
    const auto found = Options.find(option);
    return found == Options.end() ? std::string(fallback) : found->second;
}

float Statement::Number(std::string_view option, float fallback) const {
    // The fallback is for a missing option alone: `size=` is there with an empty sum, and fails.
    return Has(option) ? Evaluate(Option(option)) : fallback;
}

float Statement::Evaluate(std::string_view sum) const {
    return Calculator(*this, sum).Result();
}

std::vector<float> Statement::EvaluateList(std::string_view sums) const {
    std::vector<float> values;
    // Split gives at least one piece, so callers may count on a first value. An empty piece, as in
    // `1,,2`, fails.
    for (const std::string& sum : Split(sums, ',')) values.push_back(Evaluate(sum));
    return values;
}

void Statement::AllowOnly(std::string_view known) const {
    const std::vector<std::string> names = Split(known, ' ');
    for (const auto& [name, value] : Options) {
        if (std::ranges::count(names, name) == 0) Fail(fmt::format("\"{}\" has no option \"{}\"", Verb, name));
    }
}

std::string Statement::Text() const {
    std::string text = fmt::format("{} {}", Verb, fmt::join(Words, " "));
    // The map hands options over by name, so `b=1 a=2` and `a=2 b=1` give the same text.
    for (const auto& [name, value] : Options) text += fmt::format(" {}={}", name, value);
    text += '{';
    for (const Statement& inner : Body) text += inner.Text();
    return text + '}';
}

std::vector<Statement> ReadScript(const Path& path) {
    std::vector<Statement> script;
    int number = 0;
    for (const std::string& line : Split(ReadFile(path), '\n')) {
        Statement statement = ReadLine(line, fmt::format("{}:{}", path.string(), ++number));
        // Blank lines and comments drop out before the indentation is checked, but they still
        // count in the line number.
        if (statement.Verb.empty()) continue;

        const size_t spaces = line.find_first_not_of(' ');
        if (spaces % Indent != 0) statement.Fail("indent by four spaces");
        std::vector<Statement>* siblings = &script;
        for (size_t depth = 0; depth < spaces / Indent; ++depth) {
            if (siblings->empty()) statement.Fail("this line is indented too far");
            // Goes down into the latest statement of each level: a line with eight spaces joins
            // the last child of the last outermost statement.
            siblings = &siblings->back().Body;
        }
        siblings->push_back(std::move(statement));
    }
    return script;
}

std::vector<std::string> Split(std::string_view text, char separator) {
    std::vector<std::string> pieces;
    // Empty pieces are kept: `a,,b` gives three, and an empty text gives one, added after the
    // loop.
    for (size_t end; (end = text.find(separator)) != text.npos; text.remove_prefix(end + 1)) {
        pieces.emplace_back(text.substr(0, end));
    }
    pieces.emplace_back(text);
    return pieces;
}

}  // namespace tarvello::tools
