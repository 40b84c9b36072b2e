/*
 * Builds the console's commands and binds each to a method of the service or, for the logging
 * channels, to the logging mask. Execute puts a command's inputs on the form and acts when its
 * button is pressed. It returns true once the command has acted and false while it still waits.
 * Typed values stay in the command's members between calls.
 */
#include "client/console/ConsolePages.h"

#include <functional>

#include "client/console/DebugConsoleCommands.h"
#include "core/logging/Logging.h"
#include "platform/values/Parse.h"

namespace tarvello {

namespace {

using Service = DebugConsoleCommands;

class ServiceCommand : public ConsoleCommand {
public:
    ServiceCommand(Service& service, std::string title) : ConsoleCommand(std::move(title)), _service(service) {}

protected:
    Service& _service;
};

/// Runs as soon as it is chosen.
class InstantCommand final : public ServiceCommand {
public:
    InstantCommand(Service& service, std::string title, void (Service::*action)())
        : ServiceCommand(service, std::move(title)), _action(action) {}

    bool Execute(IConsoleForm&) override {
        // The form is not used, so the action runs on the first call.
        std::invoke(_action, _service);
        return true;
    }

private:
    void (Service::*_action)();
};

/// Asks for one number; a text that is none does nothing.
class AmountCommand final : public ServiceCommand {
public:
    AmountCommand(Service& service, std::string title, std::string input, std::string button,
                  void (Service::*action)(int))
        : ServiceCommand(service, std::move(title)),
          _input(std::move(input)),
          _button(std::move(button)),
          _action(action) {}

    bool Execute(IConsoleForm& form) override {
        form.NumberInput(_input, _lastUserInput);
        if (!form.Button(_button)) return false;
        // Only the format is checked here. A zero or negative number reaches the service, whose
        // methods refuse it with a warning. A text that does not parse still ends the command with
        // true.
        if (const auto amount = TryParse<int>(_lastUserInput)) std::invoke(_action, _service, *amount);
        return true;
    }

private:
    std::string _input;
    std::string _button;
    void (Service::*_action)(int);
    std::string _lastUserInput = "1";
};

// Asks for two numbers and adds the product only if both can be parsed: "12" and "3" add three of
// product 12, while an empty amount adds nothing.
class AddProductCommand final : public ServiceCommand {
public:
    explicit AddProductCommand(Service& service) : ServiceCommand(service, "Add product") {}

    bool Execute(IConsoleForm& form) override {
        form.NumberInput("Product id", _productInput);
        form.NumberInput("Amount", _amountInput);
        if (!form.Button("Add product")) return false;

        const auto product = TryParse<int>(_productInput);
        const auto amount = TryParse<int>(_amountInput);
        if (product && amount) _service.AddProduct(Id_Product{*product}, *amount);
        return true;
    }

private:
    std::string _productInput = "1";
    std::string _amountInput = "1";
};

// Passes the text on as typed, without parsing or checking it, because an ID need not be a number.
class SetDeviceIdCommand final : public ServiceCommand {
public:
    explicit SetDeviceIdCommand(Service& service) : ServiceCommand(service, "Set device ID") {}

    bool Execute(IConsoleForm& form) override {
        form.TextInput("New device ID", _lastUserInput);
        if (!form.Button("Set  new ID")) return false;
        _service.SetDeviceId(_lastUserInput);
        return true;
    }

private:
    std::string _lastUserInput = "1";
};

// Asks for a protocol and the rest of the address separately and joins them, so the typed text
// must not contain a protocol itself.
class SetCustomServerUrlCommand final : public ServiceCommand {
public:
    explicit SetCustomServerUrlCommand(Service& service) : ServiceCommand(service, "Set custom server") {}

    bool Execute(IConsoleForm& form) override {
        form.TextInput("ServerUrl", _serverUrl);
        form.Dropdown("Protocol", _availableProtocols, _protocol);
        if (!form.Button("Apply Custom Server")) return false;
        // The protocol is an index into the list shown by the dropdown. It starts at 1, which is
        // https, and has to stay below the size of that list.
        _service.SetCustomServer(_availableProtocols[_protocol] + "://" + _serverUrl);
        return true;
    }

private:
    const std::vector<std::string> _availableProtocols{"http", "https"};
    size_t _protocol = 1;
    std::string _serverUrl = "Empty";
};

// Offers a checkbox for each channel and applies a change at once, so it needs no button.
class EditLoggerMasks final : public ConsoleCommand {
public:
    EditLoggerMasks() : ConsoleCommand("Logging channels") {}

    bool Execute(IConsoleForm& form) override {
        for (const LoggingChannel channel : EnumValues<LoggingChannel>()) {
            // Read anew for each channel, because a box handled earlier in this loop may just have
            // changed the mask.
            const LoggingChannel active = Logging::ActiveChannels();
            bool isOn = HasFlag(active, channel);
            // None has no bit to switch, and testing it first keeps its box off the form. The mask
            // is written only when the checkbox reports a change.
            if (channel == LoggingChannel::None || !form.Checkbox(fmt::format("Add channel: {}", channel), isOn))
                continue;
            // Touches this channel's bit alone: with 0101 active, switching on 0010 gives 0111,
            // and switching off 0100 gives 0001.
            Logging::SetActiveChannels(isOn ? active | channel : active & ~channel);
        }
        // There is no final step, so the command never reports that it is done.
        return false;
    }
};

}  // namespace

std::vector<std::unique_ptr<ConsoleCommand>> MakeConsolePages(Service& service) {
    std::vector<std::unique_ptr<ConsoleCommand>> pages;
    // The parts follow the service into the command's constructor, so their order must be that of
    // its parameters. The order of the calls below is the order of the entries.
    const auto instant = [&](auto... parts) { pages.push_back(std::make_unique<InstantCommand>(service, parts...)); };
    const auto amount = [&](auto... parts) { pages.push_back(std::make_unique<AmountCommand>(service, parts...)); };

    // The texts are the entry's title, the label of its input and the label of its button.
    // Swapping them would compile unnoticed.
    amount("Add experience", "Experience amount", "Add experience", &Service::AddExperience);
    amount("Add level", "Level", "Add level", &Service::AddLevel);
    amount("Add gold", "Amount", "Add gold", &Service::AddGoldCurrency);
    amount("Add premium currency", "Premium currency", "Add amount", &Service::AddHardCurrency);
    pages.push_back(std::make_unique<AddProductCommand>(service));
    instant("Unlock all sectors", &Service::UnlockAll);
    instant("Skip the tutorial", &Service::SkipHardTutorial);
    instant("Skip the hints", &Service::SkipHintTutorials);
    pages.push_back(std::make_unique<EditLoggerMasks>());
    pages.push_back(std::make_unique<SetCustomServerUrlCommand>(service));
    pages.push_back(std::make_unique<SetDeviceIdCommand>(service));
    instant("Restart the game", &Service::RestartGame);
    instant("Clear the local data", &Service::ClearLocalData);
    instant("Clear the bundle cache", &Service::ClearAssetBundlesCache);
    instant("Reset the profile", &Service::ResetProfile);
    instant("Clear all and reset", &Service::ClearAllAndReset);
    instant("Total reset and restart", &Service::TotalResetAndRestart);
    return pages;
}

}  // namespace tarvello
