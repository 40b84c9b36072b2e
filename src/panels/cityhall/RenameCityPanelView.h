#pragma once

#include "ui/framework/UIMediator.h"
#include "ui/framework/UIPanelView.h"

namespace tarvello {

class Button;
class IPlayerProfile;
class TextInput;
struct SignalOnNeedToRenameCity;

/// A field for the city's new name.
class RenameCityPanelView final : public UIPanelView {
public:
    void Describe(Fields& fields) override;

    Ref<Button> OkButton;
    Ref<TextInput> CityInputField;
};

/// Admits letters of any script, digits and spaces, and hands the name to the settings panel.
class RenameCityPanelMediator final : public UIMediator<RenameCityPanelView> {
private:
    void OnShown() override;
    void OnOkClick();

    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<SignalOnNeedToRenameCity> jSignalOnNeedToRenameCity{this};
};

}  // namespace tarvello
