#pragma once

#include <functional>
#include <map>
#include <string>

#include "base/Files.h"

namespace tarvello::tools {

struct Recipe;

/// Recipes by name, and their results by the same names.
using Recipes = std::map<std::string, Recipe>;
using Results = std::map<std::string, Bytes>;

/// How to make some bytes, and a key that changes whenever they would.
struct Recipe {
    /// `inputs` is everything that the result depends on, the ingredients aside.
    Recipe(std::string inputs, Recipes ingredients, std::function<Bytes(const Results&)> make);
    Recipe(std::string inputs, std::function<Bytes()> make);

    static Recipe Copy(const Path& file);

    std::string Key;
    std::shared_ptr<const Recipes> Ingredients;
    std::function<Bytes(const Results&)> Make;
};

}  // namespace tarvello::tools
