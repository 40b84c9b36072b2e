#pragma once

#include <vector>

#include "platform/scene/Component.h"

namespace tarvello {

/// The logic of one view, made by the context when the view registers and placed on the view's node. It can inject
/// the view by its class. It goes when the view goes, and is no part of a clone.
class Mediator : public Component {
protected:
    /// Before its members are filled.
    virtual void PreRegister() {}
    virtual void OnRegister() {}
    virtual void OnRemove() {}

private:
    friend class Context;
    friend class View;

    void Remove();
    void OnRetire() final { Remove(); }
    bool IsCloned() const final { return false; }

    bool _registered = false;
};

/// A component that registers with the scene's context, which fills its members and gives it its mediators. That
/// happens at its creation, or when the context starts if that is later; the views below it, active or not, go first.
/// An override of `OnCreate` or `OnStart` calls this class's.
class View : public Component {
public:
    bool IsRegisteredWithContext() const { return _registered; }

    /// Registers now, unless it has or no context has started.
    void RegisterWithContext();

protected:
    void OnCreate() override { RegisterWithContext(); }
    void OnStart() override { RegisterWithContext(); }

private:
    friend class Context;

    void OnRetire() final;

    std::vector<Ref<Mediator>> _ownMediators;
    bool _registered = false;
};

}  // namespace tarvello
