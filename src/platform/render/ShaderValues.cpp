/*
 * Looks values up by name without building a string, and answers zero, null or revision 0 for an
 * unknown name without adding it.
 */
#include "platform/render/ShaderValues.h"

namespace tarvello {

Vec4 ShaderValues::GetVector(std::string_view name) const {
    const auto found = _values.find(name);
    return found == _values.end() ? Vec4{} : found->second.Numbers;
}

TextureRef ShaderValues::GetTexture(std::string_view name) const {
    const auto found = _values.find(name);
    return found == _values.end() ? nullptr : found->second.Picture;
}

uint64_t ShaderValues::RevisionOf(std::string_view name) const {
    const auto found = _values.find(name);
    return found == _values.end() ? 0 : found->second.Revision;
}

// Setting a new name to zero adds it, so Has is true, but its revision stays 0.
ShaderValues::Value& ShaderValues::Entry(std::string_view name) {
    const auto found = _values.find(name);
    return found != _values.end() ? found->second : _values[std::string{name}];
}

}  // namespace tarvello
