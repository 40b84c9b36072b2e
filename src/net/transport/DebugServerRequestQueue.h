#pragma once

#include "net/transport/RequestData.h"
#include "platform/context/View.h"

namespace tarvello {

struct ServerResponce {
    int StatusCode = 0;
    std::string Message;
};

/// A request as it was at one moment.
struct QueueItem {
    explicit QueueItem(const RequestData& request);

    std::string Name() const { return fmt::format("{} {}", Url, RequestMethod); }

    std::string Url;
    tarvello::RequestMethod RequestMethod;
    tarvello::ServerResponce ServerResponce;
    HttpFields Parameters;
    HttpFields LazeParameters;
    HttpFields Headers;
};

/// A developer's aid: placed in a scene, it keeps a copy of every request that the three request signals announce.
class DebugServerRequestQueue final : public View {
public:
    std::vector<QueueItem> CurrentQueue;
    std::vector<QueueItem> ClientQueueLog;
    std::vector<QueueItem> ServerQueueLog;
    std::vector<QueueItem> ServerAnswersLog;

private:
    void PostConstruct() override;

    Inject<SignalOnAddRequestToQueue> jSignalOnAddRequestToQueue{this};
    Inject<SignalOnSendRequestToServer> jSignalOnSendRequestToServer{this};
    Inject<SignalOnReciveAnswerFromServer> jSignalOnReciveAnswerFromServer{this};
};

}  // namespace tarvello
