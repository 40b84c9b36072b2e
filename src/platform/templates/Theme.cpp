/*
 * Fills the theme's colours and styles from XML and looks them up by name. Entries are added in
 * document order, and a colour or style may build on those above it, so the order in the file
 * matters. Inheritance is resolved while loading: a style is stored with its bases' attributes
 * copied in, and a lookup has no chain to follow.
 */
#include "platform/templates/Theme.h"

#include <fmt/format.h>

#include "platform/values/Parse.h"
#include "platform/values/Text.h"

namespace tarvello {

void Theme::Load(const XmlElement& theme) {
    for (const XmlElement& entry : theme.Children) {
        if (entry.Name == "Color") {
            AddColor(entry);
        } else if (entry.Name == "Style") {
            AddStyle(entry);
        } else {
            throw TemplateError(entry.Place, fmt::format("a theme holds <Color> and <Style>, not <{}>", entry.Name));
        }
    }
}

void Theme::AddColor(const XmlElement& color) {
    const std::string& name = color.Require("name").Value;
    const std::string& text = color.Require("value").Value;
    // A name goes through FindColor, so a value such as "ink/0.5" can derive a colour from an
    // earlier one.
    const std::optional<Color> value = text.starts_with('#') ? Color::Parse(text) : FindColor(text);
    if (!value) throw TemplateError(color.Place, fmt::format("\"{}\" is not a colour", text));
    if (!_colors.emplace(name, *value).second) throw TemplateError(color.Place, "a second colour " + name);
}

void Theme::AddStyle(const XmlElement& style) {
    const std::string& name = style.Require("name").Value;
    const std::string element = style.Find("for") ? style.Find("for")->Value : "";

    std::vector<XmlAttribute> attributes;
    for (const std::string& base : SplitWords(style.Find("base") ? style.Find("base")->Value : "")) {
        // The new style is not stored yet, so a style "title" for one element can have the general
        // "title" as its base.
        const std::vector<XmlAttribute>* inherited = FindStyle(base, element);
        if (!inherited) throw TemplateError(style.Place, fmt::format("there is no style \"{}\" above this one", base));
        attributes.insert(attributes.end(), inherited->begin(), inherited->end());
    }
    // Own attributes follow the inherited ones, and a repeated name is kept twice, so the order
    // carries meaning.
    for (const XmlAttribute& own : style.Attributes) {
        if (own.Name != "name" && own.Name != "for" && own.Name != "base") attributes.push_back(own);
    }
    if (!_styles.emplace(std::pair{name, element}, std::move(attributes)).second) {
        throw TemplateError(style.Place, "a second style " + name);
    }
}

std::optional<Color> Theme::FindColor(std::string_view name) const {
    const size_t slash = name.find('/');
    const auto found = _colors.find(name.substr(0, slash));
    // For "ink/0.5" the slash is at 3: the name is "ink" and the opacity 0.5, which turns an alpha
    // of 0.8 into 0.4. An unreadable opacity gives the same empty result as an unknown name.
    const std::optional<float> opacity = slash == name.npos ? 1 : TryParse<float>(name.substr(slash + 1));
    if (found == _colors.end() || !opacity) return std::nullopt;
    return found->second.WithAlpha(found->second.A * *opacity);
}

const std::vector<XmlAttribute>* Theme::FindStyle(std::string_view name, std::string_view element) const {
    auto found = _styles.find({std::string{name}, std::string{element}});
    if (found == _styles.end()) found = _styles.find({std::string{name}, ""});
    return found == _styles.end() ? nullptr : &found->second;
}

}  // namespace tarvello
