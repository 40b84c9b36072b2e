#pragma once

#include <string>
#include <typeinfo>

namespace tarvello {

/// With its namespaces.
std::string FullClassName(const std::type_info& type);
std::string ShortClassName(const std::type_info& type);

/// The short name of the class that an object really has, for the log.
template <class T>
std::string ClassNameOf(const T& object) {
    return ShortClassName(typeid(object));
}

}  // namespace tarvello
