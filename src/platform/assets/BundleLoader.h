#pragma once

#include <filesystem>

#include "platform/assets/Bundle.h"

namespace tarvello {

class IHttpClient;
struct HttpResponse;

/// What came of asking for a bundle.
struct BundleResult {
    bool IsNetworkError() const { return NetworkError.has_value(); }

    BundleRef Loaded;                         ///< Null when there is no bundle, for whatever reason.
    std::optional<std::string> NetworkError;  ///< Only when no answer came; an answer without a bundle is not one.
};

/// Fetches bundles from files and from a server. Every call answers in a later frame, unless the loader goes first.
/// Why a file or an answer held no good bundle is logged; a network error is the caller's to report.
class BundleLoader final : public Owner {
public:
    BundleLoader(IHttpClient& http, std::filesystem::path cacheFolder);

    Async<BundleResult> LoadFile(std::filesystem::path path);

    /// Never uses the cache. A `crc` of 0 is not checked.
    Async<BundleResult> Download(std::string url, uint32_t crc);

    /// Takes the cached copy when it is whole and has this hash, which comes from the manifest. Otherwise downloads
    /// it, and a good download replaces the copy.
    Async<BundleResult> DownloadCached(std::string url, std::string hash);

    /// False when something is left.
    bool ClearCache() const;

    /// Unloads every bundle that this loader has handed out.
    void UnloadAll();

private:
    Routine ReadFile(std::filesystem::path path, Async<BundleResult> result);
    Routine Fetch(std::string url, uint32_t crc, Async<BundleResult> result);
    Routine FetchThroughCache(std::string url, std::string hash, Async<BundleResult> result);

    BundleResult Receive(const std::string& url, const HttpResponse& response, bool isIntact);
    BundleRef OpenFile(const std::string& name, const std::filesystem::path& path);
    BundleRef Open(const std::function<std::shared_ptr<ZipFile>()>& archive);

    IHttpClient& _http;
    std::filesystem::path _cacheFolder;
    std::vector<std::weak_ptr<Bundle>> _handedOut;
};

}  // namespace tarvello
