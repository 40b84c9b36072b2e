/*
 * Wraps a framebuffer with a colour texture and a stencil buffer of the same size, the stencil
 * being there to limit painting to what has changed. It needs the GL context to be current from
 * construction to destruction. The copies change which framebuffer is bound: CopyTo leaves the
 * target bound, CopyToWindow the window for drawing.
 */
#include "platform/render/gl/KeptPicture.h"

#include <GLES2/gl2.h>
#include <GLES2/gl2ext.h>
#include <GLES3/gl3.h>

#include "platform/render/gl/SoftwareDriver.h"

namespace tarvello {

KeptPicture::KeptPicture(Vec2i size) : Size(size) {
    glGenFramebuffers(1, &_framebuffer);
    glGenTextures(1, &_colorBuffer);
    glGenRenderbuffers(1, &_stencilBuffer);

    // Attaching works on the framebuffer that is bound, so this comes first.
    Bind();
    Allocate(_colorBuffer, size);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, _colorBuffer, 0);
    glBindRenderbuffer(GL_RENDERBUFFER, _stencilBuffer);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_STENCIL_INDEX8, size.x, size.y);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_STENCIL_ATTACHMENT, GL_RENDERBUFFER, _stencilBuffer);
}

KeptPicture::~KeptPicture() {
    glDeleteFramebuffers(1, &_framebuffer);
    glDeleteTextures(1, &_colorBuffer);
    glDeleteRenderbuffers(1, &_stencilBuffer);
}

void KeptPicture::Bind() const {
    glBindFramebuffer(GL_FRAMEBUFFER, _framebuffer);
}

void KeptPicture::BindAsTexture() const {
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D, _colorBuffer);
}

// Both pictures must have the same size, since this one's is used for both rectangles. Only colour
// is copied, not the stencil.
void KeptPicture::CopyTo(const KeptPicture& target) const {
    glBindFramebuffer(GL_READ_FRAMEBUFFER, _framebuffer);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, target._framebuffer);
    glBlitFramebuffer(0, 0, Size.x, Size.y, 0, 0, Size.x, Size.y, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    target.Bind();
}

void KeptPicture::CopyToWindow() const {
    glBindFramebuffer(GL_READ_FRAMEBUFFER, _framebuffer);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    // The target's top and bottom are swapped, so row 0 of the picture lands at the top of the
    // window.
    glBlitFramebuffer(0, 0, Size.x, Size.y, 0, Size.y, Size.x, 0, GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

// A software driver copies a picture at little cost if it is stored as the window is: BGRA, with its rows from the top.
void KeptPicture::Allocate(unsigned texture, Vec2i size) {
    const GLenum format = PaintsInSoftware() ? GL_BGRA_EXT : GL_RGBA;
    glBindTexture(GL_TEXTURE_2D, texture);
    glTexImage2D(GL_TEXTURE_2D, 0, format, size.x, size.y, 0, format, GL_UNSIGNED_BYTE, nullptr);
    // The default filter expects mipmaps, and without them the texture would be incomplete and
    // read as black.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
}

}  // namespace tarvello
