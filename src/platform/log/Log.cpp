/*
 * Keeps one shared list of writers, which LogSink objects join when built and leave when
 * destroyed, and passes each line to them in that order under one lock.
 */
#include "platform/log/Log.h"

#include <iostream>
#include <mutex>
#include <vector>

namespace tarvello {
namespace {

// Recursive, so a writer that logs does not deadlock its own thread.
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
    if (sinks.empty() && level >= LogLevel::Error) std::cerr << line << '\n';
    for (const LogSink::Writer* sink : sinks) (*sink)(level, line);
}

}  // namespace tarvello
