#include <fmt/format.h>

#include "server/base/Digest.h"
#include "server/routes/Routes.h"

namespace tarvello::server {
namespace {

/// The folder of the Linux bundles and the name of their manifest bundle.
constexpr char Platform[] = "StandaloneLinux64";
constexpr char PlatformNumber[] = "13";

std::string ReadBundle(const std::filesystem::path& folder, const std::string& name) {
    const bool plain = name.find_first_of(std::string_view("/\0", 2)) == std::string::npos;
    std::optional<std::string> bytes = plain ? ReadFile(folder / Platform / name) : std::nullopt;
    Require(bytes.has_value(), Status::NotFound, "There is no such bundle");
    return std::move(*bytes);
}

}  // namespace

void AddBundleRoutes(Router& router, const std::filesystem::path& folder) {
    router.Get("/v1/game/asset-bundles", [folder](Game&, const Request&) -> Json {
        return Json::Object{{PlatformNumber, std::int64_t{Crc32(ReadBundle(folder, Platform))}}};
    });

    // Downloads are not signed: the files are the same for everybody.
    router.Open("GET", fmt::format("{}/{}/{{name}}", BundlesPath, Platform), [folder](const Request& request) {
        Response response;
        response.Body = ReadBundle(folder, request.Field("name"));
        response.ContentType = "application/octet-stream";
        return response;
    });
}

}  // namespace tarvello::server
