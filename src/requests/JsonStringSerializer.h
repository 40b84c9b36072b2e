#pragma once

#include <deque>

#include "net/serialization/IStringSerializer.h"
#include "platform/inject/Inject.h"
#include "platform/json/JsonWorker.h"

namespace tarvello {

class Injector;
struct UpdateTickSignal;

/// Hands over at most one answer in a frame. Only the parsing of the text happens beside the main thread.
class JsonStringSerializer final : public IStringSerializer, public Injectable {
public:
    const ReadContext& Settings() const override { return _settings; }

private:
    struct Job {
        PendingJson Tree;
        std::function<void(const Json&)> Read;  ///< Empty once it has failed.
        std::function<void()> Deliver;
    };

    void PostConstruct() override;
    void Enqueue(std::string text, std::function<void(const Json&)> read, std::function<void()> deliver) override;
    void DispatcherWorker();
    static bool TryRead(Job& job);

    Inject<Injector> jInjector{this};
    Inject<UpdateTickSignal> jUpdateTick{this};

    ReadContext _settings;
    std::deque<Job> _queue;
};

}  // namespace tarvello
