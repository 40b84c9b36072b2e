#pragma once

#include <string>
#include <vector>

namespace tarvello {

class Node;

/// A line for each label at or below the node, as it is laid out now, whose text does not fit its box or pushes that
/// box out of a layout group.
std::vector<std::string> OverflowingTexts(const Node& node);

}  // namespace tarvello
