/*
 * Holds a renderer's material and keeps the scene's RenderWorld informed of its place. OnEnable
 * looks that world up, and until OnDisable lets go of it, InvalidateBounds passes changes of
 * bounds, transform or sorting order on; outside that span it does nothing.
 */
#include "platform/render/Renderer.h"

#include "platform/json/Fields.h"
#include "platform/render/RenderWorld.h"

namespace tarvello {

void Renderer::SetMaterial(MaterialRef material) {
    if (material == _material) return;
    _material = material ? material : Material::Default();
    // The new material may be shared, so the next OwnMaterial has to copy again.
    _ownMaterial = nullptr;
}

Material& Renderer::OwnMaterial() {
    if (_ownMaterial) return *_ownMaterial;
    const auto copy = std::make_shared<Material>(*_material);
    _material = copy;
    _ownMaterial = copy.get();
    return *copy;
}

void Renderer::Describe(Fields& fields) {
    // A clone must not see the changes that the original goes on making to its own copy.
    const auto shareable = [this] { return _ownMaterial ? std::make_shared<Material>(*_material) : _material; };
    fields.Property<MaterialRef>("Material", shareable, [this](const MaterialRef& material) { SetMaterial(material); });
    fields("SortingOrder", SortingOrder).AfterRead([this] { InvalidateBounds(); });
}

void Renderer::InvalidateBounds() {
    if (_world) _world->Reindex(*this);
}

void Renderer::OnEnable() {
    _world = &GetScene().System<RenderWorld>();
    InvalidateBounds();
}

void Renderer::OnDisable() {
    _world = nullptr;
    // An entry that was never placed has no link and is left as it is.
    SpatialIndex::Remove(_entry);
}

}  // namespace tarvello
