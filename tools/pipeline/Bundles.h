#pragma once

#include "base/Recipe.h"

namespace tarvello::tools {

/// A zip file of the entries, by their names in it. The same entries always give the same bytes.
Recipe Bundle(const Recipes& entries);

/// The bundle whose one document, "assetbundlemanifest", has a line `NAME HASH` for each of the bundles.
Recipe ManifestBundle(const Recipes& bundles);

}  // namespace tarvello::tools
