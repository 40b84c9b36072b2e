#pragma once

#include "platform/inject/Inject.h"
#include "social/analytics/AnalyticsSdks.h"

namespace tarvello {

struct DataFolder;

// Stand-ins for the analytics services. Each appends its events to a file in the data folder's analytics/, one JSON
// object a line, and keeps a file that has grown large as NAME.old.

class LocalGameEventSdk final : public IGameEventSdk, public Injectable {
public:
    static constexpr const char* File = "analytics/game-events.jsonl";

    void Start(const std::string& userId) override { _userId = userId; }
    void RecordEvent(const std::string& name, const EventParameters& parameters) override;

private:
    Inject<DataFolder> jDataFolder{this};
    std::string _userId;
};

class LocalCustomEventSdk final : public ICustomEventSdk, public Injectable {
public:
    static constexpr const char* File = "analytics/custom-events.jsonl";

    void CustomEvent(const std::string& name, const EventParameters& data) override;

private:
    Inject<DataFolder> jDataFolder{this};
};

}  // namespace tarvello
