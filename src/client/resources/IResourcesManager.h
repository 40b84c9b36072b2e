#pragma once

#include "client/resources/IResourcesPolicy.h"

namespace tarvello {

/// The game's art, whichever policy the build has.
class IResourcesManager : public IResourcesPolicy {};

}  // namespace tarvello
