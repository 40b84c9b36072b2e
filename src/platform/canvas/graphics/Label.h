#pragma once

#include "platform/canvas/graphics/Graphic.h"
#include "platform/object/Signal.h"
#include "platform/text/TextMesh.h"

namespace tarvello {

/// `Start` is the side on which the current language begins to read.
NAMED_ENUM(TextAlign, Start, Center, End, Left, Right);
NAMED_ENUM(VerticalAlign, Bottom, Middle, Top);

/// A text, sharp at any size of the window. It lets the pointer through unless made a raycast target.
class Label : public Graphic {
public:
    Label() { SetRaycastTarget(false); }
    void Describe(Fields& fields) override;

    /// With its tags.
    const std::string& Text() const;

    /// Also ends the binding to a term.
    void SetText(std::string_view text);

    /// Shows a term, "Category/KEY", in whichever language is current, now and later.
    const std::string& Term() const { return _term; }
    void SetTerm(std::string term);

    const TextStyle& Style() const { return _style; }
    void SetStyle(const TextStyle& style);
    float FontSize() const { return _style.Size; }
    void SetFontSize(float size) { Restyle(&TextStyle::Size, size); }
    void SetWraps(bool wraps) { Restyle(&TextStyle::Wraps, wraps); }

    /// Whether it shrinks to fit its rectangle.
    bool AutoSizes() const { return _style.MinSize > 0; }
    void SetAutoSize(bool shrinks);

    TextAlign Alignment() const { return _align; }
    VerticalAlign VerticalAlignment() const { return _verticalAlign; }
    void SetAlignment(TextAlign align, VerticalAlign verticalAlign = VerticalAlign::Middle);

    /// The text as it stands in the rectangle now.
    const TextLayout& Layout();
    bool Overflows() { return Layout().Overflows(); }

    /// The quads were made anew and may be moved or tinted. `InvalidateMesh` brings that about before the next picture.
    Signal<TextMesh&> OnMeshBuilt;
    void InvalidateMesh() { Invalidate(Stale::Mesh); }

    void Measure(Axis axis, LayoutSize& size) override;
    void OnRectChanged() override { Invalidate(Stale::Arrangement); }
    void OnLanguageChanged() override;

protected:
    void Draw(Painter& painter) override;

private:
    /// The first step that has to be done again; those before it in this list follow from it.
    enum class Stale { Nothing, Mesh, Arrangement, Shape };

    template <class T>
    void Restyle(T TextStyle::*field, T value) {
        TextStyle style = _style;
        style.*field = value;
        SetStyle(style);
    }

    void Invalidate(Stale step);
    void Shape();
    Vec2 AlignmentShares() const;
    float ChooseRasterScale(const Painter& painter);

    mutable std::string _text;
    mutable bool _isTranslated = false;
    std::string _term;
    TextStyle _style;
    TextPaint _paint;
    bool _inCapitals = false;
    TextAlign _align = TextAlign::Center;
    VerticalAlign _verticalAlign = VerticalAlign::Middle;

    Stale _stale = Stale::Shape;
    TextLayout _layout;
    TextMesh _mesh;
    float _rasterScale = 0;
    float _lastScreenScale = 0;
};

}  // namespace tarvello
