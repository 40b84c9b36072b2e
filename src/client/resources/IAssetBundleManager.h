#pragma once

#include <string>

#include "platform/assets/Bundle.h"
#include "platform/reactive/Async.h"

namespace tarvello {

/// Loads bundles and keeps them by name. A download answers once, with null when it failed.
class IAssetBundleManager {
public:
    virtual ~IAssetBundleManager() = default;

    /// Through the download cache, which is good for as long as the hash stays.
    virtual Async<BundleRef> DownloadRemoteAssetBundles(std::string bundleName, std::string hash) = 0;

    /// Past the cache. A `crc` of 0 is not checked.
    virtual Async<BundleRef> DownloadRemoteAssetBundles(std::string bundleName, uint32_t crc) = 0;
    virtual Async<BundleRef> DownloadLocalAssetBundles(std::string bundleName) = 0;

    /// What was taken out of them goes with its last user.
    virtual void UnloadAllAssetBundles() = 0;

    /// One that is not loaded is logged, and null.
    virtual BundleRef GetLoadedBundle(std::string_view bundleName) const = 0;
    virtual void ClearCache() = 0;
};

}  // namespace tarvello
