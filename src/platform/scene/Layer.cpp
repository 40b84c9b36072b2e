/*
 * Numbers layer names in the order of their first mention, starting with "Default" at 0.
 */
#include "platform/scene/Layer.h"

#include <algorithm>
#include <deque>
#include <stdexcept>
#include <string>

namespace tarvello {
namespace {

constexpr size_t MaxLayers = 64;

std::deque<std::string>& Names() {
    static std::deque<std::string> names{"Default"};
    return names;
}

}  // namespace

Layer::Layer(std::string_view name) {
    auto& names = Names();
    const size_t index = std::ranges::find(names, name) - names.begin();
    // A mask has 64 bits, so 63 is the last index. Known names are found below it and never throw.
    if (index == MaxLayers) throw std::length_error("There is no room for the layer " + std::string{name});
    if (index == names.size()) names.emplace_back(name);
    _index = static_cast<uint8_t>(index);
}

}  // namespace tarvello
