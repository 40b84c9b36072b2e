#pragma once

#include <algorithm>
#include <vector>

#include "platform/object/Owner.h"

namespace tarvello {

/// Those who hold something back, each for as long as an owner lasts: a panel's showing, a spin of the wheel.
class Holders {
public:
    void Add(const OwnedBy& holder) {
        std::erase_if(_holders, [](const Lifetime& other) { return !other.IsAlive(); });
        _holders.push_back(holder.GetLifetime());
    }
    bool Any() const { return std::ranges::any_of(_holders, &Lifetime::IsAlive); }

private:
    std::vector<Lifetime> _holders;
};

}  // namespace tarvello
