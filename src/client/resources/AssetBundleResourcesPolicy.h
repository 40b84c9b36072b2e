#pragma once

#include <map>
#include <memory>
#include <vector>

#include "client/resources/IResourcesPolicy.h"
#include "platform/assets/Bundle.h"

namespace tarvello {

class Application;
class BuildingConfig;
class BundleErrors;
class IAssetBundleManager;
class IReloadOffer;
class TemplateLibrary;
struct BundlesLoadingFinishedSignal;
struct GameResourcesLoadedSignal;
struct SignalDisposeGameServices;

/// Takes the art out of the bundles once they are loaded. A repeated entry is logged and left out; a template that
/// cannot be built ends the start.
class AssetBundleResourcesPolicy : public Injectable, public IResourcesPolicy {
public:
    const Node* GetBuildingView(MapObjectId id) override;
    SpriteRef GetBuildingSprite(MapObjectId id) override;
    SpriteRef GetBuildingBody(MapObjectId id) override;
    SpriteRef GetProductSprite(Id_Product productId) override;
    MeshRef GetBuildingSpriteMesh(MapObjectId id) override;
    const Node* GetGlobalMap() override { return _globalMap.get(); }
    const Node* GetStoryline() override { return _storyLine.get(); }
    void UnloadBundle(std::string_view bundleName) override;

    Routine LoadStoryline(BundleRef bundle);

private:
    void PostConstruct() override;
    virtual void OnLoaded(std::string_view /*what*/, double /*seconds*/) {}
    virtual void OnFailed(const std::exception& error) = 0;

    void OnAssetBundlesLoaded(bool isSuccess);
    Routine OrFail(Routine load);
    Routine AnnounceAfter(std::vector<Subscription> loads);
    Routine LoadBuildingConfigs(BundleRef bundle);
    Routine LoadProductsIcons(BundleRef bundle);
    Routine LoadGlobalMap(BundleRef bundle);
    std::unique_ptr<Node> BuildTemplate(Bundle& bundle, const BundleDocumentRef& document);
    const BuildingConfig* GetBuildingConfig(MapObjectId id) const;

    Inject<IAssetBundleManager> jAssetBundleManager{this};
    Inject<BundleErrors> jErrors{this};
    Inject<TemplateLibrary> jTemplates{this};
    Inject<BundlesLoadingFinishedSignal> jAssetBundlesLoadedSignal{this};
    Inject<GameResourcesLoadedSignal> jGameResourcesLoadedSignal{this};
    Inject<SignalDisposeGameServices> jSignalDisposeGameServices{this};

    Scope _loading;  // Until a reload unloads the bundles.

    std::vector<std::unique_ptr<Node>> _buildingTemplates;
    std::map<int, const BuildingConfig*> _loadedBuildingConfigs;  // They lie in `_buildingTemplates`.
    std::map<int, SpriteRef> _productSprites;
    std::map<MapObjectId, MeshRef> _cachedBuildingMeshes;
    std::unique_ptr<Node> _globalMap;
    std::unique_ptr<Node> _storyLine;
};

/// For the bundles that come with the game, whose mistakes end the program. It logs how long each load took.
class LocalAssetBundleResourcesPolicy final : public AssetBundleResourcesPolicy {
    void OnLoaded(std::string_view what, double seconds) override;
    void OnFailed(const std::exception& error) override;

    Inject<Application> jApplication{this};
};

/// For the server's bundles, which a reload may find mended.
class RemoteAssetBundleResourcesPolicy final : public AssetBundleResourcesPolicy {
    void OnFailed(const std::exception& error) override;

    Inject<IReloadOffer> jReloadOffer{this};
};

}  // namespace tarvello
