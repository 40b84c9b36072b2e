/*
 * Swaps a building's art for a pooled site when construction starts, and back when it finishes.
 * The model's events drive it, and binding to a building already under construction takes the same
 * path as the start event. _constructView holds the borrowed site; while it is set, the main
 * sprite is hidden and the touch collider has the site's outline.
 */
#include "mapview/sites/ConstructionComponent.h"

#include "mapview/MapObjectView.h"
#include "mapview/effects/MapObjectStaticAnimations.h"
#include "mapview/sites/BuildingSiteView.h"
#include "mapview/sites/IBuildingSitesContainer.h"
#include "model/buildings/IMapBuilding.h"
#include "platform/picking/Collider.h"
#include "platform/render/SpriteRenderer.h"

namespace tarvello {

void ConstructionComponent::InitializeComponent(MapObjectView& view) {
    MapObjectViewComponent::InitializeComponent(view);
    TargetModel->EventOnMapObjectBuildStarted.AddListener(WhileBound(), this,
                                                          &ConstructionComponent::OnMapObjectBuildingStarted);
    TargetModel->EventOnMapObjectBuildFinished.AddListener(WhileBound(), this,
                                                           &ConstructionComponent::OnMapObjectBuildingFinished);

    // A building without a positive id shows no site on binding, though it still listens for the
    // events.
    const bool isPreview = TargetModel->MapID.Value <= 0;
    if (!isPreview) OnMapObjectBuildingStarted();
}

void ConstructionComponent::DisposeComponent() {
    // Done before the base class lets go of the view, since RemoveSite needs Target.
    RemoveSite();
    Target->SetAnimationsEnabled(true);
    MapObjectViewComponent::DisposeComponent();
}

void ConstructionComponent::OnMapObjectBuildingStarted() {
    // A building that takes no time to construct never shows a site.
    if (TargetModel->CurrentConstructTime() > 0) ShowConstruction();
}

void ConstructionComponent::OnMapObjectBuildingFinished() {
    if (!Target->KeepConstructAnimation()) return HideConstruction();
    // Keeps the same site, but SetTarget reads the construction time again.
    ShowSiteView();  // At rest from now on.
}

void ConstructionComponent::ShowConstruction() {
    if (auto* animations = Target->GetCachedComponent<MapObjectStaticAnimations>())
        animations->SwitchAnimationsRenders(false);
    ShowSiteView();
}

void ConstructionComponent::ShowSiteView() {
    // A site already held is used again, so repeated calls borrow no second one from the pool.
    if (!_constructView)
        _constructView = jConstractAnimationsContainer->GetAnimationView(TargetModel->Dimensions.intX());
    if (!_constructView) return;

    _constructView->SetTarget(*Target);
    _constructView->SwitchVfxParticles(true);
    Target->MainSprite->SetEnabled(false);
    if (MeshCollider* collider = Target->TouchCollider()) {
        // Asks with the site's own width, as the mesh is looked up exactly. On a footprint of 3
        // that got a site of 2, asking for 3 would find no mesh.
        collider->SetMesh(jConstractAnimationsContainer->GetBuildingSiteMesh(_constructView->ViewSize));
    }
}

void ConstructionComponent::HideConstruction() {
    RemoveSite();
    if (auto* animations = Target->GetCachedComponent<MapObjectStaticAnimations>())
        animations->SwitchAnimationsRenders(true);
    // Replaces the site's outline, which ShowSiteView gave to the collider.
    Target->SetColliderMesh();
}

void ConstructionComponent::RemoveSite() {
    // The member is cleared before the site is freed, so a second call frees nothing. The sprite
    // comes back even if there was no site.
    if (const Ref<BuildingSiteView> site = std::exchange(_constructView, nullptr)) site->FreeObject();
    Target->MainSprite->SetEnabled(true);
}

}  // namespace tarvello
