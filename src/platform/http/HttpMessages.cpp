/*
 * Builds the parts of a request that need care, which are escaped text, form bodies and headers
 * without duplicates, and looks up headers for requests and responses alike.
 */
#include "platform/http/HttpMessages.h"

#include <fmt/format.h>

#include "platform/values/Text.h"
#include "platform/values/Utf8.h"

namespace tarvello {
namespace {

constexpr auto NameOf = &HttpFields::value_type::first;

// Answers with a copy, in which an empty value still differs from a missing header.
std::optional<std::string> ValueOf(const HttpFields& fields, std::string_view name) {
    const auto* field = FindByName(fields, name, NameOf);
    return field ? std::optional{field->second} : std::nullopt;
}

}  // namespace

std::string EscapeUrl(std::string_view text, std::string_view blank) {
    constexpr std::string_view PlainMarks = "()*-._~";
    std::string escaped;
    // Unsigned, so that 0xc3 becomes "%c3" and not a negative number. UTF-8 is escaped byte by
    // byte: "é" gives "%c3%a9".
    for (const unsigned char byte : text) {
        if (byte == ' ') {
            escaped += blank;
        } else if (byte < 0x80 && (Utf8::IsLetterOrDigit(byte) || PlainMarks.find(byte) != PlainMarks.npos)) {
            escaped += static_cast<char>(byte);
        } else {
            escaped += fmt::format("%{:02x}", byte);
        }
    }
    return escaped;
}

HttpRequest HttpRequest::PostForm(std::string url, const HttpFields& form) {
    std::vector<std::string> pairs;
    // The name "a b" with the value "1&2" gives "a%20b=1%262", so the only bare "&" are those
    // between pairs.
    for (const auto& [name, value] : form) pairs.push_back(EscapeUrl(name) + '=' + EscapeUrl(value));
    HttpRequest request = Post(std::move(url), Join(pairs, "&"));
    request.SetHeader("Content-Type", "application/x-www-form-urlencoded");
    return request;
}

void HttpRequest::SetHeader(std::string_view name, std::string value) {
    // A replaced header keeps its place and the spelling of its name.
    if (auto* present = FindByName(Headers, name, NameOf)) {
        present->second = std::move(value);
    } else {
        Headers.emplace_back(name, std::move(value));
    }
}

std::optional<std::string> HttpRequest::Header(std::string_view name) const {
    return ValueOf(Headers, name);
}

std::optional<std::string> HttpResponse::Header(std::string_view name) const {
    return ValueOf(Headers, name);
}

}  // namespace tarvello
