#pragma once

#include <exception>
#include <functional>
#include <string_view>

#include <fmt/core.h>

namespace tarvello {

enum class LogLevel { Info, Warning, Error, Exception };

/// Receives every line of the device log for as long as it exists. With no sink, errors go to the terminal.
class LogSink {
public:
    using Writer = std::function<void(LogLevel, std::string_view)>;

    explicit LogSink(Writer writer);
    ~LogSink();
    LogSink(const LogSink&) = delete;
    LogSink& operator=(const LogSink&) = delete;

private:
    Writer _writer;
};

/// The device log. Any thread may write to it.
namespace Log {

void Write(LogLevel level, std::string_view line);

template <class... Args>
void Info(fmt::format_string<Args...> format, Args&&... args) {
    Write(LogLevel::Info, fmt::format(format, std::forward<Args>(args)...));
}

template <class... Args>
void Warning(fmt::format_string<Args...> format, Args&&... args) {
    Write(LogLevel::Warning, fmt::format(format, std::forward<Args>(args)...));
}

template <class... Args>
void Error(fmt::format_string<Args...> format, Args&&... args) {
    Write(LogLevel::Error, fmt::format(format, std::forward<Args>(args)...));
}

/// Runs game code on behalf of the frame loop: an exception ends that one call and is logged, and the game goes on.
template <class Function>
void Guarded(Function&& function) {
    try {
        function();
    } catch (const std::exception& error) {
        Write(LogLevel::Exception, error.what());
    }
}

}  // namespace Log
}  // namespace tarvello
