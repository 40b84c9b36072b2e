/*
 * Turns the fields of a request into the HTTP request that goes on the wire, and hides secrets in
 * text meant for the log. `Evaluate` comes first, when the lazy values can be produced;
 * `BuildRequest` then lays the plain values out as the method demands and adds the token, time and
 * hash headers. `MaskSecrets` stands apart and works on finished text.
 */
#include "net/transport/WireFormat.h"

#include "platform/values/Hashes.h"

namespace tarvello {

namespace {

// "second_access_token" ends in the first.
constexpr std::array<std::string_view, 3> SecretNames{"access_token", "access-token", "device_id"};
constexpr std::string_view Mask = "***";

HttpRequest Unsigned(RequestMethod method, const std::string& address, const HttpFields& fields) {
    switch (method) {
        case RequestMethod::GET: {
            // Without fields the address must go out bare, since `ParameterString` would put a
            // blank after the '?'.
            HttpRequest request = HttpRequest::Get(fields.empty() ? address : address + '?' + ParameterString(fields));
            request.SetHeader("Content-Type", "text/plain");
            return request;
        }
        case RequestMethod::POST: return HttpRequest::PostForm(address, fields);
        case RequestMethod::PUT: return HttpRequest::Put(address, ParameterString(fields));
        case RequestMethod::DELETE: return HttpRequest::Delete(address, ParameterString(fields));
    }
    // Reached only by a value that is none of the enumerators, such as one cast from a number.
    throw std::out_of_range("requestMethod");
}

/// Hides the value that follows a name ending at `position`, if one does.
void MaskValueAfter(std::string& text, size_t position) {
    // Steps over a closing quote and blanks, so `"device_id" : "x"` and `device_id=x` both arrive
    // at their separator. In `access_token_type` the next character is '_', and the text is left
    // alone.
    const size_t separator = text.find_first_not_of("\" ", position);
    if (separator == std::string::npos || (text[separator] != ':' && text[separator] != '=')) return;

    size_t start = text.find_first_not_of(' ', separator + 1);
    if (start == std::string::npos) return;
    const bool quoted = text[start] == '"';
    start += quoted;

    // A backslash skips two characters, so an escaped quote does not end the value. That may carry
    // `end` past the text, which `replace` tolerates by cutting the length.
    size_t end = start;
    const std::string_view ends = quoted ? "\"" : "&,]}< \n";
    while (end < text.size() && ends.find(text[end]) == std::string_view::npos) end += text[end] == '\\' ? 2 : 1;
    // `access_token=abc&x=1` becomes `access_token=***&x=1`; an empty value stays empty.
    if (end > start) text.replace(start, end - start, Mask);
}

}  // namespace

std::string ParameterString(const HttpFields& fields) {
    std::string text;
    // Fields a=1 and b=2 give `a=1&b=2`. Keys go in unescaped.
    for (const auto& [key, value] : fields) text += (text.empty() ? "" : "&") + key + '=' + EscapeUrl(value, "+");
    return text.empty() ? " " : text;
}

HttpFields Evaluate(const RequestFields& fields) {
    HttpFields values;
    for (const auto& [key, value] : fields) values.emplace_back(key, value.GetValue());
    return values;
}

HttpRequest BuildRequest(RequestMethod method, const std::string& address, const HttpFields& fields,
                         const HttpFields& headers, const std::string& accessToken, int64_t time) {
    HttpRequest request = Unsigned(method, address, fields);
    if (!accessToken.empty()) request.SetHeader("access-token", accessToken);
    request.SetHeader("time", std::to_string(time));
    // Covers the same `time` as the header above, so the two must not come from separate clock
    // readings. Without a token it covers the time alone.
    request.SetHeader("hash", Md5Hex(Md5Hex(accessToken + std::to_string(time))));
    for (const auto& [name, value] : headers) request.SetHeader(name, value);
    return request;
}

std::string MaskSecrets(std::string text) {
    for (const std::string_view name : SecretNames) {
        // Masking changes only text behind the name, so `found` stays valid and the search can
        // resume one character on.
        for (size_t found = text.find(name); found != std::string::npos; found = text.find(name, found + 1)) {
            MaskValueAfter(text, found + name.size());
        }
    }
    return text;
}

}  // namespace tarvello
