/*
 * Reads simple JSON answers into text values by name, and looks single values up in them.
 */
#include "net/serialization/FlatAnswer.h"

#include "platform/json/Json.h"

namespace tarvello {

OrderedMap<std::string, std::string> ReadFlatObject(std::string_view answer) {
    const Json json = Json::Parse(answer);
    if (json.IsNull()) return {};

    OrderedMap<std::string, std::string> values;
    for (const auto& [name, value] : json.Members()) {
        // A null member is left out, so for `{"a":1,"b":null}` the key `b` counts as lacking.
        if (!value.IsNull()) values.Set(name, value.AsText());
    }
    return values;
}

// The result refers into `object`, which must outlive it.
const std::string& RequireValue(const OrderedMap<std::string, std::string>& object, const std::string& key) {
    const std::string* value = object.Find(key);
    if (!value) throw JsonError("the answer lacks \"" + key + '"');
    return *value;
}

std::optional<std::string> GetResponseValue(std::string_view answer, const std::string& key) try {
    // The map is a temporary; the value is copied into the result before it goes.
    return RequireValue(ReadFlatObject(answer), key);
} catch (const JsonError&) {
    return std::nullopt;
}

}  // namespace tarvello
