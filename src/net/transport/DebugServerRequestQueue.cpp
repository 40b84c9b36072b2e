/*
 * Records copies of requests as three signals announce them: queued, sent and answered. They have
 * to be copies, since the status and answer of a request are filled in later.
 */
#include "net/transport/DebugServerRequestQueue.h"

namespace tarvello {

REGISTER_COMPONENTS(DebugServerRequestQueue);

QueueItem::QueueItem(const RequestData& request)
    : Url(request.GetURL()),
      RequestMethod(request.RequestMethod),
      ServerResponce{request.StatusCode, request.ServerAnswer},
      Headers(request.Headers) {
    for (const auto& [key, value] : request.Parameters) {
        (value.IsLazy() ? LazeParameters : Parameters).emplace_back(key, value.GetValue());
    }
}

void DebugServerRequestQueue::PostConstruct() {
    const auto record = [this](Signal<const RequestData&>& signal, std::vector<QueueItem>& log) {
        // `log` refers to a list of this object, so the lambda may outlive `record` but not the
        // object.
        signal.AddListener(this, [&log](const RequestData& request) { log.emplace_back(request); });
    };
    record(*jSignalOnAddRequestToQueue, ClientQueueLog);
    record(*jSignalOnSendRequestToServer, ServerQueueLog);
    record(*jSignalOnReciveAnswerFromServer, ServerAnswersLog);
}

}  // namespace tarvello
