#pragma once

#include <map>

#include "client/resources/RuntimePlatform.h"
#include "core/framework/AGameCommand.h"
#include "platform/assets/Bundle.h"
#include "platform/assets/BundleManifest.h"

namespace tarvello {

class BundleErrors;
class IAssetBundleManager;
class IResourcesPolicy;
class IServerCommunicator;
struct BundleLoadedSignal;
struct BundlesLoadingFinishedSignal;
struct BundlesLoadingStartedSignal;
struct IBuildSettings;

/// Loads the manifest and then, one at a time, every bundle that it lists. After a failure it stays retained, and the
/// start-up stands behind an error popup.
class LoadAssetBundlesCommand final : public AGameCommand {
public:
    void Execute() override;

private:
    static constexpr int MaxFailingsCount = 3;

    bool IsLocal() const;
    void OnComplete(const std::map<RuntimePlatform, uint32_t>* manifestCrcs);
    void OnManifestLoaded(const BundleRef& bundle);
    Routine LoadContentAssetBundles(BundleManifest manifest);
    Async<BundleRef> DownloadContent(const BundleManifest& manifest, const std::string& name);
    void FinishBundlesLoading();

    Inject<IAssetBundleManager> jAssetBundleManager{this};
    Inject<IBuildSettings> jBuildSettings{this};
    Inject<IResourcesPolicy> jResourcesPolicy{this};  // Asked for so that it exists, and hears of the finish.
    Inject<BundleErrors> jErrors{this};
    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<BundleLoadedSignal> jBundleLoadedSignal{this};
    Inject<BundlesLoadingStartedSignal> jBundlesLoadingStartedSignal{this};
    Inject<BundlesLoadingFinishedSignal> jBundlesLoadingFinishedSignal{this};
};

}  // namespace tarvello
