#include "platform/log/Log.h"

#include <cstdio>
#include <mutex>
#include <vector>

namespace tarvello {
namespace {

std::recursive_mutex sinksMutex;
std::vector<const LogSink::Writer*> sinks;

}  // namespace

LogSink::LogSink(Writer writer) : _writer(std::move(writer)) {
    const std::scoped_lock lock{sinksMutex};
    sinks.push_back(&_writer);
}

LogSink::~LogSink() {
    const std::scoped_lock lock{sinksMutex};
    std::erase(sinks, &_writer);
}

void Log::Write(LogLevel level, std::string_view line) {
    const std::scoped_lock lock{sinksMutex};
    if (sinks.empty() && level >= LogLevel::Error) fmt::print(stderr, "{}\n", line);
    for (const LogSink::Writer* sink : sinks) (*sink)(level, line);
}

}  // namespace tarvello
