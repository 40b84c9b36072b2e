#pragma once

#include <limits>
#include <memory>
#include <vector>

#include "platform/console/ConsoleWindow.h"
#include "platform/input/InputEvents.h"
#include "platform/render/IOverlay.h"
#include "platform/scene/Component.h"

namespace tarvello {

/// A list of commands for developers, above everything else. While the component is enabled, `OpeningKey` shows and
/// hides it. Its `Blocker` is a node that is active meanwhile, to keep the pointer from the game.
class DebugConsole final : public Component, public IOverlay {
public:
    static constexpr Key OpeningKey = Key::F1;

    void Describe(Fields& fields) override;
    void AddCommand(std::unique_ptr<ConsoleCommand> command) { _commands.push_back(std::move(command)); }

    bool IsShown() const { return _window != nullptr; }
    void Show();
    void Hide();

    /// The middle of the entry or control of that label, while it is shown.
    std::optional<Vec2> Locate(const std::string& label) const {
        return _window ? _window->Locate(label) : std::nullopt;
    }

private:
    void OnUpdate() override;
    void OnDisable() override { Hide(); }
    int SortOrder() const override { return std::numeric_limits<int>::max(); }
    void Draw(DrawList& list) override { _window->Draw(list); }

    /// Whether its command is done.
    bool ShowPage();

    Ref<Node> _blocker;
    std::vector<std::unique_ptr<ConsoleCommand>> _commands;
    ConsoleCommand* _chosen = nullptr;
    std::unique_ptr<ConsoleWindow> _window;
};

}  // namespace tarvello
