#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "server/base/Json.h"
#include "server/base/Refusal.h"
#include "server/base/Text.h"

namespace tarvello::server {

/// A request, decoded. The readers of a field refuse the request when it is missing or malformed.
struct Request {
    /// `target` is the path with its query, as sent. The body is read as a form, whatever the method.
    static Request Decode(std::string method, std::string_view target, std::string_view body);

    /// Empty when there is none.
    std::string Header(const std::string& lowerCaseName) const;
    std::string Field(const std::string& name) const;

    std::string Text(const std::string& name) const;
    int Int(const std::string& name) const;

    /// What `read` makes of a field that holds JSON.
    template <class Read>
    auto Parsed(const std::string& name, Read read) const {
        try {
            return read(Json::Parse(Text(name)));
        } catch (const JsonError& error) {
            throw Refusal(Status::BadRequest, "The field " + name + " is malformed: " + error.what());
        }
    }
    std::vector<int> Ints(const std::string& name) const;

    std::string Method;
    std::string Path;
    std::vector<std::string> Segments;
    std::map<std::string, std::string> Fields;
    std::map<std::string, std::string> Headers;
};

}  // namespace tarvello::server
