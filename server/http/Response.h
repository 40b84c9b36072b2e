/*
 * Describes the answer to a request, either a JSON body with status Ok or a refusal that carries
 * its reason both in the body and apart from it.
 */
#pragma once

#include <string>

#include "server/base/Json.h"
#include "server/base/Refusal.h"

namespace tarvello::server {

enum class Delivery {
    Send,
    BreakOff,
    KeepSilent,
};

struct Response {
    Response() = default;
    // Not explicit, so that a handler's Json turns into a response by itself.
    Response(const Json& json) : Body(json.Dump()) {}

    static Response Refused(Status code, const std::string& reason) {
        Response response = Json(Json::Object{{"error", reason}});
        response.Code = code;
        response.Reason = reason;
        return response;
    }

    Status Code = Status::Ok;
    std::string Body;
    std::string ContentType = "application/json";
    std::string Etag;
    std::string Reason;
    Delivery How = Delivery::Send;
};

}  // namespace tarvello::server
