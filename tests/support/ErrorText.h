#pragma once

#include <exception>
#include <string>

namespace tarvello {

/// The text of the exception that `action` throws.
template <class Action>
std::string ErrorText(Action action) {
    try {
        action();
    } catch (const std::exception& error) {
        return error.what();
    }
    return "(nothing was thrown)";
}

}  // namespace tarvello
