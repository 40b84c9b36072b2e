/*
 * Turns XML text into a tree of XmlElement values in which elements and attributes know their file
 * and line. A reader notes the line ends, lets pugixml parse its own copy of the text, and copies
 * the result into strings that outlive that buffer. Damage, repeated attributes and excessive
 * nesting end in a TemplateError.
 */
#include "platform/templates/Xml.h"

#include <algorithm>

#include <fmt/format.h>
#include <pugixml.hpp>

#include "platform/values/Find.h"

namespace tarvello {
namespace {

constexpr int MaxDepth = 64;

class XmlReader {
public:
    XmlReader(std::string_view text, std::string_view fileName) : _buffer(text), _fileName(fileName) {
        // Collected before parsing, because the parser changes the buffer in place.
        for (size_t at = text.find('\n'); at != text.npos; at = text.find('\n', at + 1)) _lineEnds.push_back(at);
    }

    std::vector<XmlElement> Read() {
        // Parsed in place, so that the address of a name tells its line.
        pugi::xml_document document;
        const pugi::xml_parse_result result = document.load_buffer_inplace(
            _buffer.data(), _buffer.size(), pugi::parse_default | pugi::parse_trim_pcdata, pugi::encoding_utf8);
        if (!result) throw TemplateError(PlaceAt(result.offset), fmt::format("damaged XML: {}", result.description()));

        XmlElement top;
        // The document itself is depth 0 and stands in for a parent, so its children are the
        // top-level elements.
        ReadContent(document, top, 0);
        return std::move(top.Children);
    }

private:
    void ReadContent(const pugi::xml_node& source, XmlElement& element, int depth) const {
        // Bounds the recursion: top-level elements have depth 1, so 64 levels pass and the 65th
        // throws.
        if (depth > MaxDepth) throw TemplateError(element.Place, "elements are nested too deeply");

        for (const pugi::xml_attribute& attribute : source.attributes()) {
            const std::string place = PlaceAt(attribute.name() - _buffer.data());
            // pugixml accepts repeated attributes, so they have to be caught here.
            if (element.Find(attribute.name()))
                throw TemplateError(place, fmt::format("{} is given twice", attribute.name()));
            element.Attributes.push_back({attribute.name(), attribute.value(), place});
        }
        for (const pugi::xml_node& child : source.children()) {
            if (child.type() == pugi::node_element) {
                element.Children.push_back({child.name(), PlaceAt(child.name() - _buffer.data())});
                ReadContent(child, element.Children.back(), depth + 1);
            } else {
                // Text pieces are trimmed and joined without a blank: "a <b/> c" gives "ac".
                element.Text += child.value();
            }
        }
    }

    std::string PlaceAt(ptrdiff_t offset) const {
        const auto lineEnd = std::ranges::lower_bound(_lineEnds, offset);
        return fmt::format("{}:{}", _fileName, lineEnd - _lineEnds.begin() + 1);
    }

    std::string _buffer;
    std::string_view _fileName;
    std::vector<ptrdiff_t> _lineEnds;
};

}  // namespace

std::vector<XmlElement> XmlElement::Parse(std::string_view text, std::string_view fileName) {
    return XmlReader{text, fileName}.Read();
}

const XmlAttribute* XmlElement::Find(std::string_view name) const {
    return FindBy(Attributes, &XmlAttribute::Name, name);
}

const XmlAttribute& XmlElement::Require(std::string_view name) const {
    const XmlAttribute* attribute = Find(name);
    if (!attribute) throw TemplateError(Place, fmt::format("<{}> needs a {}", Name, name));
    return *attribute;
}

}  // namespace tarvello
