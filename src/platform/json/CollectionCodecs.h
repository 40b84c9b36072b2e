#pragma once

#include <array>
#include <memory>
#include <optional>
#include <utility>

#include "platform/json/Codec.h"
#include "platform/values/Enum.h"

namespace tarvello {

namespace codecs {

// They put the place of the item into an error. In a strict reading a list may also be a text: "a b c", or
// "a b, c d" when the items have blanks in them. One such item alone needs a comma after it, unless it has a colon.
void ForEachItem(const Json& list, const ReadContext& context, const std::function<void(const Json&)>& read);
void ForEachMember(const Json& object, const std::function<void(const Json::Member&)>& read);

/// A typed id is written as an object with one member; as a key it is that member.
std::string KeyText(const Json& key);

template <class T>
constexpr bool IsSharedPointer = false;
template <class T>
constexpr bool IsSharedPointer<std::shared_ptr<T>> = true;

template <class Items>
Json WriteItems(const Items& items) {
    Json::Array list;
    for (const auto& item : items) list.push_back(ToJson<typename Items::value_type>(item));
    return list;
}

}  // namespace codecs

template <class T>
concept MapLike = requires(T map, typename T::key_type key) {
    { map[key] } -> std::same_as<typename T::mapped_type&>;
};

template <class T>
concept ListLike = !MapLike<T> && !std::same_as<T, std::string> && requires(T list, typename T::value_type item) {
    list.insert(list.end(), std::move(item));
};

/// Vectors, deques, lists and sets. A list of objects has no holes: a null in it is an error.
template <ListLike T>
struct Codec<T> {
    using Item = typename T::value_type;

    static void Read(const Json& json, T& list, const ReadContext& context) {
        T fresh;
        codecs::ForEachItem(json, context, [&](const Json& item) {
            if (codecs::IsSharedPointer<Item> && item.IsNull()) item.Reject("an object");
            fresh.insert(fresh.end(), FromJson<Item>(item, context));
        });
        list = std::move(fresh);
    }

    static Json Write(const T& list) { return codecs::WriteItems(list); }

    static void Copy(const T& from, T& to, const OwnerRemap& remap) {
        to.clear();
        for (const auto& item : from) {
            Item copy{};
            CopyValue<Item>(item, copy, remap);
            to.insert(to.end(), std::move(copy));
        }
    }
};

/// Any map whose keys are texts, numbers, enums or ids.
template <MapLike T>
struct Codec<T> {
    using Key = typename T::key_type;

    static void Read(const Json& json, T& map, const ReadContext& context) {
        T fresh;
        codecs::ForEachMember(json, [&](const Json::Member& member) {
            ReadValue(member.Value, fresh[FromJson<Key>(member.Name, context)], context);
        });
        map = std::move(fresh);
    }

    static Json Write(const T& map) {
        Json::Object object;
        for (const auto& [key, value] : map) {
            if constexpr (NamedEnum<Key>) {
                object.push_back({EnumName(key), ToJson(value)});
            } else {
                object.push_back({codecs::KeyText(ToJson(key)), ToJson(value)});
            }
        }
        return object;
    }

    static void Copy(const T& from, T& to, const OwnerRemap& remap) {
        to.clear();
        for (const auto& [key, value] : from) CopyValue(value, to[key], remap);
    }
};

template <class Item, size_t Size>
struct Codec<std::array<Item, Size>> {
    using Items = std::array<Item, Size>;

    static void Read(const Json& json, Items& items, const ReadContext& context) {
        std::vector<Item> read = FromJson<std::vector<Item>>(json, context);
        if (read.size() != Size) json.Reject("a list of " + std::to_string(Size));
        std::move(read.begin(), read.end(), items.begin());
    }

    static Json Write(const Items& items) { return codecs::WriteItems(items); }

    static void Copy(const Items& from, Items& to, const OwnerRemap& remap) {
        for (size_t index = 0; index < Size; ++index) CopyValue(from[index], to[index], remap);
    }
};

template <class T>
struct Codec<std::optional<T>> {
    static void Read(const Json& json, std::optional<T>& value, const ReadContext& context) {
        value = FromJson<T>(json, context);
    }

    static Json Write(const std::optional<T>& value) { return value ? ToJson(*value) : Json{}; }

    static void Copy(const std::optional<T>& from, std::optional<T>& to, const OwnerRemap& remap) {
        to.reset();
        if (from) CopyValue(*from, to.emplace(), remap);
    }
};

/// A wrapper with `Value()` and `Set(...)`, such as a reactive property: it looks like its value, and keeps its
/// listeners.
template <class T>
concept ValueHolder = requires(T holder) {
    holder.Set(std::as_const(holder).Value());
}
&&!requires {
    &T::Describe;
};

template <ValueHolder T>
struct Codec<T> {
    using Value = std::remove_cvref_t<decltype(std::declval<const T&>().Value())>;

    static void Read(const Json& json, T& holder, const ReadContext& context) {
        holder.Set(FromJson<Value>(json, context));
    }

    static Json Write(const T& holder) { return ToJson<Value>(holder.Value()); }

    static void Copy(const T& from, T& to, const OwnerRemap& remap) {
        Value copy{};
        CopyValue<Value>(from.Value(), copy, remap);
        to.Set(std::move(copy));
    }
};

}  // namespace tarvello
