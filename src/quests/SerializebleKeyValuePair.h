#pragma once

#include <optional>
#include <string>
#include <vector>

namespace tarvello {

class Fields;

/// One parameter of a condition or an award: "value_1", "value_2" or "value_3", with a number as text.
struct SerializebleKeyValuePair {
    /// Of the first entry with that key: empty when there is no such entry, none when its value is the JSON null.
    static std::optional<std::string> GetValue(const std::vector<SerializebleKeyValuePair>& list, std::string_view key);

    void Describe(Fields& fields);

    std::string KeyName;
    std::optional<std::string> KeyValue;
};

}  // namespace tarvello
