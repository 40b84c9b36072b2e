#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "platform/log/Log.h"

namespace tarvello {

/// Collects the device log during a test, and fails the test at its end for every error that it did not take.
class LogWatch {
public:
    LogWatch();
    ~LogWatch();

    /// Whether an error containing `text` was logged; all of those are then forgiven.
    [[nodiscard]] bool TakeError(std::string_view text);

    /// How many lines of any level contain `text`.
    int Count(std::string_view text) const;

    const std::vector<std::string>& Lines() const { return _lines; }

    /// Errors are still remembered.
    void ForgetLines() { _lines = {}; }

private:
    std::vector<std::string> _lines;
    std::vector<std::string> _errors;
    LogSink _sink;
};

}  // namespace tarvello
