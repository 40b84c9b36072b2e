/*
 * Fits a pooled building site onto a building's view and returns it to a neutral state afterwards.
 * OnCreate collects the sprites and particles once, and the setters then work on those lists.
 * SetTarget attaches the site, and OnPush undoes the attachment and any change of material.
 */
#include "mapview/sites/BuildingSiteView.h"

#include "mapview/BuildingParts.h"
#include "mapview/MapObjectView.h"
#include "mapview/effects/WorkTriggers.h"
#include "platform/json/Fields.h"
#include "platform/scene/Scene.h"

namespace tarvello {

REGISTER_COMPONENTS(BuildingSiteView);

void BuildingSiteView::Describe(Fields& fields) {
    fields("MainSprite", MainSprite)("ViewSize", ViewSize);
}

void BuildingSiteView::OnCreate() {
    View::OnCreate();
    // Remembered before anyone can change it, since OnPush puts it back.
    _idleMaterial = MainSprite->GetMaterial();
    _animatedSprites = BuildingParts<SpriteRenderer>(GetNode(), MainSprite.Get());
    _vfxParticles = BuildingParts<ParticleSystem>(GetNode());
}

void BuildingSiteView::SetTarget(MapObjectView& target) {
    Node& node = GetNode();
    node.SetParent(target.GetNode());
    // Local values count from the parent, so it has to be set first. Art for 2 cells on a view of
    // custom scale 1.25 gets 1 / 2.5 = 0.4.
    node.SetLocalScale(1 / (static_cast<float>(ViewSize) * target.CustomScale()));
    node.SetLocalPosition({});
    node.SetLocalRotation(NoRotation);
    // Read anew at each call, so calling SetTarget again once no construction time is left brings
    // the animator to rest.
    SetWorking(node.Get<Animator>(), target.MapObjectModel()->CurrentConstructTime() > 0);
}

void BuildingSiteView::SetMaterialToAllSprites(const MaterialRef& material) {
    MainSprite->SetMaterial(material);
    for (const Ref<SpriteRenderer>& sprite : _animatedSprites) sprite->SetMaterial(material);
}

void BuildingSiteView::SwitchVfxParticles(bool on) {
    for (const Ref<ParticleSystem>& particles : _vfxParticles) particles->IsVisible = on;
}

void BuildingSiteView::OnPush() {
    SetMaterialToAllSprites(_idleMaterial);
    Pullable::OnPush();
    // Otherwise the free site would remain a child of the building it last stood on.
    GetNode().SetParent(GetScene().Root());
}

}  // namespace tarvello
