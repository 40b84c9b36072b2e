#pragma once

#include <vector>

#include "platform/object/Ref.h"

namespace tarvello {

/// Its class is an `Owner`.
class IObserver {
public:
    virtual ~IObserver() = default;
    virtual void OnChanged() = 0;
};

/// The base of the interface's panel models. Once it has changed, every later `NotifyListeners` notifies.
class Observable {
public:
    void AddListener(IObserver& listener);
    void RemoveListener(IObserver& listener);

    void SetChanged() { _isDirty = true; }
    void NotifyListeners();
    void SetChangedAndNotify();

private:
    std::vector<Ref<IObserver>> _listenersList;
    bool _isDirty = false;
};

}  // namespace tarvello
