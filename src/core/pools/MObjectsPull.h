/*
 * A pool for objects that implement `IPullableObject`, with a level tag and a view of its
 * prototype. Both interfaces inherit `IObjectsPull` virtually, so they share one base.
 */
#pragma once

#include <vector>

#include "core/pools/IObjectsPull.h"

namespace tarvello {

class MObjectsPull final : public IObjectPullWithLevel, public IObjectPullWithPeek, public Injectable {
public:
    bool IsInitialized() const override { return _isInitialized; }
    void InstanitePull(Pulled prototype, int preinstancesCount = 0) override;
    Pulled GetInstance() override;
    void PushInstance(Pulled instance) override;
    void ClearPull() override;

    int Level() const override { return _level; }
    void SetLevel(int level) override { _level = level; }
    Pulled Peek() const override { return _objectPrototype; }

private:
    void PushClone();

    // Clones are placed in this scene, so it must be injected before the first one is made.
    Inject<Scene> jScene{this};

    // Free instances only; the back is handed out next.
    std::vector<Pulled> _instancesStack;
    Pulled _objectPrototype;
    bool _isInitialized = false;
    int _level = 0;
};

}  // namespace tarvello
