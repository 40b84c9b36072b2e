#pragma once

#include <functional>

#include "platform/animation/AnimationClip.h"

namespace tarvello {

/// Puts a track's value where it belongs, for as long as that place exists.
using TrackBinding = std::function<void(Vec4)>;

/// Throws when the node has no such property.
TrackBinding BindTrack(Node& node, const std::string& property);

}  // namespace tarvello
