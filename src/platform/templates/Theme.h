#pragma once

#include <map>
#include <optional>

#include "platform/math/Color.h"
#include "platform/templates/Xml.h"

namespace tarvello {

/// The named colours and styles that all templates share.
class Theme {
public:
    /// Adds what a <Theme> element holds.
    void Load(const XmlElement& theme);

    /// "ink", or "ink/0.5" for half its alpha.
    std::optional<Color> FindColor(std::string_view name) const;

    /// The attributes of the style made for that element, else of the general one of that name, else null.
    const std::vector<XmlAttribute>* FindStyle(std::string_view name, std::string_view element) const;

private:
    void AddColor(const XmlElement& color);
    void AddStyle(const XmlElement& style);

    std::map<std::string, Color, std::less<>> _colors;
    std::map<std::pair<std::string, std::string>, std::vector<XmlAttribute>> _styles;  // By name and element.
};

}  // namespace tarvello
