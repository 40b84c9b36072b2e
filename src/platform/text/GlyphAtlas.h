#pragma once

#include <map>

#include "platform/assets/Texture.h"
#include "platform/math/Rect.h"
#include "platform/text/Font.h"

namespace tarvello {

struct GlyphImage {
    Rect Bounds;  ///< In pixels from the pen, y up; empty for a blank.
    Rect Uv;      ///< From the top left.
};

/// The glyphs in use, in one texture. When that is full the atlas starts a new one and forgets every glyph; what was
/// made from the old texture stays valid, so each text moves over when it next finds that `Page` has changed.
class GlyphAtlas {
public:
    static constexpr float MaxGlyphSize = 200;

    static GlyphAtlas& Shared();

    GlyphImage Get(const Font& font, const GlyphLook& look);
    const std::shared_ptr<Texture>& Page() const { return _page; }

private:
    struct Packer;

    GlyphAtlas();
    ~GlyphAtlas();

    void StartPage(int side);
    Vec2i Reserve(Vec2i size);
    GlyphImage Store(const GlyphBitmap& bitmap);

    std::shared_ptr<Texture> _page;
    std::unique_ptr<Packer> _packer;
    std::map<std::pair<const Font*, GlyphLook>, GlyphImage> _images;
};

}  // namespace tarvello
