/*
 * Resolves an XML element against its surroundings into a name, arguments and children. The
 * constructor binds the attributes, filling in parameters, and then puts the styles in front of
 * them; callers take out the arguments they understand, and the rest become fields or an error.
 * Children are built anew on each call, with conditions, repeats and slots carried out on the way.
 * Slots are shared and emptied by use, so a second call can give different children.
 */
#include "platform/templates/Tag.h"

#include <algorithm>

#include <fmt/format.h>

#include "platform/values/Parse.h"
#include "platform/values/Text.h"

namespace tarvello {
namespace {

constexpr int MaxRepeats = 1000;

/// "$name", and nothing else.
bool IsLoneParameter(std::string_view text) {
    const auto isLetter = [](char letter) { return (letter | 0x20) >= 'a' && (letter | 0x20) <= 'z'; };
    const auto inName = [&](char letter) {
        return isLetter(letter) || letter == '_' || (letter >= '0' && letter <= '9');
    };
    return text.size() > 1 && text[0] == '$' && isLetter(text[1]) && std::ranges::all_of(text.substr(1), inName);
}

bool IsTrue(const std::optional<Argument>& condition) {
    return condition && !condition->Value.empty() && condition->Value != "false" && condition->Value != "0";
}

}  // namespace

Tag::Tag(const XmlElement& element, std::shared_ptr<const Surroundings> surroundings)
    : _element(&element), _surroundings(std::move(surroundings)) {
    for (const XmlAttribute& attribute : element.Attributes) Bind(attribute);
    ApplyStyles();
}

void Tag::Bind(const XmlAttribute& attribute) {
    if (!IsLoneParameter(attribute.Value)) {
        _arguments.push_back(
            {{attribute.Name, Substitute(attribute.Value), attribute.Place + Around().UsedAt}, Around().Ids});
        return;
    }
    // A lone parameter is passed on whole, with the place and ids of where its value was written,
    // so "#id" still means an id there. An empty one drops the attribute, and the field is not
    // assigned from here.
    Argument passed = Parameter(std::string_view{attribute.Value}.substr(1));
    passed.Name = attribute.Name;
    if (!passed.Value.empty()) _arguments.push_back(std::move(passed));
}

void Tag::ApplyStyles() {
    const std::optional<Argument> names = Take("style");
    if (!names) return;

    std::vector<Argument> styled;
    for (const std::string& name : SplitWords(names->Value)) {
        // For "This.Image" the style is sought under "Image". Without a dot, find gives npos, and
        // npos + 1 wraps to 0, which keeps the whole name.
        const std::vector<XmlAttribute>* style = Around().Styles->FindStyle(name, Name().substr(Name().find('.') + 1));
        if (!style) throw TemplateError(names->Place, fmt::format("the theme has no style \"{}\"", name));
        for (const XmlAttribute& attribute : *style) {
            styled.push_back(
                {{attribute.Name, attribute.Value, attribute.Place + ", used at " + Place()}, Around().Ids});
        }
    }
    // The styles go in front, so that the element's own attributes come later and override them.
    _arguments.insert(_arguments.begin(), styled.begin(), styled.end());
}

const Argument& Tag::Parameter(std::string_view name) const {
    const auto found = Around().Parameters.find(name);
    if (found == Around().Parameters.end()) Fail(fmt::format("there is no parameter \"{}\"", name));
    return found->second;
}

std::string Tag::Substitute(std::string_view text) const {
    std::string filled;
    // In "a${x}b" start is 1 and end is 4, so the name is the one character at 3, and "b" is left
    // for the next turn. Filled-in values are not searched again for parameters.
    for (size_t start; (start = text.find("${")) != text.npos;) {
        const size_t end = text.find('}', start);
        if (end == text.npos) Fail("\"${\" is not closed");
        filled.append(text.substr(0, start)).append(Parameter(text.substr(start + 2, end - start - 2)).Value);
        text.remove_prefix(end + 1);
    }
    return filled.append(text);
}

std::optional<Argument> Tag::Take(std::string_view name) {
    std::optional<Argument> last;
    for (const Argument& argument : _arguments) {
        if (argument.Name == name) last = argument;
    }
    std::erase_if(_arguments, [name](const Argument& argument) { return argument.Name == name; });
    return last;
}

std::vector<Tag> Tag::Children() const {
    std::vector<Tag> children;
    AppendChildrenTo(children);
    return children;
}

void Tag::AppendChildrenTo(std::vector<Tag>& tags) const {
    for (const XmlElement& element : _element->Children) {
        Tag child{element, _surroundings};
        if (!child.TakeCondition()) continue;
        if (child.Name() == "Repeat") {
            child.AppendRepeatsTo(tags);
        } else if (child.Name() == "Slot") {
            child.AppendSlotTo(tags);
        } else {
            tags.push_back(std::move(child));
        }
    }
}

bool Tag::TakeCondition() {
    // Bind drops an "if" whose parameter is empty, so the element itself is asked whether one was
    // written; if it was, the child is left out. Both conditions are taken, or they would pass for
    // fields.
    const bool wanted = IsTrue(Take("if")) || !_element->Find("if");
    const bool unwanted = IsTrue(Take("unless"));
    return wanted && !unwanted;
}

void Tag::AppendRepeatsTo(std::vector<Tag>& tags) {
    const auto takeNumber = [this](std::string_view name, int absent) {
        const std::optional<Argument> given = Take(name);
        // A missing count and a text that is no number both end as -1, which the range check
        // refuses.
        const int number = given ? ParseOr(given->Value, -1) : absent;
        if (number < 0 || number > MaxRepeats) Fail(fmt::format("<Repeat> needs a {} from 0 to {}", name, MaxRepeats));
        return number;
    };
    const int count = takeNumber("count", -1);
    const int start = takeNumber("start", 0);
    const std::optional<Argument> as = Take("as");
    if (!_arguments.empty()) Fail("<Repeat> takes no " + _arguments.front().Name);

    for (int index = start; index < start + count; ++index) {
        // The tags of a round keep pointing to its surroundings, so each round needs its own copy.
        // With start 1 and count 3 the index is 1, 2, 3. The ids are still shared between rounds,
        // so an id inside must vary, as in "row${index}".
        const auto round = std::make_shared<Surroundings>(Around());
        round->Parameters[as ? as->Value : "index"] = {{"", std::to_string(index), Place()}, Around().Ids};
        Tag{*_element, round}.AppendChildrenTo(tags);
    }
}

void Tag::AppendSlotTo(std::vector<Tag>& tags) {
    const std::optional<Argument> name = Take("name");
    if (!_arguments.empty()) Fail("<Slot> takes no " + _arguments.front().Name);
    // What was given keeps the surroundings it was written in. If nothing was given, or an earlier
    // Slot took it, the children of this Slot serve instead.
    const auto given = Around().Slots->extract(name ? name->Value : "");
    if (!given) return AppendChildrenTo(tags);
    tags.insert(tags.end(), given.mapped().begin(), given.mapped().end());
}

bool Tag::IsItemOf(const Tag& list) const {
    return Name() == "Item" || Name() + 's' == list.Name();
}

Json Tag::ToValue() const {
    std::vector<Tag> children = Children();
    if (children.empty() && _arguments.empty() && HasText()) return Substitute(_element->Text);
    if (children.empty() && _arguments.size() == 1 && _arguments[0].Name == "value") return _arguments[0].Value;
    if (HasText()) Fail(fmt::format("<{}> has both a text and other content", Name()));

    Json::Object members;
    Json::Array items;
    for (const Argument& argument : _arguments) members.push_back({argument.Name, argument.Value});
    for (Tag& child : children) {
        // Inside Prices, a Price with the key "low" and the value "5" becomes the member "low"
        // with "5"; without a key it is the list item "5". The key is taken first, or it would
        // become part of the child's own value.
        if (!child.IsItemOf(*this)) {
            members.push_back({child.Name(), child.ToValue()});
        } else if (const std::optional<Argument> key = child.Take("key")) {
            members.push_back({key->Value, child.ToValue()});
        } else {
            items.push_back(child.ToValue());
        }
    }
    if (!items.empty() && !members.empty()) Fail(fmt::format("<{}> mixes the items of a list with fields", Name()));
    return items.empty() ? Json(std::move(members)) : Json(std::move(items));
}

}  // namespace tarvello
