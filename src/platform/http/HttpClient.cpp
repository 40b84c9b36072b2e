/*
 * Runs HTTP exchanges on one curl multi handle in the main loop's frames. `Send` puts a `Transfer`
 * in the list; `Poll` lets `Pump` move the bytes, then takes out what is finished and calls back.
 * An answer therefore waits inside its transfer between `Finish` and `Deliver`, so `Pump` and
 * `Drain` can work while no frames run. The transfer shares its `Run` with the handle that the
 * caller got: cancelling that makes the transfer unwanted, and the next `Pump` destroys it.
 */
#include "platform/http/HttpClient.h"

#include <algorithm>
#include <chrono>

#include <arpa/inet.h>
#include <curl/curl.h>

#include "platform/log/Log.h"
#include "platform/reactive/Timers.h"
#include "platform/values/Numbers.h"
#include "platform/values/Text.h"

namespace tarvello {
namespace {

bool IsLoopback(const std::string& url) {
    const std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> parts{curl_url(), curl_url_cleanup};
    char* found = nullptr;
    if (curl_url_set(parts.get(), CURLUPART_URL, url.c_str(), CURLU_GUESS_SCHEME) != CURLUE_OK) return false;
    if (curl_url_get(parts.get(), CURLUPART_HOST, &found, 0) != CURLUE_OK) return false;
    const std::string host = ToLower(found);
    curl_free(found);

    in_addr address{};
    if (inet_pton(AF_INET, host.c_str(), &address) == 1) return ntohl(address.s_addr) >> 24 == IN_LOOPBACKNET;
    return host == "localhost" || host == "[::1]";
}

/// A line break in a header would let its value write headers of its own.
bool BreaksALine(const HttpFields::value_type& header) {
    return (header.first + header.second).find_first_of("\r\n") != std::string::npos;
}

}  // namespace

/// One request, from sending until its callback. Destroying it aborts it.
class HttpClient::Transfer {
public:
    // What fails here becomes a finished transfer with an error, so the caller hears of it from
    // `Poll`, never from inside `Send`.
    Transfer(CURLM* multi, HttpRequest request, Callback<const HttpResponse&> done)
        : _multi(multi), _request(std::move(request)), _done(std::move(done)) {
        if (std::ranges::any_of(_request.Headers, BreaksALine)) {
            Fail("A header contains a line break");
            return;
        }
        SetRequest();
        SetReceivers();
        if (const CURLMcode code = curl_multi_add_handle(_multi, _easy)) Fail(curl_multi_strerror(code));
    }

    // curl holds pointers to this object, its error buffer and the request's body, so it must stay
    // where it was built. A `std::list` keeps its elements in place, even when they are spliced.
    Transfer(const Transfer&) = delete;

    ~Transfer() {
        // curl may use the header list for as long as the easy handle exists, so the list is freed
        // last.
        Run.Cancel();
        curl_multi_remove_handle(_multi, _easy);
        curl_easy_cleanup(_easy);
        curl_slist_free_all(_headers);
    }

    bool Is(const CURL* easy) const { return easy == _easy; }
    bool IsWanted() const { return Run.IsActive() && _done.GetOwner().IsAlive(); }
    bool IsInFlight() const { return IsWanted() && !_finished; }

    void Finish(CURLcode code) {
        // Asked first, because bytes refused by `Receive` end the exchange with curl's general
        // write error, which says nothing of the length.
        if (IsTooLong()) return Fail("The answer is too long");
        if (code == CURLE_ABORTED_BY_CALLBACK) return Fail("The connection ended without an answer");
        if (code != CURLE_OK) return Fail(*_error ? _error : curl_easy_strerror(code));
        long status = 0;
        curl_easy_getinfo(_easy, CURLINFO_RESPONSE_CODE, &status);
        _response.Status = static_cast<int>(status);
        if (_response.IsHttpError()) _response.Error = _statusLine;
        _finished = true;
    }

    void Deliver() {
        // Asked again here, since an earlier callback of the same frame may have cancelled this
        // request.
        if (!IsWanted()) return;
        Run.Cancel();
        Log::Guarded([this] { _done(_response); });
    }

    const Subscription Run = Subscription::Begin();

private:
    void SetRequest() {
        curl_easy_setopt(_easy, CURLOPT_URL, _request.Url.c_str());
        curl_easy_setopt(_easy, CURLOPT_PROTOCOLS_STR, "http,https");
        curl_easy_setopt(_easy, CURLOPT_NOSIGNAL, 1L);
        curl_easy_setopt(_easy, CURLOPT_QUICK_EXIT, 1L);  // Else ending it waits for a silent name server.
        curl_easy_setopt(_easy, CURLOPT_PREREQFUNCTION, &SendOnlyOnce);
        curl_easy_setopt(_easy, CURLOPT_PREREQDATA, _easy);
        // Rounded up, since curl takes 0 for no limit: 0.0005 seconds become 1 ms. A negative
        // timeout becomes 0, and so none.
        curl_easy_setopt(_easy, CURLOPT_TIMEOUT_MS, long{std::max(CeilToInt(_request.TimeoutSeconds * 1000), 0)});
        curl_easy_setopt(_easy, CURLOPT_CONNECTTIMEOUT, long{_request.StallSeconds});
        curl_easy_setopt(_easy, CURLOPT_LOW_SPEED_LIMIT, 1L);
        curl_easy_setopt(_easy, CURLOPT_LOW_SPEED_TIME, long{_request.StallSeconds});
        // Sooner than the server, so that no request meets a connection that is just being closed.
        curl_easy_setopt(_easy, CURLOPT_MAXAGE_CONN, 25L);
        // A proxy would look for a loopback address on its own machine, not on this one.
        if (IsLoopback(_request.Url)) curl_easy_setopt(_easy, CURLOPT_PROXY, "");

        if (_request.Method != "GET") {
            curl_easy_setopt(_easy, CURLOPT_CUSTOMREQUEST, _request.Method.c_str());
            // The size is given because a body may contain zero bytes. curl does not copy the
            // body, but reads it from `_request` while sending.
            curl_easy_setopt(_easy, CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t{std::ssize(_request.Body)});
            curl_easy_setopt(_easy, CURLOPT_POSTFIELDS, _request.Body.data());
            // Else curl would declare the body a form. It must be set before the loop below copies
            // the headers.
            if (!_request.Header("Content-Type")) _request.SetHeader("Content-Type", "application/octet-stream");
        }

        // To curl, "Name;" is an empty header and "Name:" is none.
        for (const auto& [name, value] : _request.Headers) {
            _headers = curl_slist_append(_headers, (value.empty() ? name + ';' : name + ": " + value).c_str());
        }
        _headers = curl_slist_append(_headers, "Expect:");
        curl_easy_setopt(_easy, CURLOPT_HTTPHEADER, _headers);
    }

    void SetReceivers() {
        curl_easy_setopt(_easy, CURLOPT_ERRORBUFFER, _error);
        curl_easy_setopt(_easy, CURLOPT_WRITEDATA, this);
        curl_easy_setopt(_easy, CURLOPT_WRITEFUNCTION, &Receive<&Transfer::AddToBody>);
        curl_easy_setopt(_easy, CURLOPT_HEADERDATA, this);
        curl_easy_setopt(_easy, CURLOPT_HEADERFUNCTION, &Receive<&Transfer::AddHeaderLine>);
    }

    /// When a connection that served before ends without an answer, curl would ask again on another. Only the caller
    /// can tell whether that is safe: what was asked for may have been done.
    static int SendOnlyOnce(void* easy, char*, char*, int, int) {
        // The first attempt finds 0 bytes sent and goes ahead. A repeat finds the size of the
        // first request and is aborted, which `Finish` reports as a connection that ended without
        // an answer.
        long sentBytes = 0;
        curl_easy_getinfo(static_cast<CURL*>(easy), CURLINFO_REQUEST_SIZE, &sentBytes);
        return sentBytes == 0 ? CURL_PREREQFUNC_OK : CURL_PREREQFUNC_ABORT;
    }

    template <void (Transfer::*Take)(std::string_view)>
    static size_t Receive(char* bytes, size_t, size_t count, void* transfer) {
        // Header lines and body count together towards the limit. Returning 0 for bytes that did
        // come makes curl end the exchange.
        auto* self = static_cast<Transfer*>(transfer);
        self->_received += count;
        if (self->IsTooLong()) return 0;
        (self->*Take)({bytes, count});
        return count;
    }

    bool IsTooLong() const { return _received > _request.LongestAnswer; }
    void AddToBody(std::string_view bytes) { _response.Body += bytes; }

    void AddHeaderLine(std::string_view line) {
        if (line.starts_with("HTTP/")) {
            _statusLine = Trim(line);
            _response.Headers.clear();  // Those were a proxy's, or an interim answer's.
        } else if (const size_t colon = line.find(':'); colon != line.npos) {
            // Only the first colon divides: `Location: /a:b` splits at 8, and the value keeps its
            // own colon.
            _response.Headers.emplace_back(line.substr(0, colon), Trim(line.substr(colon + 1)));
        }
    }

    void Fail(std::string error) {
        // Replaces the whole response, so the status is 0 again and a partial body or header list
        // is dropped.
        _response = {.Error = std::move(error)};
        _finished = true;
    }

    CURLM* _multi;
    CURL* _easy = curl_easy_init();
    curl_slist* _headers = nullptr;
    HttpRequest _request;
    Callback<const HttpResponse&> _done;
    HttpResponse _response;
    std::string _statusLine;
    size_t _received = 0;
    char _error[CURL_ERROR_SIZE]{};
    bool _finished = false;
};

HttpClient::HttpClient() {
    static const CURLcode started = curl_global_init(CURL_GLOBAL_DEFAULT);
    _multi = started == CURLE_OK ? curl_multi_init() : nullptr;
    if (!_multi) throw std::runtime_error("The HTTP library cannot start");
}

HttpClient::~HttpClient() {
    // Each transfer takes itself out of the multi handle, so all must go while that still exists.
    // The list's own destructor would run too late.
    _transfers.clear();
    curl_multi_cleanup(_multi);
}

Subscription HttpClient::Send(HttpRequest request, Callback<const HttpResponse&> done) {
    if (!_polling.IsActive()) _polling = EveryFrame({this, &HttpClient::Poll});
    return _transfers.emplace_back(_multi, std::move(request), std::move(done)).Run;
}

bool HttpClient::IsIdle() const {
    return std::ranges::none_of(_transfers, &Transfer::IsWanted);
}

bool HttpClient::Drain(double realSeconds) {
    const auto start = std::chrono::steady_clock::now();
    for (Pump(); std::ranges::any_of(_transfers, &Transfer::IsInFlight); Pump()) {
        if (std::chrono::steady_clock::now() - start > std::chrono::duration<double>(realSeconds)) return false;
        // Returns early on traffic, and after 50 ms without any, so that the time limit is checked
        // again.
        curl_multi_poll(_multi, nullptr, 0, 50, nullptr);
    }
    return true;
}

void HttpClient::Pump() {
    _transfers.remove_if(std::not_fn(&Transfer::IsWanted));
    if (_transfers.empty()) return;

    int count = 0;
    curl_multi_perform(_multi, &count);
    while (const CURLMsg* message = curl_multi_info_read(_multi, &count)) {
        for (Transfer& transfer : _transfers) {
            if (message->msg == CURLMSG_DONE && transfer.Is(message->easy_handle))
                transfer.Finish(message->data.result);
        }
    }
}

void HttpClient::Poll() {
    Pump();

    // Set apart first, since a callback may send or abort.
    std::list<Transfer> finished;
    // Takes out the finished and the unwanted; `Deliver` passes over the latter. `next` steps on
    // before the splice, which carries the current element into the other list.
    for (auto next = _transfers.begin(); next != _transfers.end();) {
        const auto transfer = next++;
        if (!transfer->IsInFlight()) finished.splice(finished.end(), _transfers, transfer);
    }
    for (Transfer& transfer : finished) transfer.Deliver();
    // Asked after the callbacks, so that a request which one of them has sent keeps the polling
    // going.
    if (_transfers.empty()) _polling.Cancel();
}

}  // namespace tarvello
