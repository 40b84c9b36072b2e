/*
 * Decodes a raw target and body into a path, its segments and a map of form fields, then reads
 * typed values back out of that map. The query is read before the body and into the same map. The
 * typed readers throw a refusal with BadRequest, so a handler can use their results without
 * testing for failure.
 */
#include "server/http/Request.h"

#include <charconv>
#include <utility>

namespace tarvello::server {
namespace {

/// No request needs as many, and a form of nothing but fields takes twenty times its length.
constexpr std::size_t MostFields = 64;

/// A "%" that two hexadecimal digits do not follow stands for itself.
std::string Unescape(std::string_view text) {
    std::string plain;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const char* digits = text.data() + i + 1;
        unsigned char byte = 0;
        // Both digits must lie inside the text and from_chars must use up both: "%2B" gives "+",
        // while "%4" at the end and "%4g" stay as they are.
        if (text[i] == '%' && i + 2 < text.size() && std::from_chars(digits, digits + 2, byte, 16).ptr == digits + 2) {
            plain += static_cast<char>(byte);
            i += 2;
        } else {
            plain += text[i] == '+' ? ' ' : text[i];
        }
    }
    return plain;
}

void ReadForm(std::string_view form, std::map<std::string, std::string>& fields) {
    for (const std::string_view pair : Split(form, '&')) {
        // The map may already hold fields of the query, so a query with 64 names leaves no room
        // for the body.
        if (fields.size() == MostFields) return;
        const std::size_t sign = pair.find('=');
        // Split before unescaping, so an escaped "&" or "=" stays inside its value. A pair without
        // "=" is dropped, and a repeated name keeps its last value.
        if (sign != pair.npos) fields[Unescape(pair.substr(0, sign))] = Unescape(pair.substr(sign + 1));
    }
}

std::string ValueOrEmpty(const std::map<std::string, std::string>& values, const std::string& name) {
    const auto found = values.find(name);
    return found == values.end() ? "" : found->second;
}

}  // namespace

Request Request::Decode(std::string method, std::string_view target, std::string_view body) {
    const std::size_t query = target.find('?');
    Request request{.Method = std::move(method), .Path = std::string(target.substr(0, query))};
    // Splitting first keeps "a%2Fb" as the one segment "a/b".
    for (const std::string_view segment : Split(request.Path, '/')) request.Segments.push_back(Unescape(segment));
    if (query != target.npos) ReadForm(target.substr(query + 1), request.Fields);
    ReadForm(body, request.Fields);
    return request;
}

std::string Request::Header(const std::string& lowerCaseName) const {
    return ValueOrEmpty(Headers, lowerCaseName);
}

std::string Request::Field(const std::string& name) const {
    return ValueOrEmpty(Fields, name);
}

std::string Request::Text(const std::string& name) const {
    Require(Fields.contains(name), Status::BadRequest, "The field " + name + " is missing");
    Require(IsUtf8(Field(name)), Status::BadRequest, "The field " + name + " is not UTF-8");
    return Field(name);
}

int Request::Int(const std::string& name) const {
    const std::optional<std::int64_t> value = ParseInteger(Field(name));
    // 3000000000 fits 64 bits but not an int, so it is refused before the cast could change it.
    Require(value && std::in_range<int>(*value), Status::BadRequest, "The field " + name + " must be a number");
    return static_cast<int>(*value);
}

std::vector<int> Request::Ints(const std::string& name) const {
    return Parsed(name, [](const Json& list) {
        std::vector<int> numbers;
        for (const Json& item : list.Items()) numbers.push_back(item.Int());
        return numbers;
    });
}

}  // namespace tarvello::server
