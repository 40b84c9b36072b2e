#pragma once

#include <memory>
#include <vector>

#include "platform/inject/Injector.h"
#include "platform/scene/Node.h"

namespace tarvello {

/// Something that a scene has one of, beside its nodes: its colliders, its cameras, its context. It outlasts them.
class SceneSystem : public Owner {
protected:
    friend class Scene;

    /// The scene is going: every component has had its last hook, and none has been freed yet.
    virtual void OnSceneEnd() {}
};

/// A tree of nodes and the life cycle of their components.
class Scene final : public Owner {
public:
    /// `services` holds what outlasts every scene: input, audio, assets and the like.
    explicit Scene(Injector& services);
    ~Scene() override;

    Node& Root() const { return *_root; }
    Injector& Services() const { return _services; }

    template <class T>
    T& Service() const {
        return _services.Get<T>();
    }

    /// The first `T` on an active node, or null.
    template <class T>
    T* FindFirst(Search search = Search::Active) const {
        return _root->GetInChildren<T>(search);
    }

    /// The scene's `T`, made from the scene on first use.
    template <class T>
    T& System() {
        T* present = FindSystem<T>();
        return present ? *present : AddSystem(std::make_unique<T>(*this));
    }

    template <class T>
    T* FindSystem() const {
        return static_cast<T*>(FindSystem(TypeId::Of<T>()));
    }

    template <class T>
    T& AddSystem(std::unique_ptr<T> system) {
        return static_cast<T&>(*_systems.emplace_back(TypeId::Of<T>(), std::move(system)).second);
    }

    /// Game time since this scene was made.
    double Age() const;

    // The scene's steps of a frame, which `Stage` calls.
    void Update();
    void LateUpdate();
    void RemoveDestroyed();

    void NotifyPause(bool paused);
    void NotifyFocus(bool focused);
    void NotifyQuit();

private:
    friend class Component;
    friend class Node;

    using ComponentList = std::vector<Ref<Component>>;

    SceneSystem* FindSystem(TypeId type) const;
    void StartArrivals();
    void RunList(ComponentList& list, Component::ListEntry Component::*entry, void (Component::*hook)());
    void Broadcast(const std::function<void(Component&)>& hook);
    void Remove(Node& node);
    void Remove(Component& component);

    Injector& _services;
    double _birth;
    std::vector<std::pair<TypeId, std::unique_ptr<SceneSystem>>> _systems;
    std::unique_ptr<Node> _root;

    ComponentList _arrivals;  // Enabled since the last step.
    ComponentList _updating;
    ComponentList _lateUpdating;
    ComponentList _doomedComponents;
    std::vector<Ref<Node>> _doomedNodes;
    std::vector<Component*> _reconciling;  // A stack shared by nested activations, which thus allocate nothing.
};

}  // namespace tarvello
