#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "platform/math/Vectors.h"
#include "platform/scene/Component.h"
#include "platform/scene/Layer.h"

namespace tarvello {

/// What a node keeps when it gets a new parent: its local position, rotation and scale, or its place in the world.
enum class Keep { Local, World };

/// Whether a search looks at inactive nodes too.
enum class Search { Active, All };

/// A place in the scene's tree, with a transform, components and children, all of which it owns. Nodes and components
/// are freed only between the steps of a frame, so a plain pointer is good for the length of a call; to keep one, use
/// `Ref`.
class Node final : public Owner {
public:
    /// The root of a tree outside any scene: a template. No hook ever runs in it.
    static std::unique_ptr<Node> CreateDormant(std::string name);

    ~Node() override;
    Node(const Node&) = delete;
    Node& operator=(const Node&) = delete;

    const std::string& Name() const { return _name; }
    void SetName(std::string name) { _name = std::move(name); }

    /// The names from the root down, joined by '/'.
    std::string Path() const;

    Layer GetLayer() const { return _layer; }
    void SetLayer(Layer layer) { _layer = layer; }

    bool IsDormant() const { return _scene == nullptr; }
    Scene& GetScene() const;

    bool IsActive() const { return _active; }
    bool IsActiveInHierarchy() const { return _activeInHierarchy; }
    void SetActive(bool active);

    /// Removes it with all below it, before the frame is drawn.
    void Destroy();

    // The tree

    Node* Parent() const { return _parent; }
    int ChildCount() const { return static_cast<int>(_children.size()); }
    Node& Child(int index) const { return *_children.at(index); }

    /// Do not add, move or remove children while walking this.
    const std::vector<std::unique_ptr<Node>>& Children() const { return _children; }

    /// The first node of that name below this one, depth first; "Header/Close" searches step by step.
    Node* Find(std::string_view path) const;

    /// True for the node itself as well.
    bool IsWithin(const Node& ancestor) const;

    Node& CreateChild(std::string name = {});

    /// Adds a deep copy of `original` as the last child. References among the copied nodes and components lead to the
    /// copies; the copy's hooks run before this returns, if it is active.
    Node& Instantiate(const Node& original);

    /// Copies the component's whole node, and returns the component's counterpart.
    template <class T>
    requires std::is_base_of_v<Component, T> T& Instantiate(const T& original) {
        return static_cast<T&>(InstantiateComponent(original));
    }

    /// Makes it the last child of `parent`; nothing happens if that is its parent already.
    void SetParent(Node& parent, Keep keep = Keep::Local);

    int SiblingIndex() const;
    void SetSiblingIndex(int index);
    void SetAsFirstSibling() { SetSiblingIndex(0); }
    void SetAsLastSibling();

    // Components. `T` may be a base class or an interface.

    /// `prepare` runs before any of the component's hooks.
    template <class T>
    T& Add(const std::function<void(T&)>& prepare = {}) {
        auto& added = static_cast<T&>(Attach(ComponentClass::Of<T>()));
        if (prepare) prepare(added);
        static_cast<Component&>(added).Reconcile();
        return added;
    }

    Component& Add(const ComponentClass& componentClass);

    const std::vector<std::unique_ptr<Component>>& Components() const { return _components; }

    template <class T>
    T* Get() const {
        for (const auto& component : _components) {
            if (T* match = dynamic_cast<T*>(component.get())) return match;
        }
        return nullptr;
    }

    /// Like `Get`, for one that must be there.
    template <class T>
    T& Require() const {
        T* present = Get<T>();
        if (!present) ThrowMissing(TypeId::Of<T>());
        return *present;
    }

    template <class T>
    T& GetOrAdd() {
        T* present = Get<T>();
        return present ? *present : Add<T>();
    }

    template <class T>
    std::vector<T*> GetAll() const {
        std::vector<T*> matches;
        AppendComponents(matches);
        return matches;
    }

    /// On this node or the nearest above it.
    template <class T>
    T* GetInParent() const {
        T* own = Get<T>();
        return own || !_parent ? own : _parent->GetInParent<T>();
    }

    /// On this node or the first below it, depth first.
    template <class T>
    T* GetInChildren(Search search = Search::Active) const {
        if (T* own = Get<T>()) return own;
        for (const auto& child : _children) {
            if (!child->_active && search == Search::Active) continue;
            if (T* match = child->GetInChildren<T>(search)) return match;
        }
        return nullptr;
    }

    template <class T>
    std::vector<T*> GetAllInChildren(Search search = Search::Active) const {
        std::vector<T*> matches;
        Walk(search, [&](const Node& node) { node.AppendComponents(matches); });
        return matches;
    }

    // The transform. Without "Local", values are in the world.

    Vec3 LocalPosition() const { return _position; }
    Quat LocalRotation() const { return _rotation; }
    Vec3 LocalScale() const { return _scale; }
    Vec3 LocalEuler() const { return ToEuler(_rotation); }
    void SetLocalPosition(Vec3 position);
    void SetLocalRotation(Quat rotation);
    void SetLocalScale(Vec3 scale);
    void SetLocalScale(float scale) { SetLocalScale(Vec3{scale}); }
    void SetLocalEuler(Vec3 degrees) { SetLocalRotation(FromEuler(degrees)); }

    Vec3 Position() const { return WorldMatrix()[3]; }
    Quat Rotation() const;
    Vec3 Euler() const { return ToEuler(Rotation()); }
    void SetPosition(Vec3 position);
    void SetRotation(Quat rotation);
    void SetEuler(Vec3 degrees) { SetRotation(FromEuler(degrees)); }

    /// The product of the scales down to here; exact unless a stretched node has a turned child.
    Vec3 Scale() const;

    Vec3 Right() const { return Rotation() * Vec3{1, 0, 0}; }
    Vec3 Up() const { return Rotation() * Vec3{0, 1, 0}; }
    Vec3 Forward() const { return Rotation() * Vec3{0, 0, 1}; }

    const Mat4& WorldMatrix() const {
        if (_worldIsStale) UpdateWorldMatrix();
        return _world;
    }

    Vec3 ToWorld(Vec3 localPoint) const { return WorldMatrix() * Vec4{localPoint, 1}; }

    /// An axis scaled to nothing gives 0.
    Vec3 ToLocal(Vec3 worldPoint) const;

private:
    friend class Scene;
    class Cloner;

    Node(Scene* scene, std::string name);

    template <class T>
    void AppendComponents(std::vector<T*>& matches) const {
        for (const auto& component : _components) {
            if (T* match = dynamic_cast<T*>(component.get())) matches.push_back(match);
        }
    }

    void Walk(Search search, const std::function<void(const Node&)>& visit) const;
    [[noreturn]] void ThrowMissing(TypeId component) const;

    Component& Attach(const ComponentClass& componentClass);
    Component& InstantiateComponent(const Component& original);
    Node& Adopt(std::unique_ptr<Node> child);
    std::unique_ptr<Node> Detach();

    void RefreshActivity();
    void SpreadActivity(std::vector<Component*>& affected);
    void Notify(void (Component::*hook)());
    void NotifyBelow(void (Component::*hook)());

    void Retire();
    void End();

    void InvalidateWorldMatrix();
    void UpdateWorldMatrix() const;

    Scene* _scene;
    Node* _parent = nullptr;
    std::string _name;
    std::vector<std::unique_ptr<Component>> _components;
    std::vector<std::unique_ptr<Node>> _children;

    Vec3 _position{0};
    Quat _rotation = NoRotation;
    Vec3 _scale{1};
    mutable Mat4 _world{1};
    mutable bool _worldIsStale = true;  // A stale node has only stale nodes below it.

    Layer _layer;
    bool _active = true;
    bool _activeInHierarchy = false;
};

}  // namespace tarvello
