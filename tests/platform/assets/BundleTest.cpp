/*
 * Loads the shipped bundles from disk, from a fake server and from a cache folder, and checks that
 * damage is refused with an error naming the bundle. Loads return an Async that is finished over
 * the following frames, so tests go through Await. The server gives one prepared answer and counts
 * requests, which is how the cache tests tell a stored copy from a download. The loader shares
 * that server and a temporary cache folder with the test.
 */
#include "platform/assets/Bundle.h"

#include <gmock/gmock.h>

#include "platform/assets/AssetLibrary.h"
#include "platform/assets/BundleLoader.h"
#include "platform/assets/BundleManifest.h"
#include "platform/assets/SpriteDownload.h"
#include "platform/http/IHttpClient.h"
#include "support/ErrorText.h"
#include "support/StageTest.h"
#include "support/TempFolder.h"

namespace tarvello {
namespace {

using testing::HasSubstr;

std::filesystem::path Shipped(std::string_view name) {
    return AssetLibrary::BuiltIn().StreamingFolder() / "AssetBundles/StandaloneLinux64" / name;
}

/// Gives the same answer to every request.
class OneAnswer final : public IHttpClient {
public:
    // The callback runs before Send returns, so nothing is left to cancel and the subscription is
    // empty.
    Subscription Send(HttpRequest, Callback<const HttpResponse&> done) override {
        ++Requests;
        done(Answer);
        return {};
    }

    HttpResponse Answer;
    int Requests = 0;
};

class Bundles : public StageTest {
protected:
    template <class T>
    T Await(const Async<T>& pending) {
        // Runs a fixed three frames instead of waiting until done, so a load that needs longer
        // shows up as a failure.
        RunFrames(3);
        return pending.Result();
    }

    // Asks for the hash of map_global whatever the server answers, so any other bundle counts as
    // the wrong version.
    BundleResult DownloadCached() { return Await(_loader.DownloadCached(_url, Md5Hex(_map))); }

    // The last part of this address is the name that the logged errors are searched for.
    const std::string _url = "http://bundles.test/linux/map_global";
    const std::string _map = Files::Read(Shipped("map_global")).value();
    TempFolder _cache;
    OneAnswer _server;
    BundleLoader _loader{_server, _cache.Path()};
};

TEST_F(Bundles, TheManifestListsEveryShippedBundleWithTheHashOfItsFile) {
    const BundleRef bundle = Await(_loader.LoadFile(Shipped("StandaloneLinux64"))).Loaded;
    const BundleManifest manifest(*Await(bundle->LoadDocument("assetbundlemanifest")));

    EXPECT_THAT(manifest.Names(),
                testing::ElementsAre("buildings_configs", "map_global", "products_icons", "storyline"));
    for (const std::string& name : manifest.Names()) {
        // The hash is the MD5 of the whole bundle file, the same that DownloadCached is given.
        EXPECT_EQ(manifest.HashOf(name), Md5Hex(Files::Read(Shipped(name)).value()));
    }
}

TEST_F(Bundles, AManifestCannotNameAFileElsewhere) {
    // The first has a proper hash but a name that leaves the folder, the second a hash that is too
    // short, the third none at all.
    for (const std::string& text : {"../secret " + Md5Hex(""), std::string("map 12"), std::string("map")}) {
        EXPECT_THAT(ErrorText([&] { BundleManifest({.Origin = "list", .Text = text}); }), HasSubstr("list is damaged"));
    }
}

TEST_F(Bundles, AssetsArriveLaterAndOutliveTheUnloading) {
    const BundleRef icons = Await(_loader.LoadFile(Shipped("products_icons"))).Loaded;
    const BundleRef map = Await(_loader.LoadFile(Shipped("map_global"))).Loaded;
    const auto pending = icons->LoadAllSprites();
    // Even a bundle already in memory does not deliver at once; callers can rely on the result
    // coming in a later frame.
    EXPECT_FALSE(pending.IsDone());
    const std::vector<SpriteRef> sprites = Await(pending);
    EXPECT_THAT(sprites, testing::Contains(icons->FindSprite("177_wheat")));
    EXPECT_THAT(Await(map->LoadAllDocuments("xml")), testing::Contains(map->FindDocument("Map")));
    EXPECT_THAT(Await(map->LoadAllDocuments("yaml")), testing::IsEmpty());

    const auto overtaken = map->LoadDocument("Map");
    // Unloads while a document is still on its way, so that load ends with null instead of the
    // document.
    _loader.UnloadAll();
    EXPECT_EQ(Await(overtaken), nullptr);
    EXPECT_EQ(icons->FindSprite("177_wheat"), nullptr);
    // The sprite's picture is first asked for here, after the unloading, so sprites must keep what
    // they need to read it.
    EXPECT_FALSE(sprites.at(0)->Atlas()->Patches.empty());
}

TEST_F(Bundles, NoDamageGoesUnnoticedOrCrashes) {
    const std::string good = Files::Read(Shipped("storyline")).value();
    const std::string text = Bundle("whole", good).FindDocument("Storyline")->Text;
    for (size_t at = 0; at < good.size(); ++at) {
        // Cuts the bundle at each length from nothing to one byte short, and no cut may pass as
        // whole.
        EXPECT_THAT(ErrorText([&] { Bundle("torn", good.substr(0, at)); }), HasSubstr("torn")) << at;

        std::string flipped = good;
        // The exclusive or changes four bits of one byte. The bundle must then either fail by name
        // or still give the very same text.
        flipped[at] ^= 0x55;
        try {
            // A byte that means nothing, such as a date, may change.
            EXPECT_EQ(Bundle("torn", flipped).FindDocument("Storyline")->Text, text) << at;
        } catch (const std::exception& error) {
            EXPECT_THAT(error.what(), HasSubstr("torn"));
        }
    }
}

TEST_F(Bundles, OnlySilenceIsANetworkError) {
    _server.Answer = {.Error = "refused"};
    EXPECT_EQ(Await(_loader.Download(_url, 0)).NetworkError, "refused");

    // Each answer is wrong in one way: a good body with status 404, a good status with no bundle,
    // and a good bundle whose checksum is off by one. The server did answer, so these are logged
    // and are not network errors.
    const std::pair<HttpResponse, uint32_t> failures[] = {{{.Status = 404, .Body = _map}, 0},
                                                          {{.Status = 200, .Body = "<html>"}, 0},
                                                          {{.Status = 200, .Body = _map}, Crc32(_map) + 1}};
    for (const auto& [answer, crc] : failures) {
        _server.Answer = answer;
        const BundleResult result = Await(_loader.Download(_url, crc));
        EXPECT_FALSE(result.Loaded || result.IsNetworkError());
        EXPECT_TRUE(_log.TakeError("map_global"));
    }
    EXPECT_TRUE(Await(_loader.Download(_url, Crc32(_map))).Loaded);
    // A checksum of 0 means that none is checked, since the same bundle loads with it.
    EXPECT_TRUE(Await(_loader.Download(_url, 0)).Loaded);
    // A plain Download leaves nothing in the cache folder.
    EXPECT_TRUE(std::filesystem::is_empty(_cache.Path()));

    EXPECT_FALSE(Await(_loader.LoadFile(_cache / "nowhere")).Loaded);
    EXPECT_TRUE(_log.TakeError("nowhere"));
}

TEST_F(Bundles, TheCacheKeepsAndUsesOnlyGoodCopies) {
    // A sound bundle, but not the one asked for by hash, so it must be refused and not stored.
    _server.Answer = {.Status = 200, .Body = Files::Read(Shipped("storyline")).value()};
    EXPECT_FALSE(DownloadCached().Loaded);
    EXPECT_TRUE(_log.TakeError("another version"));
    EXPECT_TRUE(std::filesystem::is_empty(_cache.Path()));

    _server.Answer.Body = _map;
    // Starts the count afresh each time: 1 means a download, 0 means that the copy in the cache
    // was used.
    const auto requestsToLoad = [&] {
        _server.Requests = 0;
        EXPECT_TRUE(DownloadCached().Loaded);
        return _server.Requests;
    };
    EXPECT_EQ(requestsToLoad(), 1);
    EXPECT_EQ(requestsToLoad(), 0);

    // Cuts the first byte off the stored copy, taking the first entry of the cache folder for it.
    // The next load must notice, download once and leave a good copy behind.
    Files::Write(std::filesystem::directory_iterator(_cache.Path())->path(), _map.substr(1));
    EXPECT_EQ(requestsToLoad(), 1);
    EXPECT_EQ(requestsToLoad(), 0);

    EXPECT_TRUE(_loader.ClearCache());
    EXPECT_EQ(requestsToLoad(), 1);
}

TEST_F(Bundles, ADownloadedPictureBecomesASpriteAndAnythingElseNull) {
    const Scope scope;
    _server.Answer = {.Status = 200, .Body = AssetLibrary::BuiltIn().ReadFile("textures/grass.png")};
    EXPECT_EQ(Await(DownloadSprite(scope, _server, _url))->Size(),
              Vec2{AssetLibrary::BuiltIn().GetTexture("grass")->Size});

    // A hundred bytes keep the start of the picture but not all of it, and the result must be
    // null, not a partial sprite.
    _server.Answer.Body.resize(100);
    EXPECT_EQ(Await(DownloadSprite(scope, _server, _url)), nullptr);
}

}  // namespace
}  // namespace tarvello
