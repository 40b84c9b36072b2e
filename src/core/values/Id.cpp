/*
 * Turns text and JSON into 32-bit ids and writes them back. Both JSON readers unwrap the object
 * form through NumberOf, but IntValue then rejects a number out of range, while ReadIdNumber
 * narrows it. Parse and range errors leave the JSON readers as JsonError.
 */
#include "core/values/Id.h"

#include <utility>

#include "platform/values/Parse.h"

namespace tarvello {
namespace {

int64_t NumberOf(const Json& json) {
    const Json& number = json.IsObject() ? json["value"] : json;
    // A null number, bare or wrapped, reads as id 0.
    return number.IsNull() ? 0 : number.AsLong();
}

}  // namespace

IntValue IntValue::FromLong(int64_t value) {
    if (!std::in_range<int>(value)) throw std::overflow_error(fmt::format("{} does not fit a 32-bit id", value));
    return static_cast<int>(value);
}

int ParseIdNumber(std::string_view text) {
    if (const std::optional<int> number = TryParse<int>(text)) return *number;
    throw std::invalid_argument(fmt::format("failed to parse id from string '{}'", text));
}

int ReadIdNumber(const Json& json) {
    try {
        // Digits must fit 32 bits, but a JSON number keeps its low 32: 4294967297 becomes 1.
        return json.IsString() ? ParseIdNumber(json.AsText()) : static_cast<int>(NumberOf(json));
    } catch (const std::invalid_argument& error) {
        throw JsonError(error.what());
    }
}

void Codec<IntValue>::Read(const Json& json, IntValue& value, const ReadContext&) {
    try {
        value = IntValue::FromLong(NumberOf(json));
    } catch (const std::overflow_error& error) {
        throw JsonError(error.what());
    }
}

Json Codec<IntValue>::Write(IntValue value) {
    return Json::Object{{"value", value.Value}};
}

}  // namespace tarvello
