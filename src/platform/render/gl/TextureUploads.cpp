#include "platform/render/gl/TextureUploads.h"

#include <optional>

#include <GLES3/gl3.h>

#include "platform/assets/Decoding.h"
#include "platform/log/Log.h"

namespace tarvello {
namespace {

/// Sprites repeat their edges over four pixels; any smaller picture would mix neighbours.
constexpr int AtlasMipLevels = 2;
constexpr int AllMipLevels = 16;

void SendBands(const Texture& atlas) {
    glTexStorage2D(GL_TEXTURE_2D, AtlasMipLevels + 1, GL_RGBA8, atlas.Size.x, atlas.Size.y);
    int row = 0;
    for (const std::string& file : atlas.Bands) {
        const TextureRef band = DecodeTexture(atlas.Name, file, Alpha::Premultiplied);
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, row, band->Size.x, band->Size.y, GL_RGBA, GL_UNSIGNED_BYTE,
                        band->Pixels.data());
        row += band->Size.y;
    }
}

}  // namespace

struct TextureUploads::Upload {
    explicit Upload(const std::shared_ptr<Orphans>& home) : Home(home) { glGenTextures(1, &Id); }

    ~Upload() {
        if (const auto home = Home.lock()) home->push_back(Id);
    }

    std::weak_ptr<Orphans> Home;
    GLuint Id = 0;
    std::optional<uint32_t> Revision;
};

void TextureUploads::Bind(const Texture* texture, int unit) {
    if (!texture || (texture->Pixels.empty() && texture->Bands.empty())) texture = &_white;
    auto* upload = static_cast<Upload*>(texture->Uploaded.get());
    if (!upload || upload->Home.lock() != _orphans) {
        texture->Uploaded = std::make_shared<Upload>(_orphans);
        upload = static_cast<Upload*>(texture->Uploaded.get());
    }

    glActiveTexture(GL_TEXTURE0 + unit);
    glBindTexture(GL_TEXTURE_2D, upload->Id);
    if (std::exchange(upload->Revision, texture->Revision) != texture->Revision) Send(*texture);
}

void TextureUploads::Sweep() {
    if (!_orphans->empty()) glDeleteTextures(static_cast<GLsizei>(_orphans->size()), _orphans->data());
    _orphans->clear();
}

void TextureUploads::Send(const Texture& texture) {
    const GLint wrap = texture.Repeats ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
    // Blending two levels would double the work of a software driver; the shaders lean to the sharper one instead.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, texture.HasMipmaps ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL, texture.Repeats ? AllMipLevels : AtlasMipLevels);
    if (texture.Bands.empty()) {
        glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, texture.Size.x, texture.Size.y, 0, GL_RGBA, GL_UNSIGNED_BYTE,
                     texture.Pixels.data());
    } else {
        Log::Guarded([&] { SendBands(texture); });
    }
    if (texture.HasMipmaps) glGenerateMipmap(GL_TEXTURE_2D);
}

}  // namespace tarvello
