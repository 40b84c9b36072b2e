#pragma once

#include <map>
#include <string>
#include <vector>

#include "base/Files.h"

namespace tarvello::tools {

/// One line of a description, `verb word word option=value`, with the lines that are indented below it.
struct Statement {
    std::string Place;  ///< File and line.
    std::string Verb;
    std::vector<std::string> Words;
    std::map<std::string, std::string, std::less<>> Options;
    std::vector<Statement> Body;

    /// Throws an error that names the place.
    [[noreturn]] void Fail(std::string_view reason) const;

    const std::string& Word(size_t index) const;
    bool Has(std::string_view option) const { return Options.contains(option); }
    std::string Option(std::string_view option, std::string_view fallback = "") const;
    float Number(std::string_view option, float fallback) const;

    /// The value of a sum such as `2*(0.5+1)`; `[x]` rounds down; `<` and `>` give 1 or 0.
    float Evaluate(std::string_view sum) const;

    /// The values of sums with commas between them.
    std::vector<float> EvaluateList(std::string_view sums) const;

    /// Fails on an option that is not among `known`, which has spaces between them.
    void AllowOnly(std::string_view known) const;

    /// Everything that it says, and nothing of where it stands.
    std::string Text() const;
};

/// The outermost statements of a file. "# " starts a comment.
std::vector<Statement> ReadScript(const Path& path);

std::vector<std::string> Split(std::string_view text, char separator);

}  // namespace tarvello::tools
