/*
 * Carries a pooled view through its life. `PostConstruct` makes the components and gathers the
 * renderers once; after that each use runs from `SetLook` through `AddTo` or `InitializeView` to
 * `DisposeView`. In between, the setters of position only record where the view should stand, and
 * `SortObject` moves the node there. Selection reaches `SetInFront` through the select component's
 * signal and overrides the usual depth. Whatever a use changes on the node, such as its material
 * or scale, has to be put back before the pool hands the view out again.
 */
#include "mapview/MapObjectView.h"

#include <stdexcept>

#include "client/resources/IResourcesManager.h"
#include "mapview/BuildingParts.h"
#include "mapview/depth/MapObjectGeometry.h"
#include "mapview/maps/CityMapView.h"
#include "mapview/placing/MapObjectSelect.h"
#include "model/city/ICityMapSettings.h"
#include "model/city/IGameManager.h"
#include "model/construction/IConstructionController.h"
#include "platform/animation/Animator.h"
#include "platform/animation/Tweens.h"
#include "platform/inject/Injector.h"
#include "platform/json/Fields.h"
#include "platform/log/Log.h"
#include "platform/picking/Collider.h"
#include "platform/values/Find.h"

namespace tarvello {

namespace {

// Takes the place of the footprint's own shift while the view is held in front.
constexpr float SelectedDepthShift = 100;
// Added to the map's greatest depth: with 40 there, a selected view gets 50.
constexpr float SelectedDepthLead = 10;

}  // namespace

void MapObjectView::Describe(Fields& fields) {
    fields("MainSprite", MainSprite)("CustomScale", _customScale)("CustomHeight", _customHeight);
}

// The main sprite is left out of `AnimatedSprites`, so switching the animations off hides the
// moving parts and not the building itself. The template's material is kept here because
// `DisposeView` has to restore it.
void MapObjectView::PostConstruct() {
    CreateComponents();
    AnimatedSprites = BuildingParts<SpriteRenderer>(GetNode(), MainSprite.Get());
    VfxParticles = BuildingParts<ParticleSystem>(GetNode());
    MapObjectAnimator = GetNode().Get<Animator>();
    _meshCollider = GetNode().Get<MeshCollider>();
    if (MainSprite) _templateMaterial = MainSprite->GetMaterial();
}

// These are the names that the injector knows the components by. A derived view can extend the
// list through `With`.
MapObjectView::ComponentNames MapObjectView::GetComponentsNames() const {
    return {"SelectComponent",
            "DragComponent",
            "StaticAnimationsComponent",
            "ConstractAnimationsComponent",
            "ObjectSemiTransparentComponent",
            "MotionArrowsComponent",
            "ConstructPlaceIndicatorComponent",
            "ProgressBarComponent",
            "VFXComponent",
            "BuildingAttentionComponent",
            "ColorHighlightComponent",
            "DefaultLongTapComponent"};
}

MapObjectView::ComponentNames MapObjectView::With(ComponentNames names, const ComponentNames& added) {
    names.insert(names.end(), added.begin(), added.end());
    return names;
}

void MapObjectView::CreateComponents() {
    for (const std::string_view name : GetComponentsNames()) {
        auto component = jBinder->GetInstance<IMapObjectViewComponent>(name);
        // Components are looked up by their exact class, so a second one of the same class could
        // never be found. The first one listed stays.
        if (FindComponent(component->ClassId())) {
            Log::Error("MapObject: {} already has component of type: {}", GetNode().Name(), name);
            continue;
        }
        _components.push_back(std::move(component));
    }
}

IMapObjectViewComponent* MapObjectView::FindComponent(TypeId type) const {
    return FindPointerBy(_components, &Injectable::ClassId, type).get();
}

MapObjectSelect* MapObjectView::SelectComponent() const {
    return GetCachedComponent<MapObjectSelect>();
}

// `VisualId` answers with what is stored here, and the generator finds the pool to return to by
// it. The collider's mesh depends on it too, so the look must be set before `InitializeView`.
void MapObjectView::SetLook(MapObjectId visualId, SpriteRef sprite, SpriteRef body) {
    ObjectTypeId = Id_IMapObjectType{visualId.Id};
    _visualLevel = visualId.Level;
    _look = std::move(sprite);
    _body = std::move(body);
    if (MainSprite) MainSprite->SetSprite(_body ? _body : _look);
}

// A component throws from `InitializeView` when the model is of the wrong kind. Some components
// may be bound by then, so the view is destroyed and does not return to its pool half initialised.
void MapObjectView::AddTo(Node& map, MapObjectPtr model) {
    GetNode().SetParent(map);
    try {
        InitializeView(std::move(model));
    } catch (...) {
        GetNode().Destroy();
        throw;
    }
}

// The dimensions come first, because the isometry and the components may read them. Forgetting
// `_placedAt` makes the next `SortObject` write the transform even if the new model stands exactly
// where the last one did.
void MapObjectView::InitializeView(MapObjectPtr model) {
    _model = std::move(model);
    _gridDimensions = {RoundToInt(_model->Dimensions.X), RoundToInt(_model->Dimensions.Y)};
    _placedAt.reset();
    UpdateIsometry();
    SetColliderMesh();
    for (const auto& component : _components) component->InitializeComponent(*this);
    AddListeners();
}

void MapObjectView::AddListeners() {
    if (MapObjectSelect* select = SelectComponent()) {
        select->SignalOnSelectChanged.AddListener(Lease(), this, &MapObjectView::OnSelectChanged);
    }
}

// The components let go while the model is still set. Completing the punch brings the node back to
// its resting scale, and the material is reset so that the next model does not inherit a
// highlight. Going back to the pool comes last.
void MapObjectView::DisposeView() {
    for (const auto& component : _components) component->DisposeComponent();
    _scaleTweener.Complete();
    SetSpritesMaterial(_templateMaterial);
    FreeObject();
}

void MapObjectView::OnPop() {
    Pullable::OnPop();
    SetColliderActive(true);
    Interactable = true;
}

// A view waiting in its pool must not catch touches; `OnPop` turns them on again.
void MapObjectView::OnPush() {
    Pullable::OnPush();
    SetColliderActive(false);
    Interactable = false;
}

std::optional<Id_IMapObject> MapObjectView::MapId() const {
    return _model ? std::optional{_model->MapID} : std::nullopt;
}

void MapObjectView::ThrowWrongModel(TypeId wanted) const {
    throw std::logic_error(fmt::format("The model of {} is no {}", GetNode().Name(), wanted.Name()));
}

Vec2 MapObjectView::WorldSpaceDimensions() const {
    return Vec2{_gridDimensions} * jCityMapSettings->GridCellScale;
}

// The cell is stored first, since `SetWorldSpacePosition` updates the isometry from it. With a
// `GridCellScale` of 3, cell (2, 4) lies at (6, 12).
void MapObjectView::SetGridPosition(Vec2i cell) {
    _cityGridPosition = cell;
    SetWorldSpacePosition(Vec2{cell} * jCityMapSettings->GridCellScale);
}

void MapObjectView::SetWorldSpacePosition(Vec2 position) {
    _worldSpacePosition = position;
    UpdateIsometry();
}

// Without a custom height, a building counts as being as high as its footprint is wide: 3 by 2
// cells give the size (3, 2, 3).
void MapObjectView::UpdateIsometry() {
    IsoPosition = {_cityGridPosition, 0};
    IsoSize = {_gridDimensions, _customHeight.value_or(_gridDimensions.x)};
}

// Being held in front wins over the footprint. A footprint with an empty side gets no shift and
// never reaches the geometry.
float MapObjectView::DepthShift() const {
    if (_ignoreDepthSort) return SelectedDepthShift;
    if (IsoSize.x == 0 || IsoSize.y == 0) return 0;
    return MapObjectGeometry::ShiftOfFootprint(IsoSize);
}

void MapObjectView::SortObject() {
    // A sort asks every view of the map, and nearly all of them stay where they are.
    const Vec3 place{_worldSpacePosition, DepthShift()};
    // The new place is stored while the old one is compared. An empty `_placedAt` equals no place,
    // so the first sort after `InitializeView` always goes on.
    if (std::exchange(_placedAt, place) == place) return;

    Node& node = GetNode();
    node.SetEuler({MapObjectGeometry::ViewPitch, MapObjectGeometry::ViewYaw, 0});
    // The map's y runs along the node's z. Starting from the ground each time matters: the depth
    // step below works from the node's current position, and its shifts would otherwise add up
    // from sort to sort.
    node.SetLocalPosition({place.x, 0, place.y});
    node.SetPosition(MapObjectGeometry::PlaceObjectInDepth(node.Position(), place.z));
}

// A footprint 4 cells wide gives 0.25. The lower limit of 1 prevents a division by zero while no
// model has set the dimensions.
float MapObjectView::CustomScale() const {
    return _customScale.value_or(1.0f / static_cast<float>(std::max(_gridDimensions.x, 1)));
}

Bounds MapObjectView::OutlineBounds() const {
    const bool isShaped = _meshCollider && _meshCollider->GetMesh();
    return isShaped ? _meshCollider->GetMesh()->GetBounds() : Bounds::Around({}, {});
}

bool MapObjectView::IsSelected() const {
    const MapObjectSelect* select = SelectComponent();
    return select && select->IsSelected();
}

// The flag is set first, because `DepthShift` reads it during `SortObject`. Letting go leaves the
// raised `Depth` in place here, so the map is asked to sort all its objects again.
void MapObjectView::SetInFront(bool inFront) {
    _ignoreDepthSort = inFront;
    CityMapView* map = jGameManager->GetMapView(_model->SectorId);  // Null for what stands on the Global map.
    if (map && inFront) Depth = map->CurrentMaxDepth() + SelectedDepthLead;
    SortObject();
    if (map && !inFront) map->SortDepthObjects();
}

void MapObjectView::OnMapObjectViewTap() {
    if (!jConstructionController->IsCurrentlySelectObject()) Punch(0.4f, 0.5f);
}

// The swell is measured from the current scale, so a running punch has to end first, or repeated
// taps would build on an already swollen node. At a scale of 0.25 it adds 0.025.
void MapObjectView::Punch(float seconds, float elasticity) {
    _scaleTweener.Complete();
    _scaleTweener = Tweens::PunchScale(GetNode(), GetNode().LocalScale() * 0.1f, seconds, 5, elasticity);
}

void MapObjectView::SetColliderActive(bool active) {
    if (_meshCollider) _meshCollider->SetEnabled(active);
}

// Without a sprite the collider stays as it was. A template that has no collider gets one here,
// and it is kept for later uses.
void MapObjectView::SetColliderMesh() {
    if (!MainSprite || !MainSprite->GetSprite()) return;
    if (!_meshCollider) _meshCollider = GetNode().Add<MeshCollider>();
    _meshCollider->SetMesh(jResourcesManager->GetBuildingSpriteMesh(VisualId()));
}

void MapObjectView::SetSpritesMaterial(const MaterialRef& material) {
    if (MainSprite) MainSprite->SetMaterial(material);
    for (const Ref<SpriteRenderer>& sprite : AnimatedSprites) sprite->SetMaterial(material);
}

// The body lacks the parts that move, so the main sprite goes back to the whole look while those
// parts are hidden.
void MapObjectView::SetAnimationsEnabled(bool enabled) {
    if (MapObjectAnimator) MapObjectAnimator->SetEnabled(enabled);
    for (const Ref<SpriteRenderer>& sprite : AnimatedSprites) sprite->SetEnabled(enabled);
    if (_body) MainSprite->SetSprite(enabled ? _body : _look);
    SetParticlesVisible(enabled);
}

void MapObjectView::SetParticlesVisible(bool visible) {
    for (const Ref<ParticleSystem>& particles : VfxParticles) particles->IsVisible = visible;
}

}  // namespace tarvello
