/*
 * Opens bundles from disk or from a server and answers through an `Async`. Each public load starts
 * a routine owned by the loader, which completes the result that the caller already holds. Files
 * go through `OpenFile` and answers of the server through `Receive`; both end in `Open`, which
 * logs a failure and records a weak handle, so that `UnloadAll` can reach what is still in use.
 */
#include "platform/assets/BundleLoader.h"

#include "platform/assets/ZipFile.h"
#include "platform/http/IHttpClient.h"
#include "platform/log/Log.h"
#include "platform/storage/Files.h"
#include "platform/values/Hashes.h"

namespace tarvello {
namespace {

constexpr int HttpOk = 200;

/// A bundle is named by the last part of its address.
std::string NameIn(const std::string& url) {
    // Without a slash `rfind` gives npos, and npos + 1 is 0, so the whole text is the name.
    return url.substr(url.rfind('/') + 1);
}

}  // namespace

BundleLoader::BundleLoader(IHttpClient& http, std::filesystem::path cacheFolder)
    : _http(http), _cacheFolder(std::move(cacheFolder)) {}

Async<BundleResult> BundleLoader::LoadFile(std::filesystem::path path) {
    const Async<BundleResult> result;
    StartRoutine(this, ReadFile(std::move(path), result));
    return result;
}

Async<BundleResult> BundleLoader::Download(std::string url, uint32_t crc) {
    const Async<BundleResult> result;
    StartRoutine(this, Fetch(std::move(url), crc, result));
    return result;
}

Async<BundleResult> BundleLoader::DownloadCached(std::string url, std::string hash) {
    const Async<BundleResult> result;
    StartRoutine(this, FetchThroughCache(std::move(url), std::move(hash), result));
    return result;
}

bool BundleLoader::ClearCache() const {
    return Files::Delete(_cacheFolder);
}

void BundleLoader::UnloadAll() {
    // The list is emptied first, so each handle is used once; bundles already gone fail to lock
    // and are skipped.
    for (const std::weak_ptr<Bundle>& handle : std::exchange(_handedOut, {})) {
        if (const BundleRef bundle = handle.lock()) bundle->Unload();
    }
}

Routine BundleLoader::ReadFile(std::filesystem::path path, Async<BundleResult> result) {
    co_await NextFrame();
    result.Complete({OpenFile(path.filename(), path)});
}

Routine BundleLoader::Fetch(std::string url, uint32_t crc, Async<BundleResult> result) {
    const Async<HttpResponse> answer = _http.Fetch(this, HttpRequest::Get(url));
    const HttpResponse response = co_await answer;
    result.Complete(Receive(url, response, crc == 0 || Crc32(response.Body) == crc));
}

// Keeps one copy for each name, so a new version overwrites the old one.
Routine BundleLoader::FetchThroughCache(std::string url, std::string hash, Async<BundleResult> result) {
    co_await NextFrame();
    // The hash is that of the file, so one comparison tells both an old copy and a damaged one.
    const std::filesystem::path entry = _cacheFolder / (EscapeUrl(NameIn(url)) + ".bundle");
    if (const auto cached = Files::Read(entry); cached && Md5Hex(*cached) == hash) {
        // The answer is final even if the file does not open, since a download with this hash
        // would bring the same bytes.
        result.Complete({OpenFile(NameIn(url), entry)});
        co_return;
    }

    const Async<HttpResponse> answer = _http.Fetch(this, HttpRequest::Get(url));
    const HttpResponse response = co_await answer;
    BundleResult received = Receive(url, response, Md5Hex(response.Body) == hash);
    // Only a body that matched the hash and opened is stored, before the caller hears of it.
    if (received.Loaded) Log::Guarded([&] { Files::Write(entry, response.Body); });  // A full disk spoils no download.
    result.Complete(std::move(received));
}

// Without an answer neither status nor body counts, so that test comes first. A damaged body or a
// status of 404 gives an empty result, not a network error.
BundleResult BundleLoader::Receive(const std::string& url, const HttpResponse& response, bool isIntact) {
    if (response.IsNetworkError()) return {nullptr, response.Error};
    if (response.Status == HttpOk && isIntact)
        return {Open([&] { return ZipFile::FromBytes(NameIn(url), response.Body); })};

    if (response.Status == HttpOk) {
        Log::Error("The bundle {} is damaged or of another version", url);
    } else {
        Log::Error("There is no bundle at {}: status {}", url, response.Status);
    }
    return {};
}

BundleRef BundleLoader::OpenFile(const std::string& name, const std::filesystem::path& path) {
    if (std::error_code error; !std::filesystem::is_regular_file(path, error)) {
        Log::Error("The bundle {} cannot be read", path.string());
        return nullptr;
    }
    return Open([&] { return std::make_shared<ZipFile>(name, path); });
}

BundleRef BundleLoader::Open(const std::function<std::shared_ptr<ZipFile>()>& archive) {
    BundleRef bundle;
    // Both the unpacking and the bundle's constructor run in here, so an error in either leaves
    // `bundle` null.
    Log::Guarded([&] {
        bundle = std::make_shared<Bundle>(archive());
        _handedOut.push_back(bundle);
    });
    return bundle;
}

}  // namespace tarvello
