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

template <class... Classes>
struct RegisterComponents {
    RegisterComponents() { (ComponentClass::Register(ComponentClass::Of<Classes>()), ...); }
};

/// Lets templates name these classes. It stands in their `.cpp` file: `REGISTER_COMPONENTS(TaxesPanelView);`
#define REGISTER_COMPONENTS(...) static const RegisterComponents<__VA_ARGS__> NUMBERED(registered, __COUNTER__)
#define NUMBERED(name, number) NUMBERED_AS(name, number)
#define NUMBERED_AS(name, number) name##number

}  // namespace tarvello
