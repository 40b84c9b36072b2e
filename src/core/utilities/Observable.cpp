/*
 * Holds references to listeners that may vanish at any time, and calls those still present once a
 * change has been marked.
 */
#include "core/utilities/Observable.h"

#include <algorithm>

#include "platform/log/Log.h"

namespace tarvello {

void Observable::AddListener(IObserver& listener) {
    // Drops the entries whose listener is gone, so that dead references do not pile up in the
    // list.
    std::erase(_listenersList, nullptr);
    if (std::ranges::count(_listenersList, Ref{&listener}) > 0) {
        return Log::Error("Can't register listener. Its already exists in listeners list.");
    }
    _listenersList.emplace_back(listener);
}

void Observable::RemoveListener(IObserver& listener) {
    if (std::erase(_listenersList, &listener) == 0) Log::Error("Listener not exists in listeners list.");
}

void Observable::NotifyListeners() {
    if (!_isDirty) return;
    // Walks a copy, so OnChanged may add or remove listeners without breaking the loop. One
    // removed midway is still called if it exists.
    for (const Ref<IObserver>& listener : std::vector{_listenersList}) {
        if (listener) listener->OnChanged();
    }
}

void Observable::SetChangedAndNotify() {
    SetChanged();
    NotifyListeners();
}

}  // namespace tarvello
