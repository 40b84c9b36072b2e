#pragma once

#include <map>
#include <memory>
#include <optional>

#include "platform/json/Json.h"
#include "platform/templates/IdScope.h"
#include "platform/templates/Theme.h"

namespace tarvello {

class Tag;

/// An attribute with its parameters filled in. It remembers where it was written, which is where its ids are looked up.
struct Argument : XmlAttribute {
    const IdScope* Ids = nullptr;
};

/// What the elements of one template, or of one use of a widget, can see.
struct Surroundings {
    const Theme* Styles = nullptr;
    IdScope* Ids = nullptr;
    std::string Widget;                     ///< Whose body this is.
    std::string UsedAt;                     ///< The way from the template to here, for errors.
    std::vector<const XmlElement*> Within;  ///< The definitions along that way.
    std::map<std::string, Argument, std::less<>> Parameters;

    /// The children that the widget was given, by slot. Each <Slot> takes its own out.
    std::shared_ptr<std::map<std::string, std::vector<Tag>>> Slots;
};

/// An element as it reads in its surroundings: parameters filled in, styles spelled out, and <Repeat>, <Slot>, `if` and
/// `unless` carried out among its children.
class Tag {
public:
    Tag(const XmlElement& element, std::shared_ptr<const Surroundings> surroundings);

    const std::string& Name() const { return _element->Name; }
    std::string Place() const { return _element->Place + _surroundings->UsedAt; }
    const Surroundings& Around() const { return *_surroundings; }
    bool HasText() const { return !_element->Text.empty(); }

    /// Those not taken yet; a later one overrides an earlier one of its name.
    const std::vector<Argument>& Arguments() const { return _arguments; }
    std::optional<Argument> Take(std::string_view name);

    std::vector<Tag> Children() const;

    /// The element as the value of a field: a single value, a list, a map or a record.
    Json ToValue() const;

    [[noreturn]] void Fail(const std::string& problem) const { throw TemplateError(Place(), problem); }

private:
    void Bind(const XmlAttribute& attribute);
    void ApplyStyles();
    const Argument& Parameter(std::string_view name) const;
    std::string Substitute(std::string_view text) const;

    void AppendChildrenTo(std::vector<Tag>& tags) const;
    void AppendRepeatsTo(std::vector<Tag>& tags);
    void AppendSlotTo(std::vector<Tag>& tags);
    bool TakeCondition();
    bool IsItemOf(const Tag& list) const;

    const XmlElement* _element;
    std::shared_ptr<const Surroundings> _surroundings;
    std::vector<Argument> _arguments;
};

}  // namespace tarvello
