#pragma once

#include <string>

#include "client/resources/RuntimePlatform.h"

/// What the bundles are called.
namespace tarvello::AssetBundles {

inline constexpr std::string_view ManifestFileName = "assetbundlemanifest";
inline constexpr std::string_view BUILDING_CONFIGS_BUNDLE_NAME = "buildings_configs";
inline constexpr std::string_view PRODUCT_ICONS_BUNDLE_NAME = "products_icons";
inline constexpr std::string_view MAP_GLOBAL_BUNDLE_NAME = "map_global";
inline constexpr std::string_view STORYLINE_BUNDLE_NAME = "storyline";

/// Also the name of the manifest's bundle. Throws for a platform that has none.
std::string GetPlatformFolder(RuntimePlatform platform = CurrentPlatform);

}  // namespace tarvello::AssetBundles
