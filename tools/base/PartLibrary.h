#pragma once

#include "base/Chance.h"
#include "base/Script.h"

namespace tarvello::tools {

/// Named parts and colours, and the means to write out a description that uses them: what is left has no variables,
/// choices, loops or conditions. docs/content.md describes the language.
class PartLibrary {
public:
    using Variables = std::map<std::string, std::string, std::less<>>;

    /// Takes in the `part` and `colour` statements of a script, and returns the others.
    std::vector<Statement> Learn(std::vector<Statement> script);

    /// Also takes in the models of several levels, as parts: `model mill_$level` can then stand in another as `mill 2`.
    void LearnModels(std::vector<Statement> script);

    /// `statement` with its body written out.
    Statement Expand(const Statement& statement, const Variables& variables = {}) const;

private:
    struct Progress {
        Chance Random{1};
        int Depth = 0;
    };

    void ExpandAll(const std::vector<Statement>& body, Variables variables, Progress& progress,
                   std::vector<Statement>& out) const;
    void ExpandPart(const Statement& part, const Statement& call, Variables variables, Progress& progress,
                    std::vector<Statement>& out) const;

    /// The line alone, without its body.
    Statement Fill(const Statement& line, const Variables& variables, Progress& progress) const;
    std::string Fill(const Statement& line, std::string word, const Variables& variables, Progress& progress) const;

    std::map<std::string, Statement, std::less<>> _parts;
    Variables _colours;
};

}  // namespace tarvello::tools
