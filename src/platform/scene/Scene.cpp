/*
 * Drives a scene's components through their hooks, from start to removal. Both update steps first
 * take in what waits in `_arrivals`, then run one list and drop from it what no longer runs.
 * Destroyed nodes and components wait in lists of their own until `RemoveDestroyed`, apart from
 * the update hooks. The lists hold `Ref`s and test each one, since its target may be gone by its
 * turn.
 */
#include "platform/scene/Scene.h"

#include "platform/log/Log.h"
#include "platform/reactive/Time.h"

namespace tarvello {

Scene::Scene(Injector& services) : _services(services), _birth(Time::Now()), _root(new Node{this, "Scene"}) {
    _root->RefreshActivity();
}

Scene::~Scene() {
    _root->Retire();
    _root->_active = false;  // Whatever a system still adds to the tree must not come to life.
    _root->RefreshActivity();
    _root->End();
    // Last added ends first, so a system can still count on those added before it.
    for (size_t index = _systems.size(); index-- > 0;) _systems[index].second->OnSceneEnd();
    EndLifetime();

    // The nodes go before the systems, which are then popped newest first; a vector that destroys
    // itself promises no such order.
    _root.reset();
    while (!_systems.empty()) _systems.pop_back();
}

SceneSystem* Scene::FindSystem(TypeId type) const {
    for (const auto& [systemType, system] : _systems) {
        if (systemType == type) return system.get();
    }
    return nullptr;
}

double Scene::Age() const {
    return Time::Now() - _birth;
}

void Scene::Update() {
    StartArrivals();
    RunList(_updating, &Component::_updates, &Component::OnUpdate);
}

void Scene::LateUpdate() {
    StartArrivals();
    RunList(_lateUpdating, &Component::_lateUpdates, &Component::OnLateUpdate);
}

void Scene::StartArrivals() {
    const auto enlist = [](Component& component, Component::ListEntry& entry, ComponentList& list) {
        // `Listed` keeps a component that arrives twice, say after being disabled and enabled
        // again, from being listed and updated twice.
        if (entry.Wanted && !std::exchange(entry.Listed, true)) list.emplace_back(component);
    };

    // Goes by index and reads the size each time, because `OnStart` may enable more components:
    // they join the end and are started in this same pass.
    for (size_t index = 0; index < _arrivals.size(); ++index) {
        Component* component = _arrivals[index].Get();
        if (!component || !component->_running) continue;
        if (!std::exchange(component->_started, true)) Log::Guarded([&] { component->OnStart(); });
        enlist(*component, component->_updates, _updating);
        enlist(*component, component->_lateUpdates, _lateUpdating);
    }
    _arrivals.clear();
}

void Scene::RunList(ComponentList& list, Component::ListEntry Component::*entry, void (Component::*hook)()) {
    for (const Ref<Component>& component : list) {
        if (component && component->_running) Log::Guarded([&] { ((*component).*hook)(); });
    }
    std::erase_if(list, [entry](const Ref<Component>& component) {
        if (!component) return true;
        Component::ListEntry& state = (*component).*entry;
        // Clearing `Listed` along with the entry lets the component be enlisted again when it next
        // arrives.
        state.Listed = state.Wanted && component->_running;
        return !state.Listed;
    });
}

void Scene::RemoveDestroyed() {
    // A last hook may doom something else.
    while (!_doomedNodes.empty() || !_doomedComponents.empty()) {
        // Takes the whole batch out first, so that hooks can add to the member list without
        // disturbing this loop.
        for (const Ref<Node>& node : std::exchange(_doomedNodes, {})) {
            if (node) Remove(*node);
        }
        for (const Ref<Component>& component : std::exchange(_doomedComponents, {})) {
            if (component) Remove(*component);
        }
    }
}

void Scene::Remove(Node& node) {
    node.Retire();
    node.End();
    // Must be read before the node is freed below. The node needs a parent, so the root cannot be
    // removed this way.
    Node& parent = *node._parent;
    node.Detach().reset();
    parent.Notify(&Component::OnChildrenChanged);
}

void Scene::Remove(Component& component) {
    component.Retire();
    component.End();
    auto& siblings = component.GetNode()._components;
    const auto place = std::ranges::find(siblings, &component, &std::unique_ptr<Component>::get);
    // Held here until the method returns, so the component is destroyed only after its empty slot
    // has left the vector.
    const std::unique_ptr<Component> removed = std::move(*place);
    siblings.erase(place);
}

void Scene::NotifyPause(bool paused) {
    Broadcast([paused](Component& component) { component.OnPause(paused); });
}

void Scene::NotifyFocus(bool focused) {
    Broadcast([focused](Component& component) { component.OnFocus(focused); });
}

void Scene::NotifyQuit() {
    Broadcast([](Component& component) { component.OnQuit(); });
}

void Scene::Broadcast(const std::function<void(Component&)>& hook) {
    // Walks a list gathered beforehand, so a hook may change the tree. Disabled components are
    // called too, if they were created.
    for (Component* component : _root->GetAllInChildren<Component>()) {
        if (component->_created) Log::Guarded([&] { hook(*component); });
    }
}

}  // namespace tarvello
