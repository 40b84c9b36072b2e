/*
 * Runs an ImGui context of its own and turns its output into triangles for our renderer. The
 * constructor sets up keys, style and the glyph texture. `Run` feeds one frame of input, lets
 * `fill` show controls through the `IConsoleForm` methods and ends the frame; `Draw` then copies
 * the picture into a `DrawList`. ImGui counts y from the top and our screen from the bottom, so
 * positions are flipped on the way in and out.
 */
#include "platform/console/ConsoleWindow.h"

#include <imgui.h>

#include "platform/input/Input.h"
#include "platform/log/Log.h"
#include "platform/reactive/Time.h"

namespace tarvello {

namespace {

// At a screen height of 720.
constexpr float FontSize = 20;
constexpr float WindowWidth = 520;
constexpr float Margin = 16;

// In bytes, without the terminating zero.
constexpr size_t LongestText = 255;

// Only these keys get a place in ImGui's `KeyMap`; typed characters reach it as text instead.
constexpr std::pair<ImGuiKey, Key> Keys[] = {
    {ImGuiKey_Backspace, Key::Backspace},
    {ImGuiKey_Delete, Key::Delete},
    {ImGuiKey_Enter, Key::Enter},
    {ImGuiKey_Tab, Key::Tab},
    {ImGuiKey_LeftArrow, Key::Left},
    {ImGuiKey_RightArrow, Key::Right},
    {ImGuiKey_Home, Key::Home},
    {ImGuiKey_End, Key::End},
    {ImGuiKey_A, Key::A},
    {ImGuiKey_C, Key::C},
    {ImGuiKey_V, Key::V},
    {ImGuiKey_X, Key::X},
};

void Feed(ImGuiIO& io, const Input& input, Vec2 screenSize) {
    io.DisplaySize = {screenSize.x, screenSize.y};
    // ImGui wants a time step above zero, so a frame without any counts as a millisecond.
    io.DeltaTime = std::max(Time::UnscaledDelta(), 0.001f);
    // At a screen height of 720, a mouse at y 700 becomes 20 from the top.
    io.MousePos = {input.MousePosition().x, screenSize.y - input.MousePosition().y};
    // A press that is no longer held still counts as down for its frame, or a quick click would be
    // lost.
    io.MouseDown[0] = input.MouseIsHeld() || input.MouseWentDown();
    io.MouseWheel = input.Wheel() / WheelNotch;

    // Our keystrokes repeat by themselves, so each is down for one frame.
    std::ranges::fill(io.KeysDown, false);
    io.KeyCtrl = io.KeyShift = false;
    for (const Keystroke& stroke : input.Keystrokes()) {
        io.AddInputCharactersUTF8(stroke.Text.c_str());
        // The index is our `Key` value, which the constructor's `KeyMap` ties to ImGui's own keys.
        io.KeysDown[static_cast<int>(stroke.Pressed)] = true;
        io.KeyCtrl |= stroke.Control;
        io.KeyShift |= stroke.Shift;
    }
}

void ApplyStyle(ImGuiStyle& style, float scale) {
    style.WindowPadding = {Margin, Margin};
    style.FramePadding = {10, 6};
    style.ItemSpacing = {8, 8};
    style.WindowRounding = 10;
    style.FrameRounding = 6;
    style.Colors[ImGuiCol_WindowBg] = {0.08f, 0.11f, 0.16f, 0.95f};
    // Multiplies the sizes set above, so it must come after them: at a scale of 1.5 the frame
    // rounding of 6 becomes 9.
    style.ScaleAllSizes(scale);
}

}  // namespace

// A height of 1080 gives a scale of 1.5, and one of 300 is held at 0.5. The scale stays as it is
// for the window's life, since the glyphs are drawn for it, even if `Run` gets another screen
// size.
ConsoleWindow::ConsoleWindow(std::string font, Vec2i screenSize)
    : _font(std::move(font)),
      _scale(std::max(static_cast<float>(screenSize.y) / 720, 0.5f)),
      _context(ImGui::CreateContext(), &ImGui::DestroyContext) {
    ImGui::SetCurrentContext(_context.get());
    ImGuiIO& io = ImGui::GetIO();
    // Keeps ImGui from saving window positions to a file.
    io.IniFilename = nullptr;
    for (const auto& [theirs, ours] : Keys) io.KeyMap[theirs] = static_cast<int>(ours);
    ApplyStyle(ImGui::GetStyle(), _scale);
    LoadFont();
}

void ConsoleWindow::LoadFont() {
    ImFontAtlas& atlas = *ImGui::GetIO().Fonts;
    ImFontConfig config;
    // The bytes stay ours: the atlas reads them in place and must not free them. `_font` is
    // declared before `_context`, so it is destroyed after it.
    config.FontDataOwnedByAtlas = false;
    atlas.AddFontFromMemoryTTF(_font.data(), static_cast<int>(_font.size()), FontSize * _scale, &config);

    const auto glyphs = std::make_shared<Texture>(Texture{.Name = "console", .HasMipmaps = false, .IsCoverage = true});
    unsigned char* alphas = nullptr;
    // This also builds the atlas, which must be done before the first `NewFrame`. The pixels
    // remain the atlas's, hence the copy.
    atlas.GetTexDataAsAlpha8(&alphas, &glyphs->Size.x, &glyphs->Size.y);
    glyphs->Pixels.assign(alphas, alphas + glyphs->Size.x * glyphs->Size.y);
    _glyphs = glyphs;
}

void ConsoleWindow::Run(const Input& input, Vec2i screenSize, const std::string& heading,
                        const std::function<void()>& fill) {
    ImGui::SetCurrentContext(_context.get());
    const Vec2 screen{screenSize};
    Feed(ImGui::GetIO(), input, screen);
    // `Locate` thus knows only what the latest frame has shown.
    _places.clear();

    ImGui::NewFrame();
    const float width = WindowWidth * _scale;
    ImGui::SetNextWindowPos({screen.x / 2, Margin * _scale}, ImGuiCond_Always, {0.5f, 0});
    // The width is fixed and the height follows the content: on a screen of 1280 by 720 the window
    // is 520 wide and at most 688 high.
    ImGui::SetNextWindowSizeConstraints({width, 0}, {width, screen.y - 2 * Margin * _scale});
    // ImGui takes a window's identity from `###` on, so it stays the same window when the heading
    // changes.
    ImGui::Begin((heading + "###console").c_str(), nullptr,
                 ImGuiWindowFlags_AlwaysAutoResize | ImGuiWindowFlags_NoMove | ImGuiWindowFlags_NoCollapse);
    Log::Guarded(fill);  // The frame must be ended whatever happens.
    ImGui::End();
    ImGui::Render();
}

void ConsoleWindow::Draw(DrawList& list) {
    ImGui::SetCurrentContext(_context.get());
    const ImDrawData* picture = ImGui::GetDrawData();
    // There is no picture until the first `Run` has rendered one.
    if (!picture) return;

    const float height = picture->DisplaySize.y;
    for (const ImDrawList* part : std::span(picture->CmdLists, picture->CmdListsCount)) {
        _vertices.clear();
        for (const ImDrawVert& corner : part->VtxBuffer) {
            const ImVec4 tint = ImGui::ColorConvertU32ToFloat4(corner.col);
            _vertices.push_back({{corner.pos.x, height - corner.pos.y, 0},
                                 {corner.uv.x, corner.uv.y},
                                 {tint.x, tint.y, tint.z, tint.w}});
        }
        for (const ImDrawCmd& command : part->CmdBuffer) {
            // The indices count from the part's first vertex, so each command gets all of the
            // part's vertices. That holds while ImGui is not told that the renderer supports
            // vertex offsets.
            const ImDrawIdx* first = part->IdxBuffer.Data + command.IdxOffset;
            _indices.assign(first, first + command.ElemCount);
            const ImVec4& clip = command.ClipRect;
            // Flipping swaps the edges: at a height of 720, a clip from 16 to 300 becomes 420 to
            // 704.
            list.SetClip(Rect::Between({clip.x, height - clip.w}, {clip.z, height - clip.y}));
            list.AddTriangles(_glyphs, _vertices, _indices);
        }
    }
}

std::optional<Vec2> ConsoleWindow::Locate(const std::string& label) const {
    if (!_places.contains(label)) return std::nullopt;
    return _places.at(label);
}

// Asks ImGui for the last item, so it must follow the control directly. Of two controls with the
// same label, the later one is kept.
void ConsoleWindow::Note(const std::string& label) {
    const ImVec2 min = ImGui::GetItemRectMin();
    const ImVec2 max = ImGui::GetItemRectMax();
    _places[label] = {(min.x + max.x) / 2, ImGui::GetIO().DisplaySize.y - (min.y + max.y) / 2};
}

bool ConsoleWindow::Entry(const std::string& label) {
    const bool isClicked = ImGui::Selectable(label.c_str());
    Note(label);
    return isClicked;
}

void ConsoleWindow::NumberInput(const std::string& label, std::string& text) {
    Edit(label, text, ImGuiInputTextFlags_CharsDecimal);
}

void ConsoleWindow::Edit(const std::string& label, std::string& text, int flags) {
    std::array<char, LongestText + 1> buffer{};
    // At most 255 bytes are copied into the zeroed buffer, so a terminator always remains. A
    // longer text is left whole until the player edits it, and then becomes what the buffer holds.
    text.copy(buffer.data(), LongestText);
    ImGui::SetNextItemWidth(ImGui::GetContentRegionAvail().x * 0.6f);
    if (ImGui::InputText(label.c_str(), buffer.data(), buffer.size(), flags | ImGuiInputTextFlags_AutoSelectAll)) {
        text = buffer.data();
    }
    Note(label);
}

void ConsoleWindow::Dropdown(const std::string& label, std::span<const std::string> options, size_t& chosen) {
    ImGui::SetNextItemWidth(ImGui::GetContentRegionAvail().x * 0.6f);
    // `chosen` must be a valid index even while the list is closed, as it gives the text on
    // display. While it is open, the options are noted instead of the dropdown.
    if (!ImGui::BeginCombo(label.c_str(), options[chosen].c_str())) return Note(label);
    for (size_t index = 0; index < options.size(); ++index) {
        if (Entry(options[index])) chosen = index;
    }
    ImGui::EndCombo();
}

bool ConsoleWindow::Checkbox(const std::string& label, bool& isOn) {
    const bool isChanged = ImGui::Checkbox(label.c_str(), &isOn);
    Note(label);
    return isChanged;
}

bool ConsoleWindow::Button(const std::string& label) {
    const bool isClicked = ImGui::Button(label.c_str(), {ImGui::GetContentRegionAvail().x, 0});
    Note(label);
    return isClicked;
}

}  // namespace tarvello
