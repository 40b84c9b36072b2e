/*
 * Turns a request line such as "PUT /v1/user/city/1" into one blocking libcurl transfer and
 * gathers its status, body and Etag. LogIn goes through Send and keeps the token that later calls
 * put into their headers and their hash, so it comes before requests that need a login. The calls
 * share one curl handle, so two threads must not use the same Client at once.
 */
#include "server/Client.h"

#include <curl/curl.h>

#include "server/base/Digest.h"

namespace tarvello::server {
namespace {

std::size_t Append(char* bytes, std::size_t, std::size_t size, void* text) {
    static_cast<std::string*>(text)->append(bytes, size);
    return size;
}

}  // namespace

Client::Client(std::string url) : _url(std::move(url)), _curl(curl_easy_init(), curl_easy_cleanup) {}

Reply Client::Send(const std::string& request, const std::string& form) {
    const std::string method = request.substr(0, request.find(' '));
    const std::string time = std::to_string(Time);
    std::map<std::string, std::string> headers = Headers;
    // insert skips names that are already there, so an entry of Headers wins over the computed
    // one.
    headers.insert({{"access-token", Token}, {"time", time}, {"hash", Md5Hex(Md5Hex(Token + time))}});
    curl_slist* lines = nullptr;
    for (const auto& [name, value] : headers) lines = curl_slist_append(lines, (name + ": " + value).c_str());

    Reply reply;
    CURL* curl = _curl.get();
    curl_easy_reset(curl);
    curl_easy_setopt(curl, CURLOPT_URL, (_url + request.substr(method.size() + 1)).c_str());
    curl_easy_setopt(curl, CURLOPT_PROXY, "");
    curl_easy_setopt(curl, CURLOPT_FORBID_REUSE, 1L);  // On a used connection, curl repeats what got no answer.
    curl_easy_setopt(curl, CURLOPT_CUSTOMREQUEST, method.c_str());
    curl_easy_setopt(curl, CURLOPT_HTTPHEADER, lines);
    curl_easy_setopt(curl, CURLOPT_TIMEOUT_MS, long{TimeoutMilliseconds});
    curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, Append);
    curl_easy_setopt(curl, CURLOPT_WRITEDATA, &reply.Body);
    // curl does not copy these bytes, so form has to live until the transfer ends. An empty PUT
    // sends a single space as its body.
    if (method != "GET")
        curl_easy_setopt(curl, CURLOPT_POSTFIELDS, method == "PUT" && form.empty() ? " " : form.c_str());

    long status = 0;
    // A failed transfer leaves the status at 0.
    if (curl_easy_perform(curl) == CURLE_OK) curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
    curl_slist_free_all(lines);
    reply.Status = static_cast<int>(status);
    curl_header* etag = nullptr;
    if (curl_easy_header(curl, "Etag", 0, CURLH_HEADER, -1, &etag) == CURLHE_OK) reply.Etag = etag->value;
    return reply;
}

Json Client::LogIn(const std::string& deviceId) {
    // The login's hash then covers the time alone.
    Token.clear();
    Json answer = Send("POST /v1/auth/login", "device_id=" + deviceId + "&type=android").Parsed();
    Token = answer["access_token"].Text();
    return answer;
}

}  // namespace tarvello::server
