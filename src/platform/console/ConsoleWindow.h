#pragma once

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <vector>

#include "platform/console/ConsoleCommand.h"
#include "platform/render/DrawList.h"

struct ImGuiContext;

namespace tarvello {

class Input;

/// A window of immediate-mode controls, fed by our input and painted by our renderer.
class ConsoleWindow final : public IConsoleForm {
public:
    /// `font` is a whole font file.
    ConsoleWindow(std::string font, Vec2i screenSize);

    /// One frame; `fill` shows the controls.
    void Run(const Input& input, Vec2i screenSize, const std::string& heading, const std::function<void()>& fill);
    void Draw(DrawList& list);

    /// The middle of a control of the last frame, on the screen.
    std::optional<Vec2> Locate(const std::string& label) const;

    /// A row of a list; true when it was clicked.
    bool Entry(const std::string& label);

    void TextInput(const std::string& label, std::string& text) override { Edit(label, text, 0); }
    void NumberInput(const std::string& label, std::string& text) override;
    void Dropdown(const std::string& label, std::span<const std::string> options, size_t& chosen) override;
    bool Checkbox(const std::string& label, bool& isOn) override;
    bool Button(const std::string& label) override;

private:
    void LoadFont();
    void Edit(const std::string& label, std::string& text, int flags);

    /// Remembers where the control is that was just shown.
    void Note(const std::string& label);

    std::string _font;
    float _scale;
    std::unique_ptr<ImGuiContext, void (*)(ImGuiContext*)> _context;
    TextureRef _glyphs;
    std::map<std::string, Vec2> _places;

    // Kept between frames for their capacity.
    std::vector<Vertex> _vertices;
    std::vector<uint32_t> _indices;
};

}  // namespace tarvello
