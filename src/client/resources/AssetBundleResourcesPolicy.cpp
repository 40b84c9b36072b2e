/*
 * Starts three loads, for building configs, product icons and the global map, once the bundles are
 * reported loaded, and announces the art when all of them have ended. The loads fill maps and
 * templates that the getters read later; a getter called earlier finds them empty and returns
 * null. Each load runs in `_loading` inside `OrFail`, so an exception stops the group and goes to
 * the subclass through `OnFailed`. Building configs stay inside the templates that own them, and
 * the map of configs only points there.
 */
#include "client/resources/AssetBundleResourcesPolicy.h"

#include <algorithm>

#include "client/resources/AssetBundles.h"
#include "client/resources/BuildingConfig.h"
#include "client/resources/BundleErrors.h"
#include "client/resources/IAssetBundleManager.h"
#include "client/resources/ResourceSignals.h"
#include "core/game/ApplicationSignals.h"
#include "core/game/IReloadOffer.h"
#include "model/products/Product.h"
#include "platform/engine/Application.h"
#include "platform/json/Fields.h"
#include "platform/log/Log.h"
#include "platform/reactive/Time.h"
#include "platform/templates/TemplateLibrary.h"

namespace tarvello {

using namespace AssetBundles;

void AssetBundleResourcesPolicy::PostConstruct() {
    jAssetBundlesLoadedSignal->AddListener(this, &AssetBundleResourcesPolicy::OnAssetBundlesLoaded);
    // Ends the loads still running, so that none goes on with a bundle that the disposal takes
    // away.
    jSignalDisposeGameServices->AddListener(this, [this] { _loading.Reset(); });
}

void AssetBundleResourcesPolicy::OnAssetBundlesLoaded(bool isSuccess) {
    if (!isSuccess) return;
    using Self = AssetBundleResourcesPolicy;
    std::vector<Subscription> loads;
    // Pairs each bundle with the routine that unpacks it. A missing bundle returns from the middle
    // of the loop: if the icons are missing, the building configs have already been started, but
    // the announcement below is not reached.
    for (const auto& [name, load] : {std::pair{BUILDING_CONFIGS_BUNDLE_NAME, &Self::LoadBuildingConfigs},
                                     {PRODUCT_ICONS_BUNDLE_NAME, &Self::LoadProductsIcons},
                                     {MAP_GLOBAL_BUNDLE_NAME, &Self::LoadGlobalMap}}) {
        const BundleRef bundle = jAssetBundleManager->GetLoadedBundle(name);
        if (!bundle) return jErrors->ShowNetworkErrorMessage("UNLISTED", name);
        loads.push_back(StartRoutine(_loading, OrFail((this->*load)(bundle))));
    }
    StartRoutine(_loading, AnnounceAfter(std::move(loads)));
}

// Wraps a load so that its exception is caught here and handed to the policy's own reaction. The
// reset comes first and takes the other loads and the waiting announcement with it.
Routine AssetBundleResourcesPolicy::OrFail(Routine load) {
    try {
        co_await load;
    } catch (const std::exception& error) {
        _loading.Reset();  // The art is never announced.
        OnFailed(error);
    }
}

// Looks once per frame whether a load is still active, so the signal goes out once for the whole
// group, after the slowest of them.
Routine AssetBundleResourcesPolicy::AnnounceAfter(std::vector<Subscription> loads) {
    while (std::ranges::any_of(loads, &Subscription::IsActive)) co_await NextFrame();
    jGameResourcesLoadedSignal->Dispatch();
}

// The bundle is taken by value because the routine's frame must hold it across `co_await`; a
// reference could outlive what it refers to.
Routine AssetBundleResourcesPolicy::LoadBuildingConfigs(BundleRef bundle) {
    const Stopwatch watch;
    const std::vector<BundleDocumentRef> documents = co_await bundle->LoadAllDocuments("xml");
    for (const BundleDocumentRef& document : documents) {
        std::unique_ptr<Node> root = BuildTemplate(*bundle, document);
        for (const BuildingConfig* config : root->GetAllInChildren<BuildingConfig>(Search::All)) {
            // The first config of a building wins. If two have BuildingId 90, `try_emplace` leaves
            // the first in place, and the second is logged.
            if (_loadedBuildingConfigs.try_emplace(config->BuildingId, config).second) continue;
            Log::Error("{} repeats the config of building {}", document->Origin, config->BuildingId);
        }
        // Moving the pointer does not move the nodes, so the configs recorded above stay valid.
        // Dropping the root here would leave them dangling.
        _buildingTemplates.push_back(std::move(root));
    }
    OnLoaded("Building configs", watch.Seconds());
}

Routine AssetBundleResourcesPolicy::LoadProductsIcons(BundleRef bundle) {
    const Stopwatch watch;
    const std::vector<SpriteRef> icons = co_await bundle->LoadAllSprites();
    for (const SpriteRef& icon : icons) {
        const std::optional<int> id = Product::ParseProductName(icon->Name);
        // Both a name without an id and an id already taken fall through to the log. The id is
        // tested first, as it is dereferenced next.
        if (id && _productSprites.try_emplace(*id, icon).second) continue;
        Log::Error("The icon {} does not begin with a product id of its own", icon->Name);
    }
    OnLoaded("Product icon sprites", watch.Seconds());
}

Routine AssetBundleResourcesPolicy::LoadGlobalMap(BundleRef bundle) {
    const Stopwatch watch;
    const BundleDocumentRef document = co_await bundle->LoadDocument("Map");
    _globalMap = BuildTemplate(*bundle, document);
    OnLoaded("GlobalMap", watch.Seconds());
}

Routine AssetBundleResourcesPolicy::LoadStoryline(BundleRef bundle) {
    const Stopwatch watch;
    const BundleDocumentRef document = co_await bundle->LoadDocument("Storyline");
    _storyLine = BuildTemplate(*bundle, document);
    OnLoaded("Storyline", watch.Seconds());
}

// The bundle's own sprites go before the game's.
std::unique_ptr<Node> AssetBundleResourcesPolicy::BuildTemplate(Bundle& bundle, const BundleDocumentRef& document) {
    // Without a document the result is null, so the map or storyline getter then returns null too.
    if (!document) return nullptr;

    ReadContext context = jTemplates->Resolvers();
    // Reads a sprite name from this bundle first. The fallback uses the library's own resolvers
    // and not `context`, which would lead back into this lambda.
    context.Resolve<SpriteRef>([&](const Json& name) {
        const SpriteRef own = bundle.FindSprite(name.AsText());
        return own ? own : FromJson<SpriteRef>(name, jTemplates->Resolvers());
    });
    return jTemplates->Build(document->Text, document->Origin, context);
}

const BuildingConfig* AssetBundleResourcesPolicy::GetBuildingConfig(MapObjectId id) const {
    if (_loadedBuildingConfigs.contains(id.Id)) return _loadedBuildingConfigs.at(id.Id);
    Log::Error("BuildingConfigs loaded from AssetBundles not contains config. {}", id.ToString());
    return nullptr;
}

// An unknown building is logged twice, once by `GetBuildingConfig` and once here; a known building
// without that level is logged only here.
const Node* AssetBundleResourcesPolicy::GetBuildingView(MapObjectId id) {
    const BuildingConfig* config = GetBuildingConfig(id);
    const Node* view = config ? config->GetBuildingView(id.Level) : nullptr;
    if (!view) Log::Error("BuildingConfig not contains view. Id: {}", id.ToString());
    return view;
}

SpriteRef AssetBundleResourcesPolicy::GetBuildingSprite(MapObjectId id) {
    const BuildingConfig* config = GetBuildingConfig(id);
    SpriteRef sprite = config ? config->GetBuildingSprite(id.Level) : nullptr;
    if (!sprite) Log::Error("BuildingConfig not contains sprite. Id: {}", id.ToString());
    return sprite;
}

// A missing body is not logged, since a building without moving parts has none. Only an unknown
// building is, by `GetBuildingConfig`.
SpriteRef AssetBundleResourcesPolicy::GetBuildingBody(MapObjectId id) {
    const BuildingConfig* config = GetBuildingConfig(id);
    return config ? config->GetBuildingBody(id.Level) : nullptr;
}

SpriteRef AssetBundleResourcesPolicy::GetProductSprite(Id_Product productId) {
    if (_productSprites.contains(productId.Value)) return _productSprites.at(productId.Value);
    Log::Error("ProductIcon for Id:{} not found.", productId);
    return nullptr;
}

MeshRef AssetBundleResourcesPolicy::GetBuildingSpriteMesh(MapObjectId id) {
    const SpriteRef sprite = GetBuildingSprite(id);
    if (!sprite) {
        LogMissingMesh(id);
        return nullptr;
    }
    // The index creates an empty entry on first use, which the next line fills. The sprite is
    // checked before this, so an id without one leaves no entry behind.
    MeshRef& mesh = _cachedBuildingMeshes[id];
    if (!mesh) mesh = Mesh::FromSprite(*sprite);
    return mesh;
}

// Drops what was taken from the bundle even when the bundle itself is not loaded. Plain pointers
// handed out by `GetGlobalMap` or `GetStoryline` are invalid once their template is reset.
void AssetBundleResourcesPolicy::UnloadBundle(std::string_view bundleName) {
    if (const BundleRef bundle = jAssetBundleManager->GetLoadedBundle(bundleName)) bundle->Unload();

    if (bundleName == PRODUCT_ICONS_BUNDLE_NAME) _productSprites.clear();
    if (bundleName == MAP_GLOBAL_BUNDLE_NAME) _globalMap.reset();
    if (bundleName == STORYLINE_BUNDLE_NAME) _storyLine.reset();
    if (bundleName == BUILDING_CONFIGS_BUNDLE_NAME) {
        // The pointers go before the templates that own the configs.
        _loadedBuildingConfigs.clear();
        _buildingTemplates.clear();
    }
}

void LocalAssetBundleResourcesPolicy::OnLoaded(std::string_view what, double seconds) {
    Log::Info("[AssetBundles] {} loaded in {:.3f}s", what, seconds);
}

void LocalAssetBundleResourcesPolicy::OnFailed(const std::exception& error) {
    jApplication->Fail(error.what());
}

// The cause goes only to the log, as the offer is shown without any text from the error.
void RemoteAssetBundleResourcesPolicy::OnFailed(const std::exception& error) {
    Log::Write(LogLevel::Exception, error.what());
    jReloadOffer->Show();
}

}  // namespace tarvello
