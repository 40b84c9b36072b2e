#pragma once

#include <memory>
#include <string_view>

#include "platform/object/TypeId.h"

namespace tarvello {

class Component;

/// How to make a component of one class, for cloning and for templates.
struct ComponentClass {
    TypeId Id;
    Component* (*Create)();

    template <class T>
    static const ComponentClass& Of() {
        static constexpr ComponentClass instance{TypeId::Of<T>(), []() -> Component* { return new T; }};
        return instance;
    }

    /// The registered class of that short name, or null.
    static const ComponentClass* Find(std::string_view name);
    static void Register(const ComponentClass& added);
};

/// Lets templates name these classes. It stands in their `.cpp` file:
///
///     static const RegisterComponents<TaxesPanelView> registered;
template <class... Classes>
struct RegisterComponents {
    RegisterComponents() { (ComponentClass::Register(ComponentClass::Of<Classes>()), ...); }
};

}  // namespace tarvello
