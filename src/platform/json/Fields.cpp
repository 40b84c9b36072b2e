/*
 * Walks the list that a Describe call has filled, to read, write or copy one object. Reading goes
 * by the names found in the JSON, copying by position in the two lists. Both end with the hooks,
 * which run in the order they were added; an exception on the way skips them and leaves the fields
 * already set as they are.
 */
#include "platform/json/Fields.h"

#include <algorithm>

#include "platform/values/Text.h"

namespace tarvello {

Fields& Fields::Add(Field field) {
    constexpr size_t UsualCount = 12;
    if (_fields.empty()) _fields.reserve(UsualCount);
    _fields.push_back(std::move(field));
    return *this;
}

Fields& Fields::AfterRead(std::function<void()> hook) {
    _afterRead.push_back(std::move(hook));
    return *this;
}

const Field* Fields::Find(std::string_view name) const {
    return FindByName(_fields, name, &Field::Name);
}

void Fields::Read(const Json& object, const ReadContext& context) const {
    codecs::ForEachMember(object, [&](const Json::Member& member) {
        const Field* field = Find(member.Name);
        // When a name occurs twice in the object, the field is read twice and the later value
        // stands.
        if (field) field->Read(member.Value, context);
        if (!field && context.IsStrict) throw JsonError("unknown field");
    });
    FinishReading();
}

void Fields::FinishReading() const {
    for (const auto& hook : _afterRead) hook();
}

Json Fields::Write() const {
    Json::Object object;
    for (const Field& field : _fields) {
        if (field.HasValue()) object.push_back({std::string{field.Name()}, field.Write()});
    }
    return object;
}

void Fields::CopyFrom(const Fields& source, const OwnerRemap& remap) const {
    // The loop below pairs fields by index, and the copy casts both addresses to the type of the
    // target's field. So the lists must agree in length and in the type at each position; names
    // are not compared.
    if (!std::ranges::equal(_fields, source._fields, {}, &Field::Type, &Field::Type)) {
        throw std::logic_error("Fields can only be copied between objects of one class");
    }
    for (size_t index = 0; index < _fields.size(); ++index) _fields[index].CopyFrom(source._fields[index], remap);
    FinishReading();
}

void codecs::ThrowCannotCreate(TypeId type) {
    throw JsonError(fmt::format("nothing creates a {}. Type is an interface or abstract class and cannot be "
                                "instantated.",
                                type.Name()));
}

Owner* codecs::FindTarget(const Json& json, TypeId type, bool (*fits)(Owner&), const ReadContext& context) {
    if (!context.FindTarget) throw JsonError(fmt::format("a reference to a {} cannot be read here", type.Name()));
    return context.FindTarget(json, type, fits);
}

}  // namespace tarvello
