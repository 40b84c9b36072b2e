/*
 * Packs a picture into plain bytes and unpacks it again. Save and Load must go through the same
 * fields in the same order, as nothing in the bytes names them. Values are stored as they lie in
 * memory, so another byte order or field type would misread them.
 */
#include "sprites/Picture.h"

namespace tarvello::tools {
namespace {

template <class T>
void Put(Bytes& bytes, const T* values, size_t count = 1) {
    bytes.append(reinterpret_cast<const char*>(values), sizeof(T) * count);
}

// Moves the view past what it has read, so successive calls walk through the fields.
template <class T>
void Take(std::string_view& bytes, T* values, size_t count = 1) {
    const size_t size = sizeof(T) * count;
    if (bytes.size() < size) throw std::runtime_error("A picture in the content cache is damaged; delete the cache");
    bytes.remove_prefix(bytes.copy(reinterpret_cast<char*>(values), size));
}

}  // namespace

Bytes Picture::Save() const {
    Bytes bytes;
    // Width, height and number of corners go first, because Load needs them to size its storage
    // before it copies into it.
    const glm::ivec3 counts(Pixels.Size(), Outline.size());
    Put(bytes, &counts);
    Put(bytes, &Pivot);
    Put(bytes, &PixelsPerUnit);
    Put(bytes, &Border);
    Put(bytes, Outline.data(), Outline.size());
    Put(bytes, Pixels.Data(), counts.x * counts.y);
    return bytes;
}

Picture Picture::Load(std::string_view saved) {
    glm::ivec3 counts{};
    Take(saved, &counts);
    Picture picture{.Pixels = Image(glm::ivec2(counts)), .Outline = std::vector<glm::vec2>(counts.z)};
    Take(saved, &picture.Pivot);
    Take(saved, &picture.PixelsPerUnit);
    Take(saved, &picture.Border);
    Take(saved, picture.Outline.data(), picture.Outline.size());
    Take(saved, picture.Pixels.Data(), counts.x * counts.y);
    return picture;
}

}  // namespace tarvello::tools
