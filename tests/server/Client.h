#pragma once

#include <map>
#include <memory>
#include <string>

#include "server/base/Json.h"

namespace tarvello::server {

struct Reply {
    int Status = 0;  // 0: no answer
    std::string Body;
    std::string Etag;

    Json Parsed() const { return Json::Parse(Body); }
};

/// Sends requests the way the game does, over one connection that it keeps open.
class Client {
public:
    explicit Client(std::string url);

    /// `request` reads like "PUT /v1/user/city/1". `form` is escaped already.
    Reply Send(const std::string& request, const std::string& form = "");
    /// Keeps the token, and returns the whole answer.
    Json LogIn(const std::string& deviceId = "");

    std::string Token;
    std::int64_t Time = 0;
    std::map<std::string, std::string> Headers;  // they replace those that the client makes
    int TimeoutMilliseconds = 20000;

private:
    std::string _url;
    std::unique_ptr<void, void (*)(void*)> _curl;
};

}  // namespace tarvello::server
