/*
 * Turns the compiler's type names into readable ones, with or without namespaces.
 */
#include "platform/object/ClassName.h"

#include <cstdlib>
#include <memory>

#include <cxxabi.h>

#include "platform/object/TypeId.h"

namespace tarvello {

std::string FullClassName(const std::type_info& type) {
    // __cxa_demangle allocates its result with malloc, so it must be released with free.
    const auto release = [](char* text) { std::free(text); };
    const std::unique_ptr<char, decltype(release)> name{abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr)};
    // Null means demangling failed.
    return name ? name.get() : type.name();
}

std::string ShortClassName(const std::type_info& type) {
    return std::string{WithoutNamespaces(FullClassName(type))};
}

}  // namespace tarvello
