#pragma once

#include <map>

#include "base/Recipe.h"

namespace tarvello::tools {

/// Brings a data folder up to date: makes what has changed, on all cores, and removes what is no longer on the menu.
/// Files that others have put there are left alone.
class Kitchen {
public:
    /// `toolKey` stands for the code that makes things: with another one, everything is made anew.
    Kitchen(Path data, Path cache, std::string toolKey);

    /// `menu` names files by their paths in the data folder. Returns how many recipes had to be made.
    int Serve(const Recipes& menu);

private:
    /// Recipes by key. Those of one round need only the results of earlier rounds.
    using Rounds = std::vector<std::map<std::string, const Recipe*>>;

    static size_t Plan(const Recipe& recipe, Rounds& rounds);
    int MakeMissing(const Rounds& rounds) const;
    void Deliver(const Recipes& menu) const;
    void ForgetUnused(const Rounds& rounds) const;
    Path ResultOf(const Recipe& recipe) const { return _results / recipe.Key; }

    Path _data;
    Path _ledger;
    Path _allResults;
    Path _results;
};

}  // namespace tarvello::tools
