/*
 * Hangs a GL texture on each Texture that is bound, in its `Uploaded` field. Bind makes or
 * replaces that copy, sends the pixels when the revision differs, and then any patches that are
 * newer than the last one sent. A copy that is destroyed only leaves its GL name on a shared list,
 * and Sweep deletes those names.
 */
#include "platform/render/gl/TextureUploads.h"

#include <bit>
#include <optional>

#include <GLES3/gl3.h>

#include "platform/log/Log.h"
#include "platform/render/gl/SoftwareDriver.h"

namespace tarvello {
namespace {

/// In an atlas, sprites repeat their edges over four pixels; any smaller picture would mix neighbours.
int MipLevels(const Texture& texture) {
    constexpr int AtlasMipLevels = 2;
    // Counts how often both sides can be halved without a remainder: 256 by 64 gives 6 levels,
    // down to 4 by 1.
    return texture.Repeats ? std::countr_zero(unsigned(texture.Size.x | texture.Size.y)) : AtlasMipLevels;
}

/// Turns the picture into its next mipmap. Its sides are even.
void Halve(Texture& picture) {
    // The old width is needed to step through the source, so it is taken before the size changes.
    // Working in place is possible because four bytes are read for each one written, and the
    // target never overtakes the source. Adding 2 rounds to the nearest: 0, 0, 1 and 1 give 1.
    const int rowBytes = 4 * picture.Size.x;
    picture.Size /= 2;
    uint8_t* target = picture.Pixels.data();
    for (int y = 0; y < picture.Size.y; ++y) {
        const uint8_t* source = &picture.Pixels[2 * y * rowBytes];
        for (int x = 0; x < picture.Size.x; ++x, source += 4) {
            for (int channel = 0; channel < 4; ++channel, ++source) {
                *target++ = (source[0] + source[4] + source[rowBytes] + source[rowBytes + 4] + 2) / 4;
            }
        }
    }
}

// The driver could only make the mipmaps of the whole atlas anew.
void SendPatch(const Texture::Patch& patch, int mipLevels) {
    Texture part = patch.Unpack();
    for (int level = 0; level <= mipLevels; ++level) {
        if (level > 0) Halve(part);
        // A corner at 12 moves to 6 and then to 3. With two levels, the shift is exact only for
        // multiples of 4.
        glTexSubImage2D(GL_TEXTURE_2D, level, patch.Corner.x >> level, patch.Corner.y >> level, part.Size.x,
                        part.Size.y, GL_RGBA, GL_UNSIGNED_BYTE, part.Pixels.data());
    }
}

/// Blending two mipmaps would double the work of a software driver. It takes the one to which the shaders lean.
GLint FilterForMipmaps() {
    return PaintsInSoftware() ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR_MIPMAP_LINEAR;
}

void SendPixels(const Texture& texture) {
    // Coverage has one byte a pixel, so its rows may end off the four-byte boundary that GL
    // expects by default.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glTexImage2D(GL_TEXTURE_2D, 0, texture.IsCoverage ? GL_R8 : GL_RGBA8, texture.Size.x, texture.Size.y, 0,
                 texture.IsCoverage ? GL_RED : GL_RGBA, GL_UNSIGNED_BYTE, texture.Pixels.data());
    // All four channels read the one that is stored, which makes coverage look like premultiplied
    // white.
    if (texture.IsCoverage) {
        for (const GLenum channel : {GL_TEXTURE_SWIZZLE_G, GL_TEXTURE_SWIZZLE_B, GL_TEXTURE_SWIZZLE_A})
            glTexParameteri(GL_TEXTURE_2D, channel, GL_RED);
    }
    if (texture.HasMipmaps) glGenerateMipmap(GL_TEXTURE_2D);
}

}  // namespace

struct TextureUploads::Upload {
    Upload(const std::shared_ptr<Orphans>& home, int generation) : Home(home), Generation(generation) {
        glGenTextures(1, &Id);
    }

    ~Upload() {
        // Makes no GL call itself. If the TextureUploads has gone, there is no list left to add
        // to.
        if (const auto home = Home.lock()) home->push_back(Id);
    }

    std::weak_ptr<Orphans> Home;
    int Generation;
    GLuint Id = 0;
    // Empty at first, so it differs from any revision and the first Bind sends the texture.
    std::optional<uint32_t> Revision;
    int LastPatch = 0;
};

void TextureUploads::Bind(const Texture* texture, int unit) {
    if (!texture || (texture->Pixels.empty() && texture->Patches.empty())) texture = &_white;
    auto* upload = static_cast<Upload*>(texture->Uploaded.get());
    // A copy is of no use if another TextureUploads made it, or if it dates from before the last
    // SendAgain.
    if (!upload || upload->Home.lock() != _orphans || upload->Generation != _generation) {
        texture->Uploaded = std::make_shared<Upload>(_orphans, _generation);
        upload = static_cast<Upload*>(texture->Uploaded.get());
    }

    glActiveTexture(GL_TEXTURE0 + unit);
    glBindTexture(GL_TEXTURE_2D, upload->Id);
    if (std::exchange(upload->Revision, texture->Revision) != texture->Revision) Send(*texture);
    // Patches go up in the order of their numbers, which must be above 0. After patch 3, a map
    // with 2, 3 and 5 sends only 5. The number is noted before sending, so a patch that throws is
    // logged once and not tried at every Bind.
    for (auto next = texture->Patches.upper_bound(upload->LastPatch); next != texture->Patches.end(); ++next) {
        upload->LastPatch = next->first;
        Log::Guarded([&] { SendPatch(next->second, MipLevels(*texture)); });
    }
}

void TextureUploads::Sweep() {
    if (!_orphans->empty()) glDeleteTextures(static_cast<GLsizei>(_orphans->size()), _orphans->data());
    _orphans->clear();
}

void TextureUploads::Send(const Texture& texture) {
    const GLint wrap = texture.Repeats ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, texture.HasMipmaps ? FilterForMipmaps() : GL_LINEAR);
    // Also limits how far glGenerateMipmap goes, so it is set before the pixels are sent.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL, MipLevels(texture));
    if (texture.Patches.empty()) return SendPixels(texture);
    // Only reserves the space, for the full size and each smaller level; the patches fill it.
    glTexStorage2D(GL_TEXTURE_2D, MipLevels(texture) + 1, GL_RGBA8, texture.Size.x, texture.Size.y);
}

}  // namespace tarvello
