/*
 * Parses queued texts in the background and delivers the results in the order they were queued.
 * Enqueue starts the parsing at once, while DispatcherWorker, run by the update tick, looks only
 * at the front job, so one slow text holds back those behind it.
 */
#include "requests/JsonStringSerializer.h"

#include "core/game/ApplicationSignals.h"
#include "core/logging/Logging.h"
#include "net/transport/WireFormat.h"
#include "requests/SerializationConverters.h"

namespace tarvello {

void JsonStringSerializer::PostConstruct() {
    // The converters come first, so that the settings are complete before a tick can read a job.
    CollectConverters(_settings, *jInjector);
    jUpdateTick->AddListener(this, &JsonStringSerializer::DispatcherWorker);
}

void JsonStringSerializer::Enqueue(std::string text, std::function<void(const Json&)> read,
                                   std::function<void()> deliver) {
    _queue.push_back({JsonWorker::Parse(std::move(text)), std::move(read), std::move(deliver)});
}

void JsonStringSerializer::DispatcherWorker() {
    if (_queue.empty() || !_queue.front().Tree.IsDone()) return;
    // After a failed read the job stays in front for this tick. TryRead has emptied Read by then,
    // so the next tick goes straight to Deliver and the queue moves on.
    if (_queue.front().Read && !TryRead(_queue.front())) return;

    // The job leaves the queue before its callback runs, so a callback that throws is not run
    // again and one that enqueues does not disturb the front.
    const std::function<void()> deliver = std::move(_queue.front().Deliver);
    _queue.pop_front();
    try {
        deliver();
    } catch (const std::exception& error) {
        Logging::LogError(LoggingChannel::Core, fmt::format("JsonStringSerializer Exception:\n{}", error.what()));
        CallbackFailed.Dispatch(error);
    }
}

bool JsonStringSerializer::TryRead(Job& job) try {
    // The exchange empties Read before the call, so it is cleared even when the call throws.
    std::exchange(job.Read, nullptr)(job.Tree.Get());
    return true;
} catch (const std::exception& error) {
    constexpr size_t ShownLength = 50;
    // The error text is masked as well as the shown start, because errors thrown by ReadJson quote
    // the whole JSON object.
    const std::string start = MaskSecrets(job.Tree.Text().substr(0, ShownLength));
    Logging::LogError(LoggingChannel::Core,
                      fmt::format("JsonStringSerializer.DeserializationWorker : {}. Error: {}</Color>", start,
                                  MaskSecrets(error.what())));
    return false;
}

}  // namespace tarvello
