#pragma once

#include <optional>
#include <string>

#include "platform/values/OrderedMap.h"

namespace tarvello {

/// An object of simple values, each as text; the JSON null is an empty one. Throws a `JsonError` for anything else.
OrderedMap<std::string, std::string> ReadFlatObject(std::string_view answer);

/// Throws when there is no such member.
const std::string& RequireValue(const OrderedMap<std::string, std::string>& object, const std::string& key);

/// None when the answer is no flat object, or lacks the key.
std::optional<std::string> GetResponseValue(std::string_view answer, const std::string& key);

}  // namespace tarvello
