#pragma once

#include <string>

namespace tarvello {

/// Hands the analytics events to their providers, which it starts once it knows the player.
class IAnalyticsManager {
public:
    virtual ~IAnalyticsManager() = default;

    virtual void Initialize(const std::string& playerId) = 0;
};

}  // namespace tarvello
