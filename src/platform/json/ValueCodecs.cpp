/*
 * Converts basic values, integers, enums and compound values between JSON and C++. Vectors,
 * rectangles and colours share one path: WithParts lists pointers to their parts beside a table of
 * names, and ReadParts or WriteParts works on that pair. Each part then goes through ReadValue or
 * ToJson like a value of its own. A strict context narrows what is accepted, but does not change
 * what is written.
 */
#include "platform/json/ValueCodecs.h"

#include <array>
#include <span>

#include "platform/values/Parse.h"
#include "platform/values/Text.h"

namespace tarvello {
namespace {

using Names = std::span<const std::string_view>;
// The order in these tables must match the order of the pointers in WithParts, since a name's
// index selects the part.
constexpr std::array<std::string_view, 4> VectorParts{"x", "y", "z", "w"};
constexpr std::array<std::string_view, 4> RectParts{"x", "y", "width", "height"};
constexpr std::array<std::string_view, 4> ColorParts{"r", "g", "b", "a"};

/// Those after the first `required` may be left out, and then keep their value.
template <class Part>
void ReadParts(const Json& json, std::span<Part* const> parts, Names names, size_t required,
               const ReadContext& context) {
    if (json.IsObject()) {
        for (const auto& [name, value] : json.Members()) {
            const std::string_view* known = FindByName(names, name, std::identity{});
            // The distance from the start of the table is the index: "width" is at 2 in RectParts,
            // and so reads into the third pointer. In this form no part is required, and absent
            // ones keep their value.
            if (known) ReadValue(value, *parts[known - names.data()], context);
            if (!known && context.IsStrict) throw JsonError("unknown field").Within(name);
        }
        return;
    }

    Json::Array items;
    if (json.IsArray()) {
        items = json.Items();
    } else {
        for (std::string& word : SplitWords(json.AsText(), " ,\t\r\n")) items.emplace_back(std::move(word));
        // A single word or number stands for each required part: "2" read into a Vec3 gives 2, 2,
        // 2. An array of one item is not spread like this.
        if (items.size() == 1) items.resize(required, Json(items.front()));
    }
    // Checked before anything is assigned, so a wrong count leaves the value as it was.
    if (items.size() < required || items.size() > parts.size()) json.Reject(fmt::format("{} numbers", parts.size()));
    for (size_t index = 0; index < items.size(); ++index) ReadValue(items[index], *parts[index], context);
}

template <class Part>
Json WriteParts(std::span<Part* const> parts, Names names) {
    Json object;
    for (size_t index = 0; index < parts.size(); ++index) object.Set(names[index], ToJson(*parts[index]));
    return object;
}

/// Calls `use(parts, names)` for a vector, a rectangle or a colour.
template <class T, class Use>
auto WithParts(T& value, Use use) {
    if constexpr (std::same_as<T, Rect>) {
        return use(std::array{&value.X, &value.Y, &value.Width, &value.Height}, Names{RectParts});
    } else if constexpr (std::same_as<T, Color>) {
        return use(std::array{&value.R, &value.G, &value.B, &value.A}, Names{ColorParts});
    } else {
        std::array<typename T::value_type*, T::length()> parts;
        for (int index = 0; index < T::length(); ++index) parts[index] = &value[index];
        // The names are cut to the length of the vector, so "z" is unknown to a Vec2.
        return use(parts, Names{VectorParts}.first(parts.size()));
    }
}

template <class T>
void ReadCompound(const Json& json, T& value, const ReadContext& context) {
    WithParts(value, [&]<class Part, size_t Size>(const std::array<Part*, Size>& parts, Names names) {
        // A colour may leave out its fourth part, "a"; the other types need all their parts in a
        // list.
        ReadParts<Part>(json, parts, names, std::same_as<T, Color> ? 3 : Size, context);
    });
}

Color ReadColor(const Json& json, const ReadContext& context) {
    // Text with neither space nor comma is one colour for Color::Parse, while "10, 20, 30" is read
    // part by part below.
    if (json.IsString() && json.AsText().find_first_of(" ,") == std::string::npos) {
        if (const std::optional<Color> color = Color::Parse(json.AsText())) return *color;
        json.Reject("a colour");
    }
    // Starts from a new colour, so parts left out take the defaults of Color and not the field's
    // earlier value.
    Color color;
    ReadCompound(json, color, context);
    return color;
}

}  // namespace

int64_t codecs::ReadInteger(const Json& json, int64_t min, int64_t max, const ReadContext& context) {
    const int64_t value = json.AsLong();
    if (value < min || value > max) json.Reject(fmt::format("a number from {} to {}", min, max));
    // AsLong rounds, so 2.5 would pass as a whole number; comparing it with the unrounded value
    // reveals the fraction.
    if (context.IsStrict && static_cast<double>(value) != json.AsDouble()) json.Reject("a whole number");
    return value;
}

int codecs::ReadEnum(const Json& json, const EnumTable& table, const ReadContext& context) {
    const std::optional<int> value = json.IsString() ? table.Parse(json.AsText()) : json.AsInt();
    // A name that itself reads as a number counts as no name, and strict reading refuses the
    // value.
    const bool nameless = value && context.IsStrict && TryParse<int>(table.NameOf(*value));
    if (value && !nameless) return *value;

    std::vector<std::string> names;
    for (const EnumTable::Entry& entry : table.Entries()) names.emplace_back(entry.Name);
    json.Reject("one of " + Join(names, ", "));
}

template <class T>
void codecs::ReadBasic(const Json& json, T& value, const ReadContext& context) {
    if constexpr (std::same_as<T, bool>) {
        const bool plain = context.IsStrict || json.IsBool();
        // Outside strict reading, text that cannot be parsed counts as false and does not throw. A
        // list or an object still throws in AsText.
        value = plain ? json.AsBool() : Trim(json.AsText()) == "1" || ParseOr(json.AsText(), false);
    } else if constexpr (std::floating_point<T>) {
        value = static_cast<T>(json.AsDouble());
        // Tested after the cast, since a finite double can be too large for a float: 1e300 becomes
        // infinity.
        if (!std::isfinite(value)) json.Reject("a smaller number");
    } else if constexpr (std::same_as<T, std::string>) {
        value = json.AsText();
    } else if constexpr (std::same_as<T, Json>) {
        value = json;
    } else if constexpr (std::same_as<T, Color>) {
        value = ReadColor(json, context);
    } else {
        ReadCompound(json, value, context);
    }
}

template <class T>
Json codecs::WriteBasic(const T& value) {
    if constexpr (std::same_as<T, float>) {
        // Widening the float directly would keep its binary error; its short decimal text, parsed
        // as a double, does not.
        return ParseOr<double>(fmt::to_string(value), value);  // 0.1, and not 0.10000000149
    } else if constexpr (std::convertible_to<T, Json>) {
        return value;
    } else {
        // WithParts hands out pointers to parts that can be changed, so it is given a copy of the
        // constant value.
        T copy = value;
        return WithParts(copy, []<class Part, size_t Size>(const std::array<Part*, Size>& parts, Names names) {
            return WriteParts<Part>(parts, names);
        });
    }
}

// The two templates are defined in this source file, so other files can link only to the types
// instantiated here. A new basic type needs its own line below.
#define COMPILE_CODEC(T)                                                  \
    template void codecs::ReadBasic(const Json&, T&, const ReadContext&); \
    template Json codecs::WriteBasic(const T&)

COMPILE_CODEC(bool);
COMPILE_CODEC(float);
COMPILE_CODEC(double);
COMPILE_CODEC(std::string);
COMPILE_CODEC(Json);
COMPILE_CODEC(Vec2);
COMPILE_CODEC(Vec3);
COMPILE_CODEC(Vec4);
COMPILE_CODEC(Vec2i);
COMPILE_CODEC(Rect);
COMPILE_CODEC(Color);

}  // namespace tarvello
