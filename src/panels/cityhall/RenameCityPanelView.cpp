/*
 * Lets the player type a new city name and sends it off as a signal when it is confirmed. The
 * input is checked twice, character by character in the filter and as a whole after each change,
 * and the second check sets the OK button. Pressing OK and submitting the field end in the same
 * handler.
 */
#include "panels/cityhall/RenameCityPanelView.h"

#include <algorithm>

#include "model/city/IUserCity.h"
#include "model/player/IPlayerProfile.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/TextInput.h"
#include "platform/json/Fields.h"
#include "platform/log/Log.h"
#include "platform/scene/Node.h"
#include "platform/values/Utf8.h"
#include "ui/settings/SettingsSignals.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(RenameCityPanelView);

/// Of a city that nobody has named.
constexpr std::string_view DefaultName = "DefaultName";

bool IsAllowed(char32_t character) {
    return character == U' ' || Utf8::IsLetterOrDigit(character);
}

bool ValidateSymbols(const std::u32string& text) {
    // True for an empty text as well, which is why the caller tests for that separately.
    const bool isValid = std::ranges::all_of(text, IsAllowed);
    Log::Info("ValidateSymbol:{} isSuccess:{}", Utf8::Encode(text), isValid ? "True" : "False");
    return isValid;
}

}  // namespace

void RenameCityPanelView::Describe(Fields& fields) {
    UIPanelView::Describe(fields);
    fields("OkButton", OkButton)("CityInputField", CityInputField);
}

void RenameCityPanelMediator::OnShown() {
    const std::string& name = jPlayerProfile->UserCity->CityName;
    TextInput& field = *View().CityInputField;
    // An unnamed city starts with an empty field, so the placeholder is not offered as a name. Set
    // silently, the text does not reach the change listener, and the button's first state has to
    // be set by hand below.
    field.SetTextSilently(name == DefaultName ? "" : name);
    field.SetFilter(WhileShown(), [](char32_t character) { return ValidateSymbols({character}); });
    field.OnSubmit.AddListener(WhileShown(), this, &RenameCityPanelMediator::OnOkClick);
    field.OnValueChanged.AddListener(WhileShown(), [this](const std::string& text) {
        View().OkButton->SetInteractable(!text.empty() && ValidateSymbols(Utf8::Decode(text)));
    });
    field.Focus();

    View().OkButton->SetInteractable(!field.Text().empty());
    View().OkButton->OnClick.AddListener(WhileShown(), this, &RenameCityPanelMediator::OnOkClick);
    View().GetNode().SetAsLastSibling();
}

void RenameCityPanelMediator::OnOkClick() {
    // Submitting from the field does not go through the button, so its state is checked here to
    // keep an invalid name from getting past.
    if (!View().OkButton->IsInteractable()) return;
    const std::string& name = View().CityInputField->Text();
    // An unchanged name closes the panel without a request to rename.
    if (name != jPlayerProfile->UserCity->CityName) jSignalOnNeedToRenameCity->Dispatch(name);
    Hide();
}

}  // namespace tarvello
