#pragma once

#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace tarvello {

/// Something wrong in a template, a widget or the theme. Its text begins with "file:line: ".
class TemplateError : public std::runtime_error {
public:
    TemplateError(const std::string& place, const std::string& problem) : runtime_error(place + ": " + problem) {}
};

struct XmlAttribute {
    std::string Name;
    std::string Value;
    std::string Place;  ///< "file:line"
};

struct XmlElement {
    /// The top-level elements of a text. Throws a `TemplateError` when it is damaged.
    static std::vector<XmlElement> Parse(std::string_view text, std::string_view fileName);

    const XmlAttribute* Find(std::string_view name) const;
    const XmlAttribute& Require(std::string_view name) const;

    std::string Name;
    std::string Place;
    std::string Text;
    std::vector<XmlAttribute> Attributes;
    std::vector<XmlElement> Children;
};

}  // namespace tarvello
