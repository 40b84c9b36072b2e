#pragma once

#include "platform/json/Codec.h"

namespace tarvello {

/// A `Codec` without its type, so that a `Describe` compiles to little more than a list of addresses.
struct FieldType {
    TypeId Id;
    void (*Read)(const Json& json, void* value, const ReadContext& context);
    Json (*Write)(const void* value);
    void (*Copy)(const void* from, void* to, const OwnerRemap& remap);
};

template <class T>
inline constexpr FieldType FieldTypeOf{
    TypeId::Of<T>(),
    [](const Json& json, void* value, const ReadContext& context) {
        ReadValue(json, *static_cast<T*>(value), context);
    },
    [](const void* value) { return ToJson(*static_cast<const T*>(value)); },
    [](const void* from, void* to, const OwnerRemap& remap) {
        CopyValue(*static_cast<const T*>(from), *static_cast<T*>(to), remap);
    },
};

/// One named value of one object, which it must not outlive.
class Field {
public:
    Field(std::string_view name, const FieldType& type, void* address) : _name(name), _type(&type), _address(address) {}

    std::string_view Name() const { return _name; }
    TypeId Type() const { return _type->Id; }

    /// A setter has no value to write or copy.
    bool HasValue() const { return _load || !_store; }

    void Read(const Json& json, const ReadContext& context) const;
    Json Write() const;
    void CopyFrom(const Field& source, const OwnerRemap& remap) const;

    /// Does nothing, and says so, when the field is not a `T`.
    template <class T>
    bool TrySet(const T& value) const {
        if (Type() != TypeId::Of<T>()) return false;
        *static_cast<T*>(_address) = value;
        if (_store) _store();
        return true;
    }

private:
    friend class Fields;

    const void* Load() const;

    std::string_view _name;
    const FieldType* _type;
    void* _address;  // For a property, of a spare value that the two functions fill and empty.
    std::function<void()> _load;
    std::function<void()> _store;
};

}  // namespace tarvello
