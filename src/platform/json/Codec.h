#pragma once

#include "platform/json/ReadContext.h"

namespace tarvello {

/// Gives the object that a copy should refer to in place of the one that the original refers to.
using OwnerRemap = std::function<Owner*(Owner*)>;

/// How one type is read, written and copied. To make a type of yours a field, specialise this beside it:
///
///     template <class T>
///     struct Codec<Id<T>> {
///         static void Read(const Json& json, Id<T>& id, const ReadContext&) { id = Id<T>{json.AsLong()}; }
///         static Json Write(const Id<T>& id) { return id.Value; }
///     };
///
/// `Read` never sees a null, and throws a `JsonError`; the key of a map comes to it as a string. A type that holds a
/// `Ref` also has `static void Copy(const T& from, T& to, const OwnerRemap&)`; any other is copied by assignment.
template <class T>
struct Codec;

/// Replaces `value`, unless the JSON is null.
template <class T>
void ReadValue(const Json& json, T& value, const ReadContext& context) {
    if (json.IsNull() || context.TryResolve(TypeId::Of<T>(), json, &value)) return;
    Codec<T>::Read(json, value, context);
}

/// A bare number must be there: `FromJson<int>(answer["taxes"])` throws when the answer lacks it.
template <class T>
T FromJson(const Json& json, const ReadContext& context = {}) {
    if (std::is_arithmetic_v<T> && json.IsNull()) json.Reject("a value");
    T value{};
    ReadValue(json, value, context);
    return value;
}

template <class T>
Json ToJson(const T& value) {
    return Codec<T>::Write(value);
}

template <class T>
void CopyValue(const T& from, T& to, const OwnerRemap& remap) {
    if constexpr (requires { Codec<T>::Copy(from, to, remap); }) {
        Codec<T>::Copy(from, to, remap);
    } else {
        to = from;
    }
}

}  // namespace tarvello
