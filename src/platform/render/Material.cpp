/*
 * Keeps all named materials in one library, filled at the first lookup and not altered afterwards.
 * The built-in ones go in first and those from the settings after them, so that a later one takes
 * the place of an earlier one with the same name. Lookups hand out shared pointers into that
 * library, and the codec turns a name in JSON into such a pointer and back.
 */
#include "platform/render/Material.h"

#include <stdexcept>

#include "platform/assets/Settings.h"

namespace tarvello {
namespace {

using Library = std::map<std::string, MaterialRef, std::less<>>;

Library BuiltIn() {
    const Material materials[] = {
        {.Name = "grey", .Grey = 1},
        {.Name = "translucent", .GroundShare = 0.55f},
        {.Name = "highlight", .Glow = Color::FromRgb(0xfff6c8, 0.25f), .Type = RenderType::Highlight},
        {.Name = "ground", .Queue = RenderQueue::Ground},
    };
    Library library{{"default", Material::Default()}};
    for (const Material& material : materials) library[material.Name] = std::make_shared<Material>(material);
    return library;
}

Library Load() {
    Library library = BuiltIn();
    for (const Material& material : ReadSettings<std::vector<Material>>(AssetLibrary::BuiltIn(), "materials")) {
        library[material.Name] = std::make_shared<Material>(material);
    }
    return library;
}

}  // namespace

void Material::Describe(Fields& fields) {
    fields("Name", Name)("Tint", Tint)("Grey", Grey)("Glow", Glow)("GroundShare", GroundShare);
    fields("Motion", Motion)("Queue", Queue)("RenderType", Type)("Shader", Shader)("Keywords", Keywords);
    fields.Setter<std::string>("Texture",
                               [this](const auto& name) { MainTexture = AssetLibrary::BuiltIn().GetTexture(name); });
    // Adds to the values already there: a name that the record leaves out keeps what it had.
    fields.Setter<std::map<std::string, Vec4>>("Values", [this](const auto& values) {
        for (const auto& [name, value] : values) Values.SetVector(name, value);
    });
}

const MaterialRef& Material::Default() {
    // This stands apart from the library. A "default" in the settings changes what `Find` answers
    // for that name, but not this one.
    static const MaterialRef material = std::make_shared<Material>(Material{.Name = "default"});
    return material;
}

MaterialRef Material::Find(std::string_view name) {
    // Loaded once, by the first call. If loading throws, the next call tries again.
    static const Library library = Load();
    const auto found = library.find(name);
    return found == library.end() ? nullptr : found->second;
}

MaterialRef Material::Get(std::string_view name) {
    MaterialRef material = Find(name);
    if (!material) throw std::runtime_error(fmt::format("There is no material '{}'", name));
    return material;
}

void Codec<MaterialRef>::Read(const Json& name, MaterialRef& material, const ReadContext&) {
    material = Material::Find(name.AsText());
    if (!material) name.Reject("the name of a material");
}

Json Codec<MaterialRef>::Write(const MaterialRef& material) {
    // Only the name is kept, so a changed copy that still bears its old name is read back as the
    // library's material.
    return material ? Json{material->Name} : Json{};
}

}  // namespace tarvello
