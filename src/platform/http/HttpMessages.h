#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace tarvello {

/// Names and values, in order.
using HttpFields = std::vector<std::pair<std::string, std::string>>;

/// Letters, digits and ( ) * - . _ ~ stay; a blank becomes `blank`, any other byte '%' and two lower-case digits.
std::string EscapeUrl(std::string_view text, std::string_view blank = "%20");

struct HttpRequest {
    static HttpRequest Get(std::string url) { return {"GET", std::move(url)}; }
    static HttpRequest Post(std::string url, std::string body) { return {"POST", std::move(url), std::move(body)}; }
    static HttpRequest Put(std::string url, std::string body) { return {"PUT", std::move(url), std::move(body)}; }
    static HttpRequest Delete(std::string url, std::string body) { return {"DELETE", std::move(url), std::move(body)}; }
    static HttpRequest PostForm(std::string url, const HttpFields& form);

    /// Replaces a header of that name, in any case, or adds it at the end.
    void SetHeader(std::string_view name, std::string value);
    std::optional<std::string> Header(std::string_view name) const;

    std::string Method = "GET";
    std::string Url;
    std::string Body;  ///< "application/octet-stream", unless a header says otherwise.
    HttpFields Headers;
    double TimeoutSeconds = 0;  ///< Of real time, for the whole exchange; 0 for none.
    int StallSeconds = 30;      ///< However long an exchange may take, a peer that is silent for this long is gone.
    size_t LongestAnswer = 64 << 20;  ///< In bytes. What is longer counts as no answer.
};

struct HttpResponse {
    bool IsNetworkError() const { return Status == 0; }
    bool IsHttpError() const { return Status >= 400; }

    /// By name, in any case.
    std::optional<std::string> Header(std::string_view name) const;

    int Status = 0;     ///< 0 when no whole answer came.
    std::string Error;  ///< Why not, or the status line of an HTTP error; else empty.
    std::string Body;
    HttpFields Headers;
};

}  // namespace tarvello
