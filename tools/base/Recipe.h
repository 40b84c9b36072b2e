#pragma once

#include <functional>
#include <string>
#include <vector>

#include "base/Files.h"

namespace tarvello::tools {

/// How to make some bytes, and a key that changes whenever they would.
struct Recipe {
    /// Is handed the results of the ingredients, in their order.
    using Maker = std::function<Bytes(const std::vector<Bytes>&)>;

    /// `inputs` is everything that the result depends on, the ingredients aside.
    Recipe(std::string inputs, std::vector<Recipe> ingredients, Maker make)
        : Ingredients(std::move(ingredients)), Make(std::move(make)) {
        for (const Recipe& ingredient : Ingredients) inputs += ingredient.Key;
        Key = HashOf(inputs);
    }

    Recipe(std::string inputs, std::function<Bytes()> make)
        : Recipe(std::move(inputs), {}, [make](const std::vector<Bytes>&) { return make(); }) {}

    static Recipe Copy(const Path& file) {
        return {"copy " + ReadFile(file), [file] { return ReadFile(file); }};
    }

    std::string Key;
    std::vector<Recipe> Ingredients;
    Maker Make;
};

}  // namespace tarvello::tools
