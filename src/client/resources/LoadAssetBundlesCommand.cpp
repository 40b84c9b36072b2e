/*
 * Brings in the bundles at start-up, from the server or from the game's own files as the build
 * settings say. A remote start first asks for the server's list of checksums; both ways then load
 * the manifest and, from it, the content bundles in turn. Signals report the count, the progress
 * and the finish, while a failure shows a popup and leaves the finish unsent.
 */
#include "client/resources/LoadAssetBundlesCommand.h"

#include "client/resources/AssetBundles.h"
#include "client/resources/BundleErrors.h"
#include "client/resources/IAssetBundleManager.h"
#include "client/resources/ResourceSignals.h"
#include "core/game/IBuildSettings.h"
#include "core/logging/Logging.h"
#include "net/IServerCommunicator.h"
#include "platform/log/Log.h"

namespace tarvello {

namespace {

/// A manifest that is damaged, or names a bundle outside its folder, is as good as none.
std::optional<BundleManifest> ReadManifest(const BundleRef& bundle) {
    std::optional<BundleManifest> manifest;
    const BundleDocumentRef document = bundle ? bundle->FindDocument(AssetBundles::ManifestFileName) : nullptr;
    // An exception while parsing leaves `manifest` empty, so the caller sees the same result as
    // for a missing bundle.
    if (document) Log::Guarded([&] { manifest.emplace(*document); });
    return manifest;
}

}  // namespace

void LoadAssetBundlesCommand::Execute() {
    // Without bundles there is nothing to fetch, but the finish is still sent, because
    // `LocalResourcesPolicy` waits for it.
    if (jBuildSettings->ResourcesPolicy == ResourcesPolicyType::LocalResources) return FinishBundlesLoading();

    Retain();
    if (!IsLocal()) return jServerCommunicator->LoadAssetBundleHashes({this, &LoadAssetBundlesCommand::OnComplete});

    jAssetBundleManager->DownloadLocalAssetBundles(AssetBundles::GetPlatformFolder())
        .Then(this, &LoadAssetBundlesCommand::OnManifestLoaded);
}

bool LoadAssetBundlesCommand::IsLocal() const {
    return jBuildSettings->ResourcesPolicy == ResourcesPolicyType::LocalAssetBundles;
}

void LoadAssetBundlesCommand::OnComplete(const std::map<RuntimePlatform, uint32_t>* manifestCrcs) {
    if (!manifestCrcs) {
        jErrors->ShowNetworkErrorMessage("LIST");
        return Logging::LogError(LoggingChannel::Core, "The server's list of asset bundles cannot be read");
    }
    // A list that lacks this platform is no failure: the checksum becomes 0, and the manifest is
    // loaded unchecked.
    const uint32_t crc = manifestCrcs->contains(CurrentPlatform) ? manifestCrcs->at(CurrentPlatform) : 0;
    jAssetBundleManager->DownloadRemoteAssetBundles(AssetBundles::GetPlatformFolder(), crc)
        .Then(this, &LoadAssetBundlesCommand::OnManifestLoaded);
}

void LoadAssetBundlesCommand::OnManifestLoaded(const BundleRef& bundle) {
    if (std::optional<BundleManifest> manifest = ReadManifest(bundle)) {
        StartRoutine(this, LoadContentAssetBundles(std::move(*manifest)));
    } else {
        jErrors->ShowNetworkErrorMessage(IsLocal() ? "LOCAL_MANIFEST" : "REMOTE_MANIFEST");
    }
}

// The manifest is taken by value, as the routine goes on using its names and hashes after each
// `co_await`.
Routine LoadAssetBundlesCommand::LoadContentAssetBundles(BundleManifest manifest) {
    jBundlesLoadingStartedSignal->Dispatch(static_cast<int>(manifest.Names().size()));

    int loaded = 0;
    for (const std::string& name : manifest.Names()) {
        BundleRef bundle;
        // Each bundle has its own count of tries. With a limit of 3, attempts 0, 1 and 2 run, and
        // a third null leads to the popup; a bundle that arrives ends the loop at once.
        for (int attempt = 0; !bundle && attempt < MaxFailingsCount; ++attempt) {
            bundle = co_await DownloadContent(manifest, name);
        }
        if (!bundle) {
            co_return jErrors->ShowNetworkErrorMessage(IsLocal() ? "LOCAL" : "REMOTE", name, MaxFailingsCount);
        }
        jBundleLoadedSignal->Dispatch(++loaded);
    }
    co_await EndOfFrame();
    FinishBundlesLoading();
}

// Remote content goes through the download cache by its hash, unlike the manifest, which is
// fetched past the cache.
Async<BundleRef> LoadAssetBundlesCommand::DownloadContent(const BundleManifest& manifest, const std::string& name) {
    return IsLocal() ? jAssetBundleManager->DownloadLocalAssetBundles(name)
                     : jAssetBundleManager->DownloadRemoteAssetBundles(name, manifest.HashOf(name));
}

// The commands that follow must be listening by the time that the art is announced.
void LoadAssetBundlesCommand::FinishBundlesLoading() {
    Release();
    jBundlesLoadingFinishedSignal->Dispatch(true);
}

}  // namespace tarvello
