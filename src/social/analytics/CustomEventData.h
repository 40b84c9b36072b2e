#pragma once

#include <optional>

#include "social/analytics/AnalyticsSdks.h"

namespace tarvello {

std::string ValueText(const EventValue& value);

struct CustomEventData {
    std::string ToString() const;

    std::string EventName;
    /// An empty list still gets the common parameters; no list does not.
    std::optional<EventParameters> Params;
};

}  // namespace tarvello
