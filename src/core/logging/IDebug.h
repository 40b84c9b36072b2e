#pragma once

#include <exception>
#include <string_view>

namespace tarvello {

/// The log's `Debug` channel as an injectable service.
class IDebug {
public:
    virtual ~IDebug() = default;

    virtual void Log(std::string_view message) = 0;
    virtual void LogError(std::string_view message) = 0;

    /// Writes at the plain level, like `Log`.
    virtual void LogWarning(std::string_view message) = 0;
    virtual void LogException(const std::exception& exception) = 0;
};

}  // namespace tarvello
