/*
 * Opens font files with FreeType, renders single glyphs to coverage bitmaps and picks a font for a
 * character. A face stays at one fixed shaping size, and Rasterise scales the outline from there.
 * Rasterise works in the face's shared glyph slot, so loading another glyph replaces its contents.
 */
#include "platform/text/Font.h"

#include <freetype/freetype.h>
#include <freetype/ftglyph.h>
#include <freetype/ftoutln.h>
#include <freetype/ftstroke.h>

#include "platform/assets/AssetLibrary.h"

namespace tarvello {
namespace {

// A shear in 16.16 fixed point: 0x3600 / 0x10000 is about 0.21, so a point 100 units above the
// baseline moves 21 to the right.
constexpr FT_Matrix Slant{0x10000, 0x3600, 0, 0x10000};

FT_Pos ToFixed(float pixels) {
    // FreeType's 26.6 format counts 64ths of a pixel: 1.5 becomes 96.
    return std::lround(pixels * 64);
}

void Widen(FT_Library library, FT_Glyph& glyph, float pixels) {
    FT_Stroker stroker = nullptr;
    // Without a stroker the glyph stays as it is and is drawn unwidened.
    if (FT_Stroker_New(library, &stroker)) return;
    FT_Stroker_Set(stroker, ToFixed(pixels), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
    // Takes the outer border, and replaces and frees the glyph passed in.
    FT_Glyph_StrokeBorder(&glyph, stroker, false, true);
    FT_Stroker_Done(stroker);
}

GlyphBitmap CopyOf(const FT_BitmapGlyphRec& glyph) {
    const FT_Bitmap& source = glyph.bitmap;
    GlyphBitmap copy{{source.width, source.rows}, {glyph.left, glyph.top}};
    for (int row = 0; row < copy.Size.y; ++row) {
        // The pitch can exceed the width, so rows are copied one by one to leave no padding in
        // Coverage.
        const uint8_t* first = source.buffer + row * source.pitch;
        copy.Coverage.insert(copy.Coverage.end(), first, first + source.width);
    }
    return copy;
}

}  // namespace

Font::Font(const std::string& assetPath) {
    const std::filesystem::path path = AssetLibrary::BuiltIn().Folder() / assetPath;
    if (!FT_Init_FreeType(&_library) && !FT_New_Face(_library, path.c_str(), 0, &_face)) return;
    // The destructor does not run when a constructor throws, so the library is released here.
    FT_Done_FreeType(_library);
    throw std::runtime_error(assetPath + " is missing or not a font");
}

Font::~Font() {
    // This also frees the faces opened with the library.
    FT_Done_FreeType(_library);
}

bool Font::Has(char32_t code) const {
    return FT_Get_Char_Index(_face, code) != 0;
}

FT_Face Font::ShapingFace() const {
    // At the default 72 dpi, 8192 / 64 makes the em 128 pixels.
    if (_face->size->metrics.x_ppem * 64 != ShapingUnits) FT_Set_Char_Size(_face, 0, ShapingUnits, 0, 0);
    return _face;
}

// The outline is loaded at the shaping size and scaled from there, so that any fraction of a pixel is a valid size.
GlyphBitmap Font::Rasterise(const GlyphLook& look) const {
    if (FT_Load_Glyph(ShapingFace(), look.Index, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP)) return {};

    FT_Outline& outline = _face->glyph->outline;
    // For a size of 32 this is 2048 / 8192, or 0.25. Shift and outline width are in final pixels,
    // so they are applied after scaling.
    const FT_Fixed scale = FT_DivFix(ToFixed(look.Size), ShapingUnits);
    const FT_Matrix toSize{scale, 0, 0, scale};
    if (look.Italic) FT_Outline_Transform(&outline, &Slant);
    FT_Outline_Transform(&outline, &toSize);
    FT_Outline_Translate(&outline, ToFixed(look.Shift), 0);

    FT_Glyph glyph = nullptr;
    if (FT_Get_Glyph(_face->glyph, &glyph)) return {};
    if (look.Outline > 0) Widen(_library, glyph, look.Outline);

    GlyphBitmap bitmap;
    // Success replaces the outline glyph with a bitmap glyph and frees the old one; after a
    // failure the outline is still there. Either way one glyph is left to release below.
    if (!FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, true)) {
        bitmap = CopyOf(*reinterpret_cast<FT_BitmapGlyph>(glyph));
    }
    FT_Done_Glyph(glyph);
    return bitmap;
}

FontFamily::FontFamily(const std::string& latinWeight, const std::string& otherWeight)
    : _fonts{Font{"fonts/Quicksand-" + latinWeight + ".ttf"}, Font{"fonts/NotoSansArabic-" + otherWeight + ".ttf"},
             Font{"fonts/NotoSans-" + otherWeight + ".ttf"}} {}

const FontFamily& FontFamily::BuiltIn(bool bold) {
    static const FontFamily regularFamily{"Medium", "Regular"};
    static const FontFamily boldFamily{"Bold", "Bold"};
    return bold ? boldFamily : regularFamily;
}

const Font& FontFamily::FontFor(char32_t code) const {
    for (const Font& font : _fonts) {
        if (font.Has(code)) return font;
    }
    // No font has the character, so the last one supplies its glyph 0, the sign for a missing
    // character.
    return _fonts.back();
}

}  // namespace tarvello
