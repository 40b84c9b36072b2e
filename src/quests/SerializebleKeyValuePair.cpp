/*
 * Reads pairs of name and value, and looks a value up by its key.
 */
#include "quests/SerializebleKeyValuePair.h"

#include "platform/json/Fields.h"
#include "platform/values/Find.h"

namespace tarvello {

std::optional<std::string> SerializebleKeyValuePair::GetValue(const std::vector<SerializebleKeyValuePair>& list,
                                                              std::string_view key) {
    const auto* entry = FindBy(list, &SerializebleKeyValuePair::KeyName, key);
    // The literal becomes a filled optional, so has_value() is false only for a found entry
    // without a value.
    return entry ? entry->KeyValue : "";
}

void SerializebleKeyValuePair::Describe(Fields& fields) {
    fields("attribute_name", KeyName)("value", KeyValue);
}

}  // namespace tarvello
