#pragma once

#include "platform/context/View.h"

namespace tarvello {

class AView : public View {
public:
    virtual void Show() {}
    virtual void Hide() {}
};

/// A view that is its own mediator.
class AViewMediator : public View {
protected:
    /// At creation, when its members may still be empty.
    virtual void PreRegister() {}

    /// Once, as soon as it has been created and injected.
    virtual void OnRegister() {}

    /// At destruction, even if `OnRegister` never ran.
    virtual void OnRemove() {}

    void TryRegister() {
        if (IsRegisteredWithContext() && !std::exchange(_isRegistered, true)) OnRegister();
    }

    void OnCreate() override {
        PreRegister();
        View::OnCreate();
        TryRegister();
    }

    void OnStart() override {
        View::OnStart();
        TryRegister();
    }

    void OnDestroy() override { OnRemove(); }

private:
    bool _isRegistered = false;
};

/// A mediator that knows the class of its view.
template <class T>
class AMediator : public Mediator {
protected:
    T& View() const { return *_view; }

private:
    Inject<T> _view{this};
};

}  // namespace tarvello
