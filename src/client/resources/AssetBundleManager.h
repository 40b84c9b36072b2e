#pragma once

#include <map>
#include <optional>

#include "client/resources/IAssetBundleManager.h"
#include "platform/assets/BundleLoader.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class AssetLibrary;
struct DataFolder;
struct NetworkSettings;

/// Knows where the bundles lie, beside the game and on the server, and logs how each load went.
class AssetBundleManager final : public Injectable, public IAssetBundleManager {
public:
    Async<BundleRef> DownloadRemoteAssetBundles(std::string bundleName, std::string hash) override;
    Async<BundleRef> DownloadRemoteAssetBundles(std::string bundleName, uint32_t crc) override;
    Async<BundleRef> DownloadLocalAssetBundles(std::string bundleName) override;
    void UnloadAllAssetBundles() override { _loader->UnloadAll(); }
    BundleRef GetLoadedBundle(std::string_view bundleName) const override;
    void ClearCache() override { _loader->ClearCache(); }

    std::string GetRemoteAssetBundlePath(std::string_view bundleName) const;

private:
    void PostConstruct() override;

    /// Enters what arrives in the table, after `report` has seen it.
    Async<BundleRef> Keep(std::string bundleName, const Async<BundleResult>& load,
                          std::function<void(const BundleResult&)> report);

    Inject<NetworkSettings> jNetworkSettings{this};
    Inject<AssetLibrary> jAssets{this};
    Inject<DataFolder> jDataFolder{this};
    Inject<IHttpClient> jHttp{this};

    std::optional<BundleLoader> _loader;
    std::map<std::string, BundleRef, std::less<>> _loadedAssetBundles;
};

}  // namespace tarvello
