#pragma once

#include "platform/object/Signal.h"

namespace tarvello {

/// With the number of bundles that the manifest lists.
struct BundlesLoadingStartedSignal : Signal<int> {};

/// With the number of bundles loaded so far.
struct BundleLoadedSignal : Signal<int> {};

/// Always with true: a failure ends in a popup instead.
struct BundlesLoadingFinishedSignal : Signal<bool> {};

/// The art has been taken out of the bundles, and `IResourcesManager` answers.
struct GameResourcesLoadedSignal : Signal<> {};

}  // namespace tarvello
