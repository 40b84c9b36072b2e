#include "quests/SerializebleKeyValuePair.h"

#include <algorithm>

#include "platform/json/Fields.h"

namespace tarvello {

std::optional<std::string> SerializebleKeyValuePair::GetValue(const std::vector<SerializebleKeyValuePair>& list,
                                                              std::string_view key) {
    const auto entry = std::ranges::find(list, key, &SerializebleKeyValuePair::KeyName);
    return entry == list.end() ? "" : entry->KeyValue;
}

void SerializebleKeyValuePair::Describe(Fields& fields) {
    fields("attribute_name", KeyName)("value", KeyValue);
}

}  // namespace tarvello
