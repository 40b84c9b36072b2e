#pragma once

#include "core/pools/IObjectsPull.h"
#include "platform/scene/Scene.h"

namespace tarvello {

/// Makes a component poolable: its node is switched on when it is taken, and off when it is returned. An override of
/// `OnPop` or `OnPush` calls this class's.
template <class Base>
class Pullable : public Base, public IPullableObject {
public:
    Node& CacheGameObject() const { return this->GetNode(); }

    /// The owner for whatever must stop when this object goes back to its pool.
    const Scope& Lease() const { return _lease; }

    void OnPop() override { Switch(true); }

    void OnPush() override {
        _lease.Reset();
        Switch(false);
    }

    void FreeObject() override {
        if (!PullSource()) return DestroyObject();
        PullSource()->PushInstance(Ref{this});
    }

    void DestroyObject() override {
        _lease.Reset();
        CacheGameObject().Destroy();
    }

    Pulled Clone(Scene& scene) override { return Ref{&scene.Root().Instantiate(*this)}; }

private:
    void Switch(bool on) {
        this->SetEnabled(on);
        CacheGameObject().SetActive(on);
    }

    Scope _lease;
};

/// A poolable plain component. A poolable view is a `Pullable<View>`.
using GameObjectPullable = Pullable<Component>;

}  // namespace tarvello
