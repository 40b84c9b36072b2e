/*
 * Builds recipes whose key hashes the inputs with the names and keys of the ingredients, so a
 * change in an ingredient's key reaches the recipes that use it.
 */
#include "base/Recipe.h"

namespace tarvello::tools {

Recipe::Recipe(std::string inputs, Recipes ingredients, std::function<Bytes(const Results&)> make)
    : Ingredients(std::make_shared<Recipes>(std::move(ingredients))), Make(std::move(make)) {
    for (const auto& [name, ingredient] : *Ingredients) inputs += name + ingredient.Key;
    Key = HashOf(inputs);
}

Recipe::Recipe(std::string inputs, std::function<Bytes()> make)
    : Recipe(std::move(inputs), {}, [make](const Results&) { return make(); }) {}

Recipe Recipe::Copy(const Path& file) {
    const Bytes bytes = ReadFile(file);
    // The contents go into both key and maker.
    return {"copy " + bytes, [bytes] { return bytes; }};
}

}  // namespace tarvello::tools
