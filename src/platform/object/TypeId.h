/*
 * Makes a comparable, hashable value out of a class at compile time. Each class has one static
 * string, cut from the compiler's spelling of a function signature; a TypeId holds that string's
 * address, so equality and hashing look at the pointer and only the name functions read the text.
 */
#pragma once

#include <compare>
#include <functional>
#include <string_view>
#include <type_traits>

namespace tarvello {

constexpr std::string_view WithoutNamespaces(std::string_view className) {
    // Searches back from the first '<', so that namespaces among template arguments don't count:
    // "a::Box<b::Item>" gives "Box<b::Item>". Without a '<' the search covers the whole name.
    const size_t scope = className.rfind("::", className.find('<'));
    return scope == std::string_view::npos ? className : className.substr(scope + 2);
}

/// A class as a value: comparable, hashable and named. A forward declaration is enough to make one.
class TypeId {
public:
    constexpr TypeId() = default;

    template <class T>
    static constexpr TypeId Of() {
        return TypeId{&NameOf<std::remove_cv_t<T>>};
    }

    /// With its namespaces: "tarvello::HudView".
    constexpr std::string_view FullName() const { return _name ? *_name : "none"; }

    /// Without them: "HudView".
    constexpr std::string_view Name() const { return WithoutNamespaces(FullName()); }

    explicit constexpr operator bool() const { return _name != nullptr; }
    constexpr bool operator==(const TypeId&) const = default;

private:
    friend struct std::hash<TypeId>;
    explicit constexpr TypeId(const std::string_view* name) : _name(name) {}

    template <class T>
    static constexpr auto Spell() {
        const std::string_view signature = __PRETTY_FUNCTION__;  // ends in "T = tarvello::HudView]"
        const size_t start = signature.find("T = ") + 4;
        // The extra 1 drops the closing bracket.
        return signature.substr(start, signature.size() - start - 1);
    }

    template <class T>
    static constexpr std::string_view NameOf = Spell<T>();

    const std::string_view* _name = nullptr;
};

}  // namespace tarvello

template <>
struct std::hash<tarvello::TypeId> {
    size_t operator()(tarvello::TypeId type) const noexcept { return std::hash<const void*>{}(type._name); }
};
