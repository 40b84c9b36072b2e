/*
 * Loads asset bundles from the server or the streaming folder and keeps them in a table by name.
 * Each of the three download calls builds its path, starts the load and passes it to Keep with a
 * function that logs the outcome. Keep enters the bundle in the table and completes the caller's
 * result. GetLoadedBundle only reads that table, so a bundle has to arrive before it can be found
 * there. PostConstruct must have run before the loader is used.
 */
#include "client/resources/AssetBundleManager.h"

#include "client/resources/AssetBundles.h"
#include "net/NetworkSettings.h"
#include "platform/assets/AssetLibrary.h"
#include "platform/log/Log.h"
#include "platform/reactive/Time.h"
#include "platform/storage/DataFolder.h"

namespace tarvello {

namespace {

void LogCompleted(std::string_view name, std::string_view version, std::string_view path, const Stopwatch& watch) {
    Log::Info("DownloadRemoteAssetBundles loading completed: <b>{}</b> {} TotalPath: <b>{}</b>. Time: <b>{}ms</b>",
              name, version, path, watch.Milliseconds());
}

}  // namespace

void AssetBundleManager::PostConstruct() {
    // The loader needs the injected client and data folder, so it is created here and stays empty
    // until then.
    _loader.emplace(*jHttp, *jDataFolder / "bundles");
}

Async<BundleRef> AssetBundleManager::DownloadRemoteAssetBundles(std::string bundleName, std::string hash) {
    const std::string path = GetRemoteAssetBundlePath(bundleName);
    const Stopwatch watch;
    Log::Info("DownloadRemoteAssetBundles loading started: <b>{}</b> TotalPath: <b>{}</b>", bundleName, path);
    // The lambda copies the name, hash, path and watch, because it may run after this method has
    // returned.
    return Keep(bundleName, _loader->DownloadCached(path, hash), [=](const BundleResult& result) {
        // This only chooses what is logged; whether a bundle enters the table is decided in Keep
        // by result.Loaded.
        if (!result.IsNetworkError())
            return LogCompleted(bundleName, fmt::format("Hash128: <b>{}</b>", hash), path, watch);
        Log::Error("Error while loading asset bundle. Name: <b>{}</b>. Error: <b>{}</b>", bundleName,
                   *result.NetworkError);
    });
}

Async<BundleRef> AssetBundleManager::DownloadRemoteAssetBundles(std::string bundleName, uint32_t crc) {
    const std::string path = GetRemoteAssetBundlePath(bundleName);
    const Stopwatch watch;
    return Keep(bundleName, _loader->Download(path, crc), [=](const BundleResult& result) {
        if (!result.IsNetworkError()) return LogCompleted(bundleName, fmt::format("Crc: <b>{}</b>", crc), path, watch);
        Log::Error("Error while loading asset bundle. Name: {}. Error: {}", bundleName, *result.NetworkError);
    });
}

Async<BundleRef> AssetBundleManager::DownloadLocalAssetBundles(std::string bundleName) {
    const auto path = jAssets->StreamingFolder() / "AssetBundles" / AssetBundles::GetPlatformFolder() / bundleName;
    return Keep(bundleName, _loader->LoadFile(path), [=](const BundleResult&) {
        Log::Info("DownloadRemoteAssetBundles loaded: {} TotalPath: {}", bundleName, path.string());
    });
}

Async<BundleRef> AssetBundleManager::Keep(std::string bundleName, const Async<BundleResult>& load,
                                          std::function<void(const BundleResult&)> report) {
    // The callback holds a copy that shares its state with the one returned, so completing it
    // there reaches the caller.
    const Async<BundleRef> kept;
    load.Then(this, [this, bundleName, report, kept](const BundleResult& result) {
        report(result);
        // A load that brought no bundle leaves an earlier one of the same name in place; a
        // successful one replaces it.
        if (result.Loaded) _loadedAssetBundles[bundleName] = result.Loaded;
        // Completed without a bundle as well, so callers must be ready for null. The table is
        // filled first, so a continuation can already use GetLoadedBundle.
        kept.Complete(result.Loaded);
    });
    return kept;
}

BundleRef AssetBundleManager::GetLoadedBundle(std::string_view bundleName) const {
    // A bundle that is still loading is not in the table yet and counts as missing.
    if (const auto found = _loadedAssetBundles.find(bundleName); found != _loadedAssetBundles.end())
        return found->second;
    Log::Error("Bundle <b>{}</b> not exists in loaded bundles list.", bundleName);
    return nullptr;
}

std::string AssetBundleManager::GetRemoteAssetBundlePath(std::string_view bundleName) const {
    const std::string url = jNetworkSettings->AssetBundlesUrl();
    // The slash is added only where the base lacks one, so both spellings of the setting give the
    // same path.
    return fmt::format("{}{}{}/{}", url, url.ends_with('/') ? "" : "/", AssetBundles::GetPlatformFolder(), bundleName);
}

}  // namespace tarvello
