#include "platform/render/Material.h"

#include <stdexcept>

#include <fmt/core.h>

namespace tarvello {
namespace {

using Library = std::map<std::string, MaterialRef, std::less<>>;

Library BuiltIn() {
    const Material materials[] = {
        {.Name = "grey", .Grey = 1},
        {.Name = "translucent", .Tint = Colors::White.WithAlpha(0.45f)},
        {.Name = "highlight", .Glow = Color::FromRgb(0xfff6c8, 0.25f), .Type = RenderType::Highlight},
        {.Name = "additive", .Additive = true},
        {.Name = "ground", .Queue = RenderQueue::Ground},
    };
    Library library{{"default", Material::Default()}};
    for (const Material& material : materials) library[material.Name] = std::make_shared<Material>(material);
    return library;
}

}  // namespace

const MaterialRef& Material::Default() {
    static const MaterialRef material = std::make_shared<Material>(Material{.Name = "default"});
    return material;
}

MaterialRef Material::Find(std::string_view name) {
    static const Library library = BuiltIn();
    const auto found = library.find(name);
    return found == library.end() ? nullptr : found->second;
}

MaterialRef Material::Get(std::string_view name) {
    MaterialRef material = Find(name);
    if (!material) throw std::runtime_error(fmt::format("There is no material '{}'", name));
    return material;
}

}  // namespace tarvello
