#pragma once

#include "platform/inject/Inject.h"
#include "platform/object/Ref.h"
#include "platform/reactive/Routine.h"
#include "platform/scene/ComponentClass.h"

namespace tarvello {

class Fields;
class Node;
class Scene;
enum class Keep;

/// One piece of a node's behaviour. Its hooks run in this order, and an exception in one is logged and goes no further:
///
///     OnCreate       once, when the node is first active, enabled or not
///     OnEnable       whenever it becomes enabled on an active node
///     OnStart        once, before its first update
///     OnUpdate, OnLateUpdate
///     OnDisable
///     OnDestroy      only if OnCreate ran
class Component : public Injectable {
public:
    Node& GetNode() const { return *_node; }
    Scene& GetScene() const;

    bool IsEnabled() const { return _enabled; }
    void SetEnabled(bool enabled);

    /// Between `OnEnable` and `OnDisable`.
    bool IsActiveAndEnabled() const { return _running; }

    /// Removes this component, not its node, before the frame is drawn.
    void Destroy();

    /// The fields that a template sets and a clone copies. An override calls its base's first.
    virtual void Describe(Fields&) {}

    /// Runs until the node is deactivated or this component destroyed. On an inactive node it does not start.
    Subscription StartRoutine(Routine routine);
    void StopAllRoutines() { _routines.Reset(); }

protected:
    /// An owner for what `OnEnable` starts; it ends right after `OnDisable`.
    const Scope& WhileEnabled() const { return _whileEnabled; }

    virtual void OnCreate() {}
    virtual void OnEnable() {}
    virtual void OnStart() {}
    virtual void OnDisable() {}
    virtual void OnDestroy() {}

    virtual void OnPause(bool /*paused*/) {}
    virtual void OnFocus(bool /*focused*/) {}
    virtual void OnQuit() {}

    /// The node's world matrix has gone stale. Not called again until it has been read; must not change the tree.
    virtual void OnTransformChanged() {}

    /// The node is about to move, and has its new local transform already. Called even before `OnCreate`.
    virtual void OnReparenting(Node& /*newParent*/, Keep) {}

    /// The node, or one above it, has a new parent.
    virtual void OnParentChanged() {}

    /// A child was added, removed, reordered, activated or deactivated.
    virtual void OnChildrenChanged() {}

private:
    friend class Node;
    friend class Scene;

    // Whoever does not override these is taken off the frame's lists at the first call, so an idle component costs
    // nothing. They are private so that an override cannot call them by mistake.
    virtual void OnUpdate() { _updates.Wanted = false; }
    virtual void OnLateUpdate() { _lateUpdates.Wanted = false; }

    /// Runs after `OnDestroy`, and also where that does not.
    virtual void OnRetire() {}
    virtual bool IsCloned() const { return true; }

    void AttachTo(Node& node, const ComponentClass& componentClass);
    void Reconcile();
    void Retire();
    void End();

    struct ListEntry {
        bool Wanted = true;
        bool Listed = false;
    };

    Node* _node = nullptr;
    const ComponentClass* _componentClass = nullptr;
    Scope _routines;
    Scope _whileEnabled;
    ListEntry _updates;
    ListEntry _lateUpdates;
    bool _enabled = true;
    bool _created = false;
    bool _started = false;
    bool _running = false;
    bool _retired = false;
};

}  // namespace tarvello
