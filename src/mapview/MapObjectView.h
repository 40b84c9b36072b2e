#pragma once

#include <optional>
#include <vector>

#include "core/pools/GameObjectPullable.h"
#include "mapview/MapObjectViewComponent.h"
#include "mapview/depth/IIsometryObject.h"
#include "model/objects/IMapObject.h"
#include "platform/animation/Tween.h"
#include "platform/assets/Sprite.h"
#include "platform/context/View.h"
#include "platform/math/Bounds.h"
#include "platform/render/Material.h"

namespace tarvello {

class Animator;
class IConstructionController;
class IGameManager;
class IResourcesManager;
class MapObjectSelect;
class MeshCollider;
class ParticleSystem;
class SpriteRenderer;
struct ICityMapSettings;

/// What a view's components need of it.
class IMapObjectView {
public:
    virtual ~IMapObjectView() = default;

    virtual void InitializeView(MapObjectPtr model) = 0;

    /// Lets go of the model, and goes back to its pool.
    virtual void DisposeView() = 0;

    Ref<SpriteRenderer> MainSprite;
    std::vector<Ref<SpriteRenderer>> AnimatedSprites;
    std::vector<Ref<ParticleSystem>> VfxParticles;
    Ref<Animator> MapObjectAnimator;
};

/// Anything drawn on a city map. It is pooled: between `InitializeView` and `DisposeView` it shows one model, and its
/// `Lease` owns whatever must stop after that.
class MapObjectView : public Pullable<View>, public IMapObjectView, public IIsometryObject {
public:
    using ComponentNames = std::vector<std::string_view>;

    void Describe(Fields& fields) override;

    /// One template serves every building of a kind; this makes a copy of it one type's, at one level. The body is the
    /// sprite without the parts that move, if there are any.
    void SetLook(MapObjectId visualId, SpriteRef sprite, SpriteRef body);
    MapObjectId VisualId() const { return {ObjectTypeId.Value, _visualLevel}; }

    /// Shows the model below its map's node. A view that cannot is destroyed, and the error thrown on.
    void AddTo(Node& map, MapObjectPtr model);
    void InitializeView(MapObjectPtr model) override;
    void DisposeView() override;
    void OnPop() override;
    void OnPush() override;

    /// The model that it shows, or showed last.
    const MapObjectPtr& MapObjectModel() const { return _model; }
    std::optional<Id_IMapObject> MapId() const;

    /// Throws when the model is not a `T`: the building has the wrong template.
    template <class T>
    std::shared_ptr<T> ModelAs() const {
        std::shared_ptr<T> model = std::dynamic_pointer_cast<T>(_model);
        if (!model) ThrowWrongModel(TypeId::Of<T>());
        return model;
    }

    // Its place on its map, which it takes at the next `SortObject`.
    Vec2i GridPosition() const { return _cityGridPosition; }
    Vec2i GridDimensions() const { return _gridDimensions; }
    Vec2 WorldSpacePosition() const { return _worldSpacePosition; }
    Vec2 WorldSpaceDimensions() const;
    void SetGridPosition(Vec2i cell);
    /// For a building of the Global map, which stands where its map says and not at its cell.
    void SetWorldSpacePosition(Vec2 position);
    bool IgnoreDepthSort() const override { return _ignoreDepthSort; }
    void SortObject() override;

    /// Of its node, which lies far along the view axis from the ground that it covers.
    Vec3 WorldPosition() const { return GetNode().Position(); }

    /// Unless the template says otherwise, the art covers the footprint as it is.
    float CustomScale() const;

    /// Around what can be touched, in its node's space: the building, or its site while that is shown.
    Bounds OutlineBounds() const;

    virtual bool IsMovable() const { return true; }

    /// Whether it goes on looking like a building site when no construction runs.
    virtual bool KeepConstructAnimation() const { return false; }

    /// Shows it before everything that would hide it, and lets a touch find it first.
    void SetInFront(bool inFront);

    virtual void OnMapObjectViewTap();
    bool IsSelected() const;

    /// Swells by a tenth and settles again. One that is still running is completed first.
    void Punch(float seconds, float elasticity);

    MeshCollider* TouchCollider() const { return _meshCollider.Get(); }
    void SetColliderActive(bool active);

    /// Shapes the collider like the main sprite.
    void SetColliderMesh();

    /// For the main sprite and the animated ones.
    void SetSpritesMaterial(const MaterialRef& material);

    /// The animator, the animated sprites and the particles.
    void SetAnimationsEnabled(bool enabled);
    void SetParticlesVisible(bool visible);

    /// Its component of exactly that class, or null.
    template <class T>
    T* GetCachedComponent() const {
        return static_cast<T*>(FindComponent(TypeId::Of<T>()));
    }

    MapObjectSelect* SelectComponent() const;

    Id_IMapObjectType ObjectTypeId;
    bool Interactable = true;

protected:
    virtual ComponentNames GetComponentsNames() const;
    static ComponentNames With(ComponentNames names, const ComponentNames& added);

    /// Once the components are initialised. The listeners name `Lease`.
    virtual void AddListeners();
    virtual void OnSelectChanged(bool isSelected) { SetInFront(isSelected); }

    void PostConstruct() override;
    void UpdateIsometry();

    Inject<IConstructionController> jConstructionController{this};
    Inject<IGameManager> jGameManager{this};
    Inject<ICityMapSettings> jCityMapSettings{this};
    bool _ignoreDepthSort = false;

private:
    void CreateComponents();
    IMapObjectViewComponent* FindComponent(TypeId type) const;
    float DepthShift() const;
    [[noreturn]] void ThrowWrongModel(TypeId wanted) const;

    Inject<Injector> jBinder{this};
    Inject<IResourcesManager> jResourcesManager{this};

    int _visualLevel = 0;
    SpriteRef _look;
    SpriteRef _body;  // Shown while the parts that move are.
    std::optional<float> _customScale;
    std::optional<float> _customHeight;
    Ref<MeshCollider> _meshCollider;
    MaterialRef _templateMaterial;
    std::vector<std::shared_ptr<IMapObjectViewComponent>> _components;

    MapObjectPtr _model;
    Vec2i _cityGridPosition{};
    Vec2i _gridDimensions{};
    Vec2 _worldSpacePosition{};
    std::optional<Vec3> _placedAt;  // The position and the depth shift that its node has now.
    Tween _scaleTweener;
};

/// Every map object's view has one, with nothing to do.
class MapObjectMediator final : public Mediator {};

}  // namespace tarvello
