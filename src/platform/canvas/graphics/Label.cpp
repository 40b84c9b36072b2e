/*
 * Takes a text through shaping, arranging and mesh building, and redoes only what is out of date.
 * `_stale` names the earliest step to repeat: `Shape` moves it on to `Arrangement`, `Layout` to
 * `Mesh`, and `Draw` to `Nothing`. `Measure` stops after shaping, since the sizes do not depend on
 * where the lines are placed. A term is translated when its text is first asked for, and again
 * after a change of language.
 */
#include "platform/canvas/graphics/Label.h"

#include "platform/canvas/CanvasSystem.h"
#include "platform/canvas/graphics/Painter.h"
#include "platform/json/Fields.h"
#include "platform/values/Text.h"

namespace tarvello {
namespace {

REGISTER_COMPONENTS(Label);

constexpr float SmallestShare = 0.6f;
constexpr float StepsPerDoubling = 4;

/// Only a few scales are ever rasterised for text that is zoomed or scaled.
float NextStepUp(float scale) {
    // A scale of 1.1 has a log2 of about 0.14, which rounds up to 0.25 and so gives about 1.19.
    // The floor of 0.1 keeps the logarithm finite.
    return std::exp2(std::ceil(std::log2(std::max(scale, 0.1f)) * StepsPerDoubling) / StepsPerDoubling);
}

}  // namespace

void Label::Describe(Fields& fields) {
    Graphic::Describe(fields);
    fields("Text", _text)("Term", _term)("Align", _align)("VerticalAlign", _verticalAlign);
    fields("Capitals", _inCapitals);
    fields("FontSize", _style.Size)("MinFontSize", _style.MinSize)("LineSpacing", _style.LineSpacing);
    fields("Bold", _style.Bold)("Italic", _style.Italic)("Wraps", _style.Wraps)("Rich", _style.Rich);
    fields("Outline", _paint.Outline)("OutlineWidth", _paint.OutlineWidth);
    fields("Shadow", _paint.Shadow)("ShadowOffset", _paint.ShadowOffset);
}

const std::string& Label::Text() const {
    // The flag is set last, so a dormant node does not use up its one translation before it can
    // ask for it.
    if (!_term.empty() && !GetNode().IsDormant() && !std::exchange(_isTranslated, true)) {
        _text = GetScene().System<CanvasSystem>().Translate(_term);
    }
    return _text;
}

void Label::SetText(std::string_view text) {
    // While a term is set, even the same text must go through, to end the binding.
    if (_term.empty() && text == _text) return;
    _text = text;
    _term.clear();
    Invalidate(Stale::Shape);
}

void Label::SetTerm(std::string term) {
    if (term == _term) return;
    _term = std::move(term);
    _text.clear();
    OnLanguageChanged();
}

void Label::SetStyle(const TextStyle& style) {
    if (std::exchange(_style, style) != style) Invalidate(Stale::Shape);
}

void Label::SetAutoSize(bool shrinks) {
    if (shrinks != AutoSizes()) Restyle(&TextStyle::MinSize, shrinks ? _style.Size * SmallestShare : 0);
}

void Label::SetAlignment(TextAlign align, VerticalAlign verticalAlign) {
    _align = align;
    _verticalAlign = verticalAlign;
    Invalidate(Stale::Arrangement);
}

const TextLayout& Label::Layout() {
    Shape();
    if (_stale == Stale::Arrangement) {
        _layout.Arrange(GetRect().LocalRect(), AlignmentShares());
        _stale = Stale::Mesh;
    }
    return _layout;
}

void Label::Measure(Axis axis, LayoutSize& size) {
    Shape();
    const float smallest = AutoSizes() ? std::min(_style.MinSize / _style.Size, 1.0f) : 1;
    const float preferred = axis == AxisX ? _layout.Measure().x : _layout.Measure(GetRect().Width()).y;
    // The height is found at full size in a wider rectangle and then scaled down: at a size of 40
    // with a minimum of 24, the text wraps at the width / 0.6 and its height counts 0.6 times.
    const float min = axis == AxisX ? _layout.NarrowestWidth() : _layout.Measure(GetRect().Width() / smallest).y;
    size.Min = std::max(size.Min, min * smallest);
    size.Preferred = std::max(size.Preferred, preferred);
}

void Label::OnLanguageChanged() {
    _isTranslated = false;
    Invalidate(Stale::Shape);
}

void Label::Draw(Painter& painter) {
    const std::span<const PlacedGlyph> glyphs = Layout().Glyphs();
    const float scale = ChooseRasterScale(painter);
    if (_stale == Stale::Mesh || scale != _rasterScale || GetColor() != _paint.Fill || !_mesh.IsCurrent()) {
        // Cleared before the signal, so that a listener's `InvalidateMesh` lasts until the next
        // `Draw`.
        _stale = Stale::Nothing;
        _rasterScale = scale;
        _paint.Fill = GetColor();
        _mesh.Build(glyphs, _paint, scale);
        OnMeshBuilt.Dispatch(_mesh);
    }
    _mesh.Draw(painter.Begin(GetMaterial().get(), std::abs(_lastScreenScale - scale) < 1e-3f * scale));
}

void Label::Invalidate(Stale step) {
    // The enum runs from the last step back to the first, so the larger value covers both
    // requests.
    _stale = std::max(_stale, step);
    if (step == Stale::Shape) InvalidateLayout();
}

void Label::Shape() {
    if (_stale != Stale::Shape) return;
    _layout.SetText(_inCapitals ? ToUpper(Text()) : Text(), _style);  // Titles have no tags.
    _stale = Stale::Arrangement;
}

Vec2 Label::AlignmentShares() const {
    const bool followsLanguage = _align == TextAlign::Start || _align == TextAlign::End;
    const float share = _align == TextAlign::Center ? 0.5f : _align == TextAlign::End || _align == TextAlign::Right;
    // 0 is left or bottom and 1 is right or top, so `End` gives 1, but 0 where the language reads
    // from the right.
    return {followsLanguage && IsRightToLeft(GetNode()) ? 1 - share : share, static_cast<int>(_verticalAlign) * 0.5f};
}

// Text at the scale of an overlay canvas is exact. Any other takes the next step up once its scale has come to rest, or
// the map has zoomed far. While that moves it keeps its glyphs, which on an overlay are never coarser than the canvas.
float Label::ChooseRasterScale(const Painter& painter) {
    const PaintState& state = painter.State();
    const float onScreen = painter.PixelsPerUnit();
    const bool rests = std::exchange(_lastScreenScale, onScreen) == onScreen;
    const bool isOverlay = !state.WorldToScreen;
    if (isOverlay && std::abs(onScreen - state.CanvasScale) < 1e-3f * onScreen) return state.CanvasScale;
    // Off an overlay the first drawing counts as far off too, since `_rasterScale` starts at 0,
    // and so it gets its glyphs at once.
    const bool isFarOff = onScreen > 2 * _rasterScale || 2 * onScreen < _rasterScale;
    if (rests || (isFarOff && !isOverlay)) return NextStepUp(onScreen);
    return isOverlay ? std::max(_rasterScale, state.CanvasScale) : _rasterScale;
}

}  // namespace tarvello
