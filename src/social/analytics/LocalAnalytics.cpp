/*
 * Logs events to local files, one JSON line each. EventJson builds the time, name and parameters,
 * and Append writes the line. Game events also get the client version and the user id given to
 * Start, which is empty until Start is called.
 */
#include "social/analytics/LocalAnalytics.h"

#include <fstream>

#include "platform/json/Json.h"
#include "platform/reactive/Time.h"
#include "platform/storage/DataFolder.h"

namespace tarvello {

namespace {

constexpr std::streamoff LargestFile = 4 << 20;

Json JsonOf(const EventValue& value) {
    return std::visit(
        []<class T>(const T& held) -> Json {
            // A named number is logged as its number, whereas ValueText shows its name.
            if constexpr (std::same_as<T, NamedNumber>) {
                return held.Number;
            } else {
                return held;
            }
        },
        value);
}

Json EventJson(const std::string& name, const EventParameters& parameters) {
    Json::Object members;
    for (const auto& [key, value] : parameters) members.push_back({key, JsonOf(value)});
    return Json::Object{{"time", static_cast<int64_t>(Time::Unix())}, {"event", name}, {"parameters", members}};
}

// An event that cannot be written is lost, as one that cannot be sent would be.
void Append(const std::filesystem::path& path, const Json& event) {
    std::error_code ignored;
    // Opening the stream creates the file but not its folder, so the folder has to exist first.
    std::filesystem::create_directories(path.parent_path(), ignored);
    std::ofstream file(path, std::ios::app);
    file << event.ToString() << std::endl;
    // Checked after the write, so the line that crosses 4,194,304 bytes stays in the old file. On
    // a failed stream tellp gives -1 and nothing is renamed.
    if (file.tellp() > LargestFile) std::filesystem::rename(path, path.string() + ".old", ignored);
}

}  // namespace

void LocalGameEventSdk::RecordEvent(const std::string& name, const EventParameters& parameters) {
    Json event = EventJson(name, parameters);
    event.Set("user", _userId);
    event.Set("version", ClientVersion);
    Append(*jDataFolder / File, event);
}

void LocalCustomEventSdk::CustomEvent(const std::string& name, const EventParameters& data) {
    Append(*jDataFolder / File, EventJson(name, data));
}

}  // namespace tarvello
