/*
 * Shows one benefit of an upgrade as a translated caption with an amount, and passes presses on as
 * signals. The long-press signal carries the control itself, so one listener can serve several of
 * them and ask each for its name.
 */
#include "panels/upgrade/UpgradeLongTapControl.h"

#include <array>

#include "client/input/LongPressEventTrigger.h"
#include "client/localization/LocalizationMLS.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(UpgradeLongTapControl);

/// In the order of `UpgradeControlType`.
constexpr std::array NameKeys{"UPGRADEPANEL_TOOLTIP_SLOT",
                              "UPGRADEPANEL_TOOLTIP_SPEED",
                              "UPGRADEPANEL_TOOLTIP_CRYSTAL",
                              "UPGRADEPANEL_TOOLTIP_EXP",
                              "UPGRADEPANEL_TOOLTIP_INCREASE_MONEY_POOL",
                              "UPGRADEPANEL_TOOLTIP_INCREASE_DWELLING_HOUSES"};

}  // namespace

void UpgradeLongTapControl::Describe(Fields& fields) {
    fields("ControlType", _upgradeControlType)("Caption", _caption)("Amount", _amount);
}

void UpgradeLongTapControl::OnCreate() {
    auto* longPress = GetNode().Get<LongPressEventTrigger>();
    // The trigger is optional; without it the control still shows its texts but sends no long
    // press.
    if (longPress) longPress->OnLongPress.AddListener(this, [this] { SignalOnLongPress.Dispatch(*this); });
}

std::string UpgradeLongTapControl::ControlName() const {
    // The enum value is the index, so Speed, at 1, takes the second key. A new type needs its key
    // at the same place, as `at` throws past the end.
    return LocalizationMLS::GetText(NameKeys.at(static_cast<size_t>(_upgradeControlType)));
}

void UpgradeLongTapControl::Show(std::string_view amount) {
    GetNode().SetActive(true);
    _caption->SetText(ControlName());
    _amount->SetText(amount);
}

}  // namespace tarvello
