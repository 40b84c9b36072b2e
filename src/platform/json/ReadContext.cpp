/*
 * Looks a type up in one of two tables and hands the JSON to the function found there; a type
 * without an entry is no error, and is left to the caller.
 */
#include "platform/json/ReadContext.h"

#include <fmt/format.h>

namespace tarvello {

std::shared_ptr<void> ReadContext::TryChoose(TypeId type, const Json& json) const {
    const auto chooser = _choosers.find(type);
    if (chooser == _choosers.end()) return nullptr;
    std::shared_ptr<void> chosen = chooser->second(json);
    if (!chosen) json.Reject(fmt::format("a known kind of {}", type.Name()));
    return chosen;
}

bool ReadContext::TryResolve(TypeId type, const Json& json, void* value) const {
    const auto resolver = _resolvers.find(type);
    if (resolver == _resolvers.end()) return false;
    resolver->second(json, value);
    return true;
}

}  // namespace tarvello
