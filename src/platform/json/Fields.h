#pragma once

#include "platform/json/CollectionCodecs.h"
#include "platform/json/Field.h"
#include "platform/json/ValueCodecs.h"
#include "platform/object/Ref.h"

namespace tarvello {

/// The fields of one object. A class lists them once, and the list serves reading, writing, templates and cloning:
///
///     void Product::Describe(Fields& fields) {
///         Item::Describe(fields);
///         fields("id", Id)("hard_price", HardPrice);
///     }
///
/// A header needs only `class Fields;`. Names are literals, and match in any case. `Codec` says how to add a type.
class Fields {
public:
    template <class T>
    static Fields Of(T& object) {
        Fields fields;
        object.Describe(fields);
        return fields;
    }

    template <class T>
    Fields& operator()(std::string_view name, T& value) {
        return Add({name, FieldTypeOf<T>, &value});
    }

    /// A field that is only read, and handed to a function. It is neither written nor copied.
    ///
    ///     fields.Setter<std::string>("cost_type", [this](const std::string& name) { SetCostType(name); });
    template <class T>
    Fields& Setter(std::string_view name, std::function<void(T)> set) {
        return Property<T>(name, nullptr, std::move(set));
    }

    /// A field that is reached through a pair of functions.
    template <class T>
    Fields& Property(std::string_view name, std::function<T()> get, std::function<void(T)> set) {
        const auto value = std::make_shared<T>();
        Field field{name, FieldTypeOf<T>, value.get()};
        field._store = [value, set = std::move(set)] { set(*value); };
        if (get) field._load = [value, get = std::move(get)] { *value = get(); };
        return Add(std::move(field));
    }

    /// Runs once the object has been read or copied into.
    Fields& AfterRead(std::function<void()> hook);

    /// Nulls are skipped, absent members leave their field alone, collections are replaced.
    void Read(const Json& object, const ReadContext& context) const;
    Json Write() const;

    /// `source` describes an object of the same class.
    void CopyFrom(const Fields& source, const OwnerRemap& remap) const;

    // For those who read field by field.
    const Field* Find(std::string_view name) const;
    const std::vector<Field>& All() const { return _fields; }
    void FinishReading() const;

private:
    Fields& Add(Field field);

    std::vector<Field> _fields;
    std::vector<std::function<void()>> _afterRead;
};

template <class T>
concept Described = requires(T& object, Fields& fields) {
    object.Describe(fields);
};

/// For a class that is read through an interface which has no `Describe` of its own.
class IDescribed {
public:
    virtual ~IDescribed() = default;
    virtual void Describe(Fields& fields) = 0;
};

/// Pours a JSON object into an object that exists. `FromJson<T>` makes a new one, `ToJson` writes one.
template <Described T>
void FillFromJson(const Json& json, T& object, const ReadContext& context = {}) {
    if (!json.IsNull()) Fields::Of(object).Read(json, context);
}

/// Copies each described field, through collections and records. A `Ref` is remapped; a `shared_ptr` is shared.
template <class T>
void CopyFields(T& from, T& to, const OwnerRemap& remap) {
    Fields::Of(to).CopyFrom(Fields::Of(from), remap);
}

// `Describe` only lists addresses, so it is safe on a constant object that is then only looked at.
template <Described T>
struct Codec<T> {
    static void Read(const Json& json, T& record, const ReadContext& context) {
        if constexpr (std::is_default_constructible_v<T> && std::is_move_assignable_v<T>) {
            if (!context.IsStrict) record = T();
        }
        FillFromJson(json, record, context);
    }

    static Json Write(const T& record) { return Fields::Of(const_cast<T&>(record)).Write(); }
    static void Copy(const T& from, T& to, const OwnerRemap& remap) { CopyFields(const_cast<T&>(from), to, remap); }
};

namespace codecs {

[[noreturn]] void ThrowCannotCreate(TypeId type);
Owner* FindTarget(const Json& json, TypeId type, bool (*fits)(Owner&), const ReadContext& context);

}  // namespace codecs

/// The object is the one that the context chooses, or else a new `T`.
template <class T>
struct Codec<std::shared_ptr<T>> {
    using Object = std::remove_const_t<T>;
    static_assert(sizeof(Object) > 0, "Include the class's header where Describe is defined");

    static void Read(const Json& json, std::shared_ptr<T>& pointer, const ReadContext& context) {
        auto object = std::static_pointer_cast<Object>(context.TryChoose(TypeId::Of<T>(), json));
        if constexpr (std::is_default_constructible_v<Object> && (Described<Object> || IsCollection)) {
            if (!object) object = std::make_shared<Object>();
        }
        if (!object) codecs::ThrowCannotCreate(TypeId::Of<T>());

        if constexpr (IsCollection) {
            ReadValue(json, *object, context);
        } else {
            FieldsOf(*object).Read(json, context);
        }
        pointer = std::move(object);
    }

    static Json Write(const std::shared_ptr<T>& pointer) {
        if (!pointer) return {};
        if constexpr (IsCollection) {
            return ToJson<Object>(*pointer);
        } else {
            return FieldsOf(const_cast<Object&>(*pointer)).Write();
        }
    }

private:
    static constexpr bool IsCollection = ListLike<Object> || MapLike<Object>;

    static Fields FieldsOf([[maybe_unused]] Object& object) {
        if constexpr (Described<Object>) {
            return Fields::Of(object);
        } else if constexpr (std::is_polymorphic_v<Object>) {
            if (auto* described = dynamic_cast<IDescribed*>(&object)) return Fields::Of(*described);
        }
        throw JsonError(std::string{TypeId::Of<T>().Name()} + " does not describe its fields");
    }
};

/// The target is found by the context; in a template it is "#id" or "@path". It is written as null.
template <class T>
struct Codec<Ref<T>> {
    static void Read(const Json& json, Ref<T>& reference, const ReadContext& context) {
        const auto fits = [](Owner& owner) { return dynamic_cast<T*>(&owner) != nullptr; };
        reference = dynamic_cast<T*>(codecs::FindTarget(json, TypeId::Of<T>(), fits, context));
    }

    static Json Write(const Ref<T>&) { return {}; }

    static void Copy(const Ref<T>& from, Ref<T>& to, const OwnerRemap& remap) {
        auto* target = const_cast<Owner*>(dynamic_cast<const Owner*>(from.Get()));
        to = target ? dynamic_cast<T*>(remap(target)) : nullptr;
    }
};

}  // namespace tarvello
