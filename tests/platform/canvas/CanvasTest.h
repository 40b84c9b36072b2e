/*
 * Builds canvases from XML snippets for the canvas tests, runs the frames that lay them out, and
 * reads the results back as rounded screen rectangles that can be compared exactly.
 */
#pragma once

#include <gmock/gmock.h>

#include "platform/canvas/Canvas.h"
#include "platform/templates/TemplateLibrary.h"
#include "support/Driver.h"

namespace tarvello {

class CanvasTest : public DriverTest {
protected:
    // The centre of a window of 1280 by 720, the size the tests start with.
    static constexpr Vec2 Middle{640, 360};

    /// Adds an overlay canvas with these elements on it.
    Node& Show(std::string_view elements) { return Build(fmt::format("<Canvas>{}</Canvas>", elements)); }

    Node& Build(std::string_view xml) {
        Node& built = Root().Instantiate(*Service<TemplateLibrary>().Build(xml, "test.xml"));
        RunFrames();
        return built;
    }

    RectTransform& RectOf(std::string_view path) { return Find(path).Require<RectTransform>(); }

    /// In whole pixels.
    Rect OnScreen(std::string_view path) {
        const std::array<Vec3, 4> corners = RectOf(path).WorldCorners();
        return Rect::Between(glm::round(Vec2{corners[0]}), glm::round(Vec2{corners[2]}));
    }
};

// GoogleTest finds this by its name and argument, and prints it when a comparison fails.
inline void PrintTo(const Rect& rect, std::ostream* out) {
    *out << fmt::format("{} {} {}x{}", rect.X, rect.Y, rect.Width, rect.Height);
}

}  // namespace tarvello
