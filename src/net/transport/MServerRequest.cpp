/*
 * Sends requests to the server, one at a time, from a normal queue and an ETag queue. `TakeNext`
 * moves a request into `_requestInProcess`, and while that is set neither queue moves on. `Send`
 * and `SendCached` then prepare it, wait in `Exchange` and end in `Succeed` or `Fail`, though
 * `SendCached` may also answer from stored data without the network. A delivered answer frees the
 * slot and pumps the queues, whereas a failure leaves it taken until the request is resent,
 * skipped or dropped by `Restart`.
 */
#include "net/transport/MServerRequest.h"

#include "core/logging/Logging.h"
#include "core/time/ITimerManager.h"
#include "core/values/FlagsHelper.h"
#include "net/IServerCommunicator.h"
#include "net/NetworkSettings.h"
#include "net/cache/ILocalDataManager.h"
#include "net/cache/LocalRequestData.h"
#include "net/transport/ServerResponseCodes.h"
#include "net/transport/WireFormat.h"
#include "platform/http/IHttpClient.h"
#include "platform/log/Log.h"
#include "platform/reactive/Time.h"
#include "platform/storage/Preferences.h"

namespace tarvello {

namespace {

// The network lines of this class pass through here, so that `MaskSecrets` sees them before the
// log does.
void LogNetwork(std::string line) {
    Logging::Log(LoggingChannel::Network, MaskSecrets(std::move(line)));
}

// Answers can be long, so the line is only made for a reader.
void LogAnswer(const RequestData& request) {
    if (!FlagsHelper::IsSet(Logging::ActiveChannels(), LoggingChannel::Network)) return;
    std::string time;
    if (request.Duration > 0) {
        // 100 ms is shown in green, 300 in orange and 500 in red.
        const char* color = request.Duration >= 500 ? "#FF0000" : request.Duration >= 250 ? "#FF4500" : "#008000";
        time = fmt::format(" <b><color={}>Time: {} ms</color></b>", color, request.Duration);
    }
    LogNetwork(fmt::format(
        "<b><color=#9966ff>Request Received:</color> <color=#b3b300>{}</color> {} </b> Code:<b>{}</b> {}Text: {}",
        request.RequestMethod, request.GetURL(), request.StatusCode, time, request.ServerAnswer));
}

bool IsSuccess(const HttpResponse& response) {
    return !response.IsHttpError() && ServerResponseCodes::IsSuccess(response.Status);
}

}  // namespace

void MServerRequest::SendRequest(RequestData request) {
    const bool lazy = request.UrlAdditionalParams.IsLazy() ||
                      std::ranges::any_of(request.Parameters, [](const auto& field) { return field.second.IsLazy(); });
    LogNetwork(fmt::format("<b><color=#9966ff>Request Added{}</color> {} {}</b>", lazy ? ":" : "",
                           request.RequestMethod, request.URL));

    // Stamped when queued and not when sent: `Send` builds the request with this time, however
    // long it has waited.
    request.UTC0 = jTimerManager->CurrentUTC();
    _requestQueue.push_back(std::make_shared<RequestData>(std::move(request)));
    PumpRequests();
}

void MServerRequest::SendRequestHash(RequestData request) {
    // Such a request is dropped without a call to either of its callbacks.
    if (request.URL.empty()) return LogNetwork("Request url is null or empty.");

    request.UTC0 = jTimerManager->CurrentUTC();
    _hashRequestsQueue.push_back(std::make_shared<RequestData>(std::move(request)));
    PumpHashRequests();
}

void MServerRequest::ResendLastRequest() {
    if (!_requestInProcess) return;
    _attempt.Reset();
    // A request that came from the ETag queue is resent by `Send` as well, so the cache is neither
    // read nor written for it.
    StartRoutine(_attempt, Send(_requestInProcess));
}

void MServerRequest::SkipFailedRequest() {
    _requestInProcess = nullptr;
    // If this puts a request in flight, the next call finds the slot taken and does nothing.
    PumpHashRequests();
    PumpRequests();
}

void MServerRequest::Restart() {
    StopAndClearRequestQueue();
    // Clearing the slot alone would leave the attempt that was started for it.
    _attempt.Reset();
    _requestInProcess = nullptr;
}

void MServerRequest::PumpRequests() {
    if (const RequestPtr next = TakeNext(_requestQueue)) StartRoutine(_attempt, Send(next));
}

void MServerRequest::PumpHashRequests() {
    if (const RequestPtr next = TakeNext(_hashRequestsQueue)) StartRoutine(_attempt, SendCached(next));
}

MServerRequest::RequestPtr MServerRequest::TakeNext(Queue& queue) {
    // Both queues pass this one test, which is what keeps a second request from starting beside
    // the first.
    if (_requestInProcess || queue.empty()) return nullptr;
    _requestInProcess = std::move(queue.front());
    queue.pop_front();
    return _requestInProcess;
}

// The routine shares ownership of the request, so it stays alive across the waits even when
// `_requestInProcess` is cleared meanwhile.
Routine MServerRequest::Send(RequestPtr request) {
    std::string path;
    // A lazy part of the URL may throw. `Prepare` has then reported the failure already, so the
    // routine just ends.
    if (!Prepare(*request, [&] { path = request->GetURL(); })) co_return;
    co_await NextFrame();
    HttpRequest outgoing;
    const auto build = [&] {
        outgoing = Build(*request, path, request->UTC0);
        // The parameters are evaluated for the request and again for this line, so reading a lazy
        // one twice must do no harm.
        LogNetwork(fmt::format("<color=#9966ff><b>Request Sent:</b></color> <b><color=#9966ff>{}</color> {}</b>?{}",
                               request->RequestMethod, ServerUrl() + path,
                               ParameterString(Evaluate(request->Parameters))));
    };
    if (!Prepare(*request, build)) co_return;
    outgoing.TimeoutSeconds = jNetworkSettings->NetworkTimeoutRequestTime;
    Log::Guarded([&] { ResponseSent.Dispatch(*request); });

    HttpResponse response;
    co_await Exchange(*request, std::move(outgoing), response);
    IsSuccess(response) ? Succeed(*request, response.Body) : Fail(*request, response.Status, response.Error);
}

Routine MServerRequest::SendCached(RequestPtr request) {
    std::string path;
    if (!Prepare(*request, [&] { path = request->GetURL(); })) co_return;
    const LocalRequestData* stored = CacheEntry(path);
    // A copy, because the entry lies in a list that may change during the waits below. For the
    // same reason it is looked up again before the new answer is stored.
    const LocalRequestData cached = stored ? *stored : LocalRequestData{};
    if (cached.IsCurrent()) {
        // The status matters only if the callback throws, when it is passed to `Fail`. The request
        // then stays in flight, so the queues must not be pumped.
        if (!Deliver(*request, cached.Answer, ServerResponseCodes::SuccessOK)) co_return;
        PumpRequests();
        PumpHashRequests();
        co_return;
    }

    HttpRequest outgoing;
    if (!Prepare(*request, [&] { outgoing = Build(*request, path, jTimerManager->CurrentUTC()); })) co_return;
    // A text that is no longer intact must be fetched anew: with its hash sent along, the server
    // could reply "not modified", and there would be nothing valid to deliver.
    const bool revalidating = cached.IsIntact() && !cached.Hash.empty();
    if (revalidating) outgoing.SetHeader("If-None-Match", cached.Hash);

    HttpResponse response;
    co_await Exchange(*request, std::move(outgoing), response);
    if (IsSuccess(response)) {
        // Refreshes an entry that exists already; a path without one is not added here. Storing
        // comes before the callback, so the callback finds the new answer in the cache.
        if (LocalRequestData* entry = CacheEntry(path))
            entry->Store(response.Body, response.Header("Etag").value_or(""));
        Succeed(*request, response.Body);
    } else if (revalidating && response.Status == ServerResponseCodes::RedirectionNotModified) {
        // A "not modified" reply has no body, so the copy taken before the request is delivered.
        Succeed(*request, cached.Answer);
    } else {
        Fail(*request, response.Status, response.Error);
    }
}

// Works on references into the caller's routine, so it has to be awaited at once, as both callers
// do.
Routine MServerRequest::Exchange(RequestData& request, HttpRequest outgoing, HttpResponse& response) {
    const Stopwatch stopwatch;
    response = co_await jHttp->Fetch(_attempt, std::move(outgoing));
    if (jNetworkSettings->SimulateNetwork) co_await Seconds(jNetworkSettings->SimulateNetworkDelay);

    // Read after the simulated delay, so a fetch of 100 ms with a delay of 0.5 seconds counts as
    // about 600 ms.
    request.Duration = static_cast<float>(stopwatch.Milliseconds());
    // Set before the log line and the signal, which read them from the request, as `Fail` later
    // does with the answer.
    request.StatusCode = response.Status;
    request.ServerAnswer = response.Body;
    LogAnswer(request);
    Log::Guarded([&] { ResponseReceived.Dispatch(request); });
}

bool MServerRequest::Prepare(RequestData& request, const std::function<void()>& step) {
    try {
        step();
        return true;
    } catch (const std::exception& error) {
        // `Fail` calls `GetURL` again, and a lazy part that throws would throw once more, this
        // time out of the handler.
        request.UrlAdditionalParams = {};  // It may be what threw.
        Fail(request, ServerResponseCodes::ClientInternalException, error.what());
        return false;
    }
}

HttpRequest MServerRequest::Build(const RequestData& request, const std::string& path, int64_t time) {
    return BuildRequest(request.RequestMethod, ServerUrl() + path, Evaluate(request.Parameters), request.Headers,
                        jServerCommunicator->AccessToken, time);
}

// The request stays in flight during its callback, so whatever that queues goes behind those that wait already.
bool MServerRequest::Deliver(RequestData& request, const std::string& body, int status) {
    try {
        request.SuccessCallback(body);
    } catch (const std::exception& error) {
        Log::Write(LogLevel::Exception, MaskSecrets(error.what()));
        // An answer that the callback cannot digest counts as a failed request, under the status
        // it came with. The slot stays taken, so later requests do not overtake it.
        Fail(request, status, "");
        return false;
    }
    // The callback may have called `Restart` and sent something new, so the slot is cleared only
    // if it still holds this request.
    if (_requestInProcess.get() == &request) _requestInProcess = nullptr;
    return true;
}

void MServerRequest::Succeed(RequestData& request, const std::string& body) {
    if (!Deliver(request, body, request.StatusCode)) return;
    // The ETag queue gets the free slot first, and the normal queue gets it if nothing was taken.
    PumpHashRequests();
    PumpRequests();
}

// Leaves `_requestInProcess` as it is, so the error callback can lead to `ResendLastRequest` or
// `SkipFailedRequest`.
void MServerRequest::Fail(const RequestData& request, int status, const std::string& message) {
    request.RequestErrorCallback({status, message, request.GetURL(), request.ServerAnswer});
}

// Decides on the address at the first call and keeps it, so later changes to the settings or the
// preference have no effect on this object. An empty custom address falls through to the one from
// the settings, and is logged as an error.
const std::string& MServerRequest::ServerUrl() {
    if (_serverUrl) return *_serverUrl;

    if (jNetworkSettings->UseCustomServer) _serverUrl = jPreferences->GetString("custom_server");
    if (_serverUrl && !_serverUrl->empty()) return *_serverUrl;

    _serverUrl = jNetworkSettings->ServerAddress();
    if (jNetworkSettings->UseCustomServer) {
        Logging::LogError(LoggingChannel::Debug,
                          "No custom server address was found in the preferences. Using " + *_serverUrl);
    }
    return *_serverUrl;
}

// Null when there is no keeper, or when it has no entry for this path. The server's address is not
// part of the key. The result points into the keeper's list, so do not hold it across a wait.
LocalRequestData* MServerRequest::CacheEntry(const std::string& path) const {
    const auto keeper = jLocalDataManager->GetData<LocalReuqestDataKeeper>();
    return keeper ? keeper->GetLocalRequestData(path) : nullptr;
}

}  // namespace tarvello
