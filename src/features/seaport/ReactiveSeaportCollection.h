#pragma once

#include <algorithm>

#include "features/seaport/NetworkSeaportOrderDesk.h"
#include "platform/object/Signal.h"
#include "platform/values/Find.h"

namespace tarvello {

struct SeaportReplaceEvent {
    int Index = 0;
    SeaportSlotPtr OldValue;
    SeaportSlotPtr NewValue;
};

/// The desk's slots in the server's order. It tells when one is replaced, and why.
class ReactiveSeaportCollection {
public:
    using Stream = Signal<const SeaportReplaceEvent&>;

    auto begin() const { return _slots.begin(); }
    auto end() const { return _slots.end(); }
    bool empty() const { return _slots.empty(); }

    void Add(SeaportSlotPtr slot) { _slots.push_back(std::move(slot)); }
    void Clear() { _slots.clear(); }

    /// -1 when none matches.
    int FindIndex(std::predicate<const SeaportOrderSlot&> auto matches) const {
        const auto found = std::ranges::find_if(_slots, [&](const SeaportSlotPtr& slot) { return matches(*slot); });
        return found == end() ? -1 : static_cast<int>(found - begin());
    }

    /// The first slot with that value in that field, or null.
    template <class T>
    SeaportSlotPtr FindBy(T SeaportOrderSlot::*field, const T& value) const {
        return FindPointerBy(_slots, field, value);
    }

    Stream& ObserveSend() { return _sends; }
    Stream& ObserveShuffle() { return _shuffles; }

    // An index outside the list throws.
    void UpdateAsSend(int index, SeaportSlotPtr slot) { Replace(index, std::move(slot), _sends); }
    void UpdateAsShuffle(int index, SeaportSlotPtr slot) { Replace(index, std::move(slot), _shuffles); }

    /// Both streams fall silent for good.
    void Dispose() { _isDisposed = true; }

private:
    void Replace(int index, SeaportSlotPtr slot, const Stream& stream) {
        const SeaportReplaceEvent event{index, std::exchange(_slots.at(index), slot), slot};
        if (!_isDisposed) stream.Dispatch(event);
    }

    std::vector<SeaportSlotPtr> _slots;
    Stream _sends;
    Stream _shuffles;
    bool _isDisposed = false;
};

}  // namespace tarvello
