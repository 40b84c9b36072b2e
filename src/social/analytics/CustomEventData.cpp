/*
 * Renders an analytics event as readable text: its name, a colon, then one "key: value" line for
 * each parameter.
 */
#include "social/analytics/CustomEventData.h"

#include "platform/values/Format.h"
#include "platform/values/Text.h"

namespace tarvello {

std::string ValueText(const EventValue& value) {
    return std::visit(
        []<class T>(const T& held) {
            if constexpr (std::same_as<T, NamedNumber>) {
                return held.Name;
            } else {
                return ToText(held);
            }
        },
        value);
}

std::string CustomEventData::ToString() const {
    std::vector<std::string> lines;
    // A missing list prints like an empty one, as the name and a colon; value_or returns a copy
    // that lives through the loop.
    for (const auto& [key, value] : Params.value_or(EventParameters{})) lines.push_back(key + ": " + ValueText(value));
    return EventName + ": " + Join(lines, "\n");
}

}  // namespace tarvello
