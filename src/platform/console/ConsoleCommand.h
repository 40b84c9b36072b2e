#pragma once

#include <span>
#include <string>

namespace tarvello {

/// The controls of a command's page. A call shows one control for this frame, and tells what was done to it.
class IConsoleForm {
public:
    virtual ~IConsoleForm() = default;

    virtual void TextInput(const std::string& label, std::string& text) = 0;
    virtual void NumberInput(const std::string& label, std::string& text) = 0;
    virtual void Dropdown(const std::string& label, std::span<const std::string> options, size_t& chosen) = 0;

    /// True when it was changed.
    virtual bool Checkbox(const std::string& label, bool& isOn) = 0;

    /// True when it was clicked.
    virtual bool Button(const std::string& label) = 0;
};

/// One entry of the debug console's list.
class ConsoleCommand {
public:
    explicit ConsoleCommand(std::string title) : Title(std::move(title)) {}
    virtual ~ConsoleCommand() = default;

    /// Runs in every frame from when the command is chosen, until it answers that it is done, which hides the console.
    virtual bool Execute(IConsoleForm& form) = 0;

    const std::string Title;
};

}  // namespace tarvello
