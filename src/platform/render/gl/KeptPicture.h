#pragma once

#include "platform/render/ScreenChanges.h"

namespace tarvello {

/// A picture that lasts from frame to frame, so that only what has changed is painted.
class KeptPicture {
public:
    explicit KeptPicture(Vec2i size);
    ~KeptPicture();
    KeptPicture(const KeptPicture&) = delete;
    KeptPicture& operator=(const KeptPicture&) = delete;

    /// What comes next is drawn into this picture, and read from it.
    void Bind() const;

    /// As the `MainTexture` of the next shader.
    void BindAsTexture() const;

    void CopyTo(const KeptPicture& target) const;
    void CopyToWindow() const;

    /// A texture of the kind that it consists of, which is then bound.
    static void Allocate(unsigned texture, Vec2i size);

    const Vec2i Size;
    ScreenChanges Changes;
    bool IsUpToDate = false;  ///< Whether it shows the picture that `Changes` followed last.

private:
    unsigned _framebuffer = 0;
    unsigned _colorBuffer = 0;
    unsigned _stencilBuffer = 0;
};

}  // namespace tarvello
