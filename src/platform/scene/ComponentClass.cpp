/*
 * Finds component classes by name in one table, which is built on first use so that static
 * registrars can fill it in any order.
 */
#include "platform/scene/ComponentClass.h"

#include <unordered_map>

namespace tarvello {
namespace {

auto& Registry() {
    static std::unordered_map<std::string_view, const ComponentClass*> classes;
    return classes;
}

}  // namespace

const ComponentClass* ComponentClass::Find(std::string_view name) {
    const auto found = Registry().find(name);
    return found == Registry().end() ? nullptr : found->second;
}

void ComponentClass::Register(const ComponentClass& added) {
    // A name that is already taken keeps its first class.
    Registry().emplace(added.Id.Name(), &added);
}

}  // namespace tarvello
